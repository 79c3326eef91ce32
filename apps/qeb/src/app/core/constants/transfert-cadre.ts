/** Framework of a leave-day transfer: the last word of many translation keys of its screens. */
export enum transfertCadre {
  /** Time-savings account. */
  CADRE_CET = 'cet',
  /** Paid leave. */
  CADRE_CP = 'cp',
  /** Reduced-working-time days. */
  CADRE_RTT = 'rtt',
}
