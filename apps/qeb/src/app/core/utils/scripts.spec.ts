import { environment } from '../../../environments/environment';
import { getLinkVantrelCb, getScript, getScriptVantrelCb } from './scripts';
import { loadScriptEgainVideo } from './video';

const added = () => Array.from(document.head.querySelectorAll<HTMLElement>('script[src], link[href]'));

afterEach(() => {
  added().forEach(element => element.remove());
  delete window.bc;
  environment.video = null;
});

it('loads a player once, and starts it on what came later', () => {
  window.bc = vi.fn();
  getScript('https://video.example/a.js', 'first');
  expect(window.bc).not.toHaveBeenCalled();
  getScript('https://video.example/a.js', 'second');
  expect(window.bc).toHaveBeenCalledExactlyOnceWith('second');
  expect(added()).toHaveLength(1);
});

it('loads the card form each time, its style sheet once', async () => {
  for (const key of ['public', '']) {
    await getScriptVantrelCb('https://pay.example/form.js', key);
    await getLinkVantrelCb('https://pay.example/form.css');
  }
  expect(added().map(element => [element.tagName, element.getAttribute('kr-public-key')])).toEqual([
    ['SCRIPT', 'public'],
    ['LINK', null],
    ['SCRIPT', null],
  ]);
});

it('loads the players of an outside text, and none whose names lead elsewhere', () => {
  environment.video = { host: 'players.example', account: '1', player: 'p' };
  loadScriptEgainVideo(
    '<video data-account="123" data-player="aB-1" data-embed="default"></video>' +
      '<video data-account="123/../9" data-player="a" data-embed="b"></video>' +
      '<video data-account="123" data-player="../a" data-embed="b"></video>' +
      '<video data-account="123" data-player="a"></video>',
  );
  expect(added().map(element => element.getAttribute('src'))).toEqual([
    'https://players.example/123/aB-1_default/index.min.js',
  ]);
});
