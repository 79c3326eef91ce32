/*
 * Checks the split of a holding by date as a plain function, then the fund sheet as a rendered
 * page. The split gets a fixed moment, so its results don't depend on the day of the run. For the
 * page, render supplies fake providers and returns a set helper that changes inputs on the living
 * component, which lets a test move from one fund to another.
 */
import { TestBed } from '@angular/core/testing';
import type { EcheanceFonds, PositionFonds } from '@zuv/models';
import { of, throwError } from 'rxjs';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../../core/config/config.provider';
import { PROFIL_PROVIDER } from '../../../core/individu/profil/profil.provider';
import { disponibilite } from './disponibilite';
import { FicheFondComponent } from './fiche-fond.component';

/**
 * Noon in France: the table's results rest on this day and on the year 2024.
 */
const NOW = new Date('2024-06-15T12:00:00+02:00');
const due = (dtEcheance: string, mtBrut: number) => ({ dtEcheance, mtBrut }) as EcheanceFonds;

// A maturity is ahead only if it is later than today, so the one of 15 June is already available.
// The ten years are counted by calendar year: 2035 - 2024 = 11 is beyond the limit, 2034 - 2024 =
// 10 is not, even for 31 December. One maturity within the limit is enough to make isRetraite
// false.
it.each([
  [
    'today counts as available',
    [
      ['2024-06-15', 10],
      ['2024-06-16', 5],
    ],
    10,
    ['2024-06-16'],
    false,
  ],
  [
    'earliest first, one entry for each maturity',
    [
      ['2026-06-01', 1],
      ['2025-06-01', 0],
      ['2026-06-01', 2],
    ],
    0,
    ['2025-06-01', '2026-06-01', '2026-06-01'],
    false,
  ],
  [
    'more than ten years ahead',
    [
      ['2035-01-01', 1],
      ['2100-01-01', 1],
    ],
    0,
    ['2035-01-01', '2100-01-01'],
    true,
  ],
  [
    'exactly ten years ahead',
    [
      ['2034-12-31', 0],
      ['2100-01-01', 1],
    ],
    0,
    ['2034-12-31', '2100-01-01'],
    false,
  ],
] as const)('splits a holding by date: %s', (_name, dates, dejaDisponible, ahead, isRetraite) => {
  const split = disponibilite(
    dates.map(([date, amount]) => due(date, amount)),
    NOW,
  );
  expect(split).toMatchObject({ dejaDisponible, isRetraite });
  // Compares the whole sequence, so an entry that is merged, dropped for its amount of 0 or out of
  // order fails the test.
  expect(split!.echeancesFuturs.map(({ dtEcheance }) => dtEcheance)).toEqual(ahead);
});

async function render(fond: Partial<PositionFonds>, inputs: Record<string, unknown> = {}) {
  // C2 has no number on purpose: a search for an undefined code would match it.
  const contrats = [{ idContrat: 'C1', idEntreprise: 'E1', numeroContrat: '4821' }, { idContrat: 'C2' }];
  // D0 belongs to the right contract but has another type, and comes first, so taking the first
  // document would be noticed.
  const documents = [
    { type: 'OTHER', contrats: ['C1'], idDocument: 'D0', nomFichier: 'no.pdf' },
    { type: 'FICHEFONDSEURO', contrats: ['C1'], idDocument: 'D1', nomFichier: 'euro.pdf' },
  ];
  const profil = {
    getContratsPer: vi.fn(() => of(contrats)),
    getDocumentsJyxContractuels: vi.fn(() => of(documents)),
    getDocumentAttache: vi.fn(() => of(null)),
  };
  TestBed.configureTestingModule({
    imports: [FicheFondComponent],
    providers: [
      provideTexts(),
      { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR' } },
      { provide: CONFIG_PROVIDER, useValue: { getConfig: () => of({ ferunUrl: '' }) } },
      { provide: PROFIL_PROVIDER, useValue: profil },
    ],
  });
  await TestBed.compileComponents(); // for the block that loads later
  const fixture = TestBed.createComponent(FicheFondComponent);
  const set = async (values: Record<string, unknown>) => {
    for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
  };
  // The fund must be set before the first wait, because ngOnInit already reads this required
  // input. Its own values come last and override the defaults.
  await set({ fond: { idFonds: 'F', SRRI: '4', performanceDtoList: [], ...fond }, ...inputs });
  const page = fixture.nativeElement as HTMLElement;
  // Runs of white space, non-breaking ones included, shrink to one space, so that expected
  // sentences match across the template's line breaks.
  return { page, profil, set, text: () => page.textContent!.replace(/\s+/g, ' ') };
}

it('finds the document of a euro fund through its contract', async () => {
  // The code 4821 leads to contract C1 of company E1, and from there to document D1.
  const { page, profil, set, text } = await render({ nature: 'EURO' }, { codeDispositifMetier: '4821' });
  page.querySelector<HTMLButtonElement>('button.go')!.click();
  expect(profil.getDocumentsJyxContractuels).toHaveBeenCalledExactlyOnceWith('E1', {
    type: 'FICHEFONDSEURO',
    statut: 'ACTIF',
    idContrat: 'C1',
    metier: 'ERE',
    categorie: '',
    idEntreprise: 'E1',
  });
  expect(profil.getDocumentAttache).toHaveBeenCalledExactlyOnceWith('D1', 'euro.pdf');

  // Only this second download fails, and the page must say so.
  profil.getDocumentAttache.mockReturnValueOnce(throwError(() => new Error()));
  page.querySelector<HTMLButtonElement>('button.go')!.click();
  await expect.poll(text).toContain('Une erreur est survenue');

  // ngOnInit doesn't run again for a new fund, so the search started for the first one is still in
  // place. The button has to go all the same.
  await set({ fond: { idFonds: 'G', SRRI: '4', nature: 'FCPE', performanceDtoList: [] } });
  expect(page.querySelector('.go')).toBeNull();
});

// Covers each half of the condition in ngOnInit: a euro fund without a code, and a code with
// another kind of fund.
it.each([
  ['without a plan', 'EURO', undefined],
  ['that is no euro fund', 'FCPE', '4821'],
])('asks for no contract for a fund %s', async (_name, nature, codeDispositifMetier) => {
  const { profil } = await render({ nature }, { codeDispositifMetier });
  expect(profil.getContratsPer).not.toHaveBeenCalled();
});

// Only web addresses become links; another scheme or a missing address leaves the page without
// one.
it.each([
  ['https://fonds.example/f.pdf', true],
  ['javascript:alert(1)', false],
  [null, false],
])('links to the document at %s: %s', async (urlFicheFonds, isLinked) => {
  const { page } = await render({ nature: 'FCPE', urlFicheFonds });
  expect(page.querySelector('a')?.rel).toBe(isLinked ? 'noopener noreferrer' : undefined);
});

// The fund is matched for VV alone. Without a journey the page names the payments concerned, in
// the VV journey it speaks of this one, and in the bonus journey it says nothing.
it.each([
  [{}, 'Votre entreprise peut compléter'],
  [{ typeParcours: 'VV' }, 'Votre entreprise peut compléter ce placement'],
  [{ typeParcours: 'prime' }, null],
])('tells what the company adds to: %o', async (inputs, expected) => {
  const { text } = await render({ flagAbondableVV: true }, inputs);
  if (expected) expect(text()).toContain(expected);
  else expect(text()).not.toContain('Votre entreprise');
});

it('marks the class of risk, and says when there is none', async () => {
  const { page, set, text } = await render({ SRRI: '7' }, { displayPmv: true });
  expect(page.querySelector('[aria-current]')!.textContent).toBe('7');
  expect(text()).not.toContain('Plus ou moins-value');
  // The same component gets a fund without a class, so the scale must disappear and not merely
  // lose its mark.
  await set({
    fond: { idFonds: 'F', SRRI: '0 - Non Communiqué', performanceDtoList: [] },
    displayPmv: false,
  });
  expect(page.querySelector('.scale')).toBeNull();
  expect(text()).toContain('Risque non communiqué');
  expect(text()).not.toContain('moins-value');
});
