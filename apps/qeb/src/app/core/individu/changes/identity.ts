/*
 * Carries changes of a saver's civil status, address, tax data, password mark and accepted terms
 * into the back end and the state. Civil status, address and tax data go through `sendProved`,
 * which gets the upload id, the call, the follow-up actions and an error code. The follow-ups
 * mostly load again what the change has touched: the record, the list of requests and the
 * reference information. Handlers without an error code let a failure pass to whoever dispatched
 * the action.
 */
import { inject } from '@angular/core';
import { mergeMap, type Observable, tap } from 'rxjs';
import { SkipCgu } from '../../app/app.action';
import { DemandesRequest } from '../../demandes-service/demandes-service.action';
import { ErrorIndividuEnum } from '../../error-handler/error-codes';
import { AuthChangePasswordSuccess } from '../../security/password.action';
import { on } from '../../store/late-answers';
import {
  IndividuCGUDecision,
  IndividuDesactiveNPAIRequest,
  IndividuConfirmOperation,
  IndividuConfirmOperationSuccess,
  IndividuDesactiveNPAISuccess,
  IndividuDonneesFiscalesRequest,
  IndividuDonneesFiscalesSuccess,
  IndividuEtatCivilRequest,
  IndividuEtatCivilSuccess,
  IndividuInformationReferentielReq,
  IndividuMajPaysFiscalRequest,
  IndividuMajPaysFiscalSuccess,
  IndividuUpdateAdressRequest,
  IndividuUpdateAdressSuccess,
  IndividuValidateDonneesFiscalesRequest,
} from '../individu.action';
import type { IndividuContext } from '../individu.model';
import { IndividuService } from '../individu.service';
import { errorOf, reload, settle, warning } from './outcome';
import { sendProved } from './proved-change';

/** Who the saver is, where he lives and pays his taxes. */
export const IDENTITY = [
  on(IndividuCGUDecision, individuCguDecision),
  on(AuthChangePasswordSuccess, passwordChanged),
  on(IndividuConfirmOperation, individuConfirmOperation),
  on(IndividuEtatCivilRequest, individuEtatCivilRequest),
  on(IndividuUpdateAdressRequest, individuUpdateAdressRequest),
  on(IndividuDesactiveNPAIRequest, individuDesactiveNPAIRequest),
  on(IndividuDonneesFiscalesRequest, individuDonneesFiscales),
  on(IndividuValidateDonneesFiscalesRequest, individuValidateDonneesFiscales),
  on(IndividuMajPaysFiscalRequest, individuMajPaysRequest),
  on(IndividuInformationReferentielReq, individuInformationReferentielReq),
];

function individuCguDecision(ctx: IndividuContext) {
  // The terms are skipped and the record reloaded only after the back end has accepted; a failure
  // dispatches neither.
  return inject(IndividuService)
    .acceptCgu()
    .pipe(mergeMap(() => ctx.dispatch([new SkipCgu(true), reload()])));
}

/** The reload that follows may fail, and the saver must not be asked for the old password again. */
function passwordChanged(ctx: IndividuContext): void {
  const { individu } = ctx.getState();
  // Without a loaded user part there is no mark to lower, and the state stays as it is.
  if (individu?.individuUserDto) {
    ctx.patchState({
      individu: { ...individu, individuUserDto: { ...individu.individuUserDto, flagMdpProvisoire: false } },
    });
  }
}

function individuConfirmOperation(ctx: IndividuContext, { payload }: IndividuConfirmOperation) {
  // The answer carries the event id that the later change must send back as its proof. A failure
  // is left to the caller, whose journey can then end.
  return inject(IndividuService)
    .postConfirmOperation(payload)
    .pipe(mergeMap(answer => ctx.dispatch(new IndividuConfirmOperationSuccess(answer))));
}

function individuMajPaysRequest(ctx: IndividuContext, { payload }: IndividuMajPaysFiscalRequest) {
  // The failure branch stands for a refused change only; a reload that fails afterwards is not
  // reported as a tax country error, but rejects the dispatch.
  return settle(
    ctx,
    inject(IndividuService).updatePaysFIscal(payload),
    () => [new IndividuMajPaysFiscalSuccess(), reload()],
    failure => [
      warning('ui.page.error.pays_fiscal'),
      errorOf(ErrorIndividuEnum.UPDATE_PAYS_FISCAL_ERROR, failure),
    ],
  );
}

function individuEtatCivilRequest(ctx: IndividuContext, { payload }: IndividuEtatCivilRequest) {
  // `received` is made by `sendProved` and must be placed in the list by each caller; here it goes
  // first, and the reload last.
  return sendProved(
    ctx,
    payload.idLotUpload,
    inject(IndividuService).updateEtatCivil(payload),
    received => [
      received,
      new IndividuEtatCivilSuccess(),
      new DemandesRequest(),
      new IndividuInformationReferentielReq(),
      reload(),
    ],
    ErrorIndividuEnum.ETAT_CIVIL_ERROR,
  );
}

function individuUpdateAdressRequest(ctx: IndividuContext, { payload }: IndividuUpdateAdressRequest) {
  // Sets off the same loads as the civil status, but in another order: the success of the address
  // comes last, after the reload has been started.
  return sendProved(
    ctx,
    payload.idLotUpload,
    inject(IndividuService).updateAdresse(payload),
    received => [
      received,
      reload(),
      new DemandesRequest(),
      new IndividuInformationReferentielReq(),
      new IndividuUpdateAdressSuccess(),
    ],
    ErrorIndividuEnum.ADRESSE_POSTALE_ERROR,
  );
}

function individuDonneesFiscales(ctx: IndividuContext, { payload }: IndividuDonneesFiscalesRequest) {
  // The birth date serves as the sign that the record will change: with '1984-05-17' the last
  // argument is true and the record is loaded again, with nothing but a tax residence it is false.
  const call = inject(IndividuService).updateDonneesFiscales(payload);
  // only the declaration of US persons asks for a birth date
  return sendDonneesFiscales(ctx, payload.idLotUpload, call, !!payload['dateNaissance']);
}

function individuValidateDonneesFiscales(
  ctx: IndividuContext,
  { payload }: IndividuValidateDonneesFiscalesRequest,
) {
  const call = inject(IndividuService).validateDonneesFiscales(payload);
  // Passes false whatever the payload holds, so a validation ends in its success without loading
  // the record or the requests again.
  return sendDonneesFiscales(ctx, payload.idLotUpload, call, false);
}

/**
 * Common end of both tax actions, which differ in their call and in whether the record has to be
 * loaded again.
 */
function sendDonneesFiscales(
  ctx: IndividuContext,
  idLotUpload: string | null | undefined,
  call: Observable<unknown>,
  changesRecord: boolean,
) {
  // With `changesRecord` five actions go out, the three loads first; without it the spread adds
  // nothing and only `received` and the success remain.
  return sendProved(
    ctx,
    idLotUpload,
    call,
    received => [
      ...(changesRecord ? [reload(), new DemandesRequest(), new IndividuInformationReferentielReq()] : []),
      received,
      new IndividuDonneesFiscalesSuccess(),
    ],
    ErrorIndividuEnum.DONNEES_FISCALES_ERROR,
  );
}

function individuDesactiveNPAIRequest(ctx: IndividuContext) {
  // The mark of returned letters is not patched here: it changes when the reload brings the record
  // back.
  return inject(IndividuService)
    .desactiveNPAI()
    .pipe(
      mergeMap(() => ctx.dispatch([reload(), new DemandesRequest(), new IndividuDesactiveNPAISuccess()])),
    );
}

function individuInformationReferentielReq(ctx: IndividuContext) {
  // Replaces the whole reference information in the state. The handlers above dispatch this action
  // after a change, so that it does not stay at its old value.
  return inject(IndividuService)
    .getInformationReferentiel()
    .pipe(tap(informationReferentiel => ctx.patchState({ informationReferentiel })));
}
