import { dateIsInBetween, getTypeAbondement } from './abondement';

// Already the 15th in France.
beforeEach(() => vi.useFakeTimers({ now: new Date('2026-03-14T23:30:00Z') }));
afterEach(() => vi.useRealTimers());

it.each([
  ['2026-01-01', '2026-12-31', true],
  ['2026-03-15', '2026-12-31', true],
  ['2025-01-01', '2026-03-15', false],
  ['2026-03-15T01:00:00+01:00', '2026-12-31', false],
  ['2027-01-01', null, true],
])('a matching period from %s to %s is running: %s', (dateDebutPeriodeAbd, dateFinPeriodeAbd, running) => {
  const parametreAbondement = { modeAbondement: 'STANDARD', dateDebutPeriodeAbd, dateFinPeriodeAbd };
  expect(dateIsInBetween({ parametreAbondement })).toBe(running);
});

it.each([
  ['SANS_ABD', true, 'Non_disponible'],
  ['ENT_CALC', true, 'Non_communique'],
  ['STANDARD', false, 'Non_communique'],
  ['STANDARD', true, 'Disponible'],
])('matching "%s", shown to savers: %s, is "%s"', (modeAbondement, flagCommunicationAbd, type) => {
  const parametreAbondement = { modeAbondement, dateDebutPeriodeAbd: null, dateFinPeriodeAbd: null };
  expect(getTypeAbondement({ parametreAbondement, habilitationEntreprise: { flagCommunicationAbd } })).toBe(
    type,
  );
});
