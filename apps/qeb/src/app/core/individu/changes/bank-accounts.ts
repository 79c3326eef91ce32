/*
 * Answers the actions on bank accounts and mandates by calling the back end and dispatching what
 * follows from its answer. The table pairs each action with its function, which runs in an
 * injection context, so inject() has to be called before anything asynchronous starts. Checks and
 * changes of an account turn a failure into an error action; the mandate functions and the plain
 * list let it reach whoever dispatched. Changes also reload the record, since the mandates are
 * read from there.
 */
import { inject } from '@angular/core';
import { IbanFlux } from '@zuv/models';
import { whenLost } from '@zuv/services';
import { filter, mergeMap, throwError } from 'rxjs';
import { DemandesRequest } from '../../demandes-service/demandes-service.action';
import { ErrorIndividuEnum } from '../../error-handler/error-codes';
import { on } from '../../store/late-answers';
import {
  CreateMandatRequest,
  CreateMandatSuccess,
  DeleteMandatRequest,
  DeleteMandatSuccess,
  GetIbanRequest,
  GetIbanSuccess,
  IbanVerificationRequest,
  IbanVerificationSuccess,
  IndividuIbanRequest,
  IndividuIbanSuccess,
  RevoqueMandatRequest,
  RevoqueMandatSuccess,
} from '../iban.action';
import { IbanService } from '../iban.service';
import { accountOf } from '../iban-change/comptes';
import { IndividuInformationReferentielReq } from '../individu.action';
import type { IndividuContext } from '../individu.model';
import { IndividuService } from '../individu.service';
import { errorOf, reload, settle } from './outcome';
import { sendProved } from './proved-change';

/** Bank accounts and direct-debit mandates. */
export const BANK_ACCOUNTS = [
  on(GetIbanRequest, getIbans),
  on(IbanVerificationRequest, individuIbanVerification),
  on(IndividuIbanRequest, individuIbanRequest),
  on(CreateMandatRequest, createMandat),
  on(DeleteMandatRequest, deleteMandat),
  on(RevoqueMandatRequest, revoqueMandat),
];

/**
 * Has no error branch: a failed call makes the dispatch of GetIbanRequest fail.
 */
function getIbans(ctx: IndividuContext) {
  return inject(IbanService)
    .getIbans()
    .pipe(mergeMap(answer => ctx.dispatch(new GetIbanSuccess(answer))));
}

function individuIbanVerification(ctx: IndividuContext, { payload }: IbanVerificationRequest) {
  // A refused number ends in an error action and doesn't reject the dispatch, so the caller has to
  // look at the error and not at a rejection.
  return settle(
    ctx,
    inject(IbanService).postVerification(payload),
    () => [new IbanVerificationSuccess()],
    failure => [errorOf(ErrorIndividuEnum.CHECK_IBAN_ERROR, failure)],
  );
}

function individuIbanRequest(ctx: IndividuContext, { payload }: IndividuIbanRequest) {
  const { iban, bic, numeroOperation, securityType, code, codeVerify, idLotUpload, type } = payload;
  // The batch id goes in twice: to sendProved, and to the back end with the change it proves. The
  // success stands before the reload, so its listeners can't count on the new record yet.
  return sendProved(
    ctx,
    idLotUpload,
    inject(IndividuService).putIban(
      iban,
      bic,
      numeroOperation,
      securityType,
      code,
      codeVerify,
      idLotUpload,
      type,
    ),
    received => [
      received,
      new DemandesRequest(),
      new IndividuInformationReferentielReq(),
      new IndividuIbanSuccess(),
      reload(),
    ],
    ErrorIndividuEnum.MAJ_IBAN_ERROR,
  );
}

function createMandat(ctx: IndividuContext, { payload }: CreateMandatRequest) {
  // An id in the payload wins. Without one, the account with the flow PREL is taken, and there may
  // be none when the record isn't loaded or has no such account.
  const idIban = payload ?? accountOf(ctx.getState().individu, IbanFlux.PREL)?.id;
  if (!idIban) {
    return throwError(() => new Error('No bank account to sign a direct-debit mandate for'));
  }
  // The three actions are dispatched together, and the stream goes on when the last has ended. Who
  // waits for the dispatch therefore finds the new mandate in the record; who listens for the
  // success may be earlier.
  return inject(IbanService)
    .createMandat(idIban)
    .pipe(mergeMap(() => ctx.dispatch([new DemandesRequest(), reload(), new CreateMandatSuccess()])));
}

function deleteMandat(ctx: IndividuContext, { payload }: DeleteMandatRequest) {
  return inject(IbanService)
    .deleteMandat(payload)
    .pipe(mergeMap(() => ctx.dispatch([reload(), new DeleteMandatSuccess(), new DemandesRequest()])));
}

function revoqueMandat(ctx: IndividuContext, { payload }: RevoqueMandatRequest) {
  // A function, because the state has to be read after the reload and not when the request starts.
  // A record without a PREL account counts as revoked too.
  const isRevoked = () => !accountOf(ctx.getState().individu, IbanFlux.PREL)?.mandatDto;
  return inject(IndividuService)
    .revoqueMandat(payload)
    .pipe(
      // a first attempt, or another window, may have revoked it
      whenLost(() => ctx.dispatch(reload()).pipe(filter(isRevoked)), 404),
      mergeMap(() => ctx.dispatch([reload(), new RevoqueMandatSuccess()])),
    );
}
