/**
 * A telephone number without what only helps to read it: "0033 2.40 …" and "+33 (0)2 40 …" are "+33240…". Letters stay,
 * for a field to refuse.
 */
export const plainNumber = (typed: string): string =>
  typed
    .replace(/[\s./\p{Pd}\p{Cf}]/gu, '')
    .replace(/^00/, '+')
    .replace(/^(\+\d{1,3})\(0\)|^(\+33)0/, '$1$2')
    .replace(/[()]/g, '');
