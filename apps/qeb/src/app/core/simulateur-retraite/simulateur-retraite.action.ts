import type {
  Abonnement,
  AbonnementDto,
  AvoirsSimulateur,
  Commission,
  Consentement,
  EventSimulation,
  PageSapiendo,
  SapiendoParams,
} from '@zuv/models';
import type { AbonnementParams, Cotisation } from '@zuv/services';

export class UpdateSimulationLevel {
  static readonly type = '[SimulateurRetraite] Update Simulation Level';
  constructor(readonly payload: number) {}
}

export class UpdateAvoirsSimulateurRequest {
  static readonly type = '[SimulateurRetraite] Update Avoirs Request';
  constructor(readonly payload: AvoirsSimulateur) {}
}

export class GetConsentementsByProductRequest {
  static readonly type = '[SimulateurRetraite] Get Consentements By Product Request';
  constructor(readonly produit: string) {}
}

export class GetConsentementsByProductSuccess {
  static readonly type = '[SimulateurRetraite] Get Consentements By Product Success';
  constructor(readonly payload: Consentement | undefined) {}
}

export class GetInfoCotisationsRequest {
  static readonly type = '[SimulateurRetraite] Get Info Cotisations Request';
}

export class GetInfoCotisationsSuccess {
  static readonly type = '[SimulateurRetraite] Get Info Cotisations Success';
  constructor(readonly payload: Cotisation[]) {}
}

// The way to the partner

export class CreateEventSimulateurRequest {
  static readonly type = '[SimulateurRetraite] Create Event Request';
  constructor(readonly produit: EventSimulation) {}
}

export class CreateEventSimulateurSuccess {
  static readonly type = '[SimulateurRetraite] Create Event Success';
  constructor(readonly payload: string) {}
}

export class RedirectSimulateurRequest {
  static readonly type = '[SimulateurRetraite] Redirect Request';
  constructor(readonly body: SapiendoParams) {}
}

export class RedirectSimulateurSuccess {
  static readonly type = '[SimulateurRetraite] Redirect Success';
  constructor(readonly payload: PageSapiendo) {}
}

export class UpgradeSimulateurRequest {
  static readonly type = '[SimulateurRetraite] Upgrade Request';
  constructor(
    readonly service: string,
    readonly returnUrl: string,
    readonly token: string,
    readonly body: SapiendoParams,
  ) {}
}

export class UpgradeSimulateurSuccess {
  static readonly type = '[SimulateurRetraite] Upgrade Success';
  constructor(readonly payload: PageSapiendo) {}
}

// Subscriptions

export class GetAbonnementsRequest {
  static readonly type = '[SimulateurRetraite] Get Abonnements Request';
}

export class GetAbonnementsSuccess {
  static readonly type = '[SimulateurRetraite] Get Abonnements Success';
  constructor(readonly payload: AbonnementDto[]) {}
}

export class UpdateAbonnementsRequest {
  static readonly type = '[SimulateurRetraite] Update Abonnements Request';
  constructor(readonly payload: AbonnementParams) {}
}

export class UpdateAbonnementsSecuredRequest {
  static readonly type = '[SimulateurRetraite] Update Abonnements Secured Request';
  constructor(
    readonly payload: AbonnementParams,
    readonly securityParams: object,
  ) {}
}

export class UpdateAbonnementsSuccess {
  static readonly type = '[SimulateurRetraite] Update Abonnements Success';
}

export class PostFacturationAbonnementRequest {
  static readonly type = '[SimulateurRetraite] Post Facturation Abonnement Request';
  constructor(
    readonly nomProduitAbonnement: Abonnement,
    readonly typeFacturation?: 'CB',
  ) {}
}

export class PostFacturationAbonnementSuccess {
  static readonly type = '[SimulateurRetraite] Post Facturation Abonnement Success';
  constructor(readonly payload: Commission) {}
}

export interface PaiementCbSapiendo extends Partial<Commission> {
  montant: number | null;
  langue: string;
  email: string | null | undefined;
}

export class CallPrestaCBSapiendoRequest {
  static readonly type = '[SimulateurRetraite] Call Presta CB Request';
  constructor(readonly payload: PaiementCbSapiendo) {}
}

/** With the card provider's form, as HTML. */
export class CallPrestaCBSapiendoSuccess {
  static readonly type = '[SimulateurRetraite] Call Presta CB Success';
  constructor(readonly payload: string) {}
}
