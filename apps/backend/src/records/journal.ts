import type { Evenement } from '@zuv/models';
import { pdf } from '../files/pdf';
import { type OfSaver, ofSaver } from '../run/memory';
import type { AccountEvent } from '../savers/events';
import { isBonus, isManagementFee } from '../savers/orders';
import { personOf } from '../savers/people';
import { addDocument } from './documents';
import { isOpen, isUnpaid, type Kept, ledgerOf } from './operations';

const EMPTY = {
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

const accountEvents = ofSaver((of): Evenement[] =>
  (personOf(of.saver.individu.login)?.events?.(of.run.today) ?? []).map((event, index) =>
    accountEvent(of, event, index),
  ),
);

/** What happened on the account, newest first. An operation's event keeps its identifier and follows its state. */
export function eventsFor(of: OfSaver): Evenement[] {
  const operations = ledgerOf(of).flatMap(one =>
    one.event ? [operationEvent(one, one.event, of.run.today)] : [],
  );
  return [...operations, ...accountEvents(of).toReversed()].sort(
    (one, other) => Date.parse(other.creDate) - Date.parse(one.creDate),
  );
}

/** Notes something that is no operation, at this moment. */
export function addEvent(of: OfSaver, event: Omit<AccountEvent, 'date'>): Evenement {
  const events = accountEvents(of);
  const added = accountEvent(of, { ...event, date: of.run.now }, events.length);
  events.push(added);
  return added;
}

function accountEvent(of: OfSaver, event: AccountEvent, index: number): Evenement {
  const { id = `EV-${1001 + index}`, category, code, date, data, document, scheduled } = event;
  const { prenom, nom } = of.saver.individu;
  if (document) addDocument(of, () => pdf(document.title, [`${prenom} ${nom}`]), document.id);
  const statement = document?.statement;
  const values = statement ? { ...data, EDI_TYPE_RELEVE: statement } : data;
  return {
    ...EMPTY,
    id,
    categoriePortail: category,
    codeProduit: code,
    creDate: date,
    dateEvt: date,
    data: values ? JSON.stringify(values) : null,
    ...(document && { idRU: document.id, urlRU: `${document.title}.pdf` }),
    ...(statement && { entiteDeclenchement: 'RELEVE_UNITAIRE', idEntiteDeclenchement: document.id }),
    ...(scheduled && {
      entiteDeclenchement: 'OPERATION_PROG',
      idEntiteDeclenchement: scheduled.id,
      natureEntite: scheduled.nature,
    }),
  };
}

const REOPENS: Record<string, string> = { ECHLEG: 'ECHLEG-A-MODIFIER', VVENT: 'CET-A-MODIFIER' };

function operationEvent(one: Kept, id: string, today: string): Evenement {
  const { operation, order, moment } = one;
  const mayChange = order.statut === 'FIN_SAISIE' && isOpen(operation, today);
  return {
    ...EMPTY,
    id,
    categoriePortail: 'OPERATION',
    codeProduit: `EVT-IND-${subjectOf(one)}${stateOf(one, today)}`,
    creDate: moment,
    dateEvt: moment,
    data: JSON.stringify({ montant: operation.montantBrut }),
    entiteDeclenchement: 'OPERATION_IND',
    idEntiteDeclenchement: one.id,
    codeAlerteActive: mayChange ? (REOPENS[order.by] ?? 'BO-A-MODIFIER') : null,
    detailEVT: operation,
  };
}

function subjectOf({ order }: Kept): string {
  if (isBonus(order)) return 'PRIME';
  if (order.by === 'VVENT') return 'CET';
  return isManagementFee(order) ? 'FRAIS' : order.type;
}

function stateOf(one: Kept, today: string): string {
  const { statut } = one.order;
  if (statut === 'CPTA') return '';
  if (statut === 'ANNULE') return '-ANNULE';
  if (isUnpaid(one)) return '-A-PAYER';
  if (statut !== 'EN_COURS') return '-EN-COURS';
  return isOpen(one.operation, today) ? '-A-CHOISIR' : '-SANS-REPONSE';
}
