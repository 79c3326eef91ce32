import type { Operation } from './operation';

/** Categories of documents: statements, letters on operations, others, for the taxes, the rules of a plan. */
export const CATEGORIES_DOCUMENT = [
  'DOC_RDC',
  'DOC_AVO',
  'DOC_AUTRES',
  'DOC_FISC',
  'DOC_REGLEMENTAIRES',
] as const;

/** All that the history asks for. What has another category is kept beside it. */
export const CATEGORIES_JOURNAL = [
  'OPERATION',
  'NOTIFICATION',
  'MISE_A_JOUR',
  'MISE_A_JOUR_DOC',
  ...CATEGORIES_DOCUMENT,
] as const;

/** `gammes` that asks for statements alone. */
export const GAMME_RELEVES = 'Relevé unitaire';

/** `codeProduit` of the events that bring a year's tax documents. */
export enum DocumentFiscal {
  /** The annual tax form. */
  IFU = 'EVT-EDITIQUE-ARCHIVE-DOCINT_IFU',
  /** The statement of tax withheld at source. */
  PAS = 'EVT-EDITIQUE-ARCHIVE-DOCINT_RDC_PAS',
}

/** What an event tells of: an operation, a schedule, a statement. */
export type EntiteEvenement = 'OPERATION_IND' | 'OPERATION_PROG' | 'RELEVE_UNITAIRE';

/** Something that happened on the saver's account. */
export interface Evenement {
  id: string;
  categoriePortail: string;
  /** It names the event's text. */
  codeProduit: string;
  creDate: string;
  dateEvt: string;
  /** A JSON text: the values of the event's text. A statement has its kind there, {"EDI_TYPE_RELEVE": "IFU"}. */
  data: string | null;
  /** What caused it, and what it belongs to. */
  entiteDeclenchement: EntiteEvenement | null;
  idEntiteDeclenchement: string | null;
  entiteRattachement: EntiteEvenement | null;
  idEntiteRattachement: string | null;
  /** Of a schedule: payments or withdrawals. */
  natureEntite: 'VVP' | 'RACHAT_PROG' | null;
  codeAlerteActive: string | null;
  detailEVT: Operation | null;
  /** A document that is no statement, and the name of its file. */
  idRU: string | null;
  urlRU: string | null;
}
