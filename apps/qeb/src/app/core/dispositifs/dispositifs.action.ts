import type {
  HistoriquePositions,
  PositionDispositif,
  PositionFonds,
  PositionsFondsMigrees,
} from '@zuv/models';
import type { CarteDispositif } from './cartes';

/** Loads the saver's plans where none are held yet; with `reload` always. */
export class NewDispositifRequest {
  static readonly type = '[Dispositifs] New Dispositif Request';
  constructor(readonly reload = false) {}
}

export class NewDispositifSuccess {
  static readonly type = '[Dispositifs] New Dispositif Success';
  constructor(readonly payload: PositionDispositif[]) {}
}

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

/** How the sheet of a fund is shown. */
export interface FondContexte {
  theme?: string;
  displayPMV?: boolean;
  codeDispositifMetier?: string;
  showDetailParCompart?: boolean;
  /** The holding by origin of its money … */
  originDetail?: OrigineFond;
  /** … and by compartment. */
  compartimentDetail?: (PartFond & { libelleCompartiment: string })[];
  idEntr?: string;
}

export interface PartFond {
  mtBrut: number;
  nbParts: number;
}

/** From the company's savings plans, deductible and non-deductible payments, and contributions for retirement. */
export type OrigineFond = Partial<Record<'empl' | 'vvdf' | 'vvndf' | 'retr', PartFond>>;

/** The fund that the saver opens. */
export class SetActiveFond {
  static readonly type = '[Dispositifs] Set Active Fond';
  constructor(readonly payload: FondContexte & { fond: PositionFonds }) {}
}

export class ClearActiveFond {
  static readonly type = '[Dispositifs] Clear Active Fond';
}
