/*
 * Tests ProfilDevices against a local back end, with the push provider replaced by a stub. Each
 * test calls start(), which prepares the store, loads the devices and makes OWN the current one.
 * The helpers it returns change a device and read it back from the store, so expectations see the
 * state after the update.
 */
import { TestBed } from '@angular/core/testing';
import { DevicePlatform } from '@zuv/models';
import { lastValueFrom } from 'rxjs';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { PLATFORM, PUSH_MESSAGES } from '../../core/device';
import { IndividuDevicesRequest } from '../../core/individu/devices.action';
import { IndividuDevicesState } from '../../core/individu/individu-devices.state';
import { PushTokenSuccess } from '../../core/push/push.action';
import { PUSH_PROVIDER } from '../../core/push/push.provider';
import { VaultService } from '../../core/vault/vault.service';
import { ProfilDevices } from './profil-devices';

describe('the devices of a saver, seen from one of his phones', () => {
  const backEnd = localBackEnd();
  const [OWN, OTHER] = ['DV-64', 'DV-64-2'];

  async function start({ hasToken = true, isAllowed = true } = {}) {
    // On a phone the real one loads the push library, which no test waits for.
    const setupNativePushNotifications = async (uuid: string, idDevice: string) => {
      // The dispatch function is declared further down; this works because the stub runs only
      // during an update, after start() has finished. Without hasToken it returns quietly and the
      // store gets no token.
      if (hasToken) await dispatch(new PushTokenSuccess({ fcmToken: 'token', uuid, idDevice }));
    };
    TestBed.configureTestingModule({
      providers: [
        {
          provide: PUSH_PROVIDER,
          useValue: { setupNativePushNotifications, isAllowed: async () => isAllowed },
        },
      ],
    });
    const { store, dispatch } = await saverStore(backEnd, '10000064');
    await dispatch(new IndividuDevicesRequest());
    const device = (id: string) =>
      store.selectSnapshot(IndividuDevicesState.devices).find(one => one.id === id);
    // Reads the store at each access. updatePush looks at currentDevice again after registering,
    // and a fixed object would still say that hasFcmToken is false.
    vi.spyOn(TestBed.inject(APP_PROVIDER), 'currentDevice', 'get').mockImplementation(() => device(OWN));
    const devices = TestBed.inject(ProfilDevices);
    // An update that sends nothing can complete without a value, on which lastValueFrom would
    // reject. The default turns that into null.
    const approveOn = (id: string) =>
      lastValueFrom(devices.update2fa(id, true), {
        defaultValue: null,
      });
    return { devices, device, approveOn };
  }

  it('registers this phone before it approves sign-ins, and gives its token to no other', async () => {
    const { approveOn, device } = await start();
    await approveOn(OWN);
    // OTHER isn't the current device, so updatePush saves it directly, without registration or
    // token.
    await approveOn(OTHER);
    expect([device(OWN), device(OTHER)]).toMatchObject([
      { is2FAActive: true, hasFcmToken: true },
      { is2FAActive: true, hasFcmToken: false },
    ]);
  });

  // In both cases nothing is sent, but the outcomes differ: 'granted' is filtered out and leaves
  // null, while 'denied' comes through as the answer.
  it.each([
    ['without a token, which is a failure', { hasToken: false }, 'granted', null],
    ['for who has refused and knows it', { isAllowed: false }, 'denied', 'denied'],
  ] as const)('approves no sign-ins %s', async (_why, refusal, permission, outcome) => {
    const { approveOn, device } = await start(refusal);
    vi.spyOn(TestBed.inject(PUSH_MESSAGES), 'permission').mockResolvedValue(permission);
    expect(await approveOn(OWN)).toBe(outcome);
    expect(device(OWN)?.is2FAActive).toBe(false);
  });

  it('asks for a lost permission when another device is changed, and changes it whatever comes of that', async () => {
    // Must come before start(), since ProfilDevices works out isPhone once, when it is created.
    TestBed.configureTestingModule({ providers: [{ provide: PLATFORM, useValue: DevicePlatform.ANDROID }] });
    const { approveOn, device } = await start();
    const messages = TestBed.inject(PUSH_MESSAGES);
    vi.spyOn(messages, 'permission').mockResolvedValueOnce('prompt');
    // The rejection stands for a question that was closed. update2fa catches it and goes on to the
    // change.
    const question = vi.spyOn(messages, 'askPermission').mockRejectedValueOnce(new Error('dismissed'));
    await approveOn(OTHER);
    expect(question).toHaveBeenCalledOnce();
    expect(device(OTHER)?.is2FAActive).toBe(true);
  });

  it('leaves the biometric sign-in off when no token comes', async () => {
    const { devices, device } = await start();
    // Only the token request fails. The biometrics have been saved as on by then, so the false
    // expected below proves that they were switched back, and the 503 that the first error
    // survives it.
    await backEnd.turn({ failures: [{ method: 'POST', path: '/api/individu/bio/token', status: 503 }] });
    await expect(lastValueFrom(devices.saveBiometrics(true))).rejects.toHaveProperty('status', 503);
    expect(device(OWN)?.biometrics).toBe(false);
  });

  it.each([
    ['his own', '10000064', 'goes'],
    ['another saver’s', '10000001', 'stays'],
  ])('with biometrics off, %s sign-in (%s) %s', async (_whose, owner, end) => {
    const { devices } = await start();
    // Switched on first, because saveBiometrics returns at once when the device already has the
    // wanted value, and the vault would never be consulted.
    await lastValueFrom(devices.updateDevice({ id: OWN, biometrics: true }));
    const vault = TestBed.inject(VaultService);
    // The saver started with '10000064', so the first row matches his login and the second
    // doesn't.
    vi.spyOn(vault, 'owner').mockResolvedValue(owner);
    const clear = vi.spyOn(vault, 'clear').mockResolvedValue();
    await lastValueFrom(devices.saveBiometrics(false));
    expect(clear).toHaveBeenCalledTimes(end === 'goes' ? 1 : 0);
  });
});
