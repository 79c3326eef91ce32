import type { CompartimentPer, GrillePilotage } from '@zuv/models';
import type {
  GraphePilotePanachageParams,
  GraphePilotePerParams,
  OptionsPilotage,
} from './graphe-pilote.service';

/** Loads the glide path of a managed part, see `GraphePiloteService.getGraphPilote`. */
export class GraphePiloteRequest {
  static readonly type = '[GraphePilote] Graphe Pilote Request';
  constructor(
    readonly payload: { idDispositif: string; profilDeRisque?: string | null; dateHorizon?: string | null },
  ) {}
}

export class GraphePiloteSucces {
  static readonly type = '[GraphePilote] Graphe Pilote Success';
  constructor(readonly payload: GrillePilotage) {}
}

/** The same for a retirement contract, with all its compartments. */
export class GraphePilotePERRequest {
  static readonly type = '[GraphePilote] Graphe Pilote PER Request';
  constructor(readonly payload: GraphePilotePerParams) {}
}

/** One compartment as it would be under a risk profile. */
export class GraphePilotePanachageRequest {
  static readonly type = '[GraphePilote] Graphe Pilote Panachage Request';
  constructor(readonly payload: GraphePilotePanachageParams) {}
}

export class GraphePilotePanachageSuccess {
  static readonly type = '[GraphePilote] Graphe Pilote Panachage Success';
  constructor(readonly payload: CompartimentPer) {}
}

/** Changes risk profile and horizon of a managed part. */
export class PutOptionsPilotage {
  static readonly type = '[GraphePilote] Put Options Pilotage';
  constructor(readonly payload: { idDispositif: string; OptionsPiloteParams: OptionsPilotage }) {}
}

export class PutOptionsPilotageSuccess {
  static readonly type = '[GraphePilote] Put Options Pilotage Success';
}
