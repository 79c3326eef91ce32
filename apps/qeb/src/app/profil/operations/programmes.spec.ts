/*
 * Pins down how raw scheduled withdrawals and payments become the figures that are displayed. The
 * withdrawal tables start from one base record and change a field or two, so each row isolates one
 * rule of the estimate. The last test covers the grouping of a payment's lines.
 */
import type { InstructionProgrammee, RachatProgramme, VersementProgramme } from '@zuv/models';
import { planGroups, retraitSummary } from './programmes';

/**
 * The base has 300 left in monthly instalments of 100: three remain, the first on 15 January,
 * hence an end on 15 March.
 */
const summaryOf = (more: Partial<RachatProgramme>) =>
  retraitSummary({
    id: 'RP-1',
    statut: 'EN_COURS',
    idEnt: 'E100',
    frequence: 'Mensuelle',
    montant: 100,
    montantRestant: 300,
    dateProchaineExecution: '2027-01-15',
    dateMiseEnPlace: '2026-03-01',
    nombreRachatsGeneres: 0,
    natureFiscale: 'ES',
    instructionsProgramme: [],
    ...more,
  });

describe('a scheduled withdrawal', () => {
  // Without a fixed number the count rounds up: 250 / 100 gives 3. With 10 asked and 8 done, 2
  // remain although 1000 would cover 10. A count of 0 still ends on the next execution, not a
  // month before it. In the last row, 23:00 UTC on 30 January is already the 31st in France, and a
  // month later is cut to 28 February.
  it.each<[Partial<RachatProgramme>, string | undefined]>([
    [{}, '2027-03-15'],
    [{ montantRestant: 250 }, '2027-03-15'],
    [{ montant: 50.1, montantRestant: 150.3 }, '2027-03-15'],
    [{ frequence: 'Trimestrielle', montantRestant: 200 }, '2027-04-15'],
    [{ montantRestant: 1000, nombreOccurrencesDemande: 10, nombreRachatsGeneres: 8 }, '2027-02-15'],
    [{ montantRestant: 40, nombreOccurrencesDemande: 10 }, '2027-01-15'],
    [{ montantRestant: 0 }, '2027-01-15'],
    [{ frequence: 'Bimestrielle' }, undefined],
    [{ montantRestant: 200, dateProchaineExecution: '2027-01-30T23:00:00Z' }, '2027-02-28'],
  ])('with %j ends on %s', (more, end) => {
    expect(summaryOf(more).finEstimee).toBe(end);
  });

  // Months turn into years from 24 on, or with a yearly rhythm: 30 months are 2 years and 6
  // months, 18 stay 18, and one yearly instalment is 1 year.
  it.each([
    ['Annuelle', 1, 1, 0],
    ['Mensuelle', 30, 2, 6],
    ['Mensuelle', 18, 0, 18],
    ['Trimestrielle', 8, 2, 0],
    ['Semestrielle', undefined, 0, 0],
  ])('"%s", %s times, lasts %i years and %i months', (frequence, nombreOccurrencesDemande, annee, mois) => {
    expect(summaryOf({ frequence, nombreOccurrencesDemande }).dureeProgramme).toEqual({ annee, mois });
  });

  it.each([
    ['RETRAITE_VVDF', 'VVDF'],
    ['RETRAITE', 'RETRAITE'],
    ['ES', null],
  ])('of the nature %s is told as %s', (natureFiscale, told) => {
    expect(summaryOf({ natureFiscale }).natureFiscale).toBe(told);
  });
});

it('gathers the lines of a scheduled payment by plan, wherever they stand', () => {
  const line = (idDispositif: string, montantNet: number, natureFonds = 'FCPE') =>
    ({ idDispositif, montantNet, natureFonds, nomFonds: 'Fonds' }) as InstructionProgrammee;
  const vvpInstruction = [line('B', 60.1), line('A', 50), line('B', 89.9, 'EURO')];
  // Plan B comes first because its line does: 60.1 + 89.9 = 150, which is 75 % of 200.
  expect(planGroups({ montantNet: 200, vvpInstruction } as VersementProgramme)).toMatchObject([
    { montant: 150, part: 75, instructions: [{ nomFonds: 'Fonds' }, { nomFonds: 'SUPPORT EURO' }] },
    { montant: 50, part: 25 },
  ]);
});
