/*
 * Checks, against a fixed today, how maturities are split into available, later and retirement,
 * and how those of one fund are merged into a line.
 */
import type { EcheanceFonds, PositionFonds } from '@zuv/models';
import { mergeEcheances, toEcheancier } from './echeancier';

const TODAY = 20_260_314;

/** "2027-01-01": 12.5 */
function fund(idFonds: string, ...echeances: [string, number][]): PositionFonds {
  // A part is worth 10 throughout, so the expected number of parts is a tenth of the amount.
  const positionSalarieFondsEchDto = echeances.map(([dtEcheance, mtBrut]): EcheanceFonds => ({
    dtEcheance,
    mtBrut,
    nbParts: mtBrut / 10,
  }));
  return { idFonds, positionSalarieFondsEchDto } as PositionFonds;
}

it('sorts what is held by the day on which it becomes available', () => {
  const echeancier = toEcheancier(
    [
      fund('A', ['2030-06-30', 10], ['2026-03-14', 0.1], ['2100-01-01', 7], ['2027-01-01', 0]),
      fund('B', ['2030-06-30T12:00:00+02:00', 5], ['2027-01-01', 3], ['2020-01-01', 0.2]),
    ],
    TODAY,
  );
  // Plain addition of 0.1 and 0.2 gives 0.30000000000000004, so this holds only if totals are
  // rounded. It also shows that a maturity of today counts as available.
  expect(echeancier).toMatchObject({ totalDispo: 0.3, totalRetraite: 7 });
  // The day with a time and the plain one fall together: 10 + 5 = 15. The amount of 0 on
  // 2027-01-01 adds nothing to its day.
  expect(echeancier.listeByDate.map(({ date, total }) => [date, total])).toEqual([
    ['2027-01-01', 3],
    ['2030-06-30', 15],
  ]);
  expect(echeancier.listeRetraite).toHaveLength(1);
});

it('names each fund once, with all that a row holds of it', () => {
  const { listeDispo } = toEcheancier(
    [fund('A', ['2025-01-01', 10], ['2026-01-01', 20]), fund('B', ['2024-01-01', 1])],
    TODAY,
  );
  // B comes first because its maturity of 2024 is the earliest: the lines follow the days, not the
  // order of the funds passed in.
  expect(mergeEcheances(listeDispo)).toEqual([
    { idFonds: 'B', mtBrutDispoCourant: 1, nbPartsCourant: 0.1 },
    { idFonds: 'A', mtBrutDispoCourant: 30, nbPartsCourant: 3 },
  ]);
});
