import type { Authentication, Device } from '@zuv/models';
import { earlier } from '@zuv/utils/days';
import { browserOf } from './browser';
import { ofRun, ofSaver } from '../run/memory';
import { isForeign } from '../http/origin';
import { Refusal } from '../http/refusal';
import type { Call } from '../http/routes';
import type { Run } from '../run/run';
import { moment } from '../savers/calendar';
import { personOf } from '../savers/people';
import type { Saver } from '../savers/saver';
import { ADVISER_PERMISSIONS, PERMISSIONS, SESSION_COOKIE, type Session } from '../run/session';

export interface SignInEntry {
  dateConnexion: string;
  geo: string;
  mode: 'MDP' | 'BIO' | '2FA' | 'SSO';
  device: Device | null;
  partenaire: string | null;
}

/** From where the saver signed in, newest first; he starts with a few visits from his telephone. */
export const signIns = ofSaver(({ saver, run }): SignInEntry[] =>
  saver.devices.slice(0, 1).flatMap(device =>
    Array.from({ length: personOf(saver.individu.login)?.visits ?? 12 }, (_, visit) => ({
      dateConnexion: moment(earlier(run.today, { days: 3 + 9 * visit }), '18:42'),
      geo: 'Nantes, France',
      mode: visit % 4 === 3 ? ('BIO' as const) : ('MDP' as const),
      device: { ...device },
      partenaire: null,
    })),
  ),
);

/** The platform that a device names when it asks for the configuration, before anybody signs in. */
const platforms = ofRun(() => new Map<string, string>());
const DEVICE_COOKIE = 'k9rw_device';

/** A single sign-on doesn't say from which device it comes: its browser remembers what it has said before. */
export function rememberDevice(call: Call, uuid: string, platform: string): void {
  platforms(call).set(uuid, platform);
  setCookie(call, DEVICE_COOKIE, uuid, platform);
}

/** "web" for a browser, and for a device that has named none. */
function platformOf({ run }: Pick<Call, 'run'>, uuid = ''): string {
  return platforms({ run }).get(uuid) ?? 'web';
}

interface Means {
  mode: SignInEntry['mode'];
  /** The device that signs in; unless given, the one that has asked for the configuration. */
  uuid?: string | null;
  geo?: string;
  partner?: 'ZERE' | 'TIRVANE' | 'K9RW';
  adviser?: boolean;
}

/** Signs a saver in, or an adviser in his name: a new session, its cookie, and the record of it. */
export function signIn(call: Call, saver: Saver, means: Means): Authentication {
  const { run, request } = call;
  refuseForeignPage(call);
  const adviser = means.adviser ?? false;
  const uuid = means.uuid ?? request.cookies[DEVICE_COOKIE];
  if (!adviser) {
    refuseDeceased(saver);
    saver.failures = 0;
    saver.wrongCodes = 0;
    noteSignIn(call, saver, { ...means, uuid });
  }
  run.sessions.end(request.cookies[SESSION_COOKIE]);
  const session = run.sessions.start({
    login: saver.individu.login,
    agentCloneur: adviser,
    permissions: adviser ? ADVISER_PERMISSIONS : PERMISSIONS,
    isSso: means.mode === 'SSO',
    isSsoZere: means.partner === 'ZERE',
    isSsoTirvane: means.partner === 'TIRVANE',
  });
  setCookie(call, SESSION_COOKIE, session.id, platformOf(call, uuid));
  return authentication(call, session);
}

/** A picture in an article, or another site's script, would put the reader into somebody else's account. */
function refuseForeignPage({ run, request }: Call): void {
  const { 'sec-fetch-dest': use = 'empty', 'sec-fetch-mode': mode = 'cors' } = request.headers;
  // Without "cors" a foreign script sends no `Origin`.
  if (use !== 'empty' || mode !== 'cors' || isForeign(request, run.settings.origins)) throw new Refusal(403);
}

/** A telephone's shell sends its reads as those of another site: "strict" would keep the cookie back. */
function setCookie({ request, reply }: Call, name: string, value: string, platform: string): void {
  const onPhone = platform !== 'web';
  reply.setCookie(name, value, {
    path: '/',
    httpOnly: true,
    sameSite: onPhone ? 'none' : 'strict',
    // "none" is taken with it alone.
    secure: onPhone || request.protocol === 'https',
  });
}

export function refuseDeceased(saver: Saver): void {
  if (saver.individu.oppositionIndividu === 'Decede') {
    throw new Refusal(406, 'Cet espace n’est plus accessible. Veuillez contacter votre conseiller.');
  }
}

/** The record of a session, with the header that asks for a new password when it must be changed. */
export function authentication(
  { run, reply }: Pick<Call, 'run' | 'reply'>,
  session: Session,
): Authentication {
  if (run.saver(session.login)?.signIn.mustSecure && !session.agentCloneur) {
    reply.header('X-secure-pwd', 'MUST_SECURE');
  }
  const { token, login, agentCloneur, permissions, isSso, isSsoZere, isSsoTirvane } = session;
  return {
    token,
    login,
    agentCloneur,
    permissions: [...permissions],
    isSso,
    isSsoZere,
    isSsoTirvane,
    domain: '',
  };
}

function noteSignIn(call: Call, saver: Saver, { mode, geo = '', partner, uuid }: Means): void {
  const { run } = call;
  // Read first: a device that only comes now has made no earlier visit.
  const history = signIns({ run, saver });
  const device = uuid ? deviceOf(call, saver, uuid) : null;
  if (device) device.lastSuccessDate = run.now;
  const user = saver.individu.individuUserDto;
  if (user && history[0]) user.dtAvantDerConnexionUtilisateur = history[0].dateConnexion;
  history.unshift({
    dateConnexion: run.now,
    geo,
    mode,
    device: device && { ...device },
    partenaire: partner ?? null,
  });
}

/** The saver's record of this device, created at his first sign-in from it. */
function deviceOf({ run, request }: Call, saver: Saver, uuid: string): Device {
  let device = saver.devices.find(one => one.uuid === uuid);
  if (!device) {
    const browser = browserOf(request.headers['user-agent'] ?? '');
    const platform = platformOf({ run }, uuid);
    device = {
      id: nextDeviceId(run),
      uuid,
      platform,
      osVersion: browser.osVersion,
      navigateur: platform === 'web' ? browser.name : null,
      navigateurVersion: platform === 'web' ? browser.version : null,
      manufacturer: null,
      nomDuTerminal: null,
      terminalDeConfiance: null,
      terminalBloque: false,
      is2FAActive: false,
      hasFcmToken: false,
      isNotificationActive: false,
      biometrics: false,
      lastSuccessDate: null,
    };
    saver.devices.push(device);
  }
  return device;
}

const deviceCount = ofRun(() => ({ last: 1000 }));

function nextDeviceId(run: Run): string {
  return `DV-${++deviceCount({ run }).last}`;
}
