/*
 * Lets somebody who can't sign in learn his identifier, set a new password, or get past a lost
 * device or telephone. Each flow matches what is typed with a saver and then sends a message, to
 * what is on file or, for a new telephone, to the number typed. Where there is a second step, it
 * brings back the link, reference or code of the first. What must last between the steps is kept
 * per run: references, letters, first passwords and new numbers. New passwords go through renew,
 * which also ends the sessions and biometric sign-ins.
 */
import { FRENCH_POSTCODES, PATHS } from '@zuv/models';
import { withdrawBioTokens } from '../access/bio';
import { solveCaptcha } from '../access/captcha';
import { confirms, phoneOf, sendCode } from '../access/codes';
import { callingCode, maskedMail, maskedPhone, phoneNumber, plainName } from '../access/coordinates';
import { type ContactKind, isUnproven, setContact } from '../access/unproven';
import { evenly } from '../http/even';
import { ofRun, ofSaver } from '../run/memory';
import { send } from '../access/messages';
import { checkNewPassword, randomPassword, setPassword } from '../access/passwords';
import { found, Refusal } from '../http/refusal';
import { readResetToken, resetMessage } from '../access/reset-links';
import type { Call, Routes } from '../http/routes';
import type { Saver } from '../savers/saver';
import { MINUTE, Tickets } from '../run/tickets';

/**
 * In milliseconds, as it is added to Date.now().
 */
const DAY = 24 * 60 * MINUTE;
/**
 * One text for an unknown saver and for wrong details, so that the answer doesn't tell which it
 * was.
 */
const UNKNOWN = 'Ces informations ne correspondent à aucun compte.';

/** For savers who can't sign in: a lost identifier, password, device or telephone. */
export function recovery(routes: Routes): void {
  lostIdentifier(routes);
  lostPassword(routes);
  passwordByPost(routes);
  lostDevices(routes);
  lostMobile(routes);
}

function lostIdentifier(routes: Routes): void {
  routes.post(
    PATHS.loginPerduMail,
    evenly((call: Call) => {
      solveCaptcha(call);
      const mail = call.body.text('userMail').trim().toLowerCase();
      const saver = call.run.everybody().find(one => one.reachedAt.email === mail);
      // Nothing is thrown when nobody matches: the caller gets the same empty answer and can't
      // learn whether the address is on file.
      if (saver) sendIdentifier(call, saver);
    }),
  );

  routes.post(
    PATHS.loginPerdu,
    evenly((call: Call) => {
      solveCaptcha(call);
      const { run, body } = call;
      // Drops all but digits and the A and B of Corsican numbers, then cuts off the key: "1 84 05
      // 44 109 001 23" becomes 1840544109001.
      const insee = body
        .text('insee')
        .replace(/[^\dAB]/g, '')
        .slice(0, 13);
      const saver = run.everybody().find(one => one.insee === insee);
      if (!saver || !livesAt(saver, body.optional('codePostal'))) throw new Refusal(404, UNKNOWN);
      const iban = (body.optional('iban') ?? '').replace(/\s/g, '').toUpperCase();
      // Whoever knows an account number of the saver is told the identifier at once. Without a
      // match it is sent to the address on file, and the answer is empty.
      if (saver.individu.ibanDto.some(account => account.iban === iban))
        return { login: saver.individu.login };
      sendIdentifier(call, saver);
      return undefined;
    }),
  );

  routes.get(PATHS.benify, ({ run, params }) => ({
    login: found(run.saver(params.token.match(/^benify-(10000001)$/)?.[1] ?? '')).individu.login,
  }));
}

/**
 * Takes the address from the saver, not from the request, so typed data can't choose where the
 * identifier goes.
 */
function sendIdentifier({ run }: Call, saver: Saver): void {
  send(run, saver, {
    canal: 'MAIL',
    to: saver.reachedAt.email ?? '',
    texte: `Votre identifiant est ${saver.individu.login}.`,
  });
}

function lostPassword(routes: Routes): void {
  routes.post(
    PATHS.resetPassword,
    evenly((call: Call) => {
      solveCaptcha(call);
      const { run, body } = call;
      const saver = run.saver(body.text('login').trim());
      const typedMail = body.optional('mail')?.trim().toLowerCase();
      const typedMobile = phoneNumber(body.optional('mobile') ?? '');
      // Gives back what was typed if it equals what is on file and isn't marked as unproven, and
      // otherwise an empty string, which counts as no match below.
      const proven = (kind: ContactKind, typed = '') =>
        saver?.reachedAt[kind] === typed && !isUnproven({ run, saver }, kind) ? typed : '';
      const mail = proven('email', typedMail);
      const mobile = proven('mobile', typedMobile);
      // One match is enough. With a wrong mail and the right number, only the SMS is sent.
      if (!saver || !(mail || mobile)) throw new Refusal(404, UNKNOWN);
      // The link carries the count of password changes. Once a password is set through one link,
      // the others sent before it no longer fit either.
      const link = { login: saver.individu.login, change: saver.passwordChanges, until: Date.now() + DAY };
      if (mobile) send(run, saver, resetMessage(run.settings.address, link, { canal: 'SMS', to: mobile }));
      if (mail) send(run, saver, resetMessage(run.settings.address, link, { canal: 'MAIL', to: mail }));
      // The && passes on the empty string of a contact that didn't match, so only what the caller
      // typed correctly comes back masked.
      return { telPortable: mobile && maskedPhone(mobile), email: mail && maskedMail(mail) };
    }),
  );

  routes.get(PATHS.shorty, ({ run, params }) => {
    // Called for its refusals alone; the saver isn't needed here.
    saverOfLink(run, params.token);
    return { urlRedirect: `${run.settings.address}/#/connexion/password-reset/${params.token}` };
  });

  routes.post(PATHS.changerMotDePasse, ({ run, body }) => {
    const [token, password] = [body.text('token'), body.text('newPassword')];
    // Taken out before anything is checked, so a repetition is recognised once. A third request
    // finds nothing and is refused by saverOfLink, as the link is used by then.
    const first = firstPasswords({ run }).get(token);
    firstPasswords({ run }).delete(token);
    if (first === password) return;
    // Here a token that can't be read gets the same 410 as a used one.
    const saver = saverOfLink(run, token, 410);
    try {
      checkNewPassword(saver, password);
    } catch (error) {
      // Keeps the explanation but changes the status, so the client can tell a poor password from
      // a dead link. Other errors pass unchanged.
      throw error instanceof Refusal ? new Refusal(406, error.message) : error;
    }
    renew({ run, saver }, password);
    // Comes last: a password that was refused must not be remembered as the one the link has set.
    firstPasswords({ run }).set(token, password);
  });
}

/** What each link has set. A telephone may send it twice; more often, and a used link would serve to guess passwords. */
const firstPasswords = ofRun(() => new Map<string, string>());

/** The saver whose reset link this is: 404 when it isn't one of ours, 410 when it is used or expired. */
function saverOfLink(run: Call['run'], token: string, unknown = 404): Saver {
  const link = readResetToken(token);
  const saver = link && run.saver(link.login);
  if (!saver) throw new Refusal(unknown);
  // exp counts seconds, Date.now() milliseconds. A link made when the count of changes was 3 stops
  // working once it is 4.
  if (link.exp * 1000 <= Date.now() || link.change !== saver.passwordChanges) throw new Refusal(410);
  return saver;
}

/** Whoever lost his password may have lost it to somebody: nobody stays signed in with the old one. */
function renew(of: { run: Call['run']; saver: Saver }, password: string, provisional = false): void {
  setPassword(of.saver, password, { provisional });
  of.run.sessions.endAll(of.saver.individu.login);
  // These tokens sign in without the password, so changing it alone wouldn't shut them out.
  withdrawBioTokens(of);
}

/**
 * Ties a reference to the saver found in the first step, so the second needs neither login nor
 * postal code.
 */
const letterRequests = ofRun(() => new Tickets<Saver>());
/** The letter that is under way. */
const letters = ofSaver(() => ({ sent: '', until: 0 }));

function passwordByPost(routes: Routes): void {
  routes.post(
    PATHS.passwordPerdu,
    evenly((call: Call) => {
      solveCaptcha(call);
      const { run, body } = call;
      const saver = run.saver(body.text('login').trim());
      if (!saver || !livesAt(saver, body.optional('codePostal'))) throw new Refusal(404, UNKNOWN);
      // The reference can be redeemed for ten minutes; the masked address lets the saver see where
      // the letter would go.
      return { reference: letterRequests({ run }).issue(saver, 10 * MINUTE), adresse: maskedAddress(saver) };
    }),
  );

  routes.post(PATHS.renouvellementMotDePasse, ({ run, body }) => {
    let saver: Saver;
    try {
      saver = letterRequests({ run }).redeem(body.text('reference'));
    } catch {
      // Whatever redeem objects to, the caller only learns that the reference is of no use.
      throw new Refusal(410);
    }
    // until starts at 0, so a first request passes the test below. Object.assign then changes this
    // same object, which holds back further letters for a day.
    const letter = letters({ run, saver });
    // One letter a day: each clears the failures, and more of them would mean more guesses.
    if (letter.until <= Date.now()) {
      const password = randomPassword();
      // The old password ends here, before the letter arrives; true marks the new one as
      // provisional.
      renew({ run, saver }, password, true);
      Object.assign(letter, { sent: run.now, until: Date.now() + DAY });
      send(run, saver, {
        canal: 'COURRIER',
        to: addressLine(saver),
        texte: `Votre mot de passe provisoire est ${password}. Il vous sera demandé d’en choisir un autre.`,
        code: password,
      });
    }
    // Also reached when no letter was sent: the caller then gets the date of the one under way.
    return { dateEnvoi: letter.sent };
  });
}

function addressLine(saver: Saver): string {
  const { voie, codePostal, ville } = saver.individu.adressePrincipaleDto ?? {};
  return `${voie ?? ''}, ${codePostal ?? ''} ${ville ?? ''}`;
}

/** "12 rue •••, 44000 NANTES" */
function maskedAddress(saver: Saver): string {
  // Keeps the first two words and hides the rest up to the first comma: "12 rue Haute, 44000
  // NANTES" becomes "12 rue •••, 44000 NANTES".
  return addressLine(saver).replace(/^(\S+ \S+).*?,/, '$1 •••,');
}

/** An address abroad may have no postal code. */
function livesAt({ individu: { adressePrincipaleDto: address } }: Saver, postcode: string | null): boolean {
  // A saver without an address never matches, whereas a postal code missing on both sides counts
  // as equal.
  return !!address && (address.codePostal ?? '') === (postcode ?? '').trim();
}

const NOT_RECOGNISED = 'Les informations saisies ne permettent pas de vous reconnaître.';
const WRONG_CODE = 'Le code saisi est incorrect ou a expiré.';

function lostDevices(routes: Routes): void {
  routes.post(
    PATHS.devicesRecoveryValidate,
    evenly(({ run, body }: Call) => {
      const saver = recognised({ run, body });
      // All three failures give the same refusal. A number that was only just changed through
      // lostMobile is still unproven and can't be used to drop the second factor.
      if (
        !saver ||
        isUnproven({ run, saver }, 'mobile') ||
        phoneOf(saver) !== phoneNumber(body.text('mobile'))
      ) {
        throw new Refusal(403, NOT_RECOGNISED);
      }
      return { idEvenement: sendCode(run, saver, 'terminal'), numeroOperation: 1 };
    }),
  );

  routes.post(
    PATHS.devicesRecoveryConfirm,
    evenly(({ run, body }: Call) => {
      // The identity has to be typed again: the id of the event and the code don't suffice without
      // it.
      const saver = recognised({ run, body });
      if (!saver || !confirms(run, saver, 'terminal', body.text('idEvt'), body.optional('code') ?? '')) {
        throw new Refusal(403, WRONG_CODE);
      }
      // The request doesn't say which device was lost, so all of them lose their trust.
      for (const device of saver.devices) {
        Object.assign(device, { terminalDeConfiance: false, is2FAActive: false, hasFcmToken: false });
      }
      // Together with the type set below, this lets the next sign-in pass with the password alone.
      saver.signIn.then = 'nothing';
      Object.assign(saver.individu.individuProfilDto ?? {}, { type2FA: 'NONE' });
      withdrawBioTokens({ run, saver });
    }),
  );
}

/** The number that each event was opened for: the code confirms that one and no other. */
const newNumbers = ofRun(() => new Map<string, string>());

function lostMobile(routes: Routes): void {
  routes.post(
    PATHS.mobileRecoveryValidate,
    evenly((call: Call) => {
      solveCaptcha(call);
      const { run, body } = call;
      const number = phoneNumber(body.text('mobile'));
      const saver = recognised(call);
      if (!saver || !number) throw new Refusal(403, NOT_RECOGNISED);
      // The old telephone is lost, so the code goes to the number just typed. It shows that the
      // caller holds that telephone; who he is rests on recognised.
      const idEvenement = sendCode(run, saver, 'mobile', { to: number });
      newNumbers({ run }).set(idEvenement, number);
      return { idEvenement, numeroOperation: 1 };
    }),
  );

  routes.post(
    PATHS.mobileRecoveryConfirm,
    evenly(({ run, body }: Call) => {
      const saver = recognised({ run, body });
      const event = body.text('idEvt');
      const number = phoneNumber(body.text('prefix') + body.text('mobile'));
      // The number is compared before the code, so a request for another number never gets as far
      // as confirms. Here +33 and 0698765432 must come out equal to the number stored in the first
      // step.
      const right =
        saver &&
        newNumbers({ run }).get(event) === number &&
        confirms(run, saver, 'mobile', event, body.optional('code') ?? '');
      if (!right) throw new Refusal(403, WRONG_CODE);
      // Stored as unproven: neither a reset link nor the recovery of devices accepts the number in
      // that state.
      setContact({ run, saver }, 'mobile', number, { proven: false });
      Object.assign(saver.individu.individuProfilDto ?? {}, {
        telPortable: number,
        indicatifTelPortable: callingCode(number),
        statutTelPortable: 'INTEG',
        flagConfimTelPortable: true,
      });
    }),
  );
}

/** The saver whose identity was typed in full and without a mistake. */
function recognised({ run, body }: Pick<Call, 'run' | 'body'>): Saver | undefined {
  const saver = run.saver(body.text('login').trim());
  // Names are compared in their plain form, so INES matches Inès.
  const typed = [body.text('nom'), body.text('prenom')].map(plainName);
  const pays = body.text('pays');
  // The country must be equal as typed. The postal code counts only for countries in
  // FRENCH_POSTCODES: elsewhere it may be left empty or differ.
  const right =
    saver &&
    [saver.individu.nom, saver.individu.prenom].every((name, index) => plainName(name) === typed[index]) &&
    saver.individu.dtNaissance === body.text('dtNaissance') &&
    saver.individu.adressePrincipaleDto?.pays === pays &&
    (!FRENCH_POSTCODES.includes(pays) || livesAt(saver, body.optional('codePostal')));
  return right ? saver : undefined;
}
