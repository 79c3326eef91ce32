import { type Operation, type OperationsPage, PATHS } from '@zuv/models';
import { pdf } from '../../files/pdf';
import { Refusal } from '../../http/refusal';
import type { Routes, SaverCall } from '../../http/routes';
import { addDocument } from '../../records/documents';
import {
  authorised,
  isOpen,
  type Kept,
  keptOf,
  ledgerOf,
  operationOf,
  reviseOperation,
} from '../../records/operations';
import { inWords } from '../../savers/calendar';
import { inEuros } from '../../savers/money';
import { isBonus, isLeaveDays, type Order } from '../../savers/orders';
import { bonusChoice } from './bonus';
import { daysChoice, NO_DAYS } from './days';
import { maturityChoice, summaryOf, withOptions } from './maturity';

/** Bonuses, maturities and leave days about which the saver chooses. */
export function optionForms(routes: Routes): void {
  routes.get(PATHS.bulletinOptions, (call): OperationsPage => {
    const maturities = call.query.optional('type') === 'AMED';
    const open = toAnswer(call)
      .filter(({ order }) => (maturities ? order.type === 'ECHLEG' : isBonus(order)))
      .map(form => (maturities ? withOptions(call, form) : form.operation));
    return { operationsIndividuelles: open, nbOperationsIndividuelles: open.length };
  });
  routes.get(PATHS.operationsConcomitantes, call => {
    const { id } = keptOf(call, call.params.idOp);
    const others = toAnswer(call).filter(other => other.id !== id && isBonus(other.order));
    return { operationsIndividuelles: others.map(({ operation }) => operation) };
  });

  routes.put(PATHS.bulletinDebutSaisie, call => formIn('EN_COURS', call, call.params.idBo).operation);
  routes.post(PATHS.bulletinDocument, call => {
    const form = operationOf(call, call.params.idBo);
    return { data: { text: addDocument(call, () => notice(form)) } };
  });

  routes.post(PATHS.bulletinValidation, call => {
    const { id, order } = keptOf(call, call.params.idBo);
    return { referenceOp: answer(call, id, isLeaveDays(order) ? daysChoice : bonusChoice).id };
  });
  routes.post(PATHS.echeanceLegale, call => ({
    data: summaryOf(call, answer(call, call.params.idOpInd, maturityChoice)),
  }));

  routes.put(PATHS.remiseEnCours, call => {
    call.needs('bulletinOptions.modifier');
    // Who can't give the new answer takes none back: the company's default would apply.
    call.needs('individuOperation.valider');
    const { id, order } = formIn('FIN_SAISIE', call, call.params.idOpeInd);
    return reviseOperation(call, id, {
      statut: 'EN_COURS',
      buys: [],
      matching: [],
      payments: [],
      fees: undefined,
      ...(isLeaveDays(order) && { more: NO_DAYS }),
    });
  });
}

function toAnswer(call: SaverCall): Kept[] {
  return ledgerOf(call).filter(
    ({ operation }) => operation.statut === 'EN_COURS' && isOpen(operation, call.today),
  );
}

/** A form before its deadline that waits for its answer ("EN_COURS"), or has got it ("FIN_SAISIE"). */
function formIn(statut: 'EN_COURS' | 'FIN_SAISIE', call: SaverCall, id: string): Kept {
  const form = keptOf(call, id);
  if (!isOpen(form.operation, call.today)) throw new Refusal(409, 'La date limite de réponse est passée.');
  if (form.order.statut === statut) return form;
  throw new Refusal(409, statut === 'EN_COURS' ? 'Ce choix est déjà fait.' : 'Aucun choix n’est à effacer.');
}

function answer(call: SaverCall, id: string, read: (call: SaverCall, form: Kept) => Partial<Order>): Kept {
  const kind = isBonus(keptOf(call, id).order) ? 'BO_PERCEPTION' : 'BULLETIN_OPTION';
  const choice = authorised(call, kind, () => read(call, formIn('EN_COURS', call, id)));
  reviseOperation(call, id, { ...choice, statut: 'FIN_SAISIE' });
  return keptOf(call, id);
}

function notice(form: Operation) {
  const { idOpeInd, montantBrut, montantNetLegal, cetNbJoursTransferables, operationCollective } = form;
  const deadline = operationCollective?.dateLimiteRetourBO;
  return pdf('Avis d’option', [
    `Référence : ${idOpeInd}`,
    cetNbJoursTransferables
      ? `Jours transférables : ${cetNbJoursTransferables.toLocaleString('fr-FR')}`
      : `Montant brut : ${inEuros(montantBrut ?? 0)}`,
    ...(montantNetLegal ? [`Montant net à répartir : ${inEuros(montantNetLegal)}`] : []),
    ...(deadline ? [`Réponse attendue au plus tard le ${inWords(deadline, { year: true })}`] : []),
  ]);
}
