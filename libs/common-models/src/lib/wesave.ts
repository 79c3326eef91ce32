/** The saver's account at the savings-aggregation partner. */
export enum WesaveStatus {
  CREATED = 'CREATED',
  VALID = 'VALID',
  DELETED = 'DELETED',
}
