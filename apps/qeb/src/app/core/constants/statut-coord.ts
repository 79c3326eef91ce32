/** Status of an e-mail address or a mobile number of the saver. */
export enum StatutCoord {
  /** Valid and in force. */
  INTEG = 'INTEG',
  /** Entered by the saver, not yet confirmed. */
  A_INTEG = 'A_INTEG',
}
