import type { Operation } from '@zuv/models';
import { rowOf } from './operation-row';

it.each([
  ['its own amount first', { montantOperation: 30, codeLibelleComm: 'RACH_HEFR_ENC_EU' }, 30],
  ['the fees that the insurer takes', { codeLibelleComm: 'RACH_HEFR_ENC_UC' }, 12.5],
  ['interest before tax', { codeLibelleComm: 'DISTRIBUTIONINTERETS' }, 80],
  ['nothing else', { codeLibelleComm: 'ARBLIBRE' }, null],
])('an operation of a contract without a net amount tells %s', (_what, more, montant) => {
  const frais = [{ montantTTC: 10 }, { montantTTC: 2.5 }];
  const operation = { type: 'RACH_HE', montantBrut: 80, frais, ...more } as Operation;
  expect(rowOf(operation, 'per').montant).toBe(montant);
});
