/*
 * Hands a saver over to the partner's retirement assessment and plays the partner's page as well.
 * The client first obtains an event id. The redirection checks that id, the consent and the paid
 * level, then stores the parameters behind a five-minute ticket and answers with its URL. Opening
 * the URL redeems the ticket and prints what was received, with an upgrade link where the employer
 * pays for level 3. The token in that link lets the upgrade route authorise level 3 and issue a
 * new visit. Event ids and upgrade tokens share one store, while tickets have their own.
 */
import { randomUUID } from 'node:crypto';
import {
  Abonnement,
  ConsentementBRI,
  EventSimulation,
  type PageSapiendo,
  ServiceRequested,
  SIMULATEUR_PATHS,
} from '@zuv/models';
import { z } from 'zod';
import { Refusal } from '../../http/refusal';
import type { Routes, SaverCall } from '../../http/routes';
import { euros } from '../../http/schemas';
import { ofRun, ofSaver } from '../../run/memory';
import { MINUTE, Tickets } from '../../run/tickets';
import { inEuros } from '../../savers/money';
import { siteOf } from '../../savers/portfolio';
import { hasConsented } from '../consents';
import { standInPage } from './stand-in-page';
import { authorise, isAuthorised, payerOf } from './subscriptions';

const BASE = '/public/sapiendo';

/**
 * A refused consent cannot be sent, since status must be literally true. montantCotisation has to
 * be present but may be null, whereas externalCapital may be left out but not be null. The gdpr
 * list is only echoed on the page: the decision rests on hasConsented.
 */
const PARAMS = z.object({
  niveau: z.number().int(),
  renteSeul: euros,
  renteCapital: euros,
  eventId: z.string(),
  gdpr: z.array(
    z.object({ consent_type: z.enum(ServiceRequested), date: z.string(), status: z.literal(true) }),
  ),
  montantCotisation: euros.nullable(),
  serviceRequested: z.enum(ServiceRequested),
  externalCapital: euros.optional(),
});
type Params = z.infer<typeof PARAMS>;

const UPGRADE = z.object({ service: z.string(), returnUrl: z.string(), token: z.string(), body: PARAMS });

/**
 * NIVEAU_3 and SIMULATIONS both lean on the consent of NIVEAU_2. An entry without a level needs no
 * subscription, because check skips that test when level is undefined.
 */
const SERVICES: Record<ServiceRequested, { title: string; consent: ConsentementBRI; level?: Abonnement }> = {
  NIVEAU_1: { title: 'Estimation', consent: ConsentementBRI.NIVEAU_1 },
  NIVEAU_2: { title: 'Analyse détaillée', consent: ConsentementBRI.NIVEAU_2, level: Abonnement.NIVEAU_2 },
  NIVEAU_3: { title: 'Vérification', consent: ConsentementBRI.NIVEAU_2, level: Abonnement.NIVEAU_3 },
  SIMULATIONS: { title: 'Vos simulations passées', consent: ConsentementBRI.NIVEAU_2 },
};

/**
 * An event id stays valid after use, so the same parameters can serve for the redirection and
 * later for the upgrade. Upgrade tokens, by contrast, are emptied on the first success.
 */
const issued = ofSaver(() => ({ events: new Set<string>(), upgradeTokens: new Set<string>() }));
const visits = ofRun(() => new Tickets<{ params: Params; upgradeLink?: string }>());

/** The hand-over to the partner of the retirement assessment, and a stand-in for its site. */
export function partner(routes: Routes): void {
  routes.post(SIMULATEUR_PATHS.evenement, call => {
    call.body.read(z.object({ produit: z.enum(EventSimulation) }));
    const message = randomUUID();
    issued(call).events.add(message);
    return { message };
  });

  routes.post(SIMULATEUR_PATHS.redirection, call => {
    const params = call.body.read(PARAMS);
    check(call, params, SERVICES[params.serviceRequested].level);
    return visit(call, params);
  });

  routes.post(SIMULATEUR_PATHS.upgrade, call => {
    call.needs('individuOperation.valider');
    const { returnUrl, token, body } = call.body.read(UPGRADE);
    // Level 2 is demanded here whatever the body requests, because level 3 is what this call is
    // about to grant.
    check(call, body, Abonnement.NIVEAU_2);
    // The address must equal the partner's base exactly. A mismatch is refused before the token is
    // touched, so the link can still be used afterwards.
    if (returnUrl !== partnerSite(call))
      throw new Refusal(422, 'Cette adresse n’est pas celle du partenaire.');
    if (!issued(call).upgradeTokens.has(token)) throw new Refusal(409, 'Ce lien n’est plus valable.');
    // Clearing the whole set also ends the links of other visits that were still open, so one
    // upgrade uses up all of them.
    issued(call).upgradeTokens.clear();
    // This has to come before visit, which builds an upgrade link for a saver without level 3. In
    // the reverse order the new page would offer the upgrade once more.
    authorise(call, Abonnement.NIVEAU_3);
    return visit(call, body);
  });

  routes.get(`${BASE}/bilan/:ticket`, call => {
    // The link was fixed when the ticket was issued, so the page shows the offer as it stood then,
    // not as it stands on opening.
    const { params, upgradeLink } = visits(call).redeem(call.params.ticket);
    const link = upgradeLink ? `<p><a href="${upgradeLink}">Faire vérifier mes droits</a></p>` : '';
    return standInPage(`Sapiendo : ${SERVICES[params.serviceRequested].title}`, received(params) + link);
  });
  routes.get(`${BASE}/conditions`, () =>
    standInPage(
      'Conditions d’utilisation de Sapiendo',
      '<p>Un abonnement dure un an. Les résultats sont des estimations.</p>',
    ),
  );
  routes.get(`${BASE}/confidentialite`, () =>
    standInPage('Confidentialité chez Sapiendo', '<p>Vos données ne servent qu’à votre bilan retraite.</p>'),
  );
}

const partnerSite = (call: SaverCall) => siteOf(call) + BASE;

/**
 * The event is tested first, then the consent, then the level. All three answer 409, so only the
 * message tells them apart.
 */
function check(call: SaverCall, { eventId, serviceRequested }: Params, level: Abonnement | undefined): void {
  if (!issued(call).events.has(eventId)) throw new Refusal(409, 'Cette simulation est inconnue.');
  if (!hasConsented(call, SERVICES[serviceRequested].consent))
    throw new Refusal(409, 'Votre accord est nécessaire.');
  if (level && !isAuthorised(call, level)) throw new Refusal(409, 'Un abonnement est nécessaire.');
}

function visit(call: SaverCall, params: Params): PageSapiendo {
  const ticket = visits(call).issue({ params, upgradeLink: upgradeLinkOf(call) }, 5 * MINUTE);
  return { url: `${partnerSite(call)}/bilan/${ticket}` };
}

/** The partner offers level 3 to a subscriber whose company pays it. */
function upgradeLinkOf(call: SaverCall): string | undefined {
  // The offer needs all three: the employer pays for level 3, level 2 is in force, and level 3 is
  // not. A level 3 that still waits for payment has statut false and therefore counts as not in
  // force.
  const { NIVEAU_2, NIVEAU_3 } = Abonnement;
  if (
    payerOf(call, NIVEAU_3) !== 'ENTREPRISE' ||
    !isAuthorised(call, NIVEAU_2) ||
    isAuthorised(call, NIVEAU_3)
  ) {
    return undefined;
  }
  // Each visit of an eligible saver adds another token, and several can be open until one of them
  // is used.
  const token = randomUUID();
  issued(call).upgradeTokens.add(token);
  const query = new URLSearchParams({
    service: ServiceRequested.NIVEAU_3,
    returnUrl: partnerSite(call),
    token,
  });
  return encodeURI(call.request.headers.origin ?? siteOf(call)) + `/#/simuler-retraite/upgrade?${query}`;
}

/**
 * Free text such as eventId or the consent dates is left out on purpose of the list, since
 * standInPage puts its body into the page as HTML.
 */
function received({
  niveau,
  renteSeul,
  renteCapital,
  montantCotisation,
  externalCapital,
  gdpr,
}: Params): string {
  // Testing the type rather than the truth of the value keeps 0 as an amount, while null and
  // undefined become a dash.
  const amount = (value: number | null | undefined) => (typeof value === 'number' ? inEuros(value) : '-');
  const lines = {
    Niveau: niveau,
    'Épargne versée en rente': amount(renteSeul),
    'Épargne versée en rente ou en capital': amount(renteCapital),
    Cotisations: amount(montantCotisation),
    'Épargne détenue ailleurs': amount(externalCapital),
    Accords: gdpr.map(({ consent_type }) => consent_type).join(', '),
  };
  const items = Object.entries(lines).map(([label, value]) => `<li>${label} : ${value}</li>`);
  return `<p>Cette page tient lieu du site du partenaire. Il a reçu :</p><ul>${items.join('')}</ul>`;
}
