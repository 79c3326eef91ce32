import type { InstructionOperation, Operation } from '@zuv/models';
import { sumAmounts } from '@zuv/utils';

/** What went into the collective retirement plans in a year. One instruction may count in two of the sums. */
export interface MontantsPerco {
  /** The employer's matching. */
  montantAbdNetPerco: number;
  /** Days of leave. */
  congeCetVersPerco: number;
  /** The saver's own payments, as far as they are deductible. */
  vvPersonnelDed: number;
}

const PLANS = ['PERCO', 'PERCOI'];
const LEAVE_FRAMES = ['CET', 'CONGES_PAYES', 'RTT'];

function sumOf(
  operations: readonly Operation[],
  counts: (instruction: InstructionOperation) => boolean,
): number {
  const counted = operations
    .flatMap(({ instructions }) => instructions ?? [])
    .filter(one => PLANS.includes(one.typeDispositif) && one.statut !== 'ANNULE' && counts(one));
  return sumAmounts(counted.map(({ montantNet }) => montantNet ?? 0));
}

export function getAmountVVDF(operations: readonly Operation[]): number {
  return sumOf(
    operations,
    ({ origineAvoirs, naturePoche }) => origineAvoirs === 'VV' && naturePoche === 'VVDF',
  );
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
