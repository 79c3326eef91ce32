import type { Evenement, Operation } from '@zuv/models';
import { addDocument } from './documents';
import { ofSaver } from '../run/memory';
import { pdf } from '../files/pdf';
import { found } from '../http/refusal';
import type { SaverCall } from '../http/routes';
import { moment } from '../savers/calendar';
import { type AccountEvent, accountEventsOf } from '../savers/events';
import { operationsOf } from '../savers/operations';

/** The saver's operations, newest first; what he answers or cancels is changed here. */
export const operationsFor = ofSaver(({ saver, run }) => operationsOf(saver.individu.login, run.today));

/** One of his own operations. */
export function operationOf(call: SaverCall, id: string): Operation {
  return found(operationsFor(call).find(({ idOpeInd }) => idOpeInd === id));
}

/** A form that the saver has to answer, or may still change. */
export function isOpen({ operationCollective }: Operation, today: string): boolean {
  return (operationCollective?.dateLimiteRetourBO ?? '') >= today;
}

/** What happened on the account, newest first. */
export const eventsFor = ofSaver(({ saver, run }): Evenement[] => {
  const events = [
    ...operationsFor({ saver, run })
      .filter(({ metier }) => metier === 'ZUV')
      .map(operationEvent),
    ...accountEventsOf(saver.individu.login, run.today).map(event => {
      const { document } = event;
      if (document) {
        const write = () => pdf(document.title, [`${saver.individu.prenom} ${saver.individu.nom}`]);
        addDocument({ saver, run }, write, document.id);
      }
      return accountEvent(event);
    }),
  ].sort((one, other) => other.creDate.localeCompare(one.creDate));
  return events.map((event, index) => ({ ...event, id: `EV-${events.length - index}` }));
});

/** Records what the application reports; it is kept beside the journal, not shown in it. */
export function recordEvent(call: SaverCall, product: string, details: unknown): void {
  const events = eventsFor(call);
  const now = moment(call.today, '12:00');
  events.unshift({
    ...EMPTY,
    id: `EV-${events.length + 1}`,
    categoriePortail: 'TECHNIQUE',
    codeProduit: product,
    creDate: now,
    dateEvt: now,
    data: JSON.stringify({ details }),
  });
}

const EMPTY = {
  id: '',
  data: null,
  entiteDeclenchement: null,
  idEntiteDeclenchement: null,
  entiteRattachement: null,
  idEntiteRattachement: null,
  natureEntite: null,
  codeAlerteActive: null,
  detailEVT: null,
  idRU: null,
  urlRU: null,
};

function operationEvent(operation: Operation): Evenement {
  const date = operation.dateCreation ?? '';
  return {
    ...EMPTY,
    categoriePortail: 'OPERATION',
    codeProduit: `EVT-IND-${operation.type}`,
    creDate: date,
    dateEvt: date,
    data: JSON.stringify({ montant: operation.montantBrut }),
    entiteDeclenchement: 'OPERATION_IND',
    idEntiteDeclenchement: operation.idOpeInd ?? null,
    detailEVT: operation,
  };
}

function accountEvent({ category, code, date, document }: AccountEvent): Evenement {
  const statement = document?.statement;
  return {
    ...EMPTY,
    categoriePortail: category,
    codeProduit: code,
    creDate: date,
    dateEvt: date,
    data: statement ? JSON.stringify({ EDI_TYPE_RELEVE: statement }) : null,
    entiteDeclenchement: statement ? 'RELEVE_UNITAIRE' : null,
    idEntiteDeclenchement: statement && document ? document.id : null,
    idRU: document?.id ?? null,
    urlRU: document ? `${document.title}.pdf` : null,
  };
}

const REOPENS: Record<string, string> = { ECHLEG: 'ECHLEG-A-MODIFIER', CET: 'CET-A-MODIFIER' };

/** An answered form that may still be changed says so in the journal. */
export function withReopening(event: Evenement, today: string): Evenement {
  const form = event.detailEVT;
  return form?.statut === 'FIN_SAISIE' && isOpen(form, today)
    ? { ...event, codeAlerteActive: REOPENS[form.casDeGestion ?? ''] ?? 'BO-A-MODIFIER' }
    : event;
}
