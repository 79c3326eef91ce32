/*
 * Declares the messages that the retirement contract journeys send to the store. Most come in
 * pairs: a request, and a success action that carries the back end's answer;
 * `PanachageProviderImpl` hands both to `Requests` along with the HTTP call. The two save actions
 * have no such pair, because they only keep what the saver entered. NGXS matches handlers by the
 * static `type`, so each string must stay unique.
 */
import type {
  Affiliation,
  CibleCompartiment,
  CredentialOrSMSCode,
  OptionsArbitrage,
  OrdreRepartition,
  OrdreVersementCompartiment,
  PanachagePerimetreEnum,
  RepartitionCible,
  ResultatPanachage,
  VersementEnregistre,
} from '@zuv/models';

/** A contract's new account, with its proofs and the saver's second factor. */
export type NouveauMandat = {
  /**
   * The service takes `piecesJointes` out and uploads each file by itself; the other fields form
   * the body of the account request.
   */
  iban: string;
  bic: string;
  piecesJointes?: readonly File[];
} & CredentialOrSMSCode;

export class PanachageGetAffiliations {
  static readonly type = '[Panachage] Get Affiliations';
}

export class PanachageGetAffiliationsSuccess {
  static readonly type = '[Panachage] Get Affiliations Success';
  constructor(readonly affiliations: Affiliation[]) {}
}

export class PanachageGetOptions {
  static readonly type = '[Panachage] Get Options';
  constructor(readonly payload: CibleCompartiment) {}
}

export class PanachageGetOptionsSuccess {
  static readonly type = '[Panachage] Get Options Success';
  constructor(readonly payload: OptionsArbitrage) {}
}

/** Keeps the scope of a switch; another scope drops the allocation that was entered for the first. */
export class PanachageSavePerimetre {
  static readonly type = '[Panachage] Save Perimetre';
  /**
   * Sent without a scope to forget it, as the provider's `reset` does.
   */
  constructor(readonly choixPerimetre?: PanachagePerimetreEnum) {}
}

/** Keeps a compartment's target allocation for the steps that follow; without one, forgets it. */
export class PanachageSaveRepartitionCible {
  static readonly type = '[Panachage] Save Repartition Cible';
  constructor(readonly payload?: RepartitionCible) {}
}

/**
 * `options` names the compartment and ends up in the address, while `body` is posted with the
 * second factor in it.
 */
export class PanachagePostRepartition {
  static readonly type = '[Panachage] Post Repartition';
  constructor(
    readonly options: CibleCompartiment,
    readonly body: OrdreRepartition & CredentialOrSMSCode,
  ) {}
}

export class PanachagePostRepartitionSuccess {
  static readonly type = '[Panachage] Post Repartition Success';
  constructor(readonly payload: ResultatPanachage) {}
}

export class PanachagePostVersement {
  static readonly type = '[Panachage] Post Versement';
  constructor(
    readonly options: CibleCompartiment,
    readonly body: OrdreVersementCompartiment & CredentialOrSMSCode,
  ) {}
}

export class PanachagePostVersementSuccess {
  static readonly type = '[Panachage] Post Versement Success';
  constructor(readonly payload: VersementEnregistre) {}
}

/**
 * Takes the affiliation's identifier, not the contract number; `addMandat` in the provider looks
 * it up first.
 */
export class PanachageAddMandat {
  static readonly type = '[Panachage] Add Mandat';
  constructor(
    readonly idAffiliation: string,
    readonly mandat: NouveauMandat,
  ) {}
}

export class PanachageAddMandatSuccess {
  static readonly type = '[Panachage] Add Mandat Success';
  /**
   * Holds the answer to the account request itself, not those to the uploads before it.
   */
  constructor(readonly payload: unknown) {}
}
