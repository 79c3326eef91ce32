import { PanachagePerimetreEnum, type ResultatPanachage } from '@zuv/models';
import { motifRejet, perimetresOf, syntheseOf } from './perimetre';

const { FLUX, STOCK, FLUX_STOCK } = PanachagePerimetreEnum;

it.each([
  [true, true, [FLUX, STOCK, FLUX_STOCK]],
  [true, false, [FLUX]],
  [false, true, [STOCK]],
  [false, false, []],
])('offers, with flux %s and stock %s, %j', (flux, stock, expected) => {
  expect(perimetresOf({ flux, stock })).toEqual(expected);
});

it.each([
  [{ motifRejetFlux: 'PARAMETRAGE', motifRejetStock: 'OPERATION_EN_COURS' }, /INFO_OP_EN_COURS$/],
  [{ motifRejetFlux: 'PARAMETRAGE' }, /INFO_PROBLEME_PARAMETRAGE$/],
])('explains %j', (reasons, key) => {
  expect(motifRejet({ flux: false, stock: false, ...reasons })).toMatch(key);
});

it.each<[PanachagePerimetreEnum, Partial<ResultatPanachage>, string, string?]>([
  [STOCK, {}, 'ANNULE', undefined],
  [FLUX_STOCK, { message: 'M-1' }, 'FIN_SAISIE', 'M-1'],
  [STOCK, { statut: 'VALIDE', referenceOperation: 'OI-1', message: 'M-1' }, 'VALIDE', 'OI-1'],
])('reads the answer to a switch of %s: %j', (perimetre, result, statut, referenceOperation) => {
  expect(syntheseOf(result, perimetre, 'Cardoval')).toMatchObject({ statut, referenceOperation });
});
