import { FrequenceRachat, type MontantPeriodeForm } from '../../core/rachat/rachat.model';
import {
  bornesOf,
  calculDate,
  calculDuree,
  calculNbEcheances,
  dureeFromNowUntil,
  limitesOf,
  moisDeFin,
  rachatProgParamsOf,
} from './programme';

// 50 € a month at least, for 3 to 120 months.
const MONTHLY = limitesOf('mensuelle', 50, 3, 120);
const YEARLY = limitesOf('annuelle', 50, 3, 120);

const until = (nbEcheances: number) => ({ typeRetrait: 'periode', nbEcheances }) as MontantPeriodeForm;
const total = (montant: number): MontantPeriodeForm => ({ typeRetrait: 'montant', montant });

describe('a schedule of withdrawals', () => {
  it.each([
    ['2026-03-14', '2026-03-15', 7],
    ['2026-03-15', '2026-04-15', 6],
    ['2026-03-31', '2026-04-15', 6],
    ['2025-12-20', '2026-01-15', 9],
  ])('made on %s begins on %s and pays %d times until September', (today, first, count) => {
    expect([calculDate(1, today), calculNbEcheances('2026-09-15', today)]).toEqual([first, count]);
  });

  it.each([
    ['the savings', 420, MONTHLY, '2026-05-15', '2026-10-15'],
    ['the longest duration', 90_000, MONTHLY, '2026-05-15', '2036-02-15'],
    ['whole years', 1900, YEARLY, '2027-02-15', '2029-02-15'],
  ])('may end as late as %s allow', (_, disponible, limites, first, last) => {
    const months = moisDeFin(disponible, limites, '2026-03-14');
    expect([months[0], months.at(-1)]).toEqual([first, last]);
  });

  it.each([
    [total(1000), MONTHLY, 50, 333.33],
    [total(10_000), MONTHLY, 83, 3333.33],
    [total(5000), limitesOf('annuelle', 25, 12, 120), 500, 500],
    [until(7), MONTHLY, 50, 1428],
    [until(30), YEARLY, 600, 5000],
  ])('bounds the instalment of %o', (critere, limites, minMontantPossible, montantEchMax) => {
    expect(bornesOf(critere, 10_000, limites)).toEqual({ minMontantPossible, montantEchMax });
  });

  it.each([
    [200, { annee: 2, mois: 6 }],
    [300, { annee: 0, mois: 20 }],
    [49, { annee: 10, mois: 0 }],
  ])('tells how long 6 000 € last at %d € a month', (montant, duree) => {
    expect(calculDuree(6000, montant, MONTHLY)).toEqual(duree);
  });

  it.each([
    ['2026-12-20', '2029-01-15', { annee: 2, mois: 0 }],
    ['2026-12-20', '2028-11-15', { annee: 0, mois: 23 }],
    ['2026-03-14', '2029-02-15', { annee: 3, mois: 0 }],
  ])('made on %s, once a year until %s, lasts %o', (today, fin, duree) => {
    expect(dureeFromNowUntil(fin, today, true)).toEqual(duree);
  });

  it('asks for instalments, not months, and names a retirement pocket as such', () => {
    const params = rachatProgParamsOf(
      {
        frequenceForm: {
          frequence: FrequenceRachat.PROGRAMME,
          periodicite: 'annuelle',
          moisExecution: '2026-06-15',
          entreprise: 'E1',
          regroupement: 'ER',
        },
        souhaitEpargneForm: { naturePoche: 'VVDF', montant: 3000 },
        montantPeriodeForm: until(30),
        montantPercuForm: { montantCible: 700, dureeEstimee: '' },
      },
      YEARLY,
      '2026-03-14',
    );
    expect(params).toEqual({
      idEnt: 'E1',
      codeRegroupement: 'ER',
      natureFiscale: 'RETRAITE_VVDF',
      frequence: 'Annuelle',
      moisExecution: '2026-06-15',
      montant: 700,
      nombreOccurrencesDemande: 2,
    });
  });
});
