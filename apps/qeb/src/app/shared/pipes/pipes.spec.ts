import { TestBed } from '@angular/core/testing';
import { SecurityContext } from '@angular/core';
import { DomSanitizer, type SafeValue } from '@angular/platform-browser';
import { environment } from '../../../environments/environment';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { FormatPipe, type FormatKind } from './format.pipe';
import { BypassSanitizeHtmlPipe, BypassSanitizeUrlPipe } from './html.pipe';
import { GroupByPipe, OrderByPipe, SumPipe } from './lists.pipe';
import { ThemeDispositifPipe, ThemeMaterialPipe } from './theme.pipe';
import { NoSpaceAndSpecCharPipe } from './values.pipe';

const app = { activeLng: 'fr-FR' };

beforeEach(() => {
  app.activeLng = 'fr-FR';
  TestBed.configureTestingModule({ providers: [{ provide: APP_PROVIDER, useValue: app }] });
});

function pipe<T>(type: new () => T): T {
  return TestBed.runInInjectionContext(() => new type());
}

describe('format', () => {
  it.each<[unknown, FormatKind, string | undefined, string | null, string | null]>([
    [12846.855, 'amount', undefined, '12\u00a0846,86', '12,846.86'],
    [-41.77, 'amount', undefined, '\u221241,77', '\u221241.77'],
    [-0.001, 'amount', undefined, '0,00', '0.00'],
    ['3.5', 'percent', undefined, '3,50', '3.50'],
    [1.5, 'nb_parts', undefined, '1,5000', '1.5000'],
    [36.8125, 'vl', undefined, '36,8125', '36.8125'],
    [36, 'Vl', undefined, '36,00', '36.00'],
    [null, 'amount', undefined, null, null],
    ['-', 'amount', undefined, null, null],
    ['2024-06-03', 'date', undefined, '03/06/2024', '3 Jun 2024'],
    ['2024-06-03', 'date', 'fullDate', 'lundi 3 juin 2024', 'Monday 3 June 2024'],
    ['2024-06-01', 'date', 'd MMMM yyyy', '1er juin 2024', '1 June 2024'],
    ['2024-06-03T23:30:00Z', 'date', 'shortDate', '04/06/2024', '4 Jun 2024'],
    ['2024-06-03T12:30:00.000+00:00', 'date', 'shortTime', '14:30', '14:30'],
    ['2024-06-03T12:30:00Z', 'date', 'dd/MM/yyyy à HH:mm', '03/06/2024 à 14:30', '3 Jun 2024 à 14:30'],
    [
      '2024-06-03T12:30:00Z',
      'date',
      "MM/dd/yyyy  'at'  hh:mm a",
      '06/03/2024  at  02:30 PM',
      '06/03/2024  at  02:30 PM',
    ],
    [new Date(2024, 5, 3), 'date', undefined, '03/06/2024', '3 Jun 2024'],
    ['soon', 'date', undefined, null, null],
    ['0612345678', 'telephone', undefined, '06 12 34 56 78', '06 12 34 56 78'],
    ['06••••••78', 'telephone', undefined, '06 •• •• •• 78', '06 •• •• •• 78'],
    ['+33612345678', 'telephone', undefined, '+33 6 12 34 56 78', '+33 6 12 34 56 78'],
    ['+32470123456', 'telephone', undefined, '+32470123456', '+32470123456'],
  ])('writes %j as %s %s', (value, kind, option, french, english) => {
    const format = pipe(FormatPipe);
    expect(format.transform(value, kind, option)).toBe(french);
    app.activeLng = 'en-GB';
    expect(format.transform(value, kind, option)).toBe(english);
  });

  it('reads its own day key back as the same day', () => {
    const format = pipe(FormatPipe);
    const key = format.transform('2024-06-03T22:30:00Z', 'date', 'yyyy-MM-ddT00:00:00Z');
    expect(format.transform(key, 'date', 'fullDate')).toBe('mardi 4 juin 2024');
  });
});

describe('HTML from outside', () => {
  const clean = (html: string) =>
    TestBed.inject(DomSanitizer)
      .sanitize(SecurityContext.HTML, pipe(BypassSanitizeHtmlPipe).transform(html) as SafeValue)
      ?.match(/^<outside-html>(.*)<\/outside-html>$/s)?.[1];

  it.each([
    ['<img src="x" onerror="alert(1)">', '<img src="x">'],
    ['<a href="javascript:alert(1)">x</a>', '<a>x</a>'],
    ['<iframe src="http://a.example"></iframe><iframe srcdoc="<script>1</script>"></iframe>', ''],
    ['<svg><iframe></iframe></svg><p>x</p>', '<svg></svg><p>x</p>'],
    [`<iframe src="https://${location.host}/#/logout"></iframe><p>x</p>`, '<p>x</p>'],
    ['<form action="https://a.example"><input type="password"><button>OK</button></form>', 'OK'],
    ['<p>x</p><style>body { display: none }</style>', '<p>x</p>'],
    ['</outside-html><p popover>x</p>', '<p>x</p>'],
  ])('loses what runs, asks or leaves its box: %s', (html, result) => {
    expect(clean(html)).toBe(result);
  });

  it.each([
    '<p class="a" id="b1" style="color: red" data-video-id="3">x</p>',
    '<a href="https://partner.example/sso/login"><img src="/public/resource/picasso/1.png"></a>',
    '<video controls="" data-account="1"></video>',
    '<a target="_blank" rel="external" href="https://a.example">x</a>',
  ])('keeps %s', html => {
    expect(clean(html)).toBe(html);
  });

  it.each([
    '<a href="/a" target="_blank" rel="noopener">x</a>',
    '<a href="/a" target="x" rel="opener">x</a>',
    '<a href="/a" target="x" rel="external">x</a>',
    '<map><area href="/a" target="x"></map>',
    '<svg><a href="/a" target="x">x</a></svg>',
  ])('gives another window no hold on ours: %s', html => {
    expect(clean(html)).toContain('rel="noreferrer"');
  });

  it('lets a frame play, but not navigate our window or send a form', () => {
    const frame = clean('<iframe src="https://a.example" allowfullscreen sandbox="allow-top-navigation">');
    expect(frame).toMatch(/src="https:\/\/a.example" allowfullscreen.*sandbox="allow-scripts/);
    expect(frame).not.toMatch(/navigation|forms/);
  });

  it.each([
    '<img src="/public/sso/TOKEN">',
    '<img srcset="/a.png 1x, /public/x/../%73so/TOKEN 2x">',
    '<video poster="\\public\\s&#9;so\\TOKEN"></video>',
    '<svg><image href="/public/sso-redirect-new/TOKEN"></svg>',
    '<p style="background: url(/public/\\73 \\so/TOKEN)">x</p>',
    '<iframe src="https://here.example/#/sso?authToken=TOKEN"></iframe>',
  ])('fetches no sign-on address: %s', html => {
    expect(clean(html)).not.toContain('TOKEN');
  });

  it.each([
    '#/sso?authToken=T',
    '#s&#9;so;authToken=T',
    './?a=1#/(primary:%73so)?authToken=T',
    `http://${location.host}/public/sso/T`,
    'https://services.example/public/sso-redirect-new/T',
    'https://www.epargne.example/#/sso?authToken=T',
  ])('leads into no other account: %s', address => {
    const { backEndApiURI, linkDomains } = environment;
    Object.assign(environment, {
      backEndApiURI: 'https://services.example',
      linkDomains: ['epargne.example'],
    });
    expect(clean(`<a href="${address}">x</a>`)).toBe('<a>x</a>');
    Object.assign(environment, { backEndApiURI, linkDomains });
  });

  it.each([
    ['https://a.example/logo.png', true],
    ['/public/logo.png', true],
    ['data:image/png;base64,AA', true],
    ['data:text/html,<script>1</script>', false],
    [' java\nscript:alert(1)', false],
  ])('address %j passes: %s', (address, passes) => {
    const url = pipe(BypassSanitizeUrlPipe).transform(address);
    expect(TestBed.inject(DomSanitizer).sanitize(SecurityContext.URL, url)).toBe(passes ? address : '');
  });
});

describe('lists', () => {
  const sorted = (values: unknown[], ascending?: boolean) =>
    pipe(OrderByPipe)
      .transform(
        values.map((v, i) => ({ v, i })),
        'v',
        ascending,
      )
      .map(item => item.v);

  it.each([
    [
      [10, '9', 100],
      ['9', 10, 100],
    ],
    [
      ['b', 'A', 'é'],
      ['A', 'b', 'é'],
    ],
    [
      ['1x', null, 10, 2],
      [2, 10, '1x', null],
    ],
  ])('sorts %j', (values, result) => {
    expect(sorted(values)).toEqual(result);
  });

  it('keeps equal elements in their order when descending', () => {
    const list = [
      { k: 1, n: 'a' },
      { k: 2, n: 'b' },
      { k: 1, n: 'c' },
    ];
    expect(
      pipe(OrderByPipe)
        .transform(list, 'k', false)
        .map(x => x.n),
    ).toEqual(['b', 'a', 'c']);
  });

  it('groups by a field, whole numbers first', () => {
    const groups = pipe(GroupByPipe).transform([{ k: 'b' }, { k: '2' }, { k: '1' }, { k: 'b' }], 'k');
    expect(groups?.map(group => [group.key, group.value.length])).toEqual([
      ['1', 1],
      ['2', 1],
      ['b', 2],
    ]);
  });

  it('sums what is a number', () => {
    expect(pipe(SumPipe).transform([{ n: '3' }, { n: 'x' }, {}] as { n: string }[], 'n')).toBe(3);
  });
});

it.each([
  ['PERCO', 'c-per', 'pink', 'per', 'accent'],
  ['HES', 'c-hes', 'gold', 'hes', 'warn'],
  ['PEE', 'c-peg', 'blue', 'peg', 'primary'],
])('gives the plan type %s its theme', (type, css, color, gen, material) => {
  const theme = pipe(ThemeDispositifPipe);
  expect([theme.transform(type), theme.transform(type, 'color'), theme.transform(type, 'gen')]).toEqual([
    css,
    color,
    gen,
  ]);
  expect(pipe(ThemeMaterialPipe).transform(type)).toBe(material);
  expect(pipe(ThemeMaterialPipe).transform(color, 'color')).toBe(material);
});

it('makes a key of a label', () => {
  expect(pipe(NoSpaceAndSpecCharPipe).transform('Épargne & Retraite ')).toBe('EpargneRetraite');
});
