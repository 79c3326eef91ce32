/*
 * Serves the drawn or spoken keypad and turns a password into a session, for a saver or for an
 * adviser acting for one. The browser receives a keypad's id and picture, sends the id back with
 * what was typed, and typedPassword makes the password of it. A saver then passes fixed steps:
 * captcha, password, refusal of the deceased, approval by telephone, second step, session. A step
 * stops him by throwing or by giving an answer of its own, so signIn must stay last.
 */
import { PATHS } from '@zuv/models';
import { solveCaptcha } from '../access/captcha';
import { confirms, maskedPhoneOf, sendCode } from '../access/codes';
import { evenly } from '../http/even';
import { keypadDigits, createKeypad, typedPassword } from '../access/keypads';
import { drawKeypad } from '../access/keypad-picture';
import { speakDigits } from '../access/keypad-sounds';
import { failures, isPassword, MAX_FAILURES, WRONG_PASSWORD } from '../access/passwords';
import { askApproval } from '../access/push';
import { found, Refusal } from '../http/refusal';
import type { Call, Routes } from '../http/routes';
import type { Saver } from '../savers/saver';
import { refuseDeceased, signIn } from '../access/sign-in';

/** An adviser signs in with his own identifier and the one of the saver whom he helps. */
const ADVISER = 'A1234';

export function signInRoutes(routes: Routes): void {
  routes.get(PATHS.loginEchecs, ({ run, query }) => failures(run, query.text('login')));

  routes.get(PATHS.virtualKeyboard, ({ run, query }) => {
    // Missing sizes take the usual value and the others are held between 1 and most: a width of 0
    // becomes 1, and 999 becomes 200.
    const size = (name: string, usual: number, most: number) =>
      Math.min(Math.max(query.number(name) ?? usual, 1), most);
    const color = query.optional('textColor') ?? 'FFFFFF';
    // Tested before createKeypad, so a bad colour leaves no unused keypad behind.
    if (!/^[\da-f]{6}$/i.test(color)) throw new Refusal(400);
    // The digits' order stays on the server; only the id and the picture are returned.
    const { id, digits } = createKeypad(run);
    const image = drawKeypad(digits, {
      width: size('width', 52, 200),
      height: size('height', 55, 200),
      spacingWidth: size('spacingWidth', 5, 50),
      columns: Math.round(size('nbCol', 5, 10)),
      lines: Math.round(size('nbLine', 2, 10)),
      fontSize: size('fontSize', 15, 100),
      color,
    });
    return { id, image };
  });

  routes.get(PATHS.virtualKeyboardSounds, ({ run, params }) => ({
    sounds: speakDigits(found(keypadDigits(run, params.id))),
  }));

  routes.post(
    PATHS.loginVirtualKeyboard,
    evenly((call: Call) => {
      solveCaptcha(call);
      const { run, body } = call;
      const login = body.text('username').trim();
      const password = typedPassword(run, body.optional('idKeyboard') ?? '', body.text('password'));
      const saver = isPassword(run, login, password) && run.saver(login);
      // An unknown login and a wrong password get the same words.
      if (!saver) throw new Refusal(403, WRONG_PASSWORD);

      // Comes after the password, so that nobody else learns of the death.
      refuseDeceased(saver);
      const uuid = body.optional('uuid');
      // An approval is an answer without a session: the device has to wait for the telephone.
      const approval = askApproval(call, saver, uuid);
      if (approval) return approval;
      // Returns only when nothing more is needed; otherwise it throws and signIn isn't reached.
      passSecondStep(call, saver);
      // Empty parts are dropped, so a country alone stands without a comma.
      const geo = [body.optional('city'), body.optional('country')].filter(Boolean).join(', ');
      return signIn(call, saver, { mode: 'MDP', uuid, geo });
    }),
  );

  routes.post(
    PATHS.login,
    evenly((call: Call) => {
      solveCaptcha(call);
      const { run, body, query } = call;
      const login = body.text('username').trim();
      // Null for everybody but the adviser, so a saver's own password doesn't pass here.
      const right = login === ADVISER ? run.settings.password : null;
      const saver =
        isPassword(run, login, body.text('password'), right) && run.saver(query.optional('loginClone') ?? '');
      if (!saver) throw new Refusal(403, WRONG_PASSWORD);
      return signIn(call, saver, { mode: 'MDP', adviser: true });
    }),
  );
}

/** After a good password some savers also need a code, or their password once more. */
function passSecondStep(call: Call, saver: Saver): void {
  const { run, body } = call;
  const { then } = saver.signIn;
  if (then === 'nothing') return;
  const code = body.optional('code') ?? '';
  const event = body.optional('idEvt') ?? '';
  // Throws in every case: the first request, still without a code, ends here and isn't counted as
  // wrong.
  if (code === '') return askSecondStep(call, saver);

  // For a password, the event is the id of the second keypad; for a code it plays no part.
  const right =
    then === 'password'
      ? isPassword(run, saver.individu.login, typedPassword(run, event, code))
      : confirms(run, saver, 'connexion', null, code);
  if (right) return;

  // Whoever has the password could try codes for ever: the third wrong one closes the sign-in.
  if (++saver.wrongCodes >= MAX_FAILURES) saver.failures = MAX_FAILURES;
  // While the sign-in is open this throws 429 and asks again. Once closed, or for a saver of the
  // 'code' kind, the 403 below is the answer.
  if (saver.failures < MAX_FAILURES && then !== 'code') askSecondStep(call, saver);
  throw new Refusal(403, 'Le code saisi est incorrect ou a expiré.');
}

function askSecondStep({ run }: Call, saver: Saver): never {
  if (saver.signIn.then === 'password') {
    throw new Refusal(429, 'Saisissez de nouveau votre mot de passe.', { numeroOperation: 2 });
  }
  // Each call sends a new code, also after a wrong one.
  const idEvenement = sendCode(run, saver, 'connexion');
  const numeroTelephone = maskedPhoneOf(saver);
  const message = `Un code vous a été envoyé au ${numeroTelephone}.`;
  if (saver.signIn.then === 'sms') {
    throw new Refusal(429, message, { numeroOperation: 1, idEvenement, numeroTelephone });
  }
  // No event is named here, and none is missed: any code that was sent for the sign-in counts.
  throw new Refusal(428, message);
}
