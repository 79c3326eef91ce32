/** Savers' identifiers are digits; anything else is an adviser's. */
export const isCloneurLogin = (login: string): boolean => !/^\d+$/.test(login);
