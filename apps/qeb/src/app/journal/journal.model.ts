import { CATEGORIES_DOCUMENT, type Evenement, type Operation, type OperationMigree } from '@zuv/models';

/** Rows by French day ("yyyy-MM-dd"). Days and rows keep the order in which the back end gave them. */
export type DayMap<Row> = ReadonlyMap<string, readonly Row[]>;

export type EvenementRow = Omit<Evenement, 'data'> & { data?: Record<string, unknown> };

/** A migrated operation takes its reference as its identifier. */
export type OperationRow = Operation | (OperationMigree & { idOpeInd: string });

export interface EvenementsPage {
  evenements: DayMap<EvenementRow>;
  /** As many as arrived, those that aren't shown included. */
  nbEvenements: number;
}

export interface OperationsDuJournal {
  operationsIndividuelles: DayMap<OperationRow>;
  /** Of all pages together. */
  nbOperationsIndividuelles: number;
  /** As many as arrived, those that aren't shown included. */
  nbOperations: number;
}

/** Savings plans, or retirement contracts. */
export type PlanKind = 'zuv' | 'per';

/** Which events are wanted; for the category "OPERATION", which operations. */
export interface EventFilter {
  /** One category, or several joined by commas; absent for all. */
  categoriePortail?: string;
  filtreOp?: PlanKind;
  /** A type of operations, "+" and the kind of plan. */
  typeOp?: string;
  /** "dd/MM/yyyy", like `dtFin`. */
  dtDebut?: string;
  dtFin?: string;
}

/** The bonuses that the saver chooses for. */
export const MES_CHOIX = 'MES_CHOIX';

export const TYPE_DOC = { ALL: CATEGORIES_DOCUMENT.join() } as const;

/** An answered form that may still be changed. */
export function isAModifier({ codeAlerteActive }: Pick<Evenement, 'codeAlerteActive'>): boolean {
  return ['BO-A-MODIFIER', 'CET-A-MODIFIER', 'ECHLEG-A-MODIFIER'].includes(codeAlerteActive ?? '');
}
