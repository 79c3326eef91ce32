import type { ReglesAbondement, SimulationAbondement, SimulationAbondementParams } from '@zuv/models';
import { Answer } from '../../store/own-answer';

/** Asks what the company would add to a payment. */
export class PostSimulationAbondement {
  static readonly type = '[Abondement] Post Simulation Abondement';
  constructor(readonly payload: SimulationAbondementParams) {}
}

export class PostSimulationAbondementSuccess extends Answer<SimulationAbondement> {
  static readonly type = '[Abondement] Post Simulation Abondement Success';
}

/** Loads the matching rules of a sub-plan, for one origin and frame. */
export class LoadreglesRequest {
  static readonly type = '[Abondement] Load Regles Request';
  constructor(readonly payload: { idEnt: string; idDispositif: string; oav: string; cadre: string }) {}
}

export class LoadreglesSuccess extends Answer<ReglesAbondement> {
  static readonly type = '[Abondement] Load Regles Success';
}
