import type { Affiliation, RepartitionCible } from '@zuv/models';

export class PanachageGetAffiliations {
  static readonly type = '[Panachage] Get Affiliations';
}

export class PanachageGetAffiliationsSuccess {
  static readonly type = '[Panachage] Get Affiliations Success';
  constructor(readonly affiliations: Affiliation[]) {}
}

/** Keeps a compartment's target allocation for the steps that follow; without one, forgets it. */
export class PanachageSaveRepartitionCible {
  static readonly type = '[Panachage] Save Repartition Cible';
  constructor(readonly payload?: RepartitionCible) {}
}
