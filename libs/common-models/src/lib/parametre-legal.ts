/** Codes of the legal parameters. */
export enum LegalParameterEnum {
  /** Annual social-security ceiling. */
  PLF_AN_SS = 'PLF_AN_SS',
}
