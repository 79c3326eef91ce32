import { type Operation, type OperationsPage, PATHS } from '@zuv/models';
import { forgetBonus } from '../records/alerts';
import { addDocument } from '../records/documents';
import { isOpen, operationOf, operationsFor } from '../records/journal';
import { pdf } from '../files/pdf';
import { found, Refusal } from '../http/refusal';
import type { Routes, SaverCall } from '../http/routes';
import { inEuros } from '../savers/money';
import { contractOperationsOf } from '../savers/operations';
import { confirmed } from '../access/second-factor';

/** Operations of the saver: his history, the forms that he answers, what he may still cancel. */
export function operations(routes: Routes): void {
  routes.get(PATHS.operations, (call): OperationsPage => {
    const { query } = call;
    const all = operationsFor(call).filter(matching(call));
    const limit = query.number('limit') ?? 10;
    const first = (query.number('offset') ?? 0) * limit;
    return {
      operationsIndividuelles: all.slice(first, first + limit),
      nbOperationsIndividuelles: all.length,
    };
  });
  routes.get(PATHS.operation, call => [operationOf(call, call.params.idOpeInd)]);
  routes.delete(PATHS.operation, call => {
    call.needs('individuOperation.valider');
    const operation = operationOf(call, call.params.idOpeInd);
    if (!['FIN_SAISIE', 'VALIDE'].includes(operation.statut)) {
      throw new Refusal(409, 'Il est trop tard pour annuler cette opération.');
    }
    operation.statut = 'ANNULE';
  });

  forms(routes);
  migrated(routes);
}

function matching({ query }: SaverCall): (operation: Operation) => boolean {
  const among = (name: string, value: string) => {
    const wanted = query.list(name);
    return !wanted.length || wanted.includes(value);
  };
  const from = query.day('dtDebut') ?? '';
  const to = query.day('dtFin') ?? '9999';
  return ({ metier, type, statut, dateOperation }) =>
    among('metier', metier) &&
    among('typeOI', type) &&
    among('statut', statut) &&
    (dateOperation ?? '') >= from &&
    (dateOperation ?? '') <= to;
}

/** Bonuses and maturities about which the saver chooses. */
function forms(routes: Routes): void {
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
    form.statut = 'EN_COURS';
    return form;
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
  routes.post(PATHS.bulletinValidation, call => ({ referenceOp: answer(call, call.params.idBo).idOpeInd }));
  routes.post(PATHS.echeanceLegale, call => ({ data: answer(call, call.params.idOpInd) }));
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
function answer(call: SaverCall, id: string): Operation {
  call.needs('individuOperation.valider');
  const form = openForm(call, id);
  const chosen = call.body.records('instructions').flatMap(one => one.optional('idFonds') ?? []);
  confirmed(call);
  form.statut = 'FIN_SAISIE';
  form.instructions = chosen.map(idFonds => ({
    idOpeInd: id,
    idFonds,
    idSousJacent: null,
    sensDeclenchement: null,
    indicateurArbitrage: null,
    dateVlExecution: null,
    statut: 'FIN_SAISIE',
  }));
  forgetBonus(call, id);
  return form;
}

/** Operations of retirement contracts from before they were taken over. */
function migrated(routes: Routes): void {
  const mine = ({ saver }: SaverCall) => contractOperationsOf(saver.individu.login);

  routes.get(PATHS.perOperations, call => {
    const type = call.query.optional('typeOpe');
    const all = mine(call).filter(({ operation }) => !type || operation.type === type);
    const first = (call.query.number('offset') ?? 0) * 10;
    return { operations: all.slice(first, first + 10).map(({ operation }) => operation), count: all.length };
  });
  const one = (
    call: SaverCall & { params: Record<'idContrat' | 'numAffilie' | 'referenceOperation', string> },
  ) => {
    const { idContrat, numAffilie, referenceOperation } = call.params;
    return found(
      mine(call).find(
        ({ operation }) =>
          operation.referenceOperation === referenceOperation &&
          operation.idContrat === idContrat &&
          operation.numAffilie === numAffilie,
      ),
    );
  };
  routes.get(PATHS.perOperation, call => one(call).detail);
  routes.get(PATHS.perBordereauCheque, call =>
    slip(call, 'Bordereau de versement par chèque', one(call).operation),
  );
  routes.get(PATHS.perBordereauRib, call =>
    slip(call, 'Coordonnées bancaires du versement', one(call).operation),
  );
}

function slip(
  call: SaverCall,
  title: string,
  { referenceOperation, montantOperation }: Partial<Operation>,
): string {
  return addDocument(call, () =>
    pdf(title, [`Référence : ${referenceOperation}`, `Montant : ${inEuros(montantOperation ?? 0)}`]),
  );
}
