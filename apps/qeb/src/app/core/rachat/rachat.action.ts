import type {
  CasRachat,
  CredentialOrSMSCode,
  Dette,
  OrdreRachat,
  RachatParams,
  RachatProgParams,
  SeuilFonds,
} from '@zuv/models';
import type { ReferentielsParams } from '../juridique/juridique.service';
import type {
  ChoixRachat,
  ChoixRemboursement,
  DispositifForm,
  FormsProgramme,
  InfosRachatExceptionnel,
  ModeReglementRachat,
  RachatSynthese,
  TypeParcoursRachat,
} from './rachat.model';
import type { DemandeRachatContrat } from './rachat.service';

// What is loaded. A failure reaches whoever dispatched.

/** Loads the cases of a retirement contract. */
export class GetBaseJuridiqueByEntIdRequest {
  static readonly type = '[Rachat] Get Base Juridique By Ent Id Request';
  constructor(readonly payload: Required<ReferentielsParams>) {}
}

/** Loads what the current case releases, once for each case. */
export class RachatPositionsEligiblesRequest {
  static readonly type = '[Rachat] Positions Eligibles Request';
  constructor(readonly payload: CasRachat) {}
}

/** The same for available savings, once a journey. */
export class RachatPositionsEligiblesDispoRequest {
  static readonly type = '[Rachat] Positions Eligibles Dispo Request';
}

/** The same for schedules, once a journey. */
export class RachatProgPositionEligibleRequest {
  static readonly type = '[Rachat] Prog Position Eligible Request';
}

export class GetDettesRequest {
  static readonly type = '[Rachat] Get Dettes Request';
  constructor(readonly payload: { statut: string }) {}
}

export class GetDettesSuccess {
  static readonly type = '[Rachat] Get Dettes Success';
  constructor(readonly payload: Dette[]) {}
}

export class GetInformationsRachatExceptionnel {
  static readonly type = '[Rachat] Get Informations Rachat Exceptionnel';
  constructor(readonly payload: InfosRachatExceptionnel) {}
}

/** Loads the saver's schedules: read `RachatState.programmes` once the dispatch has completed. */
export class RachatProgProgrammeRequest {
  static readonly type = '[Rachat] Prog Programme Request';
}

/** Ends a schedule, by its identifier. */
export class DeleteRachatProgrammeRequest {
  static readonly type = '[Rachat] Delete Programme Request';
  constructor(readonly payload: string) {}
}

// What the saver enters

/** The home starts a journey; an early release comes with its case. */
export class SetParcours {
  static readonly type = '[Rachat] Set Parcours';
  constructor(
    readonly typeParcours: TypeParcoursRachat,
    readonly choixRachatForm?: ChoixRachat,
  ) {}
}

/** The answer to one step of a schedule; the frequency also decides on the journey's type. */
export class SetFormProgramme {
  static readonly type = '[Rachat] Set Form Programme';
  constructor(readonly payload: FormsProgramme) {}
}

export class SetChoixRemboursement {
  static readonly type = '[Rachat] Set Choix Remboursement';
  constructor(readonly payload: ChoixRemboursement) {}
}

export class SetDispositifForm {
  static readonly type = '[Rachat] Set Dispositif Form';
  constructor(readonly payload: { code: string; form: DispositifForm; excludeDispo: boolean }) {}
}

export class AjoutSeuilFond {
  static readonly type = '[Rachat] Ajout Seuil Fond';
  constructor(readonly payload: SeuilFonds) {}
}

export class DeleteSeuilFond {
  static readonly type = '[Rachat] Delete Seuil Fond';
  constructor(readonly payload: Pick<SeuilFonds, 'idDispositif' | 'idFonds'>) {}
}

/** The proofs of the current case are in this batch. */
export class ValidateUpload {
  static readonly type = '[Rachat] Validate Upload';
  constructor(
    readonly idLot: string,
    readonly flagAttestationSimplifiee: boolean | null,
  ) {}
}

export class SetModeReglement {
  static readonly type = '[Rachat] Set Mode Reglement';
  constructor(readonly payload: ModeReglementRachat) {}
}

export class ValidateUploadIbanNotaire {
  static readonly type = '[Rachat] Validate Upload Iban Notaire';
}

export class ValidateReglement {
  static readonly type = '[Rachat] Validate Reglement';
}

/** The journey has ended, one way or another. */
export class ResetRachat {
  static readonly type = '[Rachat] Reset';
}

// What is sent

export class SimulationRachatRequest {
  static readonly type = '[Rachat] Simulation Request';
  constructor(readonly payload: RachatParams) {}
}

/** A refusal is recorded as `VALIDATION_RACHAT_ERR`, like a schedule's. */
export class RachatRequest {
  static readonly type = '[Rachat] Rachat Request';
  constructor(
    readonly payload: OrdreRachat & CredentialOrSMSCode,
    readonly nomMotifTag: string,
  ) {}
}

export class RachatProgRequest {
  static readonly type = '[Rachat] Prog Request';
  constructor(readonly rachatProgParams: RachatProgParams & CredentialOrSMSCode) {}
}

export class RachatSuccess {
  static readonly type = '[Rachat] Rachat Success';
  constructor(readonly payload: RachatSynthese) {}
}

/** Asks for a withdrawal from a retirement contract. */
export class DemandeRachatRequest {
  static readonly type = '[Rachat] Demande Rachat Request';
  constructor(
    readonly payload: DemandeRachatContrat,
    readonly nomMotifTag: string,
  ) {}
}
