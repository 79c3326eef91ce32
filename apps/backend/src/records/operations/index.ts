import type { Operation } from '@zuv/models';
import type { OperationKind } from '../../access/codes';
import { confirmed } from '../../access/second-factor';
import type { SaverCall } from '../../http/routes';
import type { Order } from '../../savers/orders';
import { amountsOf } from './amounts';
import { recordOperation } from './ledger';

export * from './ledger';

/**
 * The order of every post that moves money: the right, then whatever `read` refuses, then the second factor.
 * So a refused amount spends no code. `read` changes nothing.
 */
export function authorised<T>(call: SaverCall, kind: OperationKind, read: () => T): T {
  call.needs('individuOperation.valider');
  const value = read();
  confirmed(call, kind);
  return value;
}

/** The whole of such a post, when it makes one operation. */
export function placeOrder(call: SaverCall, kind: OperationKind, read: () => Order): Operation {
  const order = authorised(call, kind, () => {
    const order = read();
    amountsOf(order);
    return order;
  });
  return recordOperation(call, order);
}

/** A form that the saver has to answer, or may still change. */
export function isOpen({ operationCollective }: Operation, today: string): boolean {
  return (operationCollective?.dateLimiteRetourBO ?? '') >= today;
}
