/** How the back end writes yes and no: organisation parameters, company and fund flags. */
export enum YesNoEnum {
  YES = 'Y',
  NO = 'N',
}
