import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { catchError, map, type Observable, of, switchMap } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import type { CarteDispositif } from '../core/dispositifs/cartes';
import { NewDispositifRequest } from '../core/dispositifs/dispositifs.action';
import { DispositifsState } from '../core/dispositifs/dispositifs.state';
import { ownCompany } from '../core/entreprise/own-company';
import { Requests } from '../core/store/requests';

export interface TextesOffres {
  canAccessVrel: boolean;
  /** The credit offer in short, as HTML; empty where it isn't offered. */
  cmsVrel: string;
}

/** Streams fail with their request. */
@Injectable()
export class MesOutilsProviderImpl {
  private readonly app = inject(APP_PROVIDER);
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);

  getListeDispositifs(): Observable<CarteDispositif[]> {
    return this.requests.follow(new NewDispositifRequest(), DispositifsState.getCartes);
  }

  /** The saver's company offers the partner's loan. */
  canAccessVrel(): Observable<boolean> {
    return ownCompany(this.store).pipe(
      map(company => !!company?.habilitationEntreprise.flagPropositionPretConso),
    );
  }

  getTextesOffres(): Observable<TextesOffres> {
    return this.canAccessVrel().pipe(
      switchMap(canAccessVrel =>
        (canAccessVrel ? this.app.loadExternalContent('offre_vrel_resume') : of('')).pipe(
          map(cmsVrel => ({ canAccessVrel, cmsVrel })),
        ),
      ),
    );
  }

  /** The address of a picture; null when it can't be had. */
  getBanniereVrel(): Observable<string | null> {
    return this.app.getBlobResource('/public/resource/offres/vrel.svg').pipe(catchError(() => of(null)));
  }

  /** The whole offer, as HTML. */
  getOffreVrel(): Observable<string> {
    return this.app.loadExternalContent('offre_vrel');
  }
}
