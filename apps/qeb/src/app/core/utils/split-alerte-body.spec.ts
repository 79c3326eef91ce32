import { environment } from '../../../environments/environment';
import { splitAlerteBody } from './split-alerte-body';

const split = (html: string) => splitAlerteBody(html, { title: 'Titre de l’alerte' }, { idTc: '0-XIQ1' });

const { backEndApiURI } = environment;
afterEach(() => (environment.backEndApiURI = backEndApiURI));

it('takes the title out of the blocks, and nested blocks twice', () => {
  expect(split('perdu<div><h3 class="c-card--title">Votre &amp; prime</h3>a<div>b</div></div>')).toEqual({
    title: 'Votre & prime',
    body: '<div>a<div>b</div></div><div>b</div>',
  });
  expect(split('<div>a</div>').title).toBe('Titre de l’alerte');
});

it('completes the addresses of documents and images, without the credentials of a test site', () => {
  environment.backEndApiURI = 'https://Jean-1:p%40ss@back.example';
  const { body } = split(
    '<div><a class="pdf" href="/public/resource/a.pdf">a</a>' +
      '<img src="/public/resource/b.png"><img src="/public/resource/c.png?idTc=1"><img></div>',
  );
  const added = '?idTc=0-XIQ1&amp;categorie=ALERTES';
  expect(body).toBe(
    `<div><a class="pdf" href="https://back.example/public/resource/a.pdf${added}">a</a>` +
      `<img src="https://back.example/public/resource/b.png${added}"><img src="/public/resource/c.png?idTc=1"><img></div>`,
  );
});
