import type { PositionFonds } from '@zuv/models';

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
