/** Who allocates a part of a retirement contract's compartment. */
export enum PanachageModeGestionEnum {
  /** Follows a glide path. */
  PILOTE = 'PILOTE',
  /** Allocated by the saver. */
  LIBRE = 'LIBRE',
  /** The whole compartment under one management. */
  INTEGRAL = 'INTEGRAL',
}

/** What a new allocation of a retirement contract applies to. */
export enum PanachagePerimetreEnum {
  /** The savings held. */
  STOCK = 'STOCK',
  /** Future payments. */
  FLUX = 'FLUX',
  FLUX_STOCK = 'FLUX_STOCK',
  NONE = 'NONE',
}
