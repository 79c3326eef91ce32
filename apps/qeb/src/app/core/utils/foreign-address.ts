const FRENCH = ['FRANCE', 'GUADELOUPE', 'MARTINIQUE', 'MAYOTTE', 'LA REUNION', 'GUYANE'];

/** Addresses outside these countries have no French postal code. */
export const isForeignAddress = (pays: string): boolean => !FRENCH.includes(pays);
