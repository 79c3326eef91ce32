/*
 * Takes a payment into one compartment and, if asked, makes its split the compartment's own.
 * `read` does the checks and works out all the lines, `pay` records the order, and only then does
 * `adopt` change the allocation through the functions that serve a plain reallocation.
 */
import type { VersementEnregistre } from '@zuv/models';
import type { SaverCall } from '../../http/routes';
import type { Compartment } from '../../records/compartments';
import { authorised } from '../../records/operations';
import { cents } from '../../savers/money';
import { allocationOf } from '../payments/affiliations';
import { checkTerms, debitedAccount } from '../payments/contracts';
import * as order from '../payments/order';
import { feeOf } from '../payments/terms';
import { ALLOCATION, applyChange, optionsOf, partsOf, readChange } from './allocation';

/**
 * A payment into a compartment: by the shares that it names, else by those in force. A scope makes them the
 * compartment's own too; with a card, only once that is paid.
 */
export function pay(call: SaverCall, compartmentOf: () => Compartment): VersementEnregistre {
  const { change, ...payment } = authorised(call, 'VERSEMENT', () => read(call, compartmentOf()));
  // Fetches the compartment anew, because a card may be paid long after the order. Without a
  // scope, or if a change is no longer open by then, it does nothing and the payment stands.
  const adopt = () => {
    const compartment = compartmentOf();
    // A switch may have been ordered while the card was being paid.
    if (change.flux && optionsOf(call, compartment).flux) applyChange(call, compartment, change);
  };
  const { idOpeInd, idOperation, statut, idEnt, dateProchainInvestissement } = order.record(call, {
    ...payment,
    onPay: adopt,
  });
  if (payment.body.modeReglement !== 'CBQIN') adopt();
  const { contract } = compartmentOf().lead.part.plan;
  return {
    statut,
    referenceOperation: idOpeInd ?? idOperation,
    typeReferenceOperation: 'VRS',
    idContrat: contract?.id,
    numAffilie: contract?.member,
    idEnt,
    dateProchainInvestissement,
  };
}

const PAYMENT = order.ORDER.omit({ instructions: true });

function read(call: SaverCall, compartment: Compartment) {
  const { part } = compartment.lead;
  // Instructions are left empty, since the lines come from the shares further down.
  const body = { ...call.body.read(PAYMENT), instructions: [] };
  const amount = body.montantVersement;
  if (part.pocket === 'CO' || !order.isArt83(part))
    order.refuse('Ce compartiment ne reçoit pas de versement.');
  if (!amount) order.refuse('Un versement porte sur un montant.');
  checkTerms(part, body);
  order.checkInsured(call, body, amount);
  order.checkPayer(call, body, part.plan.company);

  const asked = readChange(call, compartment, call.body.read(ALLOCATION));
  if (asked.stock && !asked.flux) order.refuse('Un versement ne change pas la seule épargne détenue.');
  const shares = asked.shares ?? allocationOf(partsOf(compartment));
  // The gross lines split the full amount, the buys what is left after the fee: 1,000 with a fee
  // of 20 and shares of 60/30/10 buys 588, 294 and 98.
  const charge = feeOf(part, amount);
  return {
    body,
    change: { ...asked, shares },
    gross: order.spread(amount, shares),
    buys: order.spread(cents(amount - (charge?.montantTTC ?? 0)), shares),
    fees: order.feesOf(charge),
    iban: body.modeReglement === 'PRELEV' ? debitedAccount(call, part.plan) : undefined,
  };
}
