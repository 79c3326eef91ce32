import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  type Operation,
  type OperationMigree,
  type OperationPer,
  type OperationsPage,
  PATHS,
  type ReferenceOperationPer,
} from '@zuv/models';
import { backEndUrl, expecting, optional } from '@zuv/services';
import { getHttpParamsFromObject, queryList } from '@zuv/utils';
import { filter, map, type Observable } from 'rxjs';
import { type BulletinOptionsAnswer, type OperationQuery, typeOIRachatRequest } from './operation.model';

/** What every list asks for: the operations that savers may see, with the documents that belong to them. */
const SEEN = 'flagFiltrageWebSalarie=true&flagInfoOC=Y&filtreStatutModeExclusion=false&flagRu=true';

/** Operations of migrated contracts. */
export interface OperationsMigrees {
  operations: OperationMigree[];
  /** Of all pages together. */
  count: number;
}

@Injectable({ providedIn: 'root' })
export class OperationService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  // Lists. Pages count from 0

  /** Of the savings plans. */
  getOperationsZUV(page: number, type?: string): Observable<OperationsPage> {
    return this.getPage(`metier=ZUV&${SEEN}&offset=${page}`, type);
  }

  /** Of the retirement contracts that an insurer keeps. */
  getOperationsPER(page: number, type?: string): Observable<OperationsPage> {
    return this.getPage(`metier=ASSU&offset=${page}&${SEEN}`, type);
  }

  private getPage(query: string, type?: string): Observable<OperationsPage> {
    const types = type === 'RACH' ? typeOIRachatRequest : type;
    const typeOI = types ? `&typeOI=${queryList(types.split(','))}` : '';
    return this.http.get<OperationsPage>(`${this.url(PATHS.operations)}?${query}${typeOI}`);
  }

  getOperationsMigre(page = 0, type?: string): Observable<OperationsMigrees> {
    return this.http.get<OperationsMigrees>(`${this.url(PATHS.perOperations)}?offset=${page}&${SEEN}`, {
      params: getHttpParamsFromObject({ typeOpe: type || null }),
    });
  }

  getOperations(query: OperationQuery): Observable<Operation[]> {
    return this.http
      .get<OperationsPage>(`${this.url(PATHS.operations)}?metier=ZUV&${SEEN}`, {
        params: getHttpParamsFromObject(query),
      })
      .pipe(map(({ operationsIndividuelles }) => operationsIndividuelles));
  }

  /** The operations that go with a form. Completes without a value on an empty answer. */
  getOperationsConcomitantes(idOp: string): Observable<Operation[]> {
    return this.http
      .get<Pick<OperationsPage, 'operationsIndividuelles'> | null>(
        this.url(PATHS.operationsConcomitantes, { idOp }),
        {
          context: expecting(optional({ operationsIndividuelles: [{}] })),
        },
      )
      .pipe(
        filter(answer => !!answer),
        map(({ operationsIndividuelles }) => operationsIndividuelles),
      );
  }

  // One operation

  /** A list whose first element is the operation. */
  getDetailsOp(idOpeInd: string): Observable<Operation[]> {
    return this.http.get<Operation[]>(this.url(PATHS.operation, { idOpeInd }));
  }

  getDetailsOperationPer(operation: OperationMigree): Observable<OperationPer> {
    const { typeReferenceOperation: typeRefOpe, nature } = operation;
    return this.http.get<OperationPer>(this.url(PATHS.perOperation, inContract(operation)), {
      params: getHttpParamsFromObject({ typeRefOpe, nature }),
    });
  }

  /** Identifier of the document with the bank details for a payment. */
  getTelechargementBordereauRib(operation: ReferenceOperationPer): Observable<string> {
    return this.http.get<string>(this.url(PATHS.perBordereauRib, inContract(operation)), {
      params: getHttpParamsFromObject({ typeRefOpe: operation.typeReferenceOperation }),
    });
  }

  cancelOp(idOpeInd: string): Observable<unknown> {
    return this.http.delete(this.url(PATHS.operation, { idOpeInd }));
  }

  // Forms that the saver answers

  /** Lets the saver answer a form again; `cas` is "echeanceLegale" for the choice at a maturity. */
  putRemiseEnCours(idOpeInd: string, cas?: string): Observable<Operation> {
    return this.http.put<Operation>(this.url(PATHS.remiseEnCours, { idOpeInd }), null, {
      params: getHttpParamsFromObject({ cas }),
    });
  }

  putDebutSaisie(idBo: string): Observable<Operation> {
    return this.http.put<Operation>(this.url(PATHS.bulletinDebutSaisie, { idBo }), null);
  }

  postDocument(idBo: string): Observable<{ data: { text: string } }> {
    return this.http.post<{ data: { text: string } }>(this.url(PATHS.bulletinDocument, { idBo }), null);
  }

  postBulletinOptions(idBo: string, param: BulletinOptionsAnswer): Observable<{ referenceOp: string }> {
    const { instructions, numeroOperation, securityType, code, codeVerify } = param;
    return this.http.post<{ referenceOp: string }>(
      `${this.url(PATHS.bulletinValidation, { idBo })}?valeurExterne=false`,
      {
        valType: param.valType ?? 'montant',
        reglement: param.reglement ?? 0,
        cetNbJoursSaisi: param.nombreJours,
        cetNbJoursAbdSaisi: param.nombreJoursAbd,
        instructions,
        numeroOperation,
        securityType,
        code,
        codeVerify,
      },
      { context: expecting({ referenceOp: 'string' }) },
    );
  }
}

/** Where an operation of a retirement contract is found. */
function inContract({ idContrat, numAffilie, referenceOperation }: ReferenceOperationPer) {
  return { idContrat, numAffilie, referenceOperation };
}
