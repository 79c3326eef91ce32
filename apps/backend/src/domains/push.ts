/*
 * Registers the routes by which a sign-in is approved on a telephone. One pair of routes notes
 * whether a device has a push token. The side that waits asks pushWait again and again until
 * pushComplete has stored an answer, and is then signed in or refused; both meet in the run's
 * approvals, under the jti.
 */
import { PATHS } from '@zuv/models';
import { answerApproval, approvals } from '../access/push';
import { found, Refusal } from '../http/refusal';
import { type Routes, type SaverCall, sessionOf } from '../http/routes';
import { refuseAdviser } from '../run/session';
import { signIn } from '../access/sign-in';

/** The approval of a sign-in on the saver's telephone. */
export function push(routes: Routes): void {
  routes.put(PATHS.pushRegistration, call => {
    refuseAdviser(call);
    // The text is read, but only the fact that there is a token is kept.
    call.body.text('fcmToken');
    deviceOf(call, call.params.uuid).hasFcmToken = true;
  });
  routes.delete(PATHS.pushRegistration, call => {
    refuseAdviser(call);
    // Both flags fall together, so the device doesn't stay a second factor once its token is gone.
    Object.assign(deviceOf(call, call.params.uuid), { hasFcmToken: false, is2FAActive: false });
  });

  routes.get(PATHS.pushWait, call => {
    const { run, params, query } = call;
    const { saver, uuid, answer } = approvals({ run }).look(params.jti);
    if (uuid !== query.optional('uuid')) throw new Refusal(404);
    // No answer yet: the approval is kept, so the caller can ask again.
    if (answer === 'none') return undefined;
    // Ended before the answer is looked at, so that a yes as well as a no is handed out once.
    approvals({ run }).end(params.jti);
    if (answer === 'no') throw new Refusal(403, 'La connexion a été refusée sur votre téléphone.');
    return signIn(call, saver, { mode: '2FA', uuid });
  });

  // A phone that isn't signed in answers with the token of its biometric sign-in.
  routes.open('POST', PATHS.pushComplete, call => {
    const { run, request, body } = call;
    const token = request.headers['x-vuxo-authorization'];
    // A token in the header takes precedence: when ofToken doesn't know it, the ordinary session
    // isn't tried.
    const session = typeof token === 'string' ? run.sessions.ofToken(token) : sessionOf(call);
    const saver = session && run.saver(session.login);
    if (!saver) throw new Refusal(401);
    refuseAdviser({ session });
    answerApproval(run, body.text('jti'), body.flag('valid'), saver);
  });
}

/**
 * Looks among the saver's own devices only; the uuid of somebody else's is treated like an unknown
 * one.
 */
function deviceOf({ saver }: SaverCall, uuid: string) {
  return found(saver.devices.find(device => device.uuid === uuid));
}
