import { Abonnement, type AbonnementDto, PATHS, STATUT_ABONNE } from '@zuv/models';
import { z } from 'zod';
import { confirmed } from '../access/second-factor';
import { found } from '../http/refusal';
import type { Routes } from '../http/routes';
import { ofSaver } from '../run/memory';
import { type Day, later } from '../savers/calendar';
import { personOf } from '../savers/people';

const PRICES: Record<Abonnement, number> = { [Abonnement.NIVEAU_2]: 29, [Abonnement.NIVEAU_3]: 149 };

const CHANGE = z.object({
  abonnementParams: z.object({
    produitAbonnement: z.enum(Abonnement),
    valeur: z.boolean(),
    statut: z.string(),
  }),
});

const subscription = (nomProduit: Abonnement, dateFinPeriode: Day): AbonnementDto => ({
  nomProduit,
  libelleStatut: STATUT_ABONNE,
  statut: true,
  dateFinPeriode,
  prestation: { montantAbonnement: PRICES[nomProduit] },
});

const subscriptions = ofSaver(({ saver, run }): AbonnementDto[] =>
  (personOf(saver.individu.login)?.subscriptions ?? []).map(name =>
    subscription(name, later(run.today, { months: 5 })),
  ),
);

/** The levels of the retirement simulator that the saver pays for, a year at a time. */
export function subscriptionRoutes(routes: Routes): void {
  routes.get(PATHS.abonnements, subscriptions);
  routes.put(PATHS.abonnement, call => {
    call.needs('individuOperation.valider');
    const { produitAbonnement, valeur, statut } = call.body.read(CHANGE).abonnementParams;
    if (call.body.has('securityParams')) confirmed(call, call.body.record('securityParams'));
    const all = subscriptions(call);
    const held = () => all.find(({ nomProduit }) => nomProduit === produitAbonnement);
    if (!held() && statut === STATUT_ABONNE)
      all.push(subscription(produitAbonnement, later(call.today, { years: 1 })));
    Object.assign(found(held()), { libelleStatut: statut, statut: valeur });
  });
}
