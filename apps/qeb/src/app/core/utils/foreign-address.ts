import { FRENCH_POSTCODES } from '@zuv/models';

export const isForeignAddress = (pays: string): boolean => !FRENCH_POSTCODES.includes(pays);
