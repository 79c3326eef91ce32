/*
 * Declares the store's actions for the saver's consents, for profiling and for the events that
 * record what he has read. A handler is found by the static `type`, so each string has to stay
 * unique, while the constructor's fields carry the data. Requests say what is wanted and their
 * Success counterparts tell that it is done; nothing is executed here.
 */
import type { Consentement } from '@zuv/models';
import type { EvenementDetails } from './individu.model';

export class IndividuConsentementsRequest {
  static readonly type = '[Individu] Consentements Request';
}

/**
 * The one Success action of this file that brings data: the consents as a list.
 */
export class IndividuConsentementsSuccess {
  static readonly type = '[Individu] Consentements Success';
  constructor(readonly payload: Consentement[]) {}
}

/**
 * Takes a single consent; the action below takes several at once.
 */
export class IndividuUpdateConsentementRequest {
  static readonly type = '[Individu] Update Consentement Request';
  constructor(readonly payload: Consentement) {}
}

/** Consents of one range and family. */
export class IndividuUpdateListeConsentementsRequest {
  static readonly type = '[Individu] Update Liste Consentements Request';
  constructor(readonly payload: Consentement[]) {}
}

/**
 * Carries no consent, so whoever needs the new value has to read it elsewhere.
 */
export class IndividuUpdateConsentementSuccess {
  static readonly type = '[Individu] Update Consentement Success';
}

export class IndividuUpdateConsentementSimulateurRequest {
  static readonly type = '[Individu] Update Consentement Simulateur Request';
  constructor(readonly payload: Consentement) {}
}

/**
 * Has a `type` of its own, so that a listener waiting for the simulator's update isn't woken by
 * the plain one.
 */
export class IndividuUpdateConsentementSimulateurSuccess {
  static readonly type = '[Individu] Update Consentement Simulateur Success';
}

export class IndividuProfilageRequest {
  static readonly type = '[Individu] Profilage Request';
  constructor(readonly payload: { statut: boolean }) {}
}

export class IndividuProfilageSuccess {
  static readonly type = '[Individu] Profilage Success';
}

// What the saver has read

/** One event for each fund whose recycling ends. */
export class IndividuGenerationEvenementAcquitementRecyclageRequest {
  static readonly type = '[Individu] Generation Evenement Acquitement Recyclage Request';
  constructor(readonly payload: EvenementDetails[]) {}
}

export class IndividuGenerationEvenementAcquitementRecyclageSuccess {
  static readonly type = '[Individu] Generation Evenement Acquitement Recyclage Success';
}

/**
 * One event and not a list, unlike the recycling request above, though both use the same details.
 */
export class IndividuGenerationEvenementAcquitementFondsRequest {
  static readonly type = '[Individu] Generation Evenement Acquitement Fonds Request';
  constructor(readonly payload: EvenementDetails) {}
}

export class IndividuGenerationEvenementAcquitementFondsSuccess {
  static readonly type = '[Individu] Generation Evenement Acquitement Fonds Success';
}

/**
 * The product travels beside the payload, not in it. As `payload` is a mere `object`, the compiler
 * doesn't check its fields against the product.
 */
export class IndividuGenerationEvenementRequest {
  static readonly type = '[Individu] Generation Evenement Request';
  constructor(
    readonly produit: string,
    readonly payload: object,
  ) {}
}

export class IndividuGenerationEvenementSuccess {
  static readonly type = '[Individu] Generation Evenement Success';
}
