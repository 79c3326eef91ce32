/*
 * Registers the routes that report, end and open sessions other than by a typed password, and the
 * one that changes the password. Single sign-on rests on the tickets in handOffs: one route issues
 * a ticket for the saver, another redeems it and signs him in, and the adviser flag travels inside
 * it so that an adviser never turns into the saver on the way. Partners get tickets from the same
 * store, but redeemHandOff refuses to open a session with them.
 */
import { PATHS } from '@zuv/models';
import { issueBioToken, saverOfBioToken } from '../access/bio';
import { typedPassword } from '../access/keypads';
import { ofRun } from '../run/memory';
import { checkNewPassword, isPassword, setPassword } from '../access/passwords';
import { Refusal } from '../http/refusal';
import { type Call, type Routes, type SaverCall, sessionOf } from '../http/routes';
import { seenBySaver } from '../http/seen';
import type { Saver } from '../savers/saver';
import { refuseAdviser, SESSION_COOKIE } from '../run/session';
import { authentication, signIn, signIns } from '../access/sign-in';
import { MINUTE, Tickets } from '../run/tickets';

type Partner = 'ZERE' | 'TIRVANE' | 'K9RW';

/** Single sign-on tokens for developers: unlike real ones they serve again and again. */
const STANDING = new Map<string, Partner>([
  ['sso-10000001', 'K9RW'],
  ['sso-10000001-zere', 'ZERE'],
  ['sso-10000001-tirvane', 'TIRVANE'],
]);

/** Single sign-on tokens for our other site, and opaque tokens for partners. */
const handOffs = ofRun(() => new Tickets<{ saver: Saver; adviser: boolean } | 'partner'>());

export function session(routes: Routes): void {
  routes.open('GET', PATHS.session, call => {
    // An open route, so a visitor without a session gets a plain false instead of an error.
    const session = sessionOf(call);
    return session ? { isAuthenticated: true, ...authentication(call, session) } : { isAuthenticated: false };
  });
  routes.open('POST', PATHS.logout, ({ run, request, reply }) => {
    // The session ends on the server first; clearing the cookie alone would leave a copied one
    // working. The path has to be that of the cookie, or browsers keep it.
    run.sessions.end(request.cookies[SESSION_COOKIE]);
    reply.clearCookie(SESSION_COOKIE, { path: '/' });
  });
  // Journeys that were begun end here; the local back end keeps none of them between two requests.
  routes.open('POST', PATHS.sessionAbort, () => undefined);

  routes.post(PATHS.changerMotDePasseVirtualKeyboard, call => {
    const { run, saver, session, body } = call;
    const login = saver.individu.login;
    const old = typedPassword(run, body.optional('idKeyboardOld') ?? '', body.text('oldPassword'));
    // The current password is proved before the new keypad is read, so a wrong one gives 403 even
    // if that keypad has expired too.
    if (!isPassword(run, login, old)) throw new Refusal(403, 'Le mot de passe actuel est incorrect.');
    const password = typedPassword(run, body.optional('idKeyboardNew') ?? '', body.text('newPassword'));
    if (password === null)
      throw new Refusal(410, 'Le clavier a expiré. Saisissez de nouveau le mot de passe.');
    // Has to come before setPassword, since it refuses by throwing and nothing after it undoes a
    // change.
    checkNewPassword(saver, password);
    setPassword(saver, password);
    // The session that made the change is passed along to be spared; the saver's others end.
    run.sessions.endAll(login, session);
    // Each change has keypads of its own. Digits without a keypad may well be a second one.
    if (body.optional('idKeyboardNew')) call.onlyOnce();
  });

  singleSignOn(routes);

  routes.post(PATHS.bioToken, call => {
    refuseAdviser(call);
    return { token: issueBioToken(call, call.body.text('uuid')) };
  });
  routes.post(PATHS.bioAuthenticate, call => {
    // The token counts only together with the uuid of its device, and the same uuid goes on to the
    // sign-in.
    const uuid = call.body.text('uuid');
    const saver = saverOfBioToken(call.run, call.body.text('token'), uuid);
    if (!saver) throw new Refusal(401);
    return signIn(call, saver, { mode: 'BIO', uuid });
  });
}

function singleSignOn(routes: Routes): void {
  routes.get(PATHS.sso, call => {
    const { run, params, query } = call;
    // Three kinds of token are tried in turn: a standing one, an adviser's session token when
    // loginClone is given, and a hand-off ticket. A standing token whose saver isn't in this run
    // falls through to the other two.
    const partner = STANDING.get(params.authToken);
    const main = partner && run.saver('10000001');
    if (main) return signIn(call, main, { mode: 'SSO', partner });

    const clone = query.optional('loginClone');
    if (clone !== null) {
      // With loginClone the token must belong to an adviser's session. A hand-off ticket sent this
      // way gets 401 without being redeemed, so it can still serve.
      const cloned = run.sessions.ofToken(params.authToken)?.agentCloneur && run.saver(clone);
      if (!cloned) throw new Refusal(401);
      return signIn(call, cloned, { mode: 'SSO', adviser: true });
    }
    const { saver, adviser } = redeemHandOff(call, params.authToken);
    return signIn(call, saver, { mode: 'SSO', partner: 'K9RW', adviser });
  });

  // Swaps one ticket for another with the same saver and adviser flag; the old one is spent and
  // the new one has a minute of its own.
  routes.get(PATHS.ssoRedirectNew, call => ({
    token: handOffs(call).issue(redeemHandOff(call, call.params.token), MINUTE),
  }));
  routes.get(PATHS.ssoTempToken, call => ({
    generatedToken: handOffs(call).issue({ saver: call.saver, adviser: call.session.agentCloneur }, MINUTE),
  }));

  // The ticket holds no saver, so brought back here it opens nothing.
  const forPartner = (call: SaverCall) => handOffs(call).issue('partner', MINUTE);
  routes.get(PATHS.ssoZorban, call => ({ token: forPartner(call) }));
  routes.post(PATHS.ssoFerun, call => {
    call.body.text('idFonds');
    return { data: forPartner(call) };
  });
  routes.get(PATHS.ssoLinkedAccount, call => {
    refuseAdviser(call);
    const linked = call.saver.individu.loginVisionAgregee;
    // A saver without a linked account and a wrong username get the same 404.
    if (linked === null || call.query.text('username') !== linked) throw new Refusal(404);
    return { token: forPartner(call) };
  });

  routes.post(
    PATHS.connexionReussie,
    seenBySaver(call => {
      const partner = call.body.record('details').text('Partenaire');
      // Takes the first entry as the latest sign-in; with none recorded, nothing is written.
      const last = signIns(call)[0];
      if (last) last.partenaire = partner;
    }),
  );
}

/**
 * Both ways to fail end in one 401: redeem throws, or the ticket turns out to be a partner's and
 * falls through to the last line.
 */
export function redeemHandOff(call: Call, token: string) {
  try {
    const handOff = handOffs(call).redeem(token);
    if (handOff !== 'partner') return handOff;
  } catch {
    // Unknown, expired or used: all the same to whoever tries.
  }
  throw new Refusal(401);
}
