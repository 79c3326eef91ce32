/*
 * Keeps the state in step with what the saver holds: the amount of a linked account, loan offers,
 * fund positions, PER contracts and annuity rights. Linking runs as a chain of actions, from the
 * link to the request for the amount and on to the success that writes it, and unlinking ends in
 * that same success with null. Some results go straight into the state, others are only announced
 * by a success action. Where no failure handler is given, an error goes on to whoever dispatched
 * the action.
 */
import { inject } from '@angular/core';
import { forkJoin, map, mergeMap, of, tap } from 'rxjs';
import { ErrorIndividuEnum } from '../../error-handler/error-codes';
import { on } from '../../store/late-answers';
import {
  IndividuContratsPerRequest,
  IndividuDesactLinkedAccountRequest,
  IndividuDroitsRenteRequest,
  IndividuDesactLinkedAccountSuccess,
  IndividuDroitsRenteSuccess,
  IndividuGetMontantLinkedAccountVisAgregRequest,
  IndividuGetMontantLinkedAccountVisAgregSuccess,
  IndividuLinkAccountVisAgregRequest,
  IndividuPositionFondsRequest,
  IndividuPositionFondsSuccess,
  IndividuPretDisponibleSuccess,
  IndividuUpdateLoginVisionAgregee,
} from '../holdings.action';
import type { IndividuContext } from '../individu.model';
import { IndividuService } from '../individu.service';
import { acceptedMessage, errorOf, settle } from './outcome';

/** What the saver holds, here and elsewhere. */
export const HOLDINGS = [
  on(IndividuLinkAccountVisAgregRequest, linkAccountVisAgregRequest),
  on(IndividuGetMontantLinkedAccountVisAgregRequest, getMontantVisionAgregee),
  on(IndividuGetMontantLinkedAccountVisAgregSuccess, individuGetMontantLinkedAccountVisAgregSuccess),
  on(IndividuUpdateLoginVisionAgregee, individuUpdateLoginVisionAgrege),
  on(IndividuDesactLinkedAccountRequest, desactVisionAgregeeReq),
  on(IndividuPretDisponibleSuccess, individuPretDisponibleSuccess),
  on(IndividuPositionFondsRequest, getIndividuPositionFondsRequest),
  on(IndividuContratsPerRequest, individuContratsPerRequest),
  on(IndividuDroitsRenteRequest, individuDroitsRenteRequest),
];

/**
 * Success only asks for the amount; the state changes when that second request has been answered.
 */
function linkAccountVisAgregRequest(ctx: IndividuContext, { payload }: IndividuLinkAccountVisAgregRequest) {
  return settle(
    ctx,
    inject(IndividuService).linkAccountVisAgreg(payload),
    () => [new IndividuGetMontantLinkedAccountVisAgregRequest()],
    failure => [errorOf(ErrorIndividuEnum.LINK_ACCOUNT_VIS_AGREG_ERROR, failure)],
  );
}

/**
 * Shares its error code with the linking, so an amount that fails to load after a good link is
 * reported in the same way as a failed link.
 */
function getMontantVisionAgregee(ctx: IndividuContext) {
  return settle(
    ctx,
    inject(IndividuService).getLinkedAccountAmount(),
    amount => [new IndividuGetMontantLinkedAccountVisAgregSuccess(amount)],
    failure => [errorOf(ErrorIndividuEnum.LINK_ACCOUNT_VIS_AGREG_ERROR, failure)],
  );
}

function individuGetMontantLinkedAccountVisAgregSuccess(
  ctx: IndividuContext,
  { payload }: IndividuGetMontantLinkedAccountVisAgregSuccess,
): void {
  // The one place here that writes the amount; null comes from the unlinking and takes the old
  // amount away.
  ctx.patchState({ montantVisionAgregee: payload });
}

function individuUpdateLoginVisionAgrege(
  ctx: IndividuContext,
  { payload }: IndividuUpdateLoginVisionAgregee,
) {
  const { individu } = ctx.getState();
  // The login lives inside the record, so without a loaded record it is not kept, yet the message
  // below is still sent.
  if (individu) {
    ctx.patchState({ individu: { ...individu, loginVisionAgregee: payload } });
  }
  return ctx.dispatch(acceptedMessage()).pipe(map(() => true));
}

/** The record keeps the login until its next load. */
function desactVisionAgregeeReq(ctx: IndividuContext) {
  // The amount is cleared first, through the same success action that sets it, then the unlinking
  // is announced and the message shown. On failure the amount stays.
  return settle(
    ctx,
    inject(IndividuService).desactLinkedAccount(),
    () => [
      new IndividuGetMontantLinkedAccountVisAgregSuccess(null),
      new IndividuDesactLinkedAccountSuccess(),
      acceptedMessage(),
    ],
    failure => [errorOf(ErrorIndividuEnum.UNLINK_ACCOUNT_VIS_AGREG_ERROR, failure)],
  );
}

function individuPretDisponibleSuccess(
  ctx: IndividuContext,
  { payload }: IndividuPretDisponibleSuccess,
): void {
  const { individu } = ctx.getState();
  // Picked by name, so that further fields of the payload, such as a rate, do not get into the
  // record.
  const { mtEmpruntable, mtEmpruntableDispo, mtEmpruntableIndipo } = payload;
  if (individu) {
    ctx.patchState({
      individu: { ...individu, offrePret: { mtEmpruntable, mtEmpruntableDispo, mtEmpruntableIndipo } },
    });
  }
}

/**
 * Asks for each company separately and announces all the answers at once. There is no partial
 * result: `forkJoin` fails as soon as one check does, and no success is dispatched then.
 */
function getIndividuPositionFondsRequest(
  ctx: IndividuContext,
  { payload: companies }: IndividuPositionFondsRequest,
) {
  const service = inject(IndividuService);
  // The company is tied to its answer here, because the service is asked about one company at a
  // time.
  const checks = companies.map(idEnt =>
    service.getVerificationPositionFonds(idEnt).pipe(map(hasPos => ({ idEnt, hasPos }))),
  );
  // `forkJoin` on an empty list completes without a value, and the success would never be sent;
  // `of([])` sends it with an empty list. Otherwise the order is that of the request: E300, E100
  // stays so even if E100 answers first.
  return (checks.length ? forkJoin(checks) : of([])).pipe(
    mergeMap(answers => ctx.dispatch(new IndividuPositionFondsSuccess(answers))),
  );
}

function individuContratsPerRequest(ctx: IndividuContext) {
  // Written directly into the state, with no success action to wait for.
  return inject(IndividuService)
    .getContratsPer()
    .pipe(tap(contratsPer => ctx.patchState({ contratsPer })));
}

function individuDroitsRenteRequest(ctx: IndividuContext) {
  // The rights are not stored here; they travel in the success action alone.
  return inject(IndividuService)
    .getDroitsRente()
    .pipe(mergeMap(rights => ctx.dispatch(new IndividuDroitsRenteSuccess(rights))));
}
