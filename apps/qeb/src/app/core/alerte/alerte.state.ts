/*
 * Keeps alerts in one NGXS slice: requests call the alert service, then write the answer or
 * dispatch a success or error action that does. Loading the alerts of a screen waits until the
 * list of blocking events is empty. Alerts to acknowledge are grouped into steps, and the index of
 * the open step is recomputed whenever a step is acknowledged. The base class supplies `service`
 * and handles the alerts on funds in the same slice, so a reset here clears its data too.
 */
import { inject, Injectable } from '@angular/core';
import { Action, createSelector, Selector, State, type StateContext, Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER, GlossimState } from '@zuv/comp';
import type { Alerte, AlerteFonds, Categorie } from '@zuv/models';
import { catchError, defaultIfEmpty, filter, forkJoin, map, mergeMap, of, take, tap } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { ConfigState } from '../config/config.state';
import { ErrorAlerteEnum } from '../error-handler/error-codes';
import { AddZuvError, ClearZuvError, toZuvError } from '../error-handler/zuv-error';
import { AuthState } from '../security/auth.state';
import { AcquittementRequest, AcquittementSuccess, AlerteAcquittableRequest } from './acquittement.action';
import {
  AcquittePopin,
  AlerteByCodesRequest,
  AlerteError,
  AlerteRequest,
  AlerteSuccess,
  BlockAlertes,
  EteindreAlerteRequest,
  EteindreAlerteSuccess,
  UnblockAlertes,
} from './alerte.action';
import {
  ALERTE_INITIAL_STATE,
  type AlerteAcquittable,
  type AlerteModel,
  isOpen,
  NOTHING_TO_ACKNOWLEDGE,
  type StepAcquittement,
} from './alerte.model';
import { AlerteUtilService } from './alerte-util.service';
import { AlertesFond } from './alertes-fond';
import { smbNonLu } from './smb-non-lu';

type Context = StateContext<AlerteModel>;

/** Everything that asks the saver for attention, and what he wants to be told about his funds. */
@State<AlerteModel>({ name: 'AlerteState', defaults: ALERTE_INITIAL_STATE })
@Injectable()
export class AlerteState extends AlertesFond {
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly store = inject(Store);
  private readonly util = inject(AlerteUtilService);

  @Selector()
  static all({ alerte }: AlerteModel): Alerte[] {
    return alerte;
  }

  @Selector()
  static pending({ pending }: AlerteModel): boolean {
    return pending;
  }

  /**
   * Built on `all`, so it filters again only when the list of alerts changes, not at each patch of
   * the slice.
   */
  @Selector([AlerteState.all])
  static smbNonLu(alertes: Alerte[]): Alerte[] {
    return smbNonLu(alertes);
  }

  @Selector()
  static blockingUpdateAlertEvent({ blockingUpdateAlertEvent }: AlerteModel): string[] {
    return blockingUpdateAlertEvent;
  }

  @Selector()
  static stepsAcquittements({ stepsAcquittements }: AlerteModel): StepAcquittement[] {
    return stepsAcquittements;
  }

  /**
   * Null means that no step is open. 0 is the first step, so test against null and not for
   * truthiness.
   */
  @Selector()
  static currentStepAcquittement({ currentStepAcquittement }: AlerteModel): number | null {
    return currentStepAcquittement;
  }

  /**
   * `firstOpenStep` sends the request only while this is false.
   */
  @Selector()
  static isCheckedAcquittable({ isCheckedAcquittable }: AlerteModel): boolean {
    return isCheckedAcquittable;
  }

  @Selector()
  static currentAlertesFond({ currentAlertesFond }: AlerteModel): AlerteFonds[] {
    return currentAlertesFond;
  }

  /**
   * Each call creates a selector with its own memoization, so keep the result where it is read
   * repeatedly.
   */
  static getAlerteByCategorie(categorie: Categorie) {
    return createSelector([AlerteState.all], (alertes: Alerte[]) =>
      alertes.filter(alerte => alerte.categorie === categorie),
    );
  }

  static getAlerteByCode(code: string) {
    return createSelector([AlerteState.all], (alertes: Alerte[]) =>
      alertes.filter(alerte => alerte.code === code),
    );
  }

  // Alerts of the screen in use

  @Action(AlerteRequest, { cancelUncompleted: true })
  alerteRequest(ctx: Context, { payload: { categories, codes } }: AlerteRequest) {
    // Emptied first, so that the former screen's alerts don't show during the wait. `pending` also
    // covers the time spent blocked. The `take(1)` below matters: without it, each later block and
    // unblock would load the alerts again.
    ctx.patchState({ alerte: [], pending: true });
    ctx.dispatch(new ClearZuvError({ name: ErrorAlerteEnum.ALERTE_ERROR }));
    return this.store.select(AlerteState.blockingUpdateAlertEvent).pipe(
      filter(events => !events.length),
      take(1),
      mergeMap(() => this.service.getAlerte(this.languageId, categories, codes)),
      mergeMap(answer => ctx.dispatch(new AlerteSuccess(answer))),
      catchError((failure: unknown) => ctx.dispatch(new AlerteError(failure))),
    );
  }

  @Action(AlerteByCodesRequest)
  alerteByCodesRequest(ctx: Context, { payload }: AlerteByCodesRequest) {
    // Goes through the common request, so a newer load by either route cancels the one under way.
    return ctx.dispatch(new AlerteRequest(payload));
  }

  @Action(AlerteSuccess)
  alerteSuccess(ctx: Context, { alertes: { alertes } }: AlerteSuccess): void {
    // An alert without an id gets one from its content: code "A", title "B" and body "C" give
    // "A-B-C". Two alerts equal in all three share that id.
    const alerte = alertes.map(one => ({
      ...one,
      id: one.id || [one.codeMaquetteAlerte, one.title, one.body].join('-'),
    }));
    ctx.patchState({ alerte, pending: false });
  }

  @Action(AlerteError)
  alerteError(ctx: Context, { payload }: AlerteError) {
    // Also reached when switching off alerts or loading those to acknowledge fails. The list stays
    // as the failed request left it.
    ctx.patchState({ pending: false });
    return ctx.dispatch(new AddZuvError(toZuvError(ErrorAlerteEnum.ALERTE_ERROR, payload)));
  }

  @Action(EteindreAlerteRequest)
  eteindrealerteRequest(ctx: Context) {
    ctx.patchState({ alerte: [], pending: true });
    return this.service.eteindreAlerte().pipe(
      tap(() => ctx.patchState({ pending: false })),
      mergeMap(() => ctx.dispatch(new EteindreAlerteSuccess())),
      catchError((failure: unknown) => ctx.dispatch(new AlerteError(failure))),
    );
  }

  /** A pop-in that can't be marked as seen comes again at the next sign-in. */
  @Action(AcquittePopin)
  acquittePopin(_ctx: Context, { ids }: AcquittePopin) {
    // The failure becomes a value, so the action completes normally and no error reaches the
    // dispatcher.
    return this.service.postVues(ids).pipe(catchError(() => of(null)));
  }

  @Action(BlockAlertes)
  blockAlertes(ctx: Context, { event }: BlockAlertes): void {
    ctx.patchState({ blockingUpdateAlertEvent: [...ctx.getState().blockingUpdateAlertEvent, event] });
  }

  @Action(UnblockAlertes)
  unblockAlertes(ctx: Context, { event }: UnblockAlertes): void {
    const { blockingUpdateAlertEvent } = ctx.getState();
    // Removes every entry equal to the event: one blocked twice under the same name is released by
    // a single unblock.
    ctx.patchState({ blockingUpdateAlertEvent: blockingUpdateAlertEvent.filter(one => one !== event) });
  }

  // Alerts to acknowledge

  /**
   * When they can't be loaded the saver goes on; the next page that he opens asks again.
   * They are his alone: an adviser has nothing to acknowledge.
   */
  @Action(AlerteAcquittableRequest)
  alerteAcquittableRequest(ctx: Context, { lang }: AlerteAcquittableRequest) {
    const isAdviser = this.store.selectSnapshot(AuthState.isAgentCloneur);
    // The flag follows the spread so that it wins. An adviser counts as checked at once, without a
    // call; for a saver it stays false until the answer, so a failure leaves the question open.
    ctx.patchState({ ...NOTHING_TO_ACKNOWLEDGE, isCheckedAcquittable: isAdviser });
    if (isAdviser) return;
    return forkJoin([
      this.service.getAlerteAcquittable(lang),
      this.glossim._i18n.loadNamespaces('vuxo-core:m_alertes'),
    ]).pipe(
      map(([alertes]) => alertes),
      this.util.transformAlerteAcquittables(),
      defaultIfEmpty([]),
      tap(acquitte => {
        // Steps and open index go in one patch, so no reader sees an index that belongs to other
        // steps. An empty answer gives no steps and a null index, yet counts as checked.
        ctx.patchState({ acquitte, isCheckedAcquittable: true, ...withOpenStep(stepsOf(acquitte)) });
      }),
      catchError((failure: unknown) => ctx.dispatch(new AlerteError(failure))),
    );
  }

  @Action(AcquittementRequest)
  acquittementRequest(ctx: Context, { step }: AcquittementRequest) {
    // A step is either a list of notices or one communication; `flat` makes both a list. An index
    // out of range gives an empty one, and alerts without an id are left out of the call.
    const shown = [ctx.getState().stepsAcquittements[step] ?? []].flat();
    return this.service.postAcquittements(shown.flatMap(({ id }) => id ?? [])).pipe(
      tap(() => {
        // Read again after the answer, as the steps may have changed meanwhile. The step is
        // emptied in place, not removed, so the others keep their index: acknowledging 0 in
        // [notices, A, B] leaves A at 1 and B at 2.
        const steps = ctx
          .getState()
          .stepsAcquittements.map((content, place) => (place === step ? [] : content));
        ctx.patchState(withOpenStep(steps));
      }),
      mergeMap(() => ctx.dispatch(new AcquittementSuccess())),
      catchError((failure: unknown) =>
        ctx.dispatch(new AddZuvError(toZuvError(ErrorAlerteEnum.ACQUITTEMENT_ERROR, failure))),
      ),
    );
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    // Replaces the whole slice, so events still blocking are forgotten as well.
    ctx.setState(ALERTE_INITIAL_STATE);
  }

  /** The alert service has names of its own for languages. */
  private get languageId(): string {
    const code = this.store.selectSnapshot(GlossimState.languageCode).toUpperCase();
    const langues = this.store.selectSnapshot(ConfigState.langues);
    // "FRA" serves when the languages aren't configured, none matches the upper-case code, or the
    // match has no `langId`.
    return langues?.find(({ codeIso2 }) => codeIso2 === code)?.langId ?? 'FRA';
  }
}

/** The notices together, then each communication alone. */
function stepsOf(alertes: AlerteAcquittable[]): StepAcquittement[] {
  // These ids are the ones that `acquittementRequest` posts; the `acquitte` list keeps the alerts
  // without them.
  const named = alertes.map(one => ({
    ...one,
    id: one.id || [one.codeMaquette, one.title, one.body].join('-'),
  }));
  const notices = named.filter(({ contexte }) => contexte !== 'COMMUNICATION');
  const communications = named.filter(({ contexte }) => contexte === 'COMMUNICATION');
  // Two notices and two communications make three steps: [[n1, n2], c1, c2]. Without notices the
  // first communication is step 0, so no empty step comes first.
  return notices.length ? [notices, ...communications] : communications;
}

function withOpenStep(stepsAcquittements: StepAcquittement[]) {
  // Searches from the start, so an earlier step left open comes before later ones. The -1 of
  // `findIndex` becomes null.
  const open = stepsAcquittements.findIndex(isOpen);
  return { stepsAcquittements, currentStepAcquittement: open < 0 ? null : open };
}
