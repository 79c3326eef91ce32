import { rewriteLinks } from './links';

const APART = 'class="externalLink" target="_blank" rel="noreferrer"';
const patterns = { beginWith: ['http://guides.', ''], contain: ['player.example', ''] };

it.each([
  ['<a href="https://www.a.example" class="x">a</a>', `<a href="https://www.a.example" ${APART}>a</a>`],
  ['<a href="http://guides.example">a</a>', `<a href="http://guides.example" ${APART}>a</a>`],
  ['<a href="https://eu.player.example/1">a</a>', `<a href="https://eu.player.example/1" ${APART}>a</a>`],
  ['<a href="http://a.example">a</a><a>b</a>', '<a href="http://a.example">a</a><a>b</a>'],
  [
    '<a href="FS_SEIBEL:ABC" style="color: red">a</a>',
    '<a style="cursor: pointer; color: red" id="message-content-42FS_SEIBEL:ABC" role="link" tabindex="0">a</a>',
  ],
])('prepares %s', (html, expected) => {
  expect(rewriteLinks(html, '42', patterns)).toBe(expected);
});
