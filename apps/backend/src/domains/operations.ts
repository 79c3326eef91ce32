import { type Operation, type OperationsPage, PATHS, type ReferenceOperationPer } from '@zuv/models';
import { pdf } from '../files/pdf';
import { found } from '../http/refusal';
import type { Call, Routes, SaverCall } from '../http/routes';
import { addDocument } from '../records/documents';
import { bookOperation, cancelOperation, operationOf, operationsFor } from '../records/operations';
import { requests } from '../records/requests';
import type { Migrated } from '../savers/migrated';
import { inEuros } from '../savers/money';
import { personOf } from '../savers/people';

/** Operations of the saver: his history, and what he may still cancel. */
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
    cancelOperation(call, call.params.idOpeInd);
  });
  routes.post('/local/operations/:id', book);

  migrated(routes);
}

function matching({ query }: SaverCall): (operation: Operation) => boolean {
  const among = (name: string, value: string) => {
    const wanted = query.list(name);
    return !wanted.length || wanted.includes(value);
  };
  const from = query.day('dtDebut') ?? '';
  const to = query.day('dtFin') ?? '9999';
  return ({ metier, type, statut, dateOperation, idDS }) =>
    among('idDS', idDS ?? '') &&
    among('metier', metier) &&
    among('typeOI', type) &&
    among('statut', statut) &&
    (dateOperation ?? '') >= from &&
    (dateOperation ?? '') <= to;
}

/** The back office books an operation, whoever's it is; the requests that went with it are over. */
function book({ run, params }: Call<'/local/operations/:id'>): Operation {
  const savers = run.everybody().map(saver => ({ saver, run }));
  const of = found(savers.find(one => operationsFor(one).some(({ idOpeInd }) => idOpeInd === params.id)));
  const open = requests(of);
  const operation = bookOperation(of, params.id);
  open.splice(0, open.length, ...open.filter(({ referenceDS }) => referenceDS !== operation.referenceDS));
  return operation;
}

type ContractCall = SaverCall & { params: Omit<ReferenceOperationPer, 'typeReferenceOperation'> };

const NATURES: Record<string, string> = { SOUS: 'VERSEMENT', ARB: 'ARBITRAGE' };

/** Operations of retirement contracts from before they were taken over. */
function migrated(routes: Routes): void {
  routes.get(PATHS.perOperations, call => {
    const type = call.query.optional('typeOpe');
    const all = migratedOf(call).filter(({ operation }) => !type || operation.nature === NATURES[type]);
    const first = (call.query.number('offset') ?? 0) * 10;
    return { operations: all.slice(first, first + 10).map(({ operation }) => operation), count: all.length };
  });
  routes.get(PATHS.perOperation, call => found(named(call)).detail);
  routes.get(PATHS.perBordereauCheque, call => slip(call, 'Bordereau de versement par chèque'));
  routes.get(PATHS.perBordereauRib, call => slip(call, 'Coordonnées bancaires du versement'));
}

function migratedOf({ saver }: SaverCall): readonly Migrated[] {
  return personOf(saver.individu.login)?.migrated ?? [];
}

function named(call: ContractCall): Migrated | undefined {
  const { idContrat, numAffilie, referenceOperation } = call.params;
  return migratedOf(call).find(
    ({ operation }) =>
      operation.referenceOperation === referenceOperation &&
      operation.idContrat === idContrat &&
      operation.numAffilie === numAffilie,
  );
}

/** The paper of a payment into a contract, migrated or not. */
function slip(call: ContractCall, title: string): string {
  const { idContrat, numAffilie, referenceOperation } = call.params;
  const payment = operationsFor(call).find(
    one =>
      one.idOpeInd === referenceOperation &&
      one.contrat?.idContrat === idContrat &&
      one.numAffilie === numAffilie,
  );
  const amount = found(payment?.montantBrut ?? named(call)?.operation.montantOperation);
  return addDocument(call, () =>
    pdf(title, [`Référence : ${referenceOperation}`, `Montant : ${inEuros(amount)}`]),
  );
}
