/*
 * Leads a saver to the card provider for a payment that is already recorded, and reports what has
 * become of it. Both POST routes go through checkoutOf, which opens a checkout and hands it a
 * settle callback. Settling pays or abandons the operation, and the GET route reads the outcome
 * from that same record.
 */
import { type EtatCb, VERSEMENT_PATHS } from '@zuv/models';
import { Refusal } from '../../http/refusal';
import type { Routes, SaverCall } from '../../http/routes';
import { abandonOperation, isUnpaid, keptOf, payOperation } from '../../records/operations';
import { openCheckout, providerForm } from './card-provider';

/** The way to the card provider for a payment that is recorded, and what has become of it. */
export function cardPayments(routes: Routes): void {
  routes.post(VERSEMENT_PATHS.prestaCb, call => {
    const provider = call.body.text('prestaCB');
    if (provider !== 'PAYBOX' && provider !== 'ATOS') throw new Refusal(422);
    const ticket = checkoutOf(call);
    if (provider === 'PAYBOX') return providerForm(ticket, 'PAYBOX');
    return call.body.flag('isVantrelActive', false) ? ticket : providerForm(ticket, 'form_pay');
  });
  routes.post(VERSEMENT_PATHS.prestaCbJyx, call => providerForm(checkoutOf(call), 'form_pay'));

  routes.get(VERSEMENT_PATHS.etatCb, (call): EtatCb => {
    const kept = cardOperation(call, call.params.reference);
    const { operation } = kept;
    // Unpaid is tested first, so what remains is either cancelled or counts as paid.
    if (isUnpaid(kept)) return { etat: 'EN_ATTENTE', operation };
    return { etat: operation.statut === 'ANNULE' ? 'ANNULE' : 'PAYE', operation };
  });
}

function cardOperation(call: SaverCall, reference: string) {
  const kept = keptOf(call, reference);
  // A payment by cheque or debit gets a 404 here, even when it is the saver's own.
  if (!kept.order.payments?.some(({ type }) => type === 'CBQIN')) throw new Refusal(404);
  return kept;
}

/** For the amount that is recorded, whatever the request says. */
function checkoutOf(call: SaverCall): string {
  call.needs('individuOperation.valider');
  const reference = call.body.text('idOpeInd');
  const kept = cardOperation(call, reference);
  if (!isUnpaid(kept)) throw new Refusal(409, 'Ce versement n’attend plus de paiement.');
  const retour = call.body.record('retour');
  const of = { run: call.run, saver: call.saver };
  return openCheckout(call, {
    reference,
    amount: kept.operation.montantBrut ?? 0,
    retour: { paye: retour.text('paye'), nonPaye: retour.text('nonPaye') },
    settle: isPaid => {
      // Read afresh, since the operation may have been paid or cancelled after the checkout was
      // opened. Nothing is changed then, and the provider's success is answered as not paid.
      if (!isUnpaid(keptOf(of, reference))) return false;
      if (isPaid) payOperation(of, reference);
      else abandonOperation(of, reference);
      return isPaid;
    },
  });
}
