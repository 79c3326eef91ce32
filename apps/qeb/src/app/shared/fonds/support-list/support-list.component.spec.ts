/*
 * Renders the fund list with a faked screen width and dialog opener, presses its buttons and reads
 * the order, figures and links back from the page. `render` sets the inputs and hands out helpers
 * that work on one shared fixture. Rows arrive in groups over several turns, so `set` and, unless
 * told otherwise, `press` wait for the last group before an expectation looks at the page. The
 * column choice and the sorting rules are checked at the end without a page, by calling
 * `columnsOf` and `sortSupports` directly.
 */
import { BreakpointObserver } from '@angular/cdk/layout';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { Store } from '@ngxs/store';
import { of } from 'rxjs';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { SetActiveFond } from '../../../core/dispositifs/active-fond.action';
import { DialogOpener } from '../../dialog/dialog-opener';
import { columnsOf, sortSupports, type Support } from './support-filters';
import { SupportListComponent } from './support-list.component';

/**
 * Frozen, so code that writes to a fund it was given throws here instead of passing unnoticed. The
 * cast lets a test name just the fields it is about.
 */
const fond = (idFonds: string, more: Partial<Support> = {}): Support =>
  Object.freeze({
    idFonds,
    libelleFonds: `Fonds ${idFonds}`,
    SRRI: '3',
    performanceDtoList: [],
    ...more,
  } as Partial<Support>) as Support;

const year = (valeur: number, source = 'FOURNI') => ({
  performanceUnAn: valeur,
  performanceDtoList: [{ codeDonnee: 'BIP_PERF_1Y_N', valeur, dtFin: '2026-02-28', source }],
});
/**
 * The amounts are out of order on purpose: by default the largest comes first, which gives É, Z,
 * A. É has neither a performance nor a known risk, and its accent shows whether names sort by
 * language (A, É, Z) or by character code (A, Z, É).
 */
const FUNDS = [
  fond('A', { mtBrut: 100, ...year(2.5) }),
  fond('É', { mtBrut: 300, SRRI: '0 - Non Communiqué' }),
  fond('Z', { mtBrut: 200, ...year(-1.2) }),
];

/**
 * `wide` chooses between table and list. The faked observer answers synchronously with `of`, which
 * the component needs because it reads the width with `requireSync`.
 */
async function render({ wide = true, ...inputs }: { wide?: boolean } & Record<string, unknown> = {}) {
  const dialogs = { open: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      provideRouter([{ path: '**', children: [] }]),
      { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR' } },
      { provide: BreakpointObserver, useValue: { observe: () => of({ matches: wide }) } },
      { provide: DialogOpener, useValue: dialogs },
    ],
  });
  const fixture = TestBed.createComponent(SupportListComponent);
  const page = fixture.nativeElement as HTMLElement;
  // A stable fixture is not enough, since the next group of rows may still be due. The host
  // carries `aria-busy` until the last one is drawn.
  const drawn = async () => {
    await fixture.whenStable();
    await vi.waitFor(() => expect(page.hasAttribute('aria-busy')).toBe(false));
  };
  const set = async (values: Record<string, unknown>) => {
    for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
    await drawn();
  };
  // The inputs of a test come last, so they can replace the list or the plan code.
  await set({ supportList: FUNDS, codeDispositifMetier: 'PEG', ...inputs });
  // `\s` also matches no-break spaces, so expected texts such as "300,00 €" can be written with
  // plain ones.
  const texts = (selector: string) =>
    Array.from(page.querySelectorAll(selector), element => element.textContent!.replace(/\s+/g, ' ').trim());
  return {
    page,
    dialogs,
    set,
    texts,
    // The last letter of each name, from top to bottom: "Fonds É", "Fonds Z", "Fonds A" become
    // "ÉZA". Ids must differ in their last character to be told apart.
    order: () =>
      texts('.fund-name')
        .map(name => name.slice(-1))
        .join(''),
    /** The button's label, and its icon when it has one. */
    press: async (label: string, { waitsForRows = true } = {}) => {
      const button = Array.from(page.querySelectorAll('button')).find(button =>
        button.textContent!.includes(label),
      )!;
      button.click();
      // Without the wait for rows, a test can look at a list that is still being filled.
      await (waitsForRows ? drawn() : fixture.whenStable());
      return /sorting_\w+/.exec(button.innerHTML)?.[0];
    },
  };
}

// "Total" is the filter at the start and already counts as sorted downwards, so its first press
// turns the order round. Another header goes through choosing and sorting in one press, and so
// begins with `sorting_desc`, which for names means A to Z. É has no performance and stays last
// both ways.
it('sorts at once from the headers of the table', async () => {
  const { order, press, page } = await render();
  const steps = [['', '', order()]];
  for (const label of ['Total', 'Fonds', 'Fonds', '1 an', '1 an', '1 an']) {
    steps.push([label, (await press(label)) ?? '', order()]);
  }
  expect(steps).toEqual([
    ['', '', 'ÉZA'],
    ['Total', 'sorting_asc', 'AZÉ'],
    ['Fonds', 'sorting_desc', 'AÉZ'],
    ['Fonds', 'sorting_asc', 'ZÉA'],
    ['1 an', 'sorting_desc', 'AZÉ'],
    ['1 an', 'sorting_asc', 'ZAÉ'],
    ['1 an', 'sorting_desc', 'AZÉ'],
  ]);
  expect(page.querySelectorAll('[aria-sort]')).toHaveLength(1);
});

it('first only chooses what the list shows, then sorts by it', async () => {
  const { order, press, texts } = await render({ wide: false });
  expect(texts('.value')[0]).toContain('300,00 €');
  // The first press moves to state 1: the figures change, but there is no icon and the order by
  // amount stays. The second press sorts.
  expect([await press('1 an'), order()]).toEqual([undefined, 'ÉZA']);
  expect(texts('.value')).toEqual(['-', '−1,20 % (28/02/2026)', '+2,50 % (28/02/2026)']);
  expect([await press('1 an'), order()]).toEqual(['sorting_desc', 'AZÉ']);
  expect([await press('1 an'), order()]).toEqual(['sorting_asc', 'ZAÉ']);
  expect(texts('small')).toContain('Risque non communiqué');
});

it('starts each new list in the default order, and keeps showing what was chosen', async () => {
  const { order, press, set, page } = await render();
  await press('Fonds');
  // New objects with the same content. The component compares lists by their JSON, so the chosen
  // order must survive; one more fund makes it a new list, which brings the default order back.
  const readAnew = FUNDS.map(one => ({ ...one }));
  await set({ supportList: readAnew });
  expect(order()).toBe('AÉZ');
  await set({ supportList: [...readAnew, fond('B')] });
  expect(order()).toBe('ÉZAB');
  expect(page.querySelector('[aria-sort]')!.textContent).toContain('Fonds');
});

it('brings up the funds that are not held, and draws a long list frame by frame', async () => {
  // Amounts from 0 to 39 stay below the 100 of A, so the three funds of the first list lead by
  // default and end the list once "Total" is reversed.
  const others = Array.from({ length: 40 }, (_, index) => fond(`N${index}`, { mtBrut: index }));
  const { order, press, page, texts, set } = await render({ allSupportList: [...FUNDS, ...others] });
  await press('Voir les 40 autres fonds', { waitsForRows: false });
  // Rows are drawn three at a time, so 43 of them need 15 turns and some must still be missing
  // here.
  expect(texts('.fund-name').length).toBeLessThan(43);
  await vi.waitFor(() => expect(texts('.fund-name')).toHaveLength(43));
  expect(order().slice(0, 3)).toBe('ÉZA');
  expect(page.textContent).not.toContain('autres fonds');
  // The rows that stand there already follow in the same way.
  await press('Total');
  await vi.waitFor(() => expect(order().slice(-3)).toBe('AZÉ'));
  // A redraw replaces the groups one after the other, and for a while old and new ones stand
  // together. In the end no fund may be there twice or be lost.
  expect(new Set(texts('.fund-name')).size).toBe(43);
  // The same funds read anew must not close the opened list.
  await set({ supportList: FUNDS.map(one => ({ ...one })) });
  expect(texts('.fund-name')).toHaveLength(43);
});

it('leads to the page of a fund, or to its sheet', async () => {
  const { page, dialogs, set } = await render({ displayPmv: false, theme: 'blue' });
  const link = page.querySelector<HTMLAnchorElement>('a')!;
  expect(link.getAttribute('href')).toBe('/dispositif/PEG/%C3%89');
  // The spy has to be in place before the click, which stores the fund and then navigates. É is
  // the first link because it has the largest amount.
  const dispatch = vi.spyOn(TestBed.inject(Store), 'dispatch');
  link.click();
  expect(dispatch).toHaveBeenCalledExactlyOnceWith(
    new SetActiveFond({
      fond: FUNDS[1]!,
      theme: 'blue',
      displayPMV: false,
      codeDispositifMetier: 'PEG',
      showDetailParCompart: true,
    }),
  );
  await set({}); // the router has done its work
  page.querySelector<HTMLButtonElement>('td button')!.click();
  // The third argument holds the dialog's configuration.
  expect(dialogs.open.mock.lastCall![2]).toMatchObject({
    dialog: 'fiche-fond',
    title: 'Fonds É',
    payload: { displayPmv: false, theme: 'blue', product: { idFonds: 'É' } },
  });
});

it('leads nowhere from a past day', async () => {
  const { page, texts } = await render({ dateInPresent: false });
  expect(texts('.fund-name')).toHaveLength(3);
  // Limited to `td`, because the sort buttons in the headers remain.
  expect(page.querySelectorAll('td a, td button')).toHaveLength(0);
});

it.each([
  ['nothing', [], []],
  ['an unknown risk', [fond('A', { SRRI: '0 - Non Communiqué' })], []],
  ['no risk at all', [fond('A', { SRRI: null })], ['showRisqueSupport']],
  ['a performance of 0', [fond('A', year(0))], ['showRisqueSupport']],
  [
    'a performance that was worked out',
    [fond('A', year(3, 'CALCULE'))],
    ['showRisqueSupport', 'showPerf1an', 'showFondsExternes'],
  ],
])('chooses the columns for a list with %s', (_name, funds, columns) => {
  // The names keep the order in which `columnsOf` lists its flags, and `toEqual` checks that order
  // too.
  const shown = Object.entries(columnsOf(funds)).filter(([, isShown]) => isShown);
  expect(shown.map(([name]) => name)).toEqual(columns);
});

// By the bare numbers "3 mois" would beat "2 ans"; counted in years it is 0.25 against 2, so C
// comes before B downwards.
it('puts what has no figure last in both directions, and counts months in years', () => {
  const funds = [
    fond('A', { SRRI: '0 - Non Communiqué', horizonPlacement: null }),
    fond('B', { SRRI: '2', horizonPlacement: '3 mois' }),
    fond('C', { SRRI: '7', horizonPlacement: '2 ans' }),
  ];
  for (const property of ['SRRI', 'horizonPlacement'] as const) {
    const order = (direction: 'asc' | 'desc') =>
      sortSupports(funds, property, direction).map(({ idFonds }) => idFonds);
    expect([order('desc'), order('asc')]).toEqual([
      ['C', 'B', 'A'],
      ['B', 'C', 'A'],
    ]);
  }
});
