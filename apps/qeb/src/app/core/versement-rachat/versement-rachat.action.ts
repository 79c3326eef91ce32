import type {
  CheckLcbft,
  CheckLcbftParams,
  ContratVersement,
  CredentialOrSMSCode,
  FraisVersement,
  InitVersement,
  Operation,
  OrdreVersement,
  OuiNon,
  ParametresVersementPer,
  PositionDispositif,
  SimulationTarification,
  SimulationTarificationParams,
  TypeVersement,
  VersementEnregistre,
} from '@zuv/models';
import type { DispositifChoisi, SaisieVersement } from './versement.model';

export type OrdreConfirme = OrdreVersement & CredentialOrSMSCode;

// What the saver enters

/** All the saver's sub-plans; the slice keeps those open to a payment. */
export class VersementRachatDispositifsSuccess {
  static readonly type = '[Versement] Dispositifs Success';
  constructor(readonly payload: PositionDispositif[]) {}
}

/** The answer of one step. One that differs from the answer held drops those of the later steps. */
export class VersementRachatSaisie {
  static readonly type = '[Versement] Saisie';
  constructor(readonly payload: SaisieVersement) {}
}

/** Replaces a chosen plan by the same with, or without, its split. */
export class VersementRachatDispositifChoisi {
  static readonly type = '[Versement] Dispositif Choisi';
  constructor(readonly payload: DispositifChoisi) {}
}

export class VersementRachatUploadValidated {
  static readonly type = '[Versement] Upload Validated';
  constructor(readonly payload: { codeSousMotif: string; lotUpload: string }) {}
}

/** Starts anew: empty, or with what was entered before the trip to the card provider. */
export class VersementRachatReset {
  static readonly type = '[Versement] Reset';
  constructor(readonly payload: SaisieVersement = {}) {}
}

// Fees and checks

export class GetSimulationTarificationRequest {
  static readonly type = '[Versement] Simulation Tarification Request';
  constructor(readonly payload: SimulationTarificationParams) {}
}

export class GetSimulationTarificationSuccess {
  static readonly type = '[Versement] Simulation Tarification Success';
  constructor(readonly payload: SimulationTarification) {}
}

export class VersementRachatMontantfrais {
  static readonly type = '[Versement] Montant Frais';
  constructor(readonly payload: ContratVersement & { typeVersement: TypeVersement; montantBrut: number }) {}
}

export class VersementRachatMontantfraisSuccess {
  static readonly type = '[Versement] Montant Frais Success';
  constructor(readonly payload: FraisVersement) {}
}

export class CheckLCBFTRequest {
  static readonly type = '[Versement] Check LCBFT Request';
  constructor(readonly payload: CheckLcbftParams) {}
}

export class CheckLCBFTSuccess {
  static readonly type = '[Versement] Check LCBFT Success';
  constructor(readonly payload: CheckLcbft) {}
}

// Contracts that an insurer keeps

export class InitVersementRequest {
  static readonly type = '[Versement] Init Versement Request';
  constructor(readonly payload: ContratVersement & { codeLangue?: string; deductible?: OuiNon }) {}
}

export class InitVersementSuccess {
  static readonly type = '[Versement] Init Versement Success';
  constructor(readonly payload: InitVersement) {}
}

/** Has the second factor of a new account checked; only then is the account kept, to go with the payment. */
export class VersementRachatMandatBdb {
  static readonly type = '[Versement] Mandat Bdb';
  constructor(readonly payload: ContratVersement & { iban: string; bic: string } & CredentialOrSMSCode) {}
}

/** The proof of a new account, once its payment is recorded. */
export class VersementRachatUploadRibRequest {
  static readonly type = '[Versement] Upload Rib Request';
  constructor(
    readonly payload: ContratVersement & { piecesJointes: readonly File[]; referenceOperation: string },
  ) {}
}

export class VersementRachatUploadRibSuccess {
  static readonly type = '[Versement] Upload Rib Success';
  constructor(readonly payload: unknown) {}
}

// The four posts

export class PostVersementExceptionnelRequest {
  static readonly type = '[Versement] Post Exceptionnel Request';
  constructor(readonly payload: OrdreConfirme) {}
}

export class PostVersementExceptionnelSucces {
  static readonly type = '[Versement] Post Exceptionnel Succes';
  constructor(readonly payload: VersementEnregistre) {}
}

export class PostVersementProgrammeRequest {
  static readonly type = '[Versement] Post Programme Request';
  constructor(readonly payload: OrdreConfirme) {}
}

export class PostVersementProgrammeSucces {
  static readonly type = '[Versement] Post Programme Succes';
  constructor(readonly payload: VersementEnregistre) {}
}

export class PostVersementPeruPercolaRequest {
  static readonly type = '[Versement] Post Peru Percola Request';
  constructor(readonly payload: OrdreConfirme) {}
}

export class PostVersementPeruPercolaSucces {
  static readonly type = '[Versement] Post Peru Percola Succes';
  constructor(readonly payload: VersementEnregistre) {}
}

/** Into an "ART 83" contract; it answers with `OperationArt83Success`. */
export class VersementRachatPostVersementRequest {
  static readonly type = '[Versement] Post Versement Per Request';
  constructor(readonly payload: ParametresVersementPer & { validationVersement: OrdreConfirme }) {}
}

// Payments that exist

export class GetVVPRequest {
  static readonly type = '[Versement] Get VVP Request';
}

export class DeleteVVPRequest {
  static readonly type = '[Versement] Delete VVP Request';
  constructor(readonly payload: string) {}
}

export class DeleteVVPSuccess {
  static readonly type = '[Versement] Delete VVP Success';
}

/** The payments that are validated and not yet booked. */
export class GetVvValideRequest {
  static readonly type = '[Versement] Get VV Valide Request';
}

export class GetVvValideSuccess {
  static readonly type = '[Versement] Get VV Valide Success';
  constructor(readonly payload: Operation[]) {}
}
