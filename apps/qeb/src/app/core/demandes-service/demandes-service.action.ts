import type { DemandeService } from '@zuv/models';

/** Loads the saver's service requests: changes and withdrawals that wait for the back office. */
export class DemandesRequest {
  static readonly type = '[Demandes] Demandes Request';
}

export class DemandesSuccess {
  static readonly type = '[Demandes] Demandes Success';
  constructor(readonly payload: DemandeService[]) {}
}

export class CancelDSRequest {
  static readonly type = '[Demandes] Cancel DS Request';
  constructor(readonly payload: string) {}
}

export class CancelDSSuccess {
  static readonly type = '[Demandes] Cancel DS Success';
}

/** Sends a request the proofs that went up in this batch. */
export class DemandeUploadRequest {
  static readonly type = '[Demandes] Demande Upload Request';
  constructor(readonly payload: { idDs: string; idLotUpload: string }) {}
}

export class DemandeUploadSuccess {
  static readonly type = '[Demandes] Demande Upload Success';
}

/** Takes back what was sent for a withdrawal: its attestation, or else the documents of its list. */
export class DeletePjRequest {
  static readonly type = '[Demandes] Delete Pj Request';
  constructor(readonly payload: { idOi: string; flagAttestationSimplifiee: boolean }) {}
}

/** Fetches the document of a request and hands it to the saver under this name. */
export class DemandeJetonRequest {
  static readonly type = '[Demandes] Demande Jeton Request';
  constructor(readonly payload: { idDs: string; idRu: string; fileName: string }) {}
}

export class DemandeJetonSuccess {
  static readonly type = '[Demandes] Demande Jeton Success';
}

/** Declares when the saver retires; the batch is null when he proves it later. */
export class DemandeRetraiteRequest {
  static readonly type = '[Demandes] Demande Retraite Request';
  constructor(readonly payload: { idLotUpload: string | null; dateRetraite: string }) {}
}

export class DemandeRetraiteSucess {
  static readonly type = '[Demandes] Demande Retraite Success';
}
