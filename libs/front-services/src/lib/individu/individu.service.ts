import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type AbonnementDto, PATHS } from '@zuv/models';
import { filter, map, type Observable } from 'rxjs';
import { backEndUrl } from '../api-config';
import { repeatable, whenLost } from '../http/lost-answer';

export interface Cotisation {
  montantCotisation?: number | null;
}

export interface AbonnementParams {
  /** The product that the saver subscribes to. */
  produitAbonnement: string;
  valeur: boolean;
  /** "ABONNE" for one. */
  statut: string;
}

/** What the saver pays in by contributions, and what he has subscribed to. */
@Injectable({ providedIn: 'root' })
export class IndividuService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  /** Fails with 412 when no contribution is known. */
  getInfoCotisations(): Observable<Cotisation[]> {
    return this.http
      .get<{ cotisations: Cotisation[] }>(this.url(PATHS.infoCotisations))
      .pipe(map(({ cotisations }) => cotisations));
  }

  getAbonnements(): Observable<AbonnementDto[]> {
    return this.http.get<AbonnementDto[]>(this.url(PATHS.abonnements));
  }

  updateAbonnement(abonnementParams: AbonnementParams): Observable<unknown> {
    return this.http
      .put(this.url(PATHS.abonnement), { abonnementParams }, { context: repeatable() })
      .pipe(whenLost(() => this.recorded(abonnementParams), 404, 409));
  }

  /** With the saver's second factor. */
  updateAbonnementSecured(abonnementParams: AbonnementParams, securityParams: object): Observable<unknown> {
    return this.http
      .put(this.url(PATHS.abonnement), { abonnementParams, securityParams })
      .pipe(whenLost(() => this.recorded(abonnementParams), 409));
  }

  /** Ends without a value where the change isn't made. Another window may have made it. */
  private recorded({ produitAbonnement, statut }: AbonnementParams): Observable<AbonnementDto[]> {
    const isMade = ({ nomProduit, libelleStatut }: AbonnementDto) =>
      nomProduit === produitAbonnement && libelleStatut === statut;
    return this.getAbonnements().pipe(filter(all => all.some(isMade)));
  }
}
