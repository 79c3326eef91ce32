import type { AvoirsEligibles, DispositifCible, FondsArbitrable } from '@zuv/models';
import { splitAmount } from '@zuv/utils';
import fc from 'fast-check';
import type { ArbitrageEntries, LigneCible } from '../../core/arbitrage/arbitrage.model';
import { foldEcheances, sumParts } from '../../core/arbitrage/echeances';
import { regrouperPetitesParts } from '../choix-cible/petites-parts';
import { calculPartFond, getSource } from '../choix-source/sources';
import { getOrdre } from './ordre';
import { dansSixMois } from './resume';

type Echeance = [day: string, units: number, euros: number];

const fond = (idFonds: string, echeances: Echeance[], precisionParts?: number) =>
  ({
    idFonds,
    precisionParts,
    echeances: echeances.map(([dateEcheance, nbPartsArbitrable, mntArbitrable]) => ({
      dateEcheance,
      nbPartsArbitrable,
      mntArbitrable,
    })),
  }) as FondsArbitrable;
const held = (...fonds: FondsArbitrable[]): AvoirsEligibles[] => [
  foldEcheances({ idDispositif: 'S1', fonds }),
];

const cible = (idDispositif: string, codeDispositifMetier: string) =>
  ({
    idDispositif,
    codeDispositifMetier,
    fonds: ['A', 'B', 'C'].map(id => ({ id, idFonds: id, libelle: id })),
  }) as DispositifCible;
const ligne = (idFonds: string | null, mtEuro: number, mtPourcent = 0, idDispositif = 'T1'): LigneCible => ({
  idDispositif,
  idFonds,
  mtEuro,
  mtPourcent,
});

/** Sells `key` for one plan, typed in euros. */
function entries(key: string, montant: number, lignes = [ligne('A', montant)], echeances: string[] = []) {
  return {
    source: { fondsSource: { S1: { fond: key, [key]: { montant } } }, echeances },
    fondsCibles: [cible('T1', 'PEG'), cible('T2', 'PER')],
    repartition: [{ codeDispositifMetier: 'PEG', montant }],
    cibleByDispositif: { PEG: { isEuro: true, lignes } },
  } satisfies ArbitrageEntries;
}
const instructionsOf = (...order: Parameters<typeof getOrdre>) =>
  getOrdre(...order)!.arbitragePostData.dispositifs[0]!.fonds;

describe('the order of a switch', () => {
  it.each([
    [20, fond('F', [['2027-06-01', 10.5, 1494.89]]), 0.1405, 0.1404],
    [500, fond('F', [['2027-06-01', 10.1234, 1000]]), 5.0617, 5.0617],
    [5, fond('F', [['2027-06-01', 3.33, 7]], 2), 2.38, 2.37],
  ])('sells for %d € the nearest units, while the hint rounds down', (montant, source, sold, hint) => {
    expect(getOrdre(entries('F', montant), held(source))?.nbParts).toBe(sold);
    expect(calculPartFond(montant, source)).toBe(hint);
  });

  it('writes every amount in the unit of the last plan, and waits for the funds of each', () => {
    const avoirs = held(fond('F', [['2027-06-01', 100, 1000]]));
    const repartition = [
      { codeDispositifMetier: 'PEG', montant: 600 },
      { codeDispositifMetier: 'PER', montant: 400 },
    ];
    const first = { ...entries('F', 1000, [ligne('A', 150, 25), ligne('B', 450, 75)]), repartition };
    expect(getOrdre(first, avoirs)).toBeUndefined();

    const PER = { isEuro: false, lignes: [ligne(null, 400, 100, 'T2')] };
    const [instruction] = instructionsOf(
      { ...first, cibleByDispositif: { ...first.cibleByDispositif, PER } },
      avoirs,
    );
    const whole = [{ dateEcheance: '2027-06-01', nbParts: 100 }];
    expect(instruction?.cibles).toEqual([
      {
        idDispositifCible: 'T1',
        fonds: [
          { idFondsCible: 'A', montant: 25, mtEuro: 150, nbParts: 15, echeances: whole },
          { idFondsCible: 'B', montant: 75, mtEuro: 450, nbParts: 45, echeances: whole },
        ],
      },
      {
        idDispositifCible: 'T2',
        fonds: [{ idFondsCible: 'A', montant: 100, mtEuro: 400, nbParts: 40, echeances: whole }],
      },
    ]);
  });

  it('takes the same fraction of each fund of a managed part, from the kept maturities alone', () => {
    const avoirs = held(
      fond('F', [
        ['2027-06-01', 10, 300],
        ['2028-06-01', 99, 2970],
      ]),
      fond('G', [
        ['2027-06-01', 1, 50],
        ['2027-06-01', 1, 50],
      ]),
      fond('H', [['2028-06-01', 5, 500]]),
    );
    const order = entries('pilote-S1', 100, undefined, ['2027-06-01']);
    expect(instructionsOf(order, avoirs)).toMatchObject([
      { idSource: 'F', nbParts: 2.5 },
      {
        idSource: 'G',
        nbParts: 0.5,
        cibles: [{ fonds: [{ echeances: [{ dateEcheance: '2027-06-01', nbParts: 0.5 }] }] }],
      },
    ]);
  });

  it('adds up at every level, takes no more than a maturity has, and leaves nothing of the whole amount', () => {
    const echeance = fc.tuple(fc.integer({ min: 1, max: 5e6 }), fc.integer({ min: 100, max: 1e6 }));
    const weights = fc.array(fc.integer({ min: 1, max: 100 }), { minLength: 1, maxLength: 3 });
    fc.assert(
      fc.property(
        fc.array(echeance, { minLength: 1, maxLength: 5 }),
        weights,
        fc.constantFrom(1, 0.9999, 0.6),
        (all, weights, share) => {
          const echeances = all.map(([units, cents], i): Echeance => [
            `203${i}-06-01`,
            units / 1e4,
            cents / 100,
          ]);
          const days = echeances.map(([day]) => day);
          const avoirs = held(fond('F', echeances));
          const montant = Math.round(getSource(avoirs, entries('F', 1).source).montant * share * 100) / 100;
          const lignes = splitAmount(montant, weights).map((euros, i) => ligne('ABC'[i]!, euros));
          const { nbParts, cibles } = instructionsOf(entries('F', montant, lignes, days), avoirs)[0]!;

          const targets = cibles.flatMap(({ fonds }) => fonds);
          const sum = (list: { nbParts: number }[]) => sumParts(list.map(one => one.nbParts));
          expect(sum(targets)).toBe(nbParts);
          expect(targets.map(({ echeances }) => sum(echeances))).toEqual(targets.map(one => one.nbParts));
          for (const [day, units] of echeances) {
            const taken = sum(targets.flatMap(one => one.echeances).filter(one => one.dateEcheance === day));
            if (share === 1) expect(taken).toBe(units);
            else expect(taken).toBeLessThanOrEqual(units);
          }
        },
      ),
    );
  });
});

it.each([
  ['less than a cent', { montant: 50, nbParts: 100 }, [99.99, 0.01], [100]],
  [
    'no hundredth of a unit, to the first of the largest in the order of keys',
    { montant: 20, nbParts: 0.1405 },
    [2, 49, 49],
    [49, 51],
  ],
  ['nothing when all are too small', { montant: 0.2, nbParts: 0.0014 }, [100], []],
])('moves percentages that are too small: %s', (_, plan, percents, kept) => {
  const lignes = percents.map((mtPourcent, i) =>
    ligne(['F', '12', '7'][i]!, (plan.montant * mtPourcent) / 100, mtPourcent),
  );
  expect(regrouperPetitesParts(lignes, { ...plan, precision: 4 }).map(one => one.mtPourcent)).toEqual(kept);
});

it.each([
  ['2026-03-14', '2026-09-14'],
  ['2022-08-31', '2023-03-03'],
  ['2023-08-31', '2024-03-02'],
])('ends a threshold of %s on %s', (day, end) => {
  expect(dansSixMois(day)).toBe(end);
});
