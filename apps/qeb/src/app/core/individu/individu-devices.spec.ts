/*
 * Runs the devices state against a local back end and checks what the store holds, what was sent
 * and which errors were recorded. Each test gets a fresh saver whose devices are already loaded.
 * The cases cover the sort order, update and deletion, the retry rules for failed updates, and the
 * two steps of device recovery.
 */
import type { Device } from '@zuv/models';
import { localBackEnd } from '../../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../../testing/saver-store';
import { AddZuvError } from '../error-handler/zuv-error';
import {
  IndividuDeviceDeleteRequest,
  IndividuDevicesRequest,
  IndividuDevicesSuccess,
  IndividuDeviceUpdateRequest,
} from './devices.action';
import {
  IndividuDeviceRecoveryConfirmationRequest,
  IndividuDeviceRecoveryConfirmationSuccess,
  IndividuDeviceRecoveryValidationRequest,
  IndividuDeviceRecoveryValidationSuccess,
} from './device-recovery.action';
import { IndividuDevicesState } from './individu-devices.state';

describe('the devices of a saver', () => {
  const backEnd = localBackEnd();
  let saver: SaverStore;
  const devices = () => saver.store.selectSnapshot(IndividuDevicesState.devices);
  // Searches the current state at each call, so it follows updates. After the deletion it gives
  // undefined in spite of the `!`, and the test relies on that.
  const phone = () => devices().find(({ uuid }) => uuid === 'tel-0001')!;

  beforeEach(async () => {
    saver = await saverStore(backEnd);
    await saver.dispatch(new IndividuDevicesRequest());
  });

  it('come in the order of their use, those never used first', async () => {
    const used = (id: string, lastSuccessDate: string | null) => ({ id, lastSuccessDate }) as Device;
    await saver.dispatch(
      new IndividuDevicesSuccess([
        used('march', '2024-03-01T09:00:00+01:00'),
        used('never', null),
        used('may', '2024-05-01T09:00:00+02:00'),
        used('never either', null),
      ]),
    );
    // May comes before March because the latest use leads. The two unused devices compare as equal
    // and keep the order in which they came.
    expect(devices().map(({ id }) => id)).toEqual(['never', 'never either', 'may', 'march']);
  });

  it('change one by one, and go', async () => {
    await saver.dispatch(new IndividuDeviceUpdateRequest({ id: phone().id, nomTerminal: 'Le vieux' }));
    expect(phone().nomDuTerminal).toBe('Le vieux');
    await saver.dispatch(new IndividuDeviceDeleteRequest(phone().id));
    expect(phone()).toBeUndefined();
    // Loading again shows that the device is gone from the back end too, not only from the local
    // list.
    await saver.dispatch(new IndividuDevicesRequest());
    expect(phone()).toBeUndefined();
  });

  // The update fields that accompany a code. With them a 403 means a wrong code and is final;
  // without a code the same 403 is tried three times.
  const proof = { isConfiance: true, code: '1', idEvt: 'E' };
  it.each([
    [409, {}, 'individuDeviceUpdateConflict', 1],
    [403, proof, 'CheckSMSCodeError', 1],
    [403, { ...proof, code: '', idEvt: '' }, 'CheckSMSCodeError', 1],
    [403, {}, 'individuDeviceUpdateRequest', 3],
    [500, proof, 'individuDeviceUpdateRequest', 3],
  ])('stay as they are after a %s to %j: %s, sent %s times', async (status, change, name, times) => {
    const before = devices();
    await backEnd.turn({ failures: [{ path: '/api/individu/devices/*', status }] });
    // Emptied in place, so that the count below leaves out the calls made while loading.
    saver.sent.length = 0;
    // RxJS timers run on `setInterval`, so faking that pair controls the retry pause while other
    // timers keep real time.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] }); // the pause between two tries
    try {
      // Not awaited yet: it can't end before the loop has moved the clock through the pauses.
      const ended = saver.dispatch(new IndividuDeviceUpdateRequest({ id: phone().id, ...change }));
      for (let sent = 1; sent <= times; sent++) {
        // Every failed try records one error. Waiting for it before moving the clock makes sure
        // that the pause has begun; with three tries, the clock moves after records 1, 2 and 3.
        await expect.poll(() => saver.done.filter(isRecord)).toHaveLength(sent);
        await vi.advanceTimersByTimeAsync(1000);
      }
      await ended;
    } finally {
      // Restored even when an expectation fails, or later tests would run with a stopped clock.
      vi.useRealTimers();
    }
    expect(saver.sent).toHaveLength(times);
    expect(saver.errorOf(name)).toMatchObject({ type: 'Fonctionnelle' });
    expect(devices()).toEqual(before);
  });

  it('are forgotten as second factor once the code came back, before any sign-in', async () => {
    const identity = {
      login: '10000003',
      nom: 'Garrec',
      prenom: 'Solène',
      dtNaissance: '1984-05-17',
      pays: 'FRANCE',
      codePostal: '44000',
      prefix: '+33',
      mobile: '+33612345603',
    };
    // Only the first name differs, which is enough for a refusal.
    await saver.dispatch(new IndividuDeviceRecoveryValidationRequest({ ...identity, prenom: 'Autre' }));
    expect(saver.errorOf('Recovery2FAError')).toMatchObject({ status: 403, message: expect.any(String) });

    await saver.dispatch(new IndividuDeviceRecoveryValidationRequest(identity));
    const { payload } = saver.done.find(action => action instanceof IndividuDeviceRecoveryValidationSuccess)!;
    // The confirmation needs the event and operation number from the first answer, besides the
    // code and the same identity.
    const code = { idEvt: payload.idEvenement, numeroOperation: payload.numeroOperation, code: '111111' };
    await saver.dispatch(new IndividuDeviceRecoveryConfirmationRequest({ ...identity, ...code }));
    expect(saver.done).toContainEqual(new IndividuDeviceRecoveryConfirmationSuccess());
  });
});

const isRecord = (action: object) => action instanceof AddZuvError;
