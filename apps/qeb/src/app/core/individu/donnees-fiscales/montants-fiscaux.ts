import type { InstructionOperation, Operation } from '@zuv/models';
import { sumAmounts } from '@zuv/utils';
import { isRetraiteCollective } from '../../utils/plan-family';

/** Null while an amount in it isn't known: a smaller sum would go into a tax declaration. */
type Sum = number | null;

/** What went into the collective retirement plans in a year. One instruction may count in two of the sums. */
export interface MontantsPerco {
  /** The employer's matching. */
  montantAbdNetPerco: Sum;
  /** Days of leave. */
  congeCetVersPerco: Sum;
  /** The saver's own payments, as far as they are deductible. */
  vvPersonnelDed: Sum;
}

const LEAVE_FRAMES = ['CET', 'CONGES_PAYES', 'RTT'];

function sumOf(
  operations: readonly Operation[],
  counts: (instruction: InstructionOperation) => boolean,
): Sum {
  const amounts = operations
    .flatMap(({ instructions }) => instructions ?? [])
    .filter(one => isRetraiteCollective(one.typeDispositif) && one.statut !== 'ANNULE' && counts(one))
    .map(({ montantNet }) => montantNet ?? null);
  return amounts.includes(null) ? null : sumAmounts(amounts);
}

export function getAmountVVDF(operations: readonly Operation[]): Sum {
  const paidInto = (isMeant: (poche: string | null) => boolean) =>
    sumOf(operations, ({ origineAvoirs, naturePoche }) => origineAvoirs === 'VV' && isMeant(naturePoche));
  // What went into an unknown pocket may be deductible too.
  return paidInto(poche => !poche) === 0 ? paidInto(poche => poche === 'VVDF') : null;
}

export function montantsPerco(operations: readonly Operation[]): MontantsPerco {
  const ofLeave = operations.filter(({ operationCollective }) =>
    LEAVE_FRAMES.includes(operationCollective?.cadre ?? ''),
  );
  return {
    montantAbdNetPerco: sumOf(operations, ({ origineAvoirs }) => origineAvoirs === 'ABD'),
    congeCetVersPerco: sumOf(ofLeave, ({ origineAvoirs }) => origineAvoirs === 'VV'),
    vvPersonnelDed: getAmountVVDF(operations),
  };
}
