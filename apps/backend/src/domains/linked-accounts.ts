/*
 * Registers the routes that link a saver's account at another site, and those that lead to the
 * partner Wesave. Linking checks a login and password, then stores the login on the saver's
 * record, which the amount route reads and the delete route clears. The Wesave data and token
 * depend on the aggregator consent instead. A token issued there is redeemed by the partner page,
 * so both routes must reach the tickets of the same run.
 */
import { IndividuConsentementEnum, PATHS } from '@zuv/models';
import { addEvent } from '../records/journal';
import { ofRun } from '../run/memory';
import { isPassword } from '../access/passwords';
import { Refusal } from '../http/refusal';
import { Content, type Routes } from '../http/routes';
import { MINUTE, Tickets } from '../run/tickets';
import { hasConsented } from './consents';

/** The one account at another site that can be linked here, and what it holds. */
const ELSEWHERE = { login: 'lien-0001', amount: 5320 };
/** What the partner Wesave knows of the main saver. */
const AT_WESAVE = { login: '10000001', amount: 12_500 };

const AGGREGATOR = IndividuConsentementEnum.CONSENTEMENT_AGREGATEUR_WESAVE;

const accesses = ofRun(() => new Tickets<true>());

/** What the saver holds elsewhere. */
export function linkedAccounts(routes: Routes): void {
  routes.post(PATHS.visionAgregee, ({ run, saver, body }) => {
    const login = body.text('identifiant').trim();
    // The expected password is null for any login but the known one. A failed check gives one
    // message, whichever of the two was wrong.
    const right = login === ELSEWHERE.login ? run.settings.password : null;
    if (!isPassword(run, login, body.text('password'), right)) {
      throw new Refusal(403, 'Identifiant ou mot de passe incorrect.');
    }
    saver.individu.loginVisionAgregee = login;
  });
  routes.get(PATHS.visionAgregee, ({ saver }) => (saver.individu.loginVisionAgregee ? ELSEWHERE.amount : 0));
  // `void` drops the value of the assignment, so the handler returns undefined and not null.
  routes.delete(PATHS.visionAgregee, ({ saver }) => void (saver.individu.loginVisionAgregee = null));

  routes.get(PATHS.wesave, call =>
    hasConsented(call, AGGREGATOR) && call.saver.individu.login === AT_WESAVE.login
      ? { aggregates: [{ data: [{ value: AT_WESAVE.amount }] }] }
      : undefined,
  );
  routes.get(PATHS.wesaveConsentement, call => ({ statut: hasConsented(call, AGGREGATOR) }));
  routes.get(PATHS.wesaveToken, call => {
    if (!hasConsented(call, AGGREGATOR)) throw new Refusal(403);
    return { token: accesses(call).issue(true, MINUTE) };
  });
  routes.post(
    PATHS.wesaveAcces,
    call => void addEvent(call, { category: 'TECHNIQUE', code: 'EVT-IND-ACCES-WESAVE' }),
  );

  // The partner's own site would open here.
  routes.get(PATHS.wesavePage, ({ run, query }) => {
    try {
      // Tickets belong to the run, so the run is enough to find them here, without a saver.
      accesses({ run }).redeem(query.text('token'));
    } catch {
      // Whatever makes the redeeming fail, the page answers 401.
      throw new Refusal(401);
    }
    return new Content(
      'text/html; charset=utf-8',
      '<!doctype html><html lang="fr"><title>Wesave</title><link rel="icon" href="data:,"><h1>Wesave</h1><p>Ici s’ouvre le service de notre partenaire.</p></html>',
    );
  });
}
