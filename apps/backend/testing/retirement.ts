import { Abonnement, EventSimulation, PATHS, SIMULATEUR_PATHS } from '@zuv/models';
import type { visit } from './visit';

/* What the examples of the retirement tools need first. */

type Asker = Pick<Awaited<ReturnType<typeof visit>>, 'ask'>;

export const ANNUITY = {
  flagResFisc: true,
  flagAdherentCfe: false,
  flagReversion: true,
  canal: 'INTERNET',
  periodicite: 'M',
  commentaire: 'Merci',
};

export const subscribeTo = ({ ask }: Asker, produitAbonnement: Abonnement) =>
  ask('PUT', PATHS.abonnement, { abonnementParams: { produitAbonnement, valeur: true, statut: 'ABONNE' } });

/** What the partner is told, with an event of this saver. */
export async function paramsFor({ ask }: Asker, serviceRequested: string) {
  const { body } = await ask('POST', SIMULATEUR_PATHS.evenement, { produit: EventSimulation.SIMULATIONS });
  const amounts = { renteSeul: 0, renteCapital: 2500, montantCotisation: null };
  return { niveau: 2, ...amounts, eventId: body.message, gdpr: [], serviceRequested };
}

export async function levelToBill(saver: Asker) {
  await subscribeTo(saver, Abonnement.NIVEAU_3);
  return { body: { nomProduitAbonnement: Abonnement.NIVEAU_3, typeFacturation: 'CB' } };
}

export async function billToPay(saver: Asker) {
  const bill = await saver.ask('POST', SIMULATEUR_PATHS.facturation, (await levelToBill(saver)).body);
  return { body: { ...bill.body, montant: 149 } };
}

/** Subscribes to level 2, opens the partner's page at `path`, and reads its link to level 3. */
export async function upgradeLink(saver: Asker) {
  await subscribeTo(saver, Abonnement.NIVEAU_2);
  const redirect = await saver.ask('POST', SIMULATEUR_PATHS.redirection, await paramsFor(saver, 'NIVEAU_2'));
  const path = new URL(redirect.body.url).pathname;
  const page: string = (await saver.ask('GET', path)).body;
  const link = Object.fromEntries(new URLSearchParams(page.match(/upgrade\?([^"]+)/)![1]));
  return { path, body: { ...link, body: await paramsFor(saver, 'NIVEAU_3') } };
}
