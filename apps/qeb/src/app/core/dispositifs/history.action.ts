import type { HistoriquePositions, PositionsFondsMigrees } from '@zuv/models';
import type { CarteDispositif } from './cartes';

/** What the saver held on a day ("dd/MM/yyyy"). The cards come with the success alone: no slice keeps them. */
export class NewDispositifByDateRequest {
  static readonly type = '[Dispositifs] New Dispositif By Date Request';
  constructor(readonly payload: { idEnt?: string | null; idEntWexIl?: string | null; date: string }) {}
}

export class NewDispositifByDateSuccess {
  static readonly type = '[Dispositifs] New Dispositif By Date Success';
  constructor(readonly payload: CarteDispositif[]) {}
}

/** The value of a plan over `duree` months, 12 when it says nothing, for all its sub-plans together. */
export class DispositifHistPosRequest {
  static readonly type = '[Dispositifs] Hist Pos Request';
  constructor(readonly payload: { codeDispositif: string; allDispositifIds: string[]; duree?: number }) {}
}

export class DispositifHistPosSuccess {
  static readonly type = '[Dispositifs] Hist Pos Success';
  constructor(
    readonly payload: HistoriquePositions,
    readonly key: string,
  ) {}
}

/** What a retirement contract held on a day ("dd/MM/yyyy") before it was taken over. */
export class PositionsFondsMigreesRequest {
  static readonly type = '[Dispositifs] Positions Fonds Migrees Request';
  constructor(readonly payload: { numContrat: string; numAffilie: string; date: string }) {}
}

export class PositionsFondsMigreesSuccess {
  static readonly type = '[Dispositifs] Positions Fonds Migrees Success';
  constructor(readonly payload: PositionsFondsMigrees) {}
}
