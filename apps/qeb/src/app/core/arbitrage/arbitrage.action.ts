import type {
  ArbitragePerPost,
  ArbitragePost,
  CompartimentPer,
  ContratPer,
  CredentialOrSMSCode,
  GestionFinanciere,
  MajProfilPlacement,
  ModeleCotisations,
  SupportPer,
  SyntheseArbitrage,
  SyntheseArbitragePer,
} from '@zuv/models';
import type { ArbitrageEntries, CompartimentParams } from './arbitrage.model';

// What the saver enters

/** Stores a step's answers; one that has changed drops those of the later steps. */
export class SetArbitrageEntries {
  static readonly type = '[Arbitrage] Set Entries';
  constructor(readonly payload: ArbitrageEntries) {}
}

export class ClearArbitrage {
  static readonly type = '[Arbitrage] Clear';
}

// Between the funds of plans

/** Loads them once, and again after an operation. It has no success action. */
export class GetDispositifsEligiblesRequest {
  static readonly type = '[Arbitrage] Get Dispositifs Eligibles Request';
}

export class GetAvoirsEligiblesRequest {
  static readonly type = '[Arbitrage] Get Avoirs Eligibles Request';
  constructor(readonly payload: readonly { idDispositif: string }[]) {}
}

export class PostArbitragesEtendusRequest {
  static readonly type = '[Arbitrage] Post Arbitrages Etendus Request';
  constructor(readonly payload: ArbitragePost & CredentialOrSMSCode) {}
}

export class PostArbitragesEtendusSuccess {
  static readonly type = '[Arbitrage] Post Arbitrages Etendus Success';
  constructor(readonly payload: SyntheseArbitrage) {}
}

// Inside a retirement contract

/** Loads those that are not known yet. A contract that fails stays in the list, without compartments. */
export class GetCompartimentsPerRequest {
  static readonly type = '[Arbitrage] Get Compartiments Per Request';
  constructor(readonly payload: readonly ContratPer[]) {}
}

export class GetGestionFinancierePerRequest {
  static readonly type = '[Arbitrage] Get Gestion Financiere Per Request';
  constructor(readonly payload: CompartimentParams) {}
}

export class GetGestionFinancierePerSuccess {
  static readonly type = '[Arbitrage] Get Gestion Financiere Per Success';
  constructor(readonly payload: GestionFinanciere[]) {}
}

export class GetGrillePilotePerRequest {
  static readonly type = '[Arbitrage] Get Grille Pilote Per Request';
  constructor(readonly payload: CompartimentParams) {}
}

export class GetGrillePilotePerSuccess {
  static readonly type = '[Arbitrage] Get Grille Pilote Per Success';
  constructor(readonly payload: CompartimentPer) {}
}

export class GetStocksPerRequest {
  static readonly type = '[Arbitrage] Get Stocks Per Request';
  constructor(readonly payload: CompartimentParams) {}
}

export class GetStocksPerSuccess {
  static readonly type = '[Arbitrage] Get Stocks Per Success';
  constructor(readonly payload: SupportPer[]) {}
}

export class GetSupportEligPerRequest {
  static readonly type = '[Arbitrage] Get Support Elig Per Request';
  /** `supports` are the codes of those that are sold. */
  constructor(
    readonly payload: CompartimentParams,
    readonly supports: readonly string[],
  ) {}
}

export class GetSupportEligPerSuccess {
  static readonly type = '[Arbitrage] Get Support Elig Per Success';
  constructor(readonly payload: SupportPer[]) {}
}

export class PostArbitragesPerRequest {
  static readonly type = '[Arbitrage] Post Arbitrages Per Request';
  constructor(
    readonly payload: {
      idContrat: string;
      numAffilie: string;
      param: ArbitragePerPost & CredentialOrSMSCode;
    },
  ) {}
}

export class PostArbitragesPerSuccess {
  static readonly type = '[Arbitrage] Post Arbitrages Per Success';
  constructor(readonly payload: SyntheseArbitragePer) {}
}

// Future compulsory contributions

export class GetCotisationObligatoireModeleRequest {
  static readonly type = '[Arbitrage] Get Cotisation Obligatoire Modele Request';
}

export class GetCotisationObligatoireModeleSuccess {
  static readonly type = '[Arbitrage] Get Cotisation Obligatoire Modele Success';
  constructor(readonly payload: ModeleCotisations[]) {}
}

export class SaveMajProfilPlacementRequest {
  static readonly type = '[Arbitrage] Save Maj Profil Placement Request';
  constructor(readonly payload: { idContrat: string; body: MajProfilPlacement & CredentialOrSMSCode }) {}
}

export class SaveMajProfilPlacementSuccess {
  static readonly type = '[Arbitrage] Save Maj Profil Placement Success';
}
