/** Identifier of the account keeper of the "jyx" edition. */
export const ID_TC_JYX = '0-R9NH';
