/** How the saver divides a bonus, in euros. */
export interface Bo {
  /** Stays invested. */
  savedAmount: number;
  /** Paid out. */
  collected: number;
  /** What the company adds. */
  maxAdb: number;
  /** The bonus itself. */
  montantMax: number;
}

/** A plan that the saver invests in, with what he entered for it. */
export interface ActiveDispo {
  codeDispositifMetier: string;
  values: { montant: number; pourcentage?: number; [field: string]: unknown };
}

export interface Instruction {
  idDispositif: string;
  /** A managed part has none. */
  idFonds?: string;
  /** In euros, and in percent of its plan's amount. */
  valeur: number;
  pourcentage?: number;
}

/** The form in hand. */
export interface BoModel {
  pending: boolean;
  bo?: Bo;
  activeDispos?: ActiveDispo[];
}

export const BO_INITIAL_STATE: BoModel = { pending: false };

export interface ActiveDisposStateModel {
  activeDispos: ActiveDispo[];
}

export const ACTIVEDISPO_INITIAL_STATE: ActiveDisposStateModel = { activeDispos: [] };
