/*
 * Loads and changes the saver's consents and reports to the back end which notices he has read. A
 * change isn't written into the slice directly: after the call the list is requested again, its
 * answer is merged in by product code, and the success follows. A failed change becomes a message
 * and an error action, whereas a failed load or report fails the dispatch itself. The functions
 * run in an injection context and get their services before any callback runs.
 */
import type { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { concatMap, from, mergeMap, type Observable, tap, toArray } from 'rxjs';
import { AppIsLoading } from '../../app/app.action';
import { ErrorIndividuEnum } from '../../error-handler/error-codes';
import { on } from '../../store/late-answers';
import {
  IndividuConsentementsRequest,
  IndividuConsentementsSuccess,
  IndividuGenerationEvenementAcquitementFondsRequest,
  IndividuGenerationEvenementAcquitementFondsSuccess,
  IndividuGenerationEvenementAcquitementRecyclageRequest,
  IndividuGenerationEvenementAcquitementRecyclageSuccess,
  IndividuGenerationEvenementRequest,
  IndividuGenerationEvenementSuccess,
  IndividuProfilageRequest,
  IndividuProfilageSuccess,
  IndividuUpdateConsentementRequest,
  IndividuUpdateConsentementSimulateurRequest,
  IndividuUpdateConsentementSimulateurSuccess,
  IndividuUpdateConsentementSuccess,
  IndividuUpdateListeConsentementsRequest,
} from '../consentements.action';
import type { IndividuContext } from '../individu.model';
import { IndividuService } from '../individu.service';
import { errorOf, recover, reload, reread, settle, warning } from './outcome';

/** What the saver allows, and what he has read. */
export const CONSENTS = [
  on(IndividuConsentementsRequest, getConsentements),
  on(IndividuConsentementsSuccess, individuConsentementsSuccess),
  on(IndividuUpdateConsentementRequest, individuUpdateConsentementsRequest),
  on(IndividuUpdateListeConsentementsRequest, individuUpdateListeConsentementsRequest),
  on(IndividuUpdateConsentementSimulateurRequest, individuUpdateConsentementSimuRequest),
  on(IndividuProfilageRequest, individuProfilage),
  on(
    IndividuGenerationEvenementAcquitementRecyclageRequest,
    individuGenerationEvenementAcquitementRecyclageRequest,
  ),
  on(IndividuGenerationEvenementAcquitementFondsRequest, individuGenerationEvenementAcquitementFondsRequest),
  on(IndividuGenerationEvenementRequest, individuGenerationEvenementRequest),
];

function getConsentements(ctx: IndividuContext) {
  // The slice is busy from here until the stream completes or fails. A cancelled request completes
  // without a value, so no success action would clear the flag in that case.
  ctx.patchState({ pending: true });
  const end = () => ctx.patchState({ pending: false });
  return inject(IndividuService)
    .getListeConsentements()
    .pipe(
      mergeMap(consentements => ctx.dispatch(new IndividuConsentementsSuccess(consentements))),
      // also when the saver went elsewhere meanwhile
      tap({ complete: end, error: end }),
    );
}

/**
 * Merges and doesn't replace, so the consents of one range can come in without losing the others.
 * It also clears the busy flag, whoever dispatched the action.
 */
function individuConsentementsSuccess(ctx: IndividuContext, { payload }: IndividuConsentementsSuccess): void {
  const consentements = mergeUniqueLatestByProperty(
    ctx.getState().consentements ?? [],
    payload,
    'codeProduit',
  );
  ctx.patchState({ consentements, pending: false });
}

/** Items of both lists. Of those that agree on the property only the new ones; they come last. */
function mergeUniqueLatestByProperty<T>(
  oldList: readonly T[],
  newList: readonly T[] | null,
  property: keyof T,
): T[] {
  // Collects the property's values in the new list. Null gives an empty set, so the old list stays
  // whole. Old A, B and new A, C give B, A, C. Items that agree within the new list itself are all
  // kept.
  const latest = new Set(newList?.map(item => item[property]));
  return [...oldList.filter(item => !latest.has(item[property])), ...(newList ?? [])];
}

function individuUpdateConsentementsRequest(
  ctx: IndividuContext,
  { payload }: IndividuUpdateConsentementRequest,
) {
  return decide(
    ctx,
    inject(IndividuService).putConsentementsCommunication(payload),
    new IndividuUpdateConsentementSuccess(),
  );
}

function individuUpdateListeConsentementsRequest(
  ctx: IndividuContext,
  { payload }: IndividuUpdateListeConsentementsRequest,
) {
  // Tells the same success as the change of a single consent, so listeners can't tell the two
  // apart by the action's class.
  return decide(
    ctx,
    inject(IndividuService).putListeConsentementsCommunication(payload),
    new IndividuUpdateConsentementSuccess(),
  );
}

function individuUpdateConsentementSimuRequest(
  ctx: IndividuContext,
  { payload }: IndividuUpdateConsentementSimulateurRequest,
) {
  // The loading sign is switched off here only after a failure, ahead of the message; after a
  // success that is left to others.
  return decide(
    ctx,
    inject(IndividuService).putIndividuConsentementSimulateurRetraite(payload),
    new IndividuUpdateConsentementSimulateurSuccess(),
    [new AppIsLoading(false)],
  );
}

/** Updates the slice before the success action, so that listeners read the new consents. */
function decide(
  ctx: IndividuContext,
  call: Observable<unknown>,
  success: object,
  firstIfRefused: object[] = [],
) {
  // The order carries the promise made above: the call, then the new list, then the success. If
  // the call fails, both middle steps are skipped and the slice keeps the old consents. The
  // recovery comes last so that it covers the steps before it too.
  return call.pipe(
    mergeMap(() => reread(ctx, new IndividuConsentementsRequest())),
    mergeMap(() => ctx.dispatch(success)),
    recover(ctx, (failure: HttpErrorResponse) => [
      ...firstIfRefused,
      warning('simulateur#ui.page.simulateur_retraite.main_page.toast_message'),
      errorOf(ErrorIndividuEnum.UPDATE_CONSENTEMENTS_ERROR, failure),
    ]),
  );
}

function individuProfilage(ctx: IndividuContext, { payload }: IndividuProfilageRequest) {
  // Doesn't go through the shared path of the other changes: what is read again here is the record
  // and not the list of consents, and the success doesn't wait for it.
  return settle(
    ctx,
    inject(IndividuService).putConsentementsProfilage(payload),
    () => [new IndividuProfilageSuccess(), reload()],
    failure => [warning('ui.page.error.prefcontact'), errorOf(ErrorIndividuEnum.PROFILAGE_ERROR, failure)],
  );
}

function individuGenerationEvenementAcquitementRecyclageRequest(
  ctx: IndividuContext,
  { payload }: IndividuGenerationEvenementAcquitementRecyclageRequest,
) {
  // Has to be fetched here: the callback below runs after the injection context has ended once a
  // request has to be waited for, and inject() would throw there.
  const service = inject(IndividuService);
  // Sends one event after the other, in the order given. Gathering the answers yields a single
  // value at the end, also for an empty list: three events give three requests and one success,
  // none gives no request and one success. The first failure stops the rest, and no success is
  // told.
  return from(payload).pipe(
    concatMap(event => service.generationEvenementAcquitementRecyclage(event)),
    toArray(),
    mergeMap(() => ctx.dispatch(new IndividuGenerationEvenementAcquitementRecyclageSuccess())),
  );
}

function individuGenerationEvenementAcquitementFondsRequest(
  ctx: IndividuContext,
  { payload }: IndividuGenerationEvenementAcquitementFondsRequest,
) {
  // The payload goes out in one call, so its single answer leads to a single success without any
  // gathering.
  return inject(IndividuService)
    .generationEvenementAcquitementFonds(payload)
    .pipe(mergeMap(() => ctx.dispatch(new IndividuGenerationEvenementAcquitementFondsSuccess())));
}

function individuGenerationEvenementRequest(
  ctx: IndividuContext,
  { produit, payload }: IndividuGenerationEvenementRequest,
) {
  // A failure isn't turned into an action here; it reaches whoever dispatched the request.
  return inject(IndividuService)
    .generateEvent(produit, payload)
    .pipe(mergeMap(() => ctx.dispatch(new IndividuGenerationEvenementSuccess())));
}
