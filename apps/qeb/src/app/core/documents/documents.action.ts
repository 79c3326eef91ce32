import type { DocumentContractuel } from '@zuv/models';
import type { DocumentsParameters } from './documents.service';

/** Hands the saver a leaflet of his company. */
export class DocumentEncartRequest {
  static readonly type = '[Documents] Encart Request';
  constructor(readonly payload: { idCiblage: string; fileName: string }) {}
}

/** Fails when one of these files can't serve as a proof. */
export class CheckPiecesJustificativesRequest {
  static readonly type = '[Documents] Check Pieces Justificatives Request';
  constructor(readonly payload: File | File[]) {}
}

/** Hands the saver a document of a contract, or the price list of a company. */
export class DocumentAttacheRequest {
  static readonly type = '[Documents] Attache Request';
  constructor(readonly payload: { idDocument: string; fileName: string; entiteAttachement: 'contrat' }) {}
}

/** A document was handed over. */
export class DocumentAttacheSuccess {
  static readonly type = '[Documents] Attache Success';
}

/** Loads documents of a company's contracts. For an annuity request they go to the journey alone. */
export class DocumentsContractuelsRequest {
  static readonly type = '[Documents] Contractuels Request';
  constructor(
    readonly payload: { idEnt: string; parameters?: DocumentsParameters; forDemandeRente?: boolean },
  ) {}
}

export class DocumentsContractuelsSuccess {
  static readonly type = '[Documents] Contractuels Success';
  constructor(readonly payload: { documents: DocumentContractuel[] }) {}
}

export class DocsDemandeRenteSuccess {
  static readonly type = '[Documents] Docs Demande Rente Success';
  constructor(readonly payload: { documents: DocumentContractuel[] }) {}
}

/** Loads the price lists of a company. */
export class DocumentsTarificationRequest {
  static readonly type = '[Documents] Tarification Request';
  constructor(readonly payload: { idEnt: string; parameters?: DocumentsParameters }) {}
}
