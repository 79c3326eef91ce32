import { type Operation, type OperationsPage, PATHS } from '@zuv/models';
import { z } from 'zod';
import { pdf } from '../files/pdf';
import { found, Refusal } from '../http/refusal';
import type { Routes, SaverCall } from '../http/routes';
import { euros } from '../http/schemas';
import { forgetBonus } from '../records/alerts';
import { addDocument } from '../records/documents';
import { authorised, isOpen, operationOf, operationsFor, reviseOperation } from '../records/operations';
import { cut, inEuros } from '../savers/money';
import { line, type Order } from '../savers/orders';
import { positionOf } from '../savers/portfolio';

/** Bonuses and maturities about which the saver chooses. */
export function optionForms(routes: Routes): void {
  routes.get(PATHS.bulletinOptions, (call): OperationsPage => {
    const maturities = call.query.optional('type') === 'AMED';
    const open = toAnswer(call).filter(({ type }) => (type === 'ECHLEG') === maturities);
    return { operationsIndividuelles: open, nbOperationsIndividuelles: open.length };
  });
  routes.get(PATHS.operationsConcomitantes, call => {
    const { idOpeInd } = operationOf(call, call.params.idOp);
    return { operationsIndividuelles: toAnswer(call).filter(other => other.idOpeInd !== idOpeInd) };
  });

  routes.put(PATHS.remiseEnCours, call => {
    call.needs('bulletinOptions.modifier');
    const form = openForm(call, call.params.idOpeInd);
    // A maturity's lines are its options: they stay.
    const lines = form.type === 'ECHLEG' ? {} : { buys: [], matching: [] };
    return reviseOperation(call, form.idOpeInd, { statut: 'EN_COURS', payments: [], ...lines });
  });
  routes.put(PATHS.bulletinDebutSaisie, call => openForm(call, call.params.idBo));
  routes.post(PATHS.bulletinDocument, call => {
    const form = operationOf(call, call.params.idBo);
    const text = addDocument(call, () =>
      pdf('Bulletin d’option', [
        `Référence : ${form.idOpeInd}`,
        `Montant à répartir : ${inEuros(form.montantBrut ?? 0)}`,
      ]),
    );
    return { data: { text } };
  });
  routes.post(PATHS.bulletinValidation, call => ({
    referenceOp: answer(call, call.params.idBo, bonusChoice).idOpeInd,
  }));
  routes.post(PATHS.echeanceLegale, call => ({ data: answer(call, call.params.idOpInd, () => ({})) }));
}

function toAnswer(call: SaverCall): Operation[] {
  return operationsFor(call).filter(form => form.statut === 'EN_COURS' && isOpen(form, call.today));
}

function openForm(call: SaverCall, id: string): Operation {
  const form = operationOf(call, id);
  if (!isOpen(form, call.today)) throw new Refusal(409, 'La date limite de réponse est passée.');
  return form;
}

/** Records a choice; the saver is no longer reminded of it. */
function answer(
  call: SaverCall,
  id: string,
  read: (call: SaverCall, form: Operation) => Partial<Order>,
): Operation {
  const choice = authorised(call, () => read(call, openForm(call, id)));
  forgetBonus(call, id);
  return reviseOperation(call, id, { ...choice, statut: 'FIN_SAISIE' });
}

const BONUS_CHOICE = z.object({
  reglement: euros.nullish(),
  instructions: z.array(z.object({ idDispositif: z.string(), idFonds: z.string(), valeur: euros })),
});

/** The net amount is cut in proportion to the values; what no fund takes is paid out. */
function bonusChoice(call: SaverCall, form: Operation): Partial<Order> {
  const { reglement, instructions } = call.body.read(BONUS_CHOICE);
  const amounts = cut(form.montantNet ?? 0, [...instructions.map(({ valeur }) => valeur), reglement ?? 0]);
  const buys = instructions.map(({ idDispositif, idFonds }, index) => {
    const { part } = positionOf(call, idDispositif);
    return line(part, found(part.funds.find(fund => fund === idFonds)), amounts[index] ?? 0);
  });
  return { buys, payments: [{ type: 'VIROUT' }] };
}
