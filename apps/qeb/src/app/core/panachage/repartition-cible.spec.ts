import { type Affiliation, PanachagePerimetreEnum } from '@zuv/models';
import { buildPostArbitrage, buildRepartitionCible, type LigneSaisie } from './repartition-cible';

const contract = (pilote: object = { profilDeRisque: 'EQUILIBRE' }, funds = ['A', 'B']) =>
  ({
    nomContrat: 'Retraite',
    compartiments: [
      {
        codeCompartiment: 'VVDF',
        dispositifs: [
          {
            idDispositif: 'P',
            modeGestion: 'PILOTE',
            profilsDisponible: ['PRUDENT', 'EQUILIBRE'],
            ...pilote,
          },
          {
            idDispositif: 'L',
            modeGestion: 'LIBRE',
            fonds: funds.map(idFonds => ({ idFonds, pourcentage: 1 })),
          },
        ],
      },
    ],
  }) as Affiliation;

const build = (lignes: LigneSaisie[], base = 100, affiliation = contract()) =>
  buildRepartitionCible(
    affiliation,
    { numContrat: '1', codeCompartiment: 'VVDF', choixPerimetre: PanachagePerimetreEnum.FLUX, lignes },
    base,
  );
const lines = (amounts: (number | null)[], keys = ['P', 'A', 'B']) =>
  amounts.map((montant, index) => Object.freeze({ key: keys[index]!, montant }));

it.each<[string, (number | null)[], number, Record<string, number>]>([
  ['thirds in percent', [33.333, 33.333, 33.333], 100, { P: 33.34, A: 33.33, B: 33.33 }],
  ['thirds in euros', [100, 100, 100], 300, { P: 33.34, A: 33.33, B: 33.33 }],
  ['too much, and a line after it', [60, 40.5, 10], 100, { P: 60, A: 40, B: 0 }],
  ['too little', [20, 10, 10], 100, { P: 20, A: 70, B: 10 }],
  ['a negative line', [-10, 60, 50], 100, { A: 60, B: 40 }],
  ['a line that rounds to nothing', [0.01, 500, null], 1000, { A: 100 }],
  ['an empty compartment', [30, 70, 0], 0, { P: 30, A: 70 }],
  ['no line', [null, 0, null], 100, {}],
])('makes percentages of %s', (_case, amounts, base, expected) => {
  const { investissementAHorizon: managed, investissementsLibres } = build(lines(amounts), base);
  expect({
    ...(managed && { P: managed.pourcentage }),
    ...Object.fromEntries(investissementsLibres.map(fund => [fund.idFonds, fund.pourcentage])),
  }).toEqual(expected);
});

it('takes the funds whose identifier is a number first, in ascending order', () => {
  const { investissementsLibres } = build(
    lines([10, 10, 10], ['P', '12', '7']),
    100,
    contract({}, ['12', '7']),
  );
  expect(investissementsLibres).toEqual([
    { idFonds: '7', pourcentage: 80 },
    { idFonds: '12', pourcentage: 10 },
  ]);
});

it.each([
  ['DYNAMIQUE', 'EQUILIBRE', 'DYNAMIQUE'],
  [null, 'EQUILIBRE', 'EQUILIBRE'],
])('settles the profile: %s chosen and %s in force give %s', (chosen, profilDeRisque, expected) => {
  const target = build(
    [{ key: 'P', montant: 100, profilDeRisque: chosen }],
    100,
    contract({ profilDeRisque }),
  );
  expect(buildPostArbitrage(target).investissementAHorizon).toEqual({
    pourcentage: 100,
    profilDeRisque: expected,
  });
});

it('names no profile that nobody has chosen', () => {
  expect(build(lines([100]), 100, contract({ profilDeRisque: null })).investissementAHorizon).toMatchObject({
    profilDeRisque: undefined,
  });
});

it('sends no managed part that takes nothing', () => {
  expect(buildPostArbitrage(build(lines([100, 10], ['A', 'P'])))).toEqual({
    perimetre: 'FLUX',
    investissementsLibres: [{ idFonds: 'A', pourcentage: 100 }],
  });
});
