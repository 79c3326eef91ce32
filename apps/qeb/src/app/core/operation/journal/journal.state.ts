/*
 * Turns the journal's requests into service calls and their answers into success actions; only the
 * lists of types and the waiting forms are kept in the slice. Handlers return their observables,
 * so a dispatch lasts until the actions that follow it are handled too, and a failure reaches
 * whoever dispatched unless the handler catches it. Where a success carries its request, the asker
 * can pick out its own answer among several under way.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { type OperationsPage, TypeListe, type ValeurListe } from '@zuv/models';
import { whenLost } from '@zuv/services';
import { catchError, defer, filter, map, mergeMap, of, share, tap } from 'rxjs';
import { AppShowSnackBar, GlobalReinit } from '../../app/app.action';
import { FILES } from '../../device';
import { DocumentAttacheSuccess } from '../../documents/documents.action';
import { DocumentsService } from '../../documents/documents.service';
import { IndividuService } from '../../individu/individu.service';
import { IndividuRequest } from '../../individu/record.action';
import { OperationRecorded } from '../operation-recorded.action';
import { OperationService } from '../operation.service';
import { ParametreService } from '../../referentiel/parametre/parametre.service';
import {
  BORequest,
  CancelOperationRequest,
  CancelOperationSuccess,
  DocExportIdRURequest,
  DocJetonRequest,
  DocJetonSuccess,
  GetDetailsOpPerRequest,
  GetDetailsOpPerSuccess,
  GetIdRUSuccess,
  JournalDetailsRequest,
  JournalDetailsSuccess,
  JournalEvnmtRequest,
  JournalEvnmtSuccess,
  JournalFullRequest,
  JournalFullSuccess,
  JournalOpMigreRequest,
  JournalOpMigreSuccess,
  JournalOpPERRequest,
  JournalOpPERSuccess,
  JournalOpZUVRequest,
  JournalOpZUVSuccess,
  JournalTypeOpPERRequest,
  JournalTypeOpPERSuccess,
  JournalTypeOpZUVRequest,
  JournalTypeOpZUVSuccess,
  OperationAnnulationRequest,
  OperationAnnulationSuccess,
  TelechargerChequeRequest,
  TelechargerChequeSuccess,
  TelechargerRibRequest,
  TelechargerRibSuccess,
} from './journal.action';

/**
 * What is read again after its request is over, and so has to be held here.
 */
export interface JournalModel {
  /** Types of operations that the journal filters by. */
  listeTypeOpZUV: ValeurListe[];
  /**
   * Comes from the same unfiltered answer as the list above; readers tell the business lines apart
   * by `high`, such as 'ZUV' or 'ASSU'.
   */
  listeTypeOpPER: ValeurListe[];
  /** Forms that wait for the saver; absent until loaded. */
  bo?: OperationsPage;
}

/**
 * Leaves `bo` out, so a reset with `setState` makes it absent again instead of keeping the former
 * saver's forms.
 */
export const JOURNAL_INITIAL_STATE: JournalModel = { listeTypeOpZUV: [], listeTypeOpPER: [] };

type Context = StateContext<JournalModel>;

/** What happened on the saver's account. Pages and details go to whoever asked for them: the slice keeps none. */
@State<JournalModel>({ name: 'JournalState', defaults: JOURNAL_INITIAL_STATE })
@Injectable()
export class JournalState {
  private readonly individu = inject(IndividuService);
  private readonly operations = inject(OperationService);
  private readonly documents = inject(DocumentsService);
  private readonly parametre = inject(ParametreService);
  private readonly files = inject(FILES);
  /** Plans and contracts have the same list, and a history of both asks for it at once. */
  private readonly types = defer(() =>
    this.parametre.getListByType({ type: TypeListe.LIBELLE_OPERATION, limit: 300 }),
  ).pipe(share());

  @Selector()
  static listeTypeOpZUV({ listeTypeOpZUV }: JournalModel): ValeurListe[] {
    return listeTypeOpZUV;
  }

  @Selector()
  static listeTypeOpPER({ listeTypeOpPER }: JournalModel): ValeurListe[] {
    return listeTypeOpPER;
  }

  @Selector()
  static bo({ bo }: JournalModel): OperationsPage | undefined {
    return bo;
  }

  // Pages

  @Action(JournalOpZUVRequest)
  journalOpZUVRequest(ctx: Context, request: JournalOpZUVRequest) {
    // Passes on the request object itself, not its page number: pages of one kind may be under way
    // together, and the object is what tells their answers apart.
    return this.operations
      .getOperationsZUV(request.page, request.typeOp)
      .pipe(mergeMap(answer => ctx.dispatch(new JournalOpZUVSuccess(answer, request))));
  }

  @Action(JournalOpPERRequest)
  journalOpPERRequest(ctx: Context, request: JournalOpPERRequest) {
    return this.operations
      .getOperationsPER(request.page, request.typeOp)
      .pipe(mergeMap(answer => ctx.dispatch(new JournalOpPERSuccess(answer, request))));
  }

  @Action(JournalOpMigreRequest)
  journalOpMigreRequest(ctx: Context, request: JournalOpMigreRequest) {
    return this.operations
      .getOperationsMigre(request.page, request.typeOp)
      .pipe(mergeMap(answer => ctx.dispatch(new JournalOpMigreSuccess(answer, request))));
  }

  @Action(JournalEvnmtRequest)
  journalEvnmtRequest(ctx: Context, request: JournalEvnmtRequest) {
    return this.individu
      .getEvenements(request.payload)
      .pipe(mergeMap(events => ctx.dispatch(new JournalEvnmtSuccess(events, request))));
  }

  @Action(JournalFullRequest)
  journalFullRequest(ctx: Context, { payload }: JournalFullRequest) {
    return this.individu
      .getEvenementsFull(payload)
      .pipe(mergeMap(answer => ctx.dispatch(new JournalFullSuccess(answer))));
  }

  @Action(JournalTypeOpZUVRequest)
  journalTypeOpZUVRequest(ctx: Context) {
    // Joins a load that is already under way for the other list. Once that load has ended, the
    // next request starts a new one, since `share` keeps no past answer.
    return this.types.pipe(mergeMap(types => ctx.dispatch(new JournalTypeOpZUVSuccess(types))));
  }

  @Action(JournalTypeOpZUVSuccess)
  journalTypeOpZUVSuccess(ctx: Context, { payload }: JournalTypeOpZUVSuccess): void {
    // The payload may be null; storing an empty list instead means that the selector gives an
    // array in any case.
    ctx.patchState({ listeTypeOpZUV: payload ?? [] });
  }

  @Action(JournalTypeOpPERRequest)
  journalTypeOpPERRequest(ctx: Context) {
    return this.types.pipe(mergeMap(types => ctx.dispatch(new JournalTypeOpPERSuccess(types))));
  }

  @Action(JournalTypeOpPERSuccess)
  journalTypeOpPERSuccess(ctx: Context, { payload }: JournalTypeOpPERSuccess): void {
    ctx.patchState({ listeTypeOpPER: payload ?? [] });
  }

  // One operation

  @Action(JournalDetailsRequest)
  journalDetailsRequest(ctx: Context, request: JournalDetailsRequest) {
    // The service answers with a list, of which the first entry counts. An empty list still ends
    // in a success, with an undefined payload.
    return this.operations
      .getDetailsOp(request.payload)
      .pipe(mergeMap(([operation]) => ctx.dispatch(new JournalDetailsSuccess(operation, request))));
  }

  @Action(GetDetailsOpPerRequest)
  getDetailsOpPerRequest(ctx: Context, request: GetDetailsOpPerRequest) {
    return this.operations
      .getDetailsOperationPer(request.payload)
      .pipe(mergeMap(operation => ctx.dispatch(new GetDetailsOpPerSuccess(operation, request))));
  }

  /** It is cancelled even if the saver's record then fails to load. */
  @Action(CancelOperationRequest)
  individuCancelOpRequest(ctx: Context, { payload }: CancelOperationRequest) {
    // Asks whether the operation is cancelled by now. With any status but 'ANNULE', or no
    // operation at all, it completes without a value.
    const cancelled = () =>
      this.operations.getDetailsOp(payload).pipe(filter(([operation]) => operation?.statut === 'ANNULE'));
    // A 409 can mean that the cancellation was already made, hence the look at the operation's
    // status. The record is reloaded before the success goes out, so that listeners read fresh
    // data. Its `catchError` sits inside the inner pipe to swallow a failed reload only, not a
    // refused cancellation, and it gives `of(null)` because an empty observable would end the
    // chain before the success.
    return this.operations.cancelOp(payload).pipe(
      whenLost(cancelled, 409),
      mergeMap(() => ctx.dispatch(new IndividuRequest(true)).pipe(catchError(() => of(null)))),
      mergeMap(() =>
        ctx.dispatch([
          new CancelOperationSuccess(),
          new AppShowSnackBar({ message: 'ui.page.error.opsucces', opts: { duration: 5000 } }),
        ]),
      ),
    );
  }

  @Action(BORequest)
  boRequest(ctx: Context) {
    // Patches before the dispatch completes, so a caller that dispatches and then selects `bo`
    // reads this answer and not the previous one.
    return this.individu.getBulletinOptions().pipe(tap(bo => ctx.patchState({ bo })));
  }

  /** A first attempt, or another window, may have opened the form already. */
  @Action(OperationAnnulationRequest)
  operationAnnulationRequest(ctx: Context, { payloadOp, payloadGestion }: OperationAnnulationRequest) {
    // Works like the check in `individuCancelOpRequest`, but hands on the form itself, as the
    // success needs it. The `!` holds because the filter lets no undefined form through.
    const reopened = () =>
      this.operations.getDetailsOp(payloadOp).pipe(
        filter(([form]) => form?.statut === 'EN_COURS'),
        map(([form]) => form!),
      );
    // The form may come from the call or from the check after a 409; the same two actions follow
    // either way, `OperationRecorded` first. Any other failure dispatches neither and goes to the
    // caller.
    return this.operations.putRemiseEnCours(payloadOp, payloadGestion).pipe(
      whenLost(reopened, 409),
      mergeMap(form => ctx.dispatch([new OperationRecorded(), new OperationAnnulationSuccess(form)])),
    );
  }

  // Documents

  @Action(TelechargerChequeRequest)
  telechargerChequeRequest(ctx: Context, request: TelechargerChequeRequest) {
    // Yields an identifier, not a file: a `DocJetonRequest` with it then fetches and saves the
    // document.
    return this.individu
      .getTelechargementBordereauCheque(request.payload)
      .pipe(mergeMap(idDocument => ctx.dispatch(new TelechargerChequeSuccess(idDocument, request))));
  }

  @Action(TelechargerRibRequest)
  telechargerRibRequest(ctx: Context, request: TelechargerRibRequest) {
    return this.operations
      .getTelechargementBordereauRib(request.payload)
      .pipe(mergeMap(idDocument => ctx.dispatch(new TelechargerRibSuccess(idDocument, request))));
  }

  @Action(DocExportIdRURequest)
  getIdRUExportOperations(ctx: Context, action: DocExportIdRURequest) {
    // The action's fields are told apart by position alone, for example 'I-0001', '01/01/2020',
    // '31/12/2029', 'PDF'; all four are strings, so swapped arguments would still compile.
    const { payload1: idInd, payload2: from, payload3: to, payload4: typeDoc } = action;
    // Success and failure both become an action, and one `mergeMap` dispatches whichever it is. As
    // `catchError` comes before that step, it covers the export alone and not an error raised
    // while the outcome is handled. The caller's dispatch therefore completes even when the export
    // fails.
    return this.documents.getIdRUExportOperations(idInd, from, to, typeDoc).pipe(
      map(documents => new GetIdRUSuccess(documents)),
      catchError(() =>
        of(
          new AppShowSnackBar({
            message: 'journal#ui.page.journal.document.download-error',
            action: 'OK',
            opts: { duration: 10_000 },
          }),
        ),
      ),
      mergeMap(outcome => ctx.dispatch(outcome)),
    );
  }

  /** Two answers: some journeys wait for one, some for the other. */
  @Action(DocJetonRequest)
  docJetonRequest(ctx: Context, { idDocument, fileName }: DocJetonRequest) {
    // Each step waits for the one before: both successes go out only once the file has been saved,
    // and a failed fetch or save dispatches neither.
    return this.documents.getDocument(idDocument).pipe(
      mergeMap(file => this.files.appSaveAs(fileName, file)),
      mergeMap(() => ctx.dispatch([new DocJetonSuccess(), new DocumentAttacheSuccess()])),
    );
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    // Empties both lists and forgets the waiting forms, which have to be requested again
    // afterwards.
    ctx.setState(JOURNAL_INITIAL_STATE);
  }
}
