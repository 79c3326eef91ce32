/*
 * Checks how `AlerteUtilService` turns lists of alerts into titles and bodies, with the real
 * `AlerteTemplates` and stubs for pictures, configuration and texts. Each test sends a list
 * through one of the operators and looks at what came out or was fetched. The picture stub is
 * shared and set anew before each test; one that needs failures or delays replaces its answer
 * before it sends a list.
 */
import { TestBed } from '@angular/core/testing';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import type { Alerte } from '@zuv/models';
import { ResourceService } from '@zuv/services';
import { map, of, Subject, throwError, timer } from 'rxjs';
import { CONFIG_PROVIDER } from '../config/config.provider';
import { AlerteTemplates } from './alerte-templates';
import { AlerteUtilService } from './alerte-util.service';

const TEMPLATE = '<div><b class="c-card--title">L’offre de {{nom}}</b><a href="{{actionUrl}}">Voir</a></div>';

/**
 * Data and alert carry different values for `actionUrl`, so a result shows which one was used.
 */
const alerte = (fields: Partial<Alerte>): Alerte => ({
  code: 'A',
  codeMaquetteAlerte: 'SANS_TEXTE',
  categorie: '',
  contexte: null,
  type: null,
  title: 'Info de {{nom}}',
  body: '<div>texte</div>',
  data: '{"nom":"d\'Inès","actionUrl":"/data"}',
  actionUrl: '/alerte',
  idEvenement: null,
  ...fields,
});

describe('the texts of alerts', () => {
  const getBlobResource = vi.fn();
  let util: AlerteUtilService;

  beforeEach(() => {
    // Answers at once and repeats the address it was asked for, so the expected body tells which
    // attribute of the image was read.
    getBlobResource.mockReset().mockImplementation((address: string) => of(`data:${address}`));
    TestBed.configureTestingModule({
      providers: [
        { provide: ResourceService, useValue: { getBlobResource } },
        { provide: CONFIG_PROVIDER, useValue: { idTc: '0-XIQ1' } },
        {
          provide: GLOSSIM_PROVIDER,
          useValue: {
            // Code T alone has a template; for the others the key gives nothing and the alert's
            // own body is used.
            loadKey: (_ns: string, key: string) => (key === 'alertes.T.content' ? TEMPLATE : undefined),
          },
        },
      ],
    });
    util = TestBed.inject(AlerteUtilService);
  });

  it('come from the template, else from the alert, and one with unreadable data holds back no other', () => {
    const given = vi.fn();
    of([
      alerte({ codeMaquetteAlerte: 'T' }),
      alerte({ data: 'nom=Inès' }),
      alerte({ data: null, body: undefined }),
    ])
      .pipe(util.transformAlertes())
      .subscribe(given);
    // The first link is "/alerte", not "/data": the alert's `actionUrl` is spread last over its
    // data. "nom=Inès" is no JSON, so the values are empty and "Info de {{nom}}" becomes "Info de
    // ".
    expect(given).toHaveBeenCalledExactlyOnceWith([
      { title: "L’offre de d'Inès", body: '<div><a href="/alerte">Voir</a></div>', codeMaquette: 'T' },
      { title: 'Info de ', body: '<div>texte</div>', codeMaquette: 'SANS_TEXTE' },
      { title: 'Info de ', body: '', codeMaquette: 'SANS_TEXTE' },
    ]);
  });

  const PICTURES =
    '<div><img src="https://a.example/1.png"><img src="https://a.example/2.png" data-src="/big.png"><img></div>';

  it('hold their pictures, as far as these can be fetched', () => {
    // Three cases in one body: the first picture fails and keeps its address, the second is
    // fetched from `data-src` rather than `src`, and the third has no address and is passed over.
    getBlobResource.mockImplementation((address: string) =>
      address === '/big.png' ? of('data:big') : throwError(() => new Error('404')),
    );
    const given = vi.fn();
    of([alerte({ body: PICTURES })])
      .pipe(util.transformAlerte())
      .subscribe(given);
    expect(given).toHaveBeenCalledExactlyOnceWith([
      {
        title: 'Info de d&#x27;Inès',
        body: '<div><img src="https://a.example/1.png"><img src="data:big" data-src="/big.png"><img></div>',
        codeMaquette: 'SANS_TEXTE',
      },
    ]);
  });

  it('come for the newest list alone, and never for an empty one', () => {
    vi.useFakeTimers();
    getBlobResource.mockImplementation((address: string) => timer(10).pipe(map(() => `data:${address}`)));
    const lists = new Subject<Alerte[]>();
    const given: string[][] = [];
    lists
      .pipe(util.transformAlerte())
      .subscribe(rendered => given.push(rendered.map(({ codeMaquette }) => codeMaquette)));
    lists.next([alerte({ body: PICTURES, codeMaquetteAlerte: 'old' })]);
    // Pictures of one alert load one after the other, 10 ms each. At 15 ms the old list still
    // waits for its second, so the new list cancels it before it gives anything.
    vi.advanceTimersByTime(15);
    lists.next([alerte({ body: PICTURES, codeMaquetteAlerte: 'new' }), alerte({})]);
    vi.runAllTimers();
    lists.next([]);
    vi.runAllTimers();
    expect(given).toEqual([['new', 'SANS_TEXTE']]);
    vi.useRealTimers();
  });

  it('lead nowhere but to documents when they are to be acknowledged', () => {
    const given = vi.fn();
    const body =
      '<div><a href="/public/resource/pdf/a.pdf">Lire</a><a href="/ailleurs">Partir</a><a>Rien</a>' +
      '<p class="c-card--button">Bouton</p><img src="https://a.example/1.png" data-src="/big.png"></div>';
    // Here `src` is fetched although `data-src` is there. The link to a PDF stays; the other link,
    // the one without `href` and the button go.
    of([alerte({ body, id: 'AQ-1', contexte: 'COMMUNICATION' })])
      .pipe(util.transformAlerteAcquittables())
      .subscribe(given);
    expect(given.mock.calls[0]![0]).toEqual([
      expect.objectContaining({
        id: 'AQ-1',
        code: 'A',
        contexte: 'COMMUNICATION',
        body:
          '<div><a href="/public/resource/pdf/a.pdf">Lire</a>' +
          '<img src="data:https://a.example/1.png" data-src="/big.png"></div>',
      }),
    ]);
  });

  it.each([
    ['a link in a drawing', '<div>Lisez<svg><a href="/ailleurs"></a></svg></div>', false],
    ['a template that fails', '<div>Lisez</div>', true],
  ])('stay due with %s', (_what, body, fails) => {
    // Replaced for one call: AQ-1 meets the failure and AQ-2 the real method. The service reads
    // inside `defer`, so that a throw becomes a stream error, answered with the alert's plain
    // words.
    if (fails) vi.spyOn(TestBed.inject(AlerteTemplates), 'read').mockImplementationOnce(() => JSON.parse(''));
    const given = vi.fn();
    of([alerte({ body, id: 'AQ-1' }), alerte({ id: 'AQ-2' })])
      .pipe(util.transformAlerteAcquittables())
      .subscribe(given);
    expect(given.mock.calls[0]![0]).toMatchObject([
      { id: 'AQ-1', body: expect.stringContaining('Lisez') },
      { id: 'AQ-2' },
    ]);
  });

  it('fetch no picture from a sign-on address', () => {
    of([alerte({ body: '<div><img data-src="/public/sso/TOKEN"></div>' })])
      .pipe(util.transformAlerte())
      .subscribe();
    expect(getBlobResource).not.toHaveBeenCalled();
  });
});
