import type { Affiliation } from '@zuv/models';
import { buildRepartitionCible } from './repartition-cible';

const affiliation = {
  compartiments: [
    {
      codeCompartiment: 'VVDF',
      dispositifs: [
        { modeGestion: 'PILOTE', idDispositif: 'P', profilDeRisque: 'PRUDENT' },
        { modeGestion: 'LIBRE', fonds: [{ idFonds: 'A' }, { idFonds: 'B' }] },
      ],
    },
  ],
} as Affiliation;

describe('the target allocation of a compartment', () => {
  it.each([
    { entered: [588, 245, 147], base: 980, percents: [60, 25, 15] },
    { entered: [100, 100, 100], base: 300, percents: [33.34, 33.33, 33.33] },
    { entered: [1, 1, 4], base: 6, percents: [16.67, 16.67, 66.66] },
    { entered: [0, null, 100], base: 100, percents: [undefined, 100] },
  ])('makes $percents of $entered', ({ entered, base, percents }) => {
    const lignes = ['P', 'A', 'B'].map((key, index) => ({ key, montant: entered[index] ?? null }));
    const { investissementAHorizon, investissementsLibres } = buildRepartitionCible(
      affiliation,
      { numContrat: '1', codeCompartiment: 'VVDF', lignes },
      base,
    );
    expect([investissementAHorizon, ...investissementsLibres].map(line => line?.pourcentage)).toEqual(
      percents,
    );
  });
});
