import type { ReglesAbondement, SimulationAbondement, SimulationAbondementParams } from '@zuv/models';

/** Asks what the company would add to a payment. */
export class PostSimulationAbondement {
  static readonly type = '[Abondement] Post Simulation Abondement';
  constructor(readonly payload: SimulationAbondementParams) {}
}

export class PostSimulationAbondementSuccess {
  static readonly type = '[Abondement] Post Simulation Abondement Success';
  constructor(readonly payload: SimulationAbondement) {}
}

/** Loads the matching rules of a sub-plan, for one origin and frame. */
export class LoadreglesRequest {
  static readonly type = '[Abondement] Load Regles Request';
  constructor(readonly payload: { idEnt: string; idDispositif: string; oav: string; cadre: string }) {}
}

export class LoadreglesSuccess {
  static readonly type = '[Abondement] Load Regles Success';
  constructor(readonly payload: ReglesAbondement) {}
}
