/*
 * Checks the three yearly sums row by row. Each row alters one base instruction of 10 and states
 * the sums expected for matching, leave and deductible payments, in that order.
 */
import type { Operation } from '@zuv/models';
import { montantsPerco } from './montants-fiscaux';

/**
 * The base is a booked payment of the saver's own into a pocket other than `VVDF`; without a leave
 * frame it counts in none of the sums.
 */
const operation = (cadre: string | null, instruction: object) =>
  ({
    operationCollective: cadre && { cadre },
    instructions: [
      {
        typeDispositif: 'PERCO',
        statut: 'CPTA',
        origineAvoirs: 'VV',
        naturePoche: 'ES',
        montantNet: 10,
        ...instruction,
      },
    ],
  }) as unknown as Operation;

describe('the yearly sums of the collective retirement plans', () => {
  it.each([
    ['matching, whatever its frame', 'CET', { origineAvoirs: 'ABD', typeDispositif: 'PERCOI' }, [10, 0, 0]],
    ['days of leave', 'CONGES_PAYES', {}, [0, 10, 0]],
    ['deductible days of leave twice', 'RTT', { naturePoche: 'VVDF' }, [0, 10, 10]],
    ['no sum where an amount is missing', 'RTT', { montantNet: undefined }, [0, null, 0]],
    ['a deductible payment without a frame', null, { naturePoche: 'VVDF' }, [0, 0, 10]],
    ['a plan named as the law does', null, { naturePoche: 'VVDF', typeDispositif: 'PERCOL' }, [0, 0, 10]],
    ['no deductible payment where its pocket is missing', null, { naturePoche: null }, [0, 0, null]],
    ['nothing of another plan', 'RTT', { naturePoche: 'VVDF', typeDispositif: 'PEE' }, [0, 0, 0]],
    ['nothing that is cancelled', 'RTT', { naturePoche: 'VVDF', statut: 'ANNULE' }, [0, 0, 0]],
  ])('count %s', (_name, cadre, instruction, sums) => {
    // `Object.values` follows the order of the returned object's properties, so reordering them
    // there breaks every row with unequal sums. The empty operation shows that missing
    // instructions add nothing.
    expect(Object.values(montantsPerco([operation(cadre, instruction), {} as Operation]))).toEqual(sums);
  });
});
