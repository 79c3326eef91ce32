import type { Authentication, Device } from '@zuv/models';
import { earlier } from '@zuv/utils/days';
import type { FastifyRequest } from 'fastify';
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
  setCookie(call, DEVICE_COOKIE, uuid);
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
  if (!adviser) {
    refuseDeceased(saver);
    saver.failures = 0;
    saver.wrongCodes = 0;
    noteSignIn(call, saver, means);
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
  setCookie(call, SESSION_COOKIE, session.id);
  return authentication(call, session);
}

/** A picture in an article, or another site's script, would put the reader into somebody else's account. */
function refuseForeignPage({ run, request }: Call): void {
  const { 'sec-fetch-dest': use = 'empty', 'sec-fetch-mode': mode = 'cors' } = request.headers;
  // Without "cors" a foreign script sends no `Origin`.
  if (use !== 'empty' || mode !== 'cors' || isForeign(request, run.settings.origins)) throw new Refusal(403);
}

function setCookie({ run, request, reply }: Call, name: string, value: string): void {
  const fromAfar = fromAnotherSite(request) && run.settings.origins.includes(request.headers.origin ?? '');
  reply.setCookie(name, value, {
    path: '/',
    httpOnly: true,
    sameSite: fromAfar ? 'none' : 'strict',
    // Browsers take "none" with it alone.
    secure: fromAfar || request.protocol === 'https',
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

/** Ports don't separate sites, schemes do: a phone shell asks from "https://localhost". */
function fromAnotherSite({ headers, protocol, hostname }: FastifyRequest): boolean {
  if (!headers.origin || !URL.canParse(headers.origin)) return false;
  const origin = new URL(headers.origin);
  return origin.protocol !== `${protocol}:` || origin.hostname !== hostname;
}

function noteSignIn(call: Call, saver: Saver, { mode, geo = '', partner, ...means }: Means): void {
  const { run, request } = call;
  const uuid = means.uuid ?? request.cookies[DEVICE_COOKIE];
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
    const platform = platforms({ run }).get(uuid) ?? 'web';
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
