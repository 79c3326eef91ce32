import { PCO_PROFIL_RISQUE } from '@zuv/models';
import { ofSaver } from '../run/memory';

export const confirmation = (number: number, statut: string) => ({
  id: `PCO-Q-${number}`,
  statut,
  typeActivite: PCO_PROFIL_RISQUE,
});

/** The confirmations that the saver's risk questionnaires have left, oldest first. */
export const questionnairesOf = ofSaver(({ saver: { individu } }) =>
  individu.statutPcoMif ? [confirmation(1, individu.statutPcoMif)] : [],
);
