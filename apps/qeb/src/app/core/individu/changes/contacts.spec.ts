/*
 * Follows changes of the e-mail address, the mobile number and the preferences from the action to
 * the stored record, with a real store and a local back end. A new address waits under an
 * operation id until its code comes back or it is cancelled, and the tests read that id from the
 * record. Others make chosen requests fail, to show which failures the saver is told of and which
 * leave a change counted as done. The last one replaces a lost mobile in two steps, where the
 * second needs the ids that the first returned.
 */
import { TestBed } from '@angular/core/testing';
import { Actions, ofActionSuccessful } from '@ngxs/store';
import { firstValueFrom, map } from 'rxjs';
import { localBackEnd } from '../../../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../../../testing/saver-store';
import { CancelOperationSuccess } from '../../operation/journal/journal.action';
import { AuthState } from '../../security/auth.state';
import {
  IndividuMobileRecoveryConfirmationRequest,
  IndividuMobileRecoveryConfirmationSuccess,
  IndividuMobileRecoveryValidationRequest,
  IndividuMobileRecoveryValidationSuccess,
} from '../individu-mobile.action';
import {
  IndividuAddEmail,
  IndividuAddEmailSuccess,
  IndividuCancelOperationRequest,
  IndividuCancelOperationSuccess,
  IndividuConfirmEmailSuccess,
  IndividuConfirmMobile,
  IndividuMajTelPortableRequest,
  IndividuMajTelPortableSucess,
  IndividuPrefRequest,
  IndividuValidateEmailConfirmationSuccess,
  ResetPhoneLocally,
} from '../individu.action';
import { IndividuState } from '../individu.state';
import { PcoService } from '../pco/pco.service';

describe('the address and the numbers of a saver', () => {
  const backEnd = localBackEnd();
  let saver: SaverStore;
  // Reads the store at each call, as the record is loaded again after a change and an object kept
  // from before would be out of date.
  const profile = () => saver.store.selectSnapshot(IndividuState.individuProfilDto)!;
  const awaitsCode = () => saver.store.selectSnapshot(IndividuState.individuMailConfirmed);

  beforeEach(async () => (saver = await saverStore(backEnd)));

  describe('a new address', () => {
    const mail = 'nouvelle@exemple.fr';
    // Takes the operation id from the record at the moment of the call, so an address has to be
    // waiting by then.
    const confirm = (code: string) =>
      saver.dispatch(
        new IndividuConfirmMobile({ code, idPco: profile().idPcoEmail!, isConfirmedMail: true }),
      );

    // Each test of this group starts with a new address that waits for its code.
    beforeEach(() => saver.dispatch(new IndividuAddEmail({ mail })));

    it('is in force once its code came back, whatever the mobile is worth', async () => {
      expect(profile()).toMatchObject({ email: mail, statutEmail: 'A_INTEG' });
      // Now the mobile waits for a confirmation as well, which shows at the end that the code for
      // the address doesn't confirm the number too.
      await saver.dispatch(new IndividuMajTelPortableRequest({ mobile: '+33612000000' }));

      // Forces a 401 on the first attempt alone. The second reaches the back end's own check,
      // which answers a wrong code with 422.
      await backEnd.turn({ failures: [{ path: '/api/individu/validateOperation', status: 401, times: 1 }] });
      for (const status of [401, 422]) {
        await confirm('000000');
        expect(saver.errorOf('ValidateOperationError')).toMatchObject({ status, type: 'Fonctionnelle' });
      }
      // A 401 normally stands for a lost session. Here it means a wrong code, and the saver has to
      // stay signed in to try again.
      expect(saver.store.selectSnapshot(AuthState.token)).toBeTruthy();

      await confirm('111111');
      expect(saver.done).toContainEqual(new IndividuValidateEmailConfirmationSuccess());
      // The address has gone from A_INTEG to INTEG, while the number still has A_INTEG.
      expect(profile()).toMatchObject({ statutEmail: 'INTEG', statutTelPortable: 'A_INTEG' });
    });

    it('is not in force when it was cancelled elsewhere', async () => {
      // Goes through the service and not through an action, so the store still holds the id of an
      // operation that no longer exists. The code is right, and the answer is a 404 nonetheless.
      await firstValueFrom(TestBed.inject(PcoService).cancelPco(profile().idPcoEmail!));
      await confirm('111111');
      expect(saver.errorOf('ValidateOperationError')).toMatchObject({ status: 404 });
    });

    it('can be sent again, and the wizard then waits for its code', async () => {
      // The first sending, in the set-up, doesn't make the wizard wait; the second one below does.
      expect(awaitsCode()).toBe(false);
      // The id of the waiting operation is what makes this a repeated sending and not a new
      // address.
      await saver.dispatch(new IndividuAddEmail({ mail, idEmail: profile().idPcoEmail }));
      expect(saver.done).toContainEqual(new IndividuConfirmEmailSuccess());
      expect(awaitsCode()).toBe(true);
      await confirm('111111');
      expect(awaitsCode()).toBe(false);
    });

    it('gives way to the old one when it is cancelled, and no operation is touched', async () => {
      // Kept from before the cancelling, because the reloaded record need not carry it any more.
      const { idPcoEmail } = profile();
      saver.sent.length = 0;
      // Has to listen before the dispatch, as the stream of actions doesn't repeat past ones. The
      // address is read at the very moment of the success, which proves that the old one is back
      // in the store by then and not just later.
      const told = firstValueFrom(
        TestBed.inject(Actions).pipe(
          ofActionSuccessful(IndividuCancelOperationSuccess),
          map(() => profile().email),
        ),
      );
      await saver.dispatch(new IndividuCancelOperationRequest(idPcoEmail));
      expect(await told).toBe('camille.verrier@exemple.fr');
      // The full list of requests: one to cancel and one to load the record, and none that
      // concerns an operation.
      expect(saver.sent).toEqual([
        `DELETE ./api/pco/cancel/${idPcoEmail}?cancelDemSrv=true&canalMaj=INTERNET`,
        'GET ./api/individu',
      ]);
    });
  });

  it('calls a change done when only what it became could not be loaded', async () => {
    // Limited to GET, so the change itself goes through and just the loading of the record after
    // it fails.
    await backEnd.turn({ failures: [{ method: 'GET', path: '/api/individu', status: 500 }] });
    await saver.dispatch(new IndividuAddEmail({ mail: 'nouvelle@exemple.fr' }));
    expect(saver.errorOf('MajEmailError')).toBeUndefined();
    expect(saver.done).toContainEqual(new IndividuAddEmailSuccess());
  });

  it('takes the address in force without a request', async () => {
    // The same address as the one in force: the handler sees that there is nothing to change and
    // tells the success at once.
    await saver.dispatch(new IndividuAddEmail({ mail: profile().email! }));
    expect(saver.done).toContainEqual(new IndividuAddEmailSuccess());
    expect(saver.sent).toEqual([]);
  });

  it('cancels nothing where nothing waits, and says so though the record can’t be read', async () => {
    await backEnd.turn({ failures: [{ method: 'GET', path: '/api/individu', status: 500 }] });
    // Null means that no address waits. No DELETE goes out, but the record is still asked for, and
    // the 500 for it holds back neither of the two successes.
    await saver.dispatch(new IndividuCancelOperationRequest(null));
    expect(saver.done).toContainEqual(new IndividuCancelOperationSuccess());
    expect(saver.done).toContainEqual(new CancelOperationSuccess());
    expect(saver.sent).toEqual(['GET ./api/individu']);
  });

  // Each row has the number typed, the number stored and whether it was recognised as one from
  // overseas. The first is typed with +33 and stored with +262, the other digits unchanged; an
  // ordinary French mobile and a Belgian one stay as they are.
  it.each([
    ['+33692123456', '+262692123456', true],
    ['+33612340000', '+33612340000', false],
    ['+32470123456', '+32470123456', false],
  ])('knows the number %s as %s: from overseas %s', async (mobile, stored, domTelRecognized) => {
    await saver.dispatch(new IndividuMajTelPortableRequest({ mobile, idMobile: null }));
    // The plus sign has to be encoded, since a bare one in a query is read as a space. The slice
    // drops it from the number: +33612340000 is sent as %2B33612340000.
    expect(saver.sent[0]).toBe(`PUT ./api/individu/majTelPortable?telPortable=%2B${mobile.slice(1)}`);
    expect(profile().telPortable).toBe(stored);
    // The success carries the flag, so that a listener can tell the saver that his number was
    // converted.
    expect(saver.done).toContainEqual(new IndividuMajTelPortableSucess(domTelRecognized));
  });

  it('tells why a number is refused', async () => {
    // A French landline number, which can't stand in for a mobile.
    await saver.dispatch(new IndividuMajTelPortableRequest({ mobile: '+33140000000' }));
    // The code is found twice, as the status of the answer and inside its body.
    expect(saver.errorOf('MajTelMobileError')).toMatchObject({
      status: 406,
      error: { error: { code: 406 } },
    });
  });

  it('counts no number as confirmed after a lost one was replaced', async () => {
    await saver.dispatch(new ResetPhoneLocally());
    // Both are null and not merely out of date, so nothing can take the former number for a
    // confirmed one.
    expect(saver.store.selectSnapshot(IndividuState.statutTelPortable)).toBeNull();
    expect(saver.store.selectSnapshot(IndividuState.individuMobile)).toBeNull();
  });

  it('leaves a refused preference as it was', async () => {
    // Fails once, so the same choice can be made again below and succeed.
    await backEnd.turn({ failures: [{ path: '/api/individu/preference', status: 500, times: 1 }] });
    const choose = () =>
      saver.dispatch(new IndividuPrefRequest({ preference: 'abonnementReleveElectronique', choice: false }));
    await choose();
    expect(saver.errorOf('PreferenceError')).toMatchObject({ status: 500 });
    // The switch still shows the old value after the refusal. The choice false is stored as "N"
    // once the second attempt has passed.
    expect(profile().abonnementReleveElectronique).toBe('Y');
    await choose();
    expect(profile().abonnementReleveElectronique).toBe('N');
  });

  it('replaces a lost mobile; while it fails, the slice stays busy', async () => {
    const identity = {
      pays: 'FRANCE',
      codePostal: '44000',
      prefix: '+33',
      login: '10000001',
      nom: 'VERRIER',
      prenom: 'Camille',
      dtNaissance: '1984-05-17',
    };
    const pending = () => saver.store.selectSnapshot(IndividuState.pending);

    // A name that doesn't match the rest of the identity is answered with a 403.
    await saver.dispatch(
      new IndividuMobileRecoveryValidationRequest({ ...identity, nom: 'X', mobile: '+33699000000' }),
    );
    expect(saver.errorOf('Recovery2FAError')).toMatchObject({ status: 403, message: expect.any(String) });
    // A refusal doesn't clear the flag; it takes the successful validation below to do that.
    expect(pending()).toBe(true);

    await saver.dispatch(
      new IndividuMobileRecoveryValidationRequest({ ...identity, mobile: '+33699000000' }),
    );
    // The answer to the first step holds the event id and the operation number. The second step
    // has to hand both back with the code.
    const { payload } = saver.done.find(action => action instanceof IndividuMobileRecoveryValidationSuccess)!;
    expect(pending()).toBe(false);
    // The number goes without its prefix this time: +33 from the identity and 699000000 together
    // make the number validated above.
    await saver.dispatch(
      new IndividuMobileRecoveryConfirmationRequest({
        ...identity,
        mobile: '699000000',
        code: '111111',
        idEvt: payload.idEvenement,
        numeroOperation: payload.numeroOperation,
      }),
    );
    expect(saver.done).toContainEqual(new IndividuMobileRecoveryConfirmationSuccess());
  });
});
