/*
 * Runs the store of a saver against a local back end and checks what `AlerteState` holds after
 * each action. `saverStore` gives the store along with `sent`, the requests that went out, and
 * `done`, the actions that were carried out. The tests fall into three groups: alerts of the
 * screen in use, alerts to acknowledge, and alerts on funds. Most of them dispatch a few actions
 * in order, with a failure armed in between, so the order of the lines matters.
 */
import { TestBed } from '@angular/core/testing';
import type { TypedSelector } from '@ngxs/store';
import { Categorie, CodeAlerte, PATHS } from '@zuv/models';
import { firstValueFrom } from 'rxjs';
import { localBackEnd } from '../../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../../testing/saver-store';
import { AppShowSnackBar } from '../app/app.action';
import { APP_PROVIDER } from '../app/app.provider';
import { NewDispositifRequest } from '../dispositifs/dispositifs.action';
import { DispositifsState } from '../dispositifs/dispositifs.state';
import { ErrorAlerteEnum } from '../error-handler/error-codes';
import { OperationOutdated } from '../operation/operation-recorded.action';
import { CheckSessionRequest } from '../security/auth.action';
import { AcquittementRequest, AlerteAcquittableRequest } from './acquittement.action';
import {
  AcquittePopin,
  AlerteByCodesRequest,
  AlerteRequest,
  BlockAlertes,
  DeleteAlertesFondRequest,
  DeleteAlertesFondSuccess,
  GetAlertesFondRequest,
  PostAlertesFondRequest,
  UnblockAlertes,
} from './alerte.action';
import type { AlerteFondsVoulue } from './alerte.model';
import { AlerteState } from './alerte.state';
import { PopinState } from './popin.state';

describe('the alerts of a saver', () => {
  const backEnd = localBackEnd();
  let saver: SaverStore;
  const held = <T>(selector: TypedSelector<T>) => saver.store.selectSnapshot(selector);
  // Arms one failure with status 503 for the next matching request. The one after it succeeds,
  // which lets a test try again without disarming anything.
  const fail = (path: string, method = 'GET') =>
    backEnd.turn({ failures: [{ method, path, status: 503, times: 1 }] });

  describe('on the screen in use', () => {
    const { ACCUEIL_POPIN, ACCUEIL_SLIDER_TOP } = Categorie;
    const load = (...categories: Categorie[]) =>
      saver.dispatch(new AlerteRequest({ lang: 'fr', categories }));
    const codes = () => held(AlerteState.all).map(({ code }) => code);

    // `void` keeps the hook from returning a value, as Vitest would call a returned function for
    // cleanup.
    beforeEach(async () => void (saver = await saverStore(backEnd)));

    it('take the place of those before, each with an identifier, and the newer of two loads wins', async () => {
      // Both start before either ends. `allSettled` lets the test go on however the overtaken load
      // ends.
      await Promise.allSettled([load(ACCUEIL_POPIN), load(ACCUEIL_SLIDER_TOP)]);
      expect(saver.sent.at(-1)).toBe('GET ./api/alertes?lang=FRA&categories=ACCUEIL_SLIDER_TOP');
      expect(codes()).toEqual(['COMM-RETRAITE', 'COMM-CLIMAT']);
      // Two alerts and two different identifiers: a shared or absent one would make the set
      // smaller.
      expect(new Set(held(AlerteState.all).map(({ id }) => id)).size).toBe(2);
    });

    it('wait for what changes them, and do not stay pending when they fail', async () => {
      await saver.dispatch(new BlockAlertes('upload'));
      // Not awaited here: the load can't end before the upload does, so waiting would block the
      // test.
      const loaded = load(ACCUEIL_POPIN);
      // Nothing has been sent, yet the state already counts as pending.
      expect([saver.sent, held(AlerteState.pending)]).toEqual([[], true]);
      // Armed while the load is still held back, so that the request sent after unblocking is the
      // one that fails.
      await fail('/api/alertes');
      await saver.dispatch(new UnblockAlertes('upload'));
      // Resolves although the request failed: the failure shows in the recorded error, not in the
      // dispatch.
      await loaded;
      expect(held(AlerteState.pending)).toBe(false);
      expect(saver.errorOf(ErrorAlerteEnum.ALERTE_ERROR)).toMatchObject({ status: 503 });
      // The armed failure is used up, so this load succeeds and clears the error of the last one.
      await load(ACCUEIL_POPIN);
      expect(saver.errorOf(ErrorAlerteEnum.ALERTE_ERROR)).toBeUndefined();
    });

    it('offer no second pop-in, and the one that was seen does not come back', async () => {
      await load(ACCUEIL_POPIN);
      await saver.dispatch(new AcquittePopin([held(AlerteState.all)[0]!.id!]));
      expect(held(PopinState.mayOpen)).toBe(false);
      await load(ACCUEIL_POPIN);
      // The acknowledged pop-in is gone and the other one of that category is left, though
      // `mayOpen` was false before this load.
      expect(codes()).toEqual(['POPIN-RELEVES']);
    });

    it('tell of unread secure messages', async () => {
      const unread = () => firstValueFrom(TestBed.inject(APP_PROVIDER).getAlerteSmbUnread());
      expect(await unread()).toBe(false);
      // The answer follows from the alerts that are loaded: without this action it stays false,
      // even if messages wait.
      await saver.dispatch(new AlerteByCodesRequest({ lang: 'fr', codes: [CodeAlerte.SMB_NON_LU] }));
      expect(await unread()).toBe(true);
    });
  });

  describe('to acknowledge', () => {
    const ask = () => saver.dispatch(new AlerteAcquittableRequest('fr'));
    // Keeps the shape of each step: a list of identifiers for notices, a bare one for a
    // communication.
    const steps = () =>
      held(AlerteState.stepsAcquittements).map(step =>
        Array.isArray(step) ? step.map(({ id }) => id) : step.id,
      );

    it('stand in steps, communications alone, until each is recorded', async () => {
      saver = await saverStore(backEnd, '10000009');
      await ask();
      // Three notices share step 0; the communication AQ-4 has step 1 to itself.
      expect(steps()).toEqual([['AQ-1', 'AQ-2', 'AQ-3'], 'AQ-4']);

      // Out of turn, as an address typed by hand allows it.
      await saver.dispatch(new AcquittementRequest(1));
      // Step 1 is emptied but keeps its place, so the index 0 still names the notices, which are
      // now the current step.
      expect([steps()[1], held(AlerteState.currentStepAcquittement)]).toEqual([[], 0]);
      await fail('/api/alertes/acquittables', 'POST');
      await saver.dispatch(new AcquittementRequest(0));
      expect(saver.errorOf(ErrorAlerteEnum.ACQUITTEMENT_ERROR)).toBeDefined();
      // The failed record leaves step 0 open, so the same action can be sent again.
      expect(held(AlerteState.currentStepAcquittement)).toBe(0);
      await saver.dispatch(new AcquittementRequest(0));
      expect(held(AlerteState.currentStepAcquittement)).toBeNull();

      await ask();
      // Both steps are recorded, so the back end has none left to send; the check still counts as
      // done.
      expect([steps(), held(AlerteState.isCheckedAcquittable)]).toEqual([[], true]);
    });

    it('are not an adviser’s, and what he closes is still new to the saver', async () => {
      saver = await saverStore(backEnd, '10000009');
      const adviser = { site: 'k9rw', username: 'A1234', password: '123456', uuid: 'U', platform: 'web' };
      // Signs an adviser in on behalf of this saver. The store learns of it through the session
      // check that follows.
      await backEnd.ask('POST', `${PATHS.login}?loginClone=10000009&mode=friendly`, adviser);
      await saver.dispatch(new CheckSessionRequest());
      // Forgets the requests made so far, so that the empty list below speaks for the two actions
      // that follow alone.
      saver.sent.length = 0;
      await ask();
      await saver.dispatch(new AcquittePopin(['AL-8']));
      // Nothing was asked or recorded, yet the check counts as done, so an adviser isn't held up
      // by it.
      expect([steps(), held(AlerteState.isCheckedAcquittable), saver.sent]).toEqual([[], true, []]);
    });

    it('are asked for again when they could not be loaded', async () => {
      saver = await saverStore(backEnd, '10000009');
      await fail('/api/alertes/acquittables');
      await ask();
      // No steps in both cases, but false here means "not known" where true means "nothing to
      // acknowledge".
      expect([steps(), held(AlerteState.isCheckedAcquittable)]).toEqual([[], false]);
    });
  });

  describe('on funds', () => {
    const ceiling = (idFonds: string, valeur: string): AlerteFondsVoulue => ({
      idFonds,
      sens: 'PLAFOND',
      type: 'VL',
      valeur,
    });
    // Has no value, so `values` shows its type instead.
    const report = (idFonds: string): AlerteFondsVoulue => ({ idFonds, type: 'REPORT' });
    const open = (idFonds: string) =>
      saver.dispatch(new GetAlertesFondRequest({ idFonds, statut: 'EN_COURS' }));
    const set = (...alertes: AlerteFondsVoulue[]) => saver.dispatch(new PostAlertesFondRequest(alertes));
    const values = () => held(AlerteState.currentAlertesFond).map(({ type, valeur }) => valeur ?? type);
    // Messages of the snack bars in order; other actions give an empty list, which `flatMap`
    // drops.
    const bars = () =>
      saver.done.flatMap(action => (action instanceof AppShowSnackBar ? action.payload!.message : []));

    beforeEach(async () => void (saver = await saverStore(backEnd)));

    it('replace those of their kind, and go together', async () => {
      await open('F01');
      await set(ceiling('F01', '150'));
      // The ceiling of 160 takes the place of the one of 150, while the report has no forerunner
      // and is added: two alerts, not three.
      await set(ceiling('F01', '160'), report('F01'));
      expect(values()).toEqual(['160', 'REPORT']);
      await saver.dispatch(new DeleteAlertesFondRequest());
      expect(values()).toEqual([]);
      // Nothing is left to delete. This still ends in success, but with another message and
      // without a reload of the plans: four messages, two successes, three reloads.
      await saver.dispatch(new DeleteAlertesFondRequest());
      expect(bars()).toEqual([...Array(3).fill('ui.page.error.changeffectue'), 'ui.page.error.noalertes']);
      expect(saver.done.filter(action => action instanceof DeleteAlertesFondSuccess)).toHaveLength(2);
      // Each change reloads the plans, which say what is set.
      expect(saver.sent.filter(request => request.includes('/dispositifs'))).toHaveLength(3);
    });

    it('are told by the plans of the next page, where those can’t be read anew at once', async () => {
      // Undefined while no plans are held, so the `false` expected below also proves that the
      // earlier plans are still there.
      const isTold = () =>
        held(DispositifsState.allDispositifs)
          ?.flatMap(part => part.positionsSalarieFondsDto)
          .some(fond => fond.idFonds === 'F01' && fond.flagAlerteFondsVLActive);
      await saver.dispatch(new NewDispositifRequest());
      // Armed after the first load of the plans, so it hits the reload that the change sets off.
      await fail(PATHS.dispositifs);
      await set(ceiling('F01', '150'));
      // The save doesn't wait for the plans to be reloaded, so the test has to wait for the action
      // that reports them outdated.
      await vi.waitFor(() => expect(saver.done).toContainEqual(new OperationOutdated()));
      expect(isTold()).toBe(false);
      await saver.dispatch(new NewDispositifRequest());
      expect(isTold()).toBe(true);
    });

    it('leave those of another fund alone, though its own can not be loaded', async () => {
      await open('F01');
      await set(ceiling('F01', '150'));
      await fail('/api/individu/alertesFonds');
      await expect(open('F02')).rejects.toMatchObject({ status: 503 });
      // F02 was asked for last, though its load failed. The deletion must aim at it and not at
      // F01, whose alert was the last to be loaded.
      await saver.dispatch(new DeleteAlertesFondRequest());
      await set(ceiling('F02', '60'));
      await open('F01');
      expect(values()).toEqual(['150']);
    });

    it('stay those of the fund on screen when a save for the one before ends', async () => {
      await open('F02');
      await set(ceiling('F02', '60'));
      await open('F01');
      // The save for F01 and the move to F02 overlap. Whichever ends last, 150 and the report must
      // not replace the 60 on screen.
      await Promise.all([set(ceiling('F01', '150'), report('F01')), open('F02')]);
      expect(values()).toEqual(['60']);
    });

    it('know which changes were made before one failed', async () => {
      await open('F01');
      await set(report('F01'));
      // For PUT alone: the new ceiling is added by POST, then replacing the existing report fails.
      await fail('/api/individu/alertesFonds/*', 'PUT');
      await expect(set(ceiling('F01', '150'), report('F01'))).rejects.toMatchObject({ status: 503 });
      await set(ceiling('F01', '160'));
      // The ceiling of 150 was made before the failure. Had the state missed it, 160 would stand
      // beside it instead of replacing it.
      expect(values()).toEqual(['REPORT', '160']);
    });

    it.each([
      ['replaced', new PostAlertesFondRequest([ceiling('F01', '160')]), ['160']],
      ['deleted', new DeleteAlertesFondRequest(), []],
    ])('are %s after a save that could not be read back', async (_, change, left) => {
      await open('F01');
      // Armed after the fund was opened, so the save itself succeeds and the read that follows it
      // fails.
      await fail('/api/individu/alertesFonds');
      await set(ceiling('F01', '150'));
      await saver.dispatch(change);
      // Reads from the back end again, so the result shows what is stored there: 150 must be gone
      // in both cases.
      await open('F01');
      expect(values()).toEqual(left);
    });
  });
});
