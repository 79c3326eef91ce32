import type { Alerte } from '@zuv/models';

/** The alerts that mark unread secure messages. The header reads them: no enumeration of the alerts comes along. */
export const smbNonLu = (alertes: readonly Alerte[]): Alerte[] =>
  alertes.filter(({ code }) => code === 'SMB_NON_LU');
