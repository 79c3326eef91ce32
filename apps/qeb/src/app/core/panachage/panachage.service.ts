/*
 * Makes the HTTP calls for the retirement contracts: reading affiliations and options, and posting
 * allocations, payments and new accounts. Each method returns a cold stream, so nothing is sent
 * before someone subscribes, and a second subscription sends it again. The service stores nothing;
 * the provider passes the answers on to the store.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  type Affiliation,
  type CibleCompartiment,
  type OptionsArbitrage,
  type OrdreRepartition,
  type OrdreVersementCompartiment,
  PANACHAGE_PATHS,
  type ResultatPanachage,
  VERSEMENT_PATHS,
  type VersementEnregistre,
} from '@zuv/models';
import { backEndUrl, expecting, oneOf } from '@zuv/services';
import { concat, last, type Observable } from 'rxjs';
import { uploadForm } from '../device';
import { RECORDED } from '../versement-rachat/versement.service';
import type { NouveauMandat } from './panachage.action';

/** Only what wasn't carried out has no reference. */
const ANSWERED = oneOf(
  { referenceOperation: 'string' },
  { message: 'string' },
  { statut: statut => statut === 'ANNULE' },
);

@Injectable({ providedIn: 'root' })
export class IndividuPanachageService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();
  private readonly formOf = uploadForm();

  getAffiliations(): Observable<Affiliation[]> {
    return this.http.get<Affiliation[]>(this.url(VERSEMENT_PATHS.affiliations));
  }

  getOptions(cible: CibleCompartiment): Observable<OptionsArbitrage> {
    // The compartment's two identifiers are given as parameters for the path; the copy leaves the
    // caller's object alone.
    return this.http.get<OptionsArbitrage>(this.url(PANACHAGE_PATHS.options, { ...cible }));
  }

  postRepartition(cible: CibleCompartiment, body: OrdreRepartition): Observable<ResultatPanachage> {
    // An answer without a reference is accepted too if it has a message or the status ANNULE,
    // unlike a payment, which is held to `RECORDED`.
    return this.http.post<ResultatPanachage>(this.url(PANACHAGE_PATHS.repartition, { ...cible }), body, {
      context: expecting(ANSWERED),
    });
  }

  postVersement(cible: CibleCompartiment, body: OrdreVersementCompartiment): Observable<VersementEnregistre> {
    return this.http.post<VersementEnregistre>(this.url(PANACHAGE_PATHS.versement, { ...cible }), body, {
      context: expecting(RECORDED),
    });
  }

  /** The proofs go first: when one of them fails, the account has not changed. */
  postMandat(idAffiliation: string, { piecesJointes = [], ...mandat }: NouveauMandat): Observable<unknown> {
    // Only prepares the uploads, one request per file; `concat` starts them.
    const uploads = piecesJointes.map(file =>
      this.http.post(this.url(PANACHAGE_PATHS.rib, { idAffiliation }), this.formOf(file)),
    );
    // Runs one request after the other and stops at the first error. Two files make three calls,
    // with the account last, and `last` lets only that final answer through. Without files the
    // account request goes out alone.
    return concat(
      ...uploads,
      this.http.post(this.url(PANACHAGE_PATHS.mandat, { idAffiliation }), mandat),
    ).pipe(last());
  }
}
