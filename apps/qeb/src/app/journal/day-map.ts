import type { Evenement, Operation, OperationsPage } from '@zuv/models';
import { frenchDay } from '@zuv/utils';
import type { OperationsMigrees } from '../core/operation/operation.service';
import type { DayMap, EvenementsPage, OperationsDuJournal } from './journal.model';

/** The first that a row has is its day. */
const DATES = [
  'creDate',
  'dateEvt',
  'dateOperation',
  'dateDeLaDemande',
  'dateComptabilisation',
  'dateCreation',
] as const;

type Row = Partial<
  Pick<Evenement & Operation, (typeof DATES)[number] | 'codeProduit' | 'flagFiltrageOiWebSal'>
>;

const HIDDEN_EVENTS = ['EVT-IND-RACH-PROG-INCOMPLET-CB', 'EVT-IND-RACH-PROG-INCOMPLET'];

export function convertListEvt(events: readonly Evenement[]): EvenementsPage {
  return {
    evenements: byDay(events.map(event => ({ ...event, data: parsed(event.data) }))),
    nbEvenements: events.length,
  };
}

export function convertListOp({
  operationsIndividuelles,
  nbOperationsIndividuelles,
}: OperationsPage): OperationsDuJournal {
  return {
    operationsIndividuelles: byDay(
      operationsIndividuelles.filter(operation => !isPendingMaturity(operation)),
    ),
    nbOperationsIndividuelles,
    nbOperations: operationsIndividuelles.length,
  };
}

export function convertListMigre({ operations, count }: OperationsMigrees): OperationsDuJournal {
  return {
    operationsIndividuelles: byDay(operations.map(one => ({ ...one, idOpeInd: one.referenceOperation }))),
    nbOperationsIndividuelles: count,
    nbOperations: operations.length,
  };
}

/** A further page under those that are shown. A day that gains no row keeps its list, so it isn't drawn again. */
export function joinOperationMaps<T>(shown: DayMap<T>, page: DayMap<T>): DayMap<T> {
  const joined = new Map(shown);
  for (const [day, rows] of page) joined.set(day, [...(joined.get(day) ?? []), ...rows]);
  return joined;
}

/** The saver hears of a maturity once its default option is set. */
function isPendingMaturity({ type, statut, specifiqueEcheanceLegale }: Operation): boolean {
  return (
    type === 'ECHLEG' && statut === 'EN_COURS' && !specifiqueEcheanceLegale?.dateSaisieOptionDefautEchLeg
  );
}

/** Empty for a row that has no date at all. */
export function dayOf(row: Row): string {
  const date = DATES.map(name => row[name]).find(one => one && !Number.isNaN(Date.parse(one)));
  return date ? frenchDay(date) : '';
}

/** A row that has no date at all still shows, under a day without a name. */
function byDay<T extends Row>(rows: readonly T[]): DayMap<T> {
  const days = new Map<string, T[]>();
  for (const row of rows) {
    if (row.flagFiltrageOiWebSal === false || HIDDEN_EVENTS.includes(row.codeProduit ?? '')) continue;
    const day = dayOf(row);
    days.set(day, [...(days.get(day) ?? []), row]);
  }
  return days;
}

function parsed(data: string | null): Record<string, unknown> | undefined {
  try {
    const values: unknown = JSON.parse(data ?? '');
    return values && typeof values === 'object' ? (values as Record<string, unknown>) : undefined;
  } catch {
    return undefined;
  }
}
