/*
 * Lists, changes and removes a saver's devices, and shows the history of sign-ins. A device also
 * carries the second factor, so a change or removal first passes `keepCompulsoryFactor`, which is
 * given the devices as they would be afterwards. Only then are the device, the sign-in step and
 * the profile written, and biometric tokens withdrawn where needed.
 */
import { type Connexion, type Device, PATHS } from '@zuv/models';
import { withdrawBioTokens } from '../access/bio';
import { ofSaver } from '../run/memory';
import { found, Refusal } from '../http/refusal';
import type { Routes, SaverCall } from '../http/routes';
import { confirmedDevice } from '../access/second-factor';
import { profileOf } from '../records/contacts';
import { signIns } from '../access/sign-in';

/**
 * Starts empty for a saver and takes whatever fields are sent; a later request adds to them or
 * overwrites them one by one.
 */
const biometrics = ofSaver((): Record<string, unknown> => ({}));

export function devices(routes: Routes): void {
  // A missing `limit` must become undefined, which gives the full list; `slice` would read null as
  // 0 and return nothing.
  routes.get(PATHS.devices, call => ({
    devicesUserDto: call.saver.devices
      .slice(0, call.query.number('limit') ?? undefined)
      // Whoever signs in with the `uuid` of an approving phone skips its approval: an adviser doesn't get it.
      .map(device => (call.session.agentCloneur ? { ...device, uuid: '' } : device)),
  }));
  routes.put(PATHS.device, updateDevice);
  routes.delete(PATHS.device, call => {
    call.needs('individuOperation.valider');
    const { run, saver } = call;
    const device = deviceOf(call, call.params.id);
    // Checked against a list without the device before the real one is touched, so a refusal
    // leaves both the device and its tokens in place.
    keepCompulsoryFactor(
      call,
      saver.devices.filter(other => other !== device),
    );
    saver.devices.splice(saver.devices.indexOf(device), 1);
    withdrawBioTokens({ run, saver }, device.uuid);
  });

  routes.put(PATHS.biometrics, call => Object.assign(biometrics(call), call.request.body));

  routes.get(PATHS.connexions, call => {
    const { query } = call;
    const all = signIns(call);
    // Pages count from 0: page 2 with a size of 10 gives entries 20 to 29. `count` is the total
    // over all pages.
    const size = query.number('taille') ?? 10;
    const first = (query.number('page') ?? 0) * size;
    return {
      count: all.length,
      connexions: all.slice(first, first + size).map(({ device, ...entry }): Connexion => ({
        ...entry,
        nomDuTerminal: device?.nomDuTerminal ?? null,
        platform: device?.platform ?? null,
        navigateur: device?.navigateur ?? null,
        navigateurVersion: device?.navigateurVersion ?? null,
        osVersion: device?.osVersion ?? null,
        notification: device?.isNotificationActive ?? false,
        biometrics: device?.biometrics ?? false,
        terminalDeConfiance: device?.terminalDeConfiance ?? false,
        is2FAActive: device?.is2FAActive ?? false,
        validation: null,
      })),
    };
  });
}

function deviceOf({ saver }: SaverCall, id: string): Device {
  // Searches this saver's devices only, so the id of somebody else's is simply not found.
  return found(saver.devices.find(device => device.id === id));
}

/** Everything is checked before anything changes. */
function updateDevice(call: SaverCall<typeof PATHS.device>): Device {
  call.needs('individuOperation.valider');
  const { run, saver, body } = call;
  const device = deviceOf(call, call.params.id);
  // Tells a field that was not sent (undefined) from one sent as false. The first is dropped when
  // `changed` is built, and the device keeps its value.
  const flag = (name: string) => (body.has(name) ? body.flag(name) : undefined);
  const change: Partial<Device> = {
    terminalDeConfiance: flag('isConfiance'),
    is2FAActive: flag('is2FAActive'),
    isNotificationActive: flag('isNotificationActive'),
    biometrics: flag('biometrics'),
    nomDuTerminal: body.optional('nomTerminal') ?? undefined,
    navigateurVersion: body.optional('navigateurVersion') ?? undefined,
    hasFcmToken: body.has('fcmToken') ? Boolean(body.optional('fcmToken')) : undefined,
  };
  // Checked only when the request turns approval on; other edits pass even if the phone approves
  // for another account.
  if (change.is2FAActive && isTaken(call, device)) {
    throw new Refusal(409, 'Cet appareil valide déjà les connexions d’un autre compte.');
  }
  const type2FA = body.optional('type2FA');
  if (type2FA && !['SMS', 'PUSH', 'NONE'].includes(type2FA)) throw new Refusal(400);
  // A copy, so that the checks can compare old and new while `device` is still untouched.
  const changed = {
    ...device,
    ...Object.fromEntries(Object.entries(change).filter(([, value]) => value !== undefined)),
  };
  keepCompulsoryFactor(
    call,
    saver.devices.map(one => (one === device ? changed : one)),
    type2FA,
  );
  // What changes nothing takes no proof: an untrusted device stays so, or the request has come twice.
  if (!changed.terminalDeConfiance !== !device.terminalDeConfiance) confirmedDevice(call, 'DEVICE_CONFIANCE');
  else if (type2FA === 'SMS' && profileOf(call).type2FA !== 'SMS') confirmedDevice(call, 'LOGIN_SMS');

  // From here on nothing is refused. Writing into the existing object keeps its place in
  // `saver.devices`.
  Object.assign(device, changed);
  // Compared with false because undefined means that the request says nothing about biometrics,
  // and the tokens then stay.
  if (change.biometrics === false) withdrawBioTokens({ run, saver }, device.uuid);
  if (type2FA) chooseSecondFactor(call, type2FA);
  return device;
}

/** Refuses what would leave a saver who must have a second factor without the one that he has. */
function keepCompulsoryFactor(
  { saver }: SaverCall,
  devicesAfter: readonly Device[],
  type2FA: string | null = null,
): void {
  // Refuses only the loss of a factor: a saver who has none yet can still edit devices. SMS is
  // enough by itself; otherwise one device must be trusted, active for approval and have a token,
  // all three at once. Without a new `type2FA`, the current one counts.
  const profile = profileOf({ saver });
  const hasFactor = (devices: readonly Device[], type: string | null) =>
    type === 'SMS' || devices.some(one => one.terminalDeConfiance && one.is2FAActive && one.hasFcmToken);
  if (
    profile.flagObligation2fa &&
    hasFactor(saver.devices, profile.type2FA) &&
    !hasFactor(devicesAfter, type2FA ?? profile.type2FA)
  ) {
    throw new Refusal(409, 'La double authentification est obligatoire pour ce compte.');
  }
}

/** `flagActivation2fa` stays: it says that a second factor is offered. */
function chooseSecondFactor({ saver }: SaverCall, type2FA: string): void {
  // The old type has to be read before it is overwritten: leaving SMS resets the sign-in step,
  // while a step set for another reason is kept.
  const profile = profileOf({ saver });
  if (type2FA === 'SMS') saver.signIn.then = 'sms';
  else if (profile.type2FA === 'SMS') saver.signIn.then = 'nothing';
  profile.type2FA = type2FA;
}

/**
 * The same phone may be registered with several savers, but counts as taken only where it is
 * active for approval. The saver's own devices are left out.
 */
function isTaken({ run, saver }: SaverCall, { uuid }: Device): boolean {
  return run
    .everybody()
    .some(
      other => other !== saver && other.devices.some(device => device.uuid === uuid && device.is2FAActive),
    );
}
