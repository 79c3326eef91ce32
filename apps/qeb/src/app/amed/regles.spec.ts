/*
 * Pins down the rules on a small set of plans: how target lines are grouped into cards, how
 * amounts become a chain of steps, when collection is offered and which label tells when money can
 * be had. The first two share the cards built once at the top, so a change to the plans or lines
 * there moves the results of both.
 */
import type { DispositifEntreprise, InstructionOperation, Operation } from '@zuv/models';
import { dispoLabel, getCarteDispositifInstructions, regleAmed, stepChain } from './regles';

/**
 * The cast lets a plan carry just the fields that these cases need.
 */
const plan = (
  idDispositif: string,
  codeDispositifMetier: string,
  codeRegroupement: string,
  modeDeGestion = 'Libre',
) =>
  ({
    idDispositif,
    codeDispositifMetier,
    codeRegroupement,
    modeDeGestion,
    positionsSalarieFondsDto: [{ idFonds: 'F01', mtBrut: 10 }],
  }) as DispositifEntreprise;
const target = (idDispositif: string, type = 'ARB') =>
  ({ idDispositif, type, idFonds: 'F01', indicateurArbitrage: 'Cible' }) as InstructionOperation;

const OFFERED = [
  plan('S201', 'PERCOL', 'ER'),
  plan('S101', 'PEG', 'ES'),
  plan('S102', 'PEG', 'ES', 'Piloté'),
];
/**
 * S999 is in neither list of plans and drops out. The last line is the only REINV one, so the
 * re-lock has a single card, PEG.
 */
const LINES = [target('S201'), target('S101'), target('S102'), target('S999'), target('S101', 'REINV')];
/**
 * The saver holds S101 and S102 but not S201, whose line therefore has no fondOrigine.
 */
const cartesOf = (type: 'ARB' | 'REINV') =>
  getCarteDispositifInstructions(LINES, type, OFFERED, OFFERED.slice(1));
const CARTES = { arbitrage: cartesOf('ARB'), reblocage: cartesOf('REINV') };

it('makes a card for each plan, held or not, savings first and managed parts at the head', () => {
  const parts = CARTES.arbitrage.map(carte =>
    carte.infoDispositifInstructions.map(info => [
      info.dispositif.idDispositif,
      info.instructions[0]?.fondOrigine?.mtBrut,
    ]),
  );
  // The lines arrive as S201, S101, S102. The ES family goes ahead of ER, and the managed S102
  // ahead of S101 on their common card.
  expect(parts).toEqual([
    [
      ['S102', 10],
      ['S101', 10],
    ],
    [['S201', undefined]],
  ]);
});

it('chains the re-lock, then the switches that have an amount', () => {
  const chain = (reblocage: number, arbitrage: Record<string, number>) =>
    stepChain({ maintien: 0, reblocage, arbitrage }, CARTES).map(step => `${step.operation} ${step.code}`);
  expect(chain(1, { PERCOL: 1, PEG: 1 })).toEqual(['reblocage PEG', 'arbitrage PEG', 'arbitrage PERCOL']);
  expect(chain(0, { PERCOL: 1, PEG: 0 })).toEqual(['arbitrage PERCOL']);
});

// REMB is enough without asRachat, and asRachat is enough without REMB; the last row has both and
// still fails for want of a RACH_TIT line.
it.each([
  ['REMB', false, ['RACH_TIT'], true],
  ['MAINT_DISPO', true, ['RACH_TIT'], true],
  ['MAINT_DISPO', false, ['RACH_TIT'], false],
  ['REMB', true, [], false],
])(
  'with the default %s, asRachat %s and the lines %j, collection is offered: %s',
  (byDefault, asRachat, types, rachat) => {
    const operation = {
      instructions: types.map(type => ({ type })),
      specifiqueEcheanceLegale: { asRachat },
      operationCollective: { optionDefautEcheanceLegale: byDefault },
    } as Operation;
    expect(regleAmed(operation, CARTES).rachat).toBe(rachat);
  },
);

// Being retired changes the label of a switch, while a re-lock into a retirement plan keeps
// 'disp_retraite'.
it.each([
  ['arbitrage', 'PERCO', false, 'disp_retraite'],
  ['arbitrage', 'PERCO', true, 'disp'],
  ['reblocage', 'PERCO', true, 'disp_retraite'],
  ['reblocage', 'PEG', false, 'disp_cinq_ans'],
])('%s into %s, retired %s: %s', (type, typeDispositif, retired, label) => {
  expect(dispoLabel(type, typeDispositif, retired)).toBe(label);
});
