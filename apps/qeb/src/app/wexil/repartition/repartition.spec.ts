import type { CibleWexil, ClasseActifs, FondsWexil } from '@zuv/models';
import { getDeltaPlacements, getRepartitionWexilBeforeAfter } from './repartition';

/** A fund of one asset class, of which `taux` is known, all in one sector. */
const fund = (idFonds: string, codeSousType: ClasseActifs, sector: string, taux = 1): FondsWexil => ({
  idFonds,
  libelleFonds: idFonds,
  SRRI: '3',
  repartitionFondsWexIl: [
    { type: 'CLASSES_ACTIFS', codeType: codeSousType, libelleType: codeSousType, codeSousType, taux },
    { type: 'SECTEURS', codeType: sector, libelleType: sector, codeSousType, taux },
  ],
});

const cible = (held: [FondsWexil, number][], wanted: [FondsWexil, number][]): CibleWexil => ({
  repartitionCible: [],
  wexIlPosition: held.map(([fond, mtBrut]) => ({ ...fond, mtBrut, nbParts: mtBrut / 100 })),
  wexIlCible: wanted.map(([fond, pourcentage]) => ({ ...fond, pourcentage })),
});

const A = fund('A', 'Actions', 'Santé & soins', 0.973);
const B = fund('B', 'Obligations', 'États');
const C = fund('C', 'Monetaires', 'Finance', 1.021);

describe('the breakdown of two allocations', () => {
  it('weighs each fund by its amount, and keeps what only one period has', () => {
    const { pieData, sectActivite } = getRepartitionWexilBeforeAfter(
      cible(
        [[A, 1000]],
        [
          [A, 40],
          [B, 60],
        ],
      ),
      1000,
    );
    expect(pieData).toEqual({
      before: { Actions: 97.3, Obligations: 0, Monetaires: 0, unKnown: 2.7 },
      after: { Actions: 38.92, Obligations: 60, Monetaires: 0, unKnown: 1.08 },
    });
    expect(sectActivite).toMatchObject({
      Actions: [{ libelleCode: 'SECTEURS.Santesoins', before: 97.3, after: 38.92 }],
      Obligations: [{ before: 0, after: 60 }],
      unKnown: [{ libelleCode: 'Autres', before: 2.7, after: 1.08 }],
    });
  });

  it('has no remainder where the rows pass 100', () => {
    const { pieData, sectActivite } = getRepartitionWexilBeforeAfter(cible([[C, 1000]], [[B, 100]]), 1000);
    expect(pieData.before.unKnown).toBe(0);
    expect(Object.keys(sectActivite)).toEqual(['Monetaires', 'Obligations']);
  });

  it('gives shares of 0 for an amount of 0', () => {
    const { pieData, placements } = getRepartitionWexilBeforeAfter(cible([], [[B, 100]]), 0);
    expect([pieData.after.Obligations, placements[0]?.before.pourcentage]).toEqual([0, 0]);
  });
});

describe('sells and buys', () => {
  const deltaOf = (target: CibleWexil, amount: number) =>
    getDeltaPlacements(getRepartitionWexilBeforeAfter(target, amount).placements);

  it('add up to the cent, the largest first', () => {
    expect(
      deltaOf(
        cible(
          [[A, 100.01]],
          [
            [A, 20],
            [B, 35],
            [C, 45],
          ],
        ),
        100.01,
      ),
    ).toEqual({
      rachat: [{ libelleFond: 'A', montant: 80.01, nbParts: 0.8001 }],
      souscription: [
        { libelleFond: 'C', montant: 45.01, nbParts: 0 },
        { libelleFond: 'B', montant: 35, nbParts: 0 },
      ],
    });
  });

  it('leave out a fund that differs by less than a cent', () => {
    expect(deltaOf(cible([[A, 0.1 + 0.2]], [[A, 100]]), 0.3)).toEqual({ rachat: [], souscription: [] });
  });
});
