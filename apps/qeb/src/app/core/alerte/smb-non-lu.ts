import { type Alerte, CodeAlerte } from '@zuv/models';

/** The alerts that mark unread messages. A file of its own, so that the header doesn't import the alert enums. */
export const smbNonLu = (alertes: readonly Alerte[]): Alerte[] =>
  alertes.filter(({ code }) => code === CodeAlerte.SMB_NON_LU);
