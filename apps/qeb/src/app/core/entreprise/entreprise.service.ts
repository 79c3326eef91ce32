import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type DispositifEntreprise, type Entreprise, type LogoEntreprise, PATHS } from '@zuv/models';
import { backEndUrl, expecting } from '@zuv/services';
import { getHttpParamsFromObject } from '@zuv/utils';
import { map, type Observable } from 'rxjs';

/** How a company is looked up. */
export interface EntrepriseParam {
  type?: string;
  valeurExterne?: boolean;
}

/** Which plans of a company are asked for; further filters are sent as they are. */
export interface DispositifParam {
  /** "Actif". */
  statut?: string;
  /** "VV" for voluntary payments, "CET" for days of leave. */
  typeBO?: string;
  codeLangueIso2?: string;
  [further: string]: unknown;
}

/** What a company offers its employees. */
export interface DispositifsEntreprise {
  dispositifs: DispositifEntreprise[];
}

@Injectable({ providedIn: 'root' })
export class EntrepriseService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  getEntreprise(idEnt: string, parameters: EntrepriseParam = {}): Observable<Entreprise> {
    return this.http.get<Entreprise>(this.url(PATHS.entreprise, { idEnt }), {
      params: getHttpParamsFromObject(parameters),
      context: expecting({ idEntreprise: 'string' }),
    });
  }

  getAllEntreprise(): Observable<Entreprise[]> {
    return this.http
      .get<{ entreprises: Entreprise[] }>(this.url(PATHS.entreprises), {
        context: expecting({ entreprises: [{}] }),
      })
      .pipe(map(({ entreprises }) => entreprises));
  }

  getDispositifs(idEnt: string, parameters: DispositifParam = {}): Observable<DispositifsEntreprise> {
    return this.http.get<DispositifsEntreprise>(this.url(PATHS.entrepriseDispositifs, { idEnt }), {
      params: getHttpParamsFromObject(parameters),
    });
  }

  getLogoEntreprise(idEnt: string): Observable<LogoEntreprise> {
    return this.http.get<LogoEntreprise>(this.url(PATHS.entrepriseLogo, { idEnt }));
  }
}
