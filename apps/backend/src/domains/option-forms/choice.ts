import { Refusal } from '../../http/refusal';
import type { SaverCall } from '../../http/routes';
import type { Payment } from '../../savers/orders';

/** Refuses a choice that breaks one of its rules. */
export function demand(holds: unknown, message: string): asserts holds {
  if (!holds) throw new Refusal(422, message);
}

/** By transfer, or by cheque for a saver without an account. */
export function wayOut({ saver }: SaverCall): Payment['type'] {
  return saver.individu.ibanDto.some(({ flux, statut }) => flux === 'VIR' && statut === 'Actif')
    ? 'VIROUT'
    : 'CHQOUT';
}
