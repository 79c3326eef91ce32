import { inject, Injectable } from '@angular/core';
import { Action, createSelector, Selector, State, type StateContext } from '@ngxs/store';
import type { DocumentContractuel } from '@zuv/models';
import { map, mergeMap, tap } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { FILES } from '../device';
import {
  CheckPiecesJustificativesRequest,
  DocsDemandeRenteSuccess,
  DocumentAttacheRequest,
  DocumentAttacheSuccess,
  DocumentEncartRequest,
  DocumentsContractuelsRequest,
  DocumentsContractuelsSuccess,
  DocumentsTarificationRequest,
} from './documents.action';
import { DocumentsService } from './documents.service';
import { checkProof } from './proof-file';

export interface DocumentsModel {
  /** Of every contract asked for so far; absent before the first answer. */
  contractuels?: DocumentContractuel[];
  /** Price lists, by company. */
  tarification: Record<string, DocumentContractuel[]>;
}

export const DOCUMENTS_INITIAL_STATE: DocumentsModel = { tarification: {} };

type Context = StateContext<DocumentsModel>;

@State<DocumentsModel>({ name: 'DocumentsState', defaults: DOCUMENTS_INITIAL_STATE })
@Injectable()
export class DocumentsState {
  private readonly service = inject(DocumentsService);
  private readonly files = inject(FILES);

  @Selector()
  static documentsContractuels({ contractuels }: DocumentsModel): DocumentContractuel[] | undefined {
    return contractuels;
  }

  static getDocumentTarificationById(idEnt: string) {
    return createSelector(
      [DocumentsState],
      ({ tarification }: DocumentsModel): DocumentContractuel[] | undefined => tarification[idEnt],
    );
  }

  @Action(DocumentEncartRequest)
  documentEncartRequest(_ctx: Context, { payload: { idCiblage, fileName } }: DocumentEncartRequest) {
    return this.service.getDocumentEncartBlob(idCiblage).pipe(
      map(file => new Blob([file], { type: file.type || 'application/octet-stream' })),
      mergeMap(file => this.files.appSaveAs(fileName, file)),
    );
  }

  @Action(CheckPiecesJustificativesRequest)
  async checkPiecesJustificativesRequest(
    _ctx: Context,
    { payload }: CheckPiecesJustificativesRequest,
  ): Promise<void> {
    await Promise.all([payload].flat().map(checkProof));
  }

  @Action(DocumentAttacheRequest)
  documentAttacheRequest(ctx: Context, { payload: { idDocument, fileName } }: DocumentAttacheRequest) {
    return this.service.getDocumentContractuel(idDocument).pipe(
      mergeMap(file => this.files.appSaveAs(fileName, file)),
      mergeMap(() => ctx.dispatch(new DocumentAttacheSuccess())),
    );
  }

  @Action(DocumentsContractuelsRequest)
  documentsContractuelsRequest(ctx: Context, { payload }: DocumentsContractuelsRequest) {
    const Success = payload.forDemandeRente ? DocsDemandeRenteSuccess : DocumentsContractuelsSuccess;
    return this.service
      .getDocumentsContractuels(payload.idEnt, payload.parameters)
      .pipe(mergeMap(documents => ctx.dispatch(new Success({ documents }))));
  }

  /** Pages ask for several contracts at once: an answer leaves the documents of the others in place. */
  @Action(DocumentsContractuelsSuccess)
  documentsContractuelsSuccess(ctx: Context, { payload }: DocumentsContractuelsSuccess): void {
    const held = ctx.getState().contractuels ?? [];
    const known = new Map([...held, ...payload.documents].map(document => [document.idDocument, document]));
    ctx.patchState({ contractuels: [...known.values()] });
  }

  @Action(DocumentsTarificationRequest)
  documentsTarificationRequest(
    ctx: Context,
    { payload: { idEnt, parameters } }: DocumentsTarificationRequest,
  ) {
    return this.service
      .getDocumentsContractuels(idEnt, { type: 'GUIDE_TARIFAIRE', statut: 'ACTIF', ...parameters })
      .pipe(
        tap(documents => {
          ctx.patchState({ tarification: { ...ctx.getState().tarification, [idEnt]: documents } });
        }),
      );
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState(DOCUMENTS_INITIAL_STATE);
  }
}
