/*
 * Talks to the back end about payments into contracts named by `idContrat` and `numAffilie`. Those
 * two go into the path, while the remaining values travel as query parameters or as the body.
 * Nothing is kept between calls, and HttpClient sends a request only once the returned observable
 * is subscribed to. The upload also needs the reference of an operation, so it comes after the
 * payment is recorded.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  type ContratVersement,
  type FraisVersement,
  type InitVersement,
  type OuiNon,
  type ParametresVersementPer,
  type TypeVersement,
  VERSEMENT_PATHS,
  type VersementEnregistre,
} from '@zuv/models';
import { backEndUrl, expecting } from '@zuv/services';
import { concatMap, from, type Observable, toArray } from 'rxjs';
import { uploadForm } from '../device';
import type { OrdreConfirme } from './versement-rachat.action';
import { RECORDED } from './versement.service';

/** Payments into the contracts that an insurer keeps. */
@Injectable({ providedIn: 'root' })
export class PerServices {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();
  private readonly formOf = uploadForm();

  getTauxfrais(
    idContrat: string,
    numAffilie: string,
    typeVersement: TypeVersement,
    montantBrut: number,
  ): Observable<FraisVersement> {
    return this.http.get<FraisVersement>(this.url(VERSEMENT_PATHS.perFrais, { idContrat, numAffilie }), {
      params: { typeVersement, montantBrut },
    });
  }

  getInitVersement(
    idContrat: string,
    numAffilie: string,
    codeLangue = 'fr',
    deductible: OuiNon = 'O',
  ): Observable<InitVersement> {
    return this.http.get<InitVersement>(this.url(VERSEMENT_PATHS.perInit, { idContrat, numAffilie }), {
      params: { codeLangue, deductible },
    });
  }

  postMandat({
    idContrat,
    numAffilie,
    ...account
  }: ContratVersement & { iban: string; bic: string }): Observable<void> {
    // `account` is whatever remains of the argument. The slice passes its action's whole payload,
    // so the second factor goes out in this body beside `iban` and `bic`.
    return this.http.post<void>(this.url(VERSEMENT_PATHS.perMandat, { idContrat, numAffilie }), account);
  }

  postVersementPerFiabilisation(
    validationVersement: OrdreConfirme,
    { idContrat, numAffilie, ...parameters }: ParametresVersementPer,
  ): Observable<{ message: VersementEnregistre }> {
    return this.http.post<{ message: VersementEnregistre }>(
      this.url(VERSEMENT_PATHS.perVersement, { idContrat, numAffilie }),
      { ...validationVersement, ...parameters },
      { context: expecting({ message: RECORDED }) },
    );
  }

  /** One request for each file. */
  postUploadRib(
    piecesJointes: readonly File[],
    idContrat: string,
    numAffilie: string,
    referenceOperation: string,
  ): Observable<unknown> {
    const url = this.url(VERSEMENT_PATHS.perRib, { idContrat, numAffilie, referenceOperation });
    // `concatMap` posts one file after another, and a failure stops those that follow without
    // undoing those already sent. `toArray` gives a single answer at the end; an empty list sends
    // nothing and gives an empty array.
    return from(piecesJointes).pipe(
      concatMap(file => this.http.post(url, this.formOf(file))),
      toArray(),
    );
  }
}
