/*
 * Sends the requests about alerts: those of a screen, those to acknowledge and those that a saver
 * sets on funds. It keeps no alerts itself; callers store what comes back. Reads and changes on
 * funds are cold streams, sent anew on each subscription. What marks alerts as seen, acknowledged
 * or switched off passes through `seen` first.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type Alerte, type AlerteFonds, type Categorie, PATHS } from '@zuv/models';
import { backEndUrl, keepOnNavigation, repeatable } from '@zuv/services';
import { getHttpParamsFromObject } from '@zuv/utils';
import type { Observable } from 'rxjs';
import { seenBySaver } from '../security/seen-by-saver';
import type { AlerteFondsVoulue } from './alerte.model';

@Injectable({ providedIn: 'root' })
export class AlerteService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();
  private readonly seen = seenBySaver();

  /** Those of one of the categories or codes. `lang` has three letters: "FRA". */
  getAlerte(
    lang: string,
    categories?: readonly Categorie[],
    codes?: readonly string[],
  ): Observable<{ alertes: Alerte[] }> {
    return this.http.get<{ alertes: Alerte[] }>(this.url(PATHS.alertes), {
      params: getHttpParamsFromObject({ lang, categories, codes }),
      // A journey asks on its first page for the alerts of all its steps.
      context: keepOnNavigation(),
    });
  }

  /**
   * No body: the address alone says what is wanted.
   */
  eteindreAlerte(): Observable<unknown> {
    return this.seen(this.http.put(this.url(PATHS.alertesEteindre), null));
  }

  /** These pop-ins are not sent again. */
  postVues(ids: readonly string[]): Observable<unknown> {
    return this.seen(this.http.post(this.url(PATHS.alertesVues), { ids }));
  }

  /** The page that the saver wants waits for them. `lang` has two letters. */
  getAlerteAcquittable(lang: string): Observable<Alerte[]> {
    return this.http.get<Alerte[]>(this.url(PATHS.alertesAcquittables), {
      params: { lang },
      context: keepOnNavigation(),
    });
  }

  /**
   * Same address as the read above, so that a later read can leave out what is recorded here.
   */
  postAcquittements(ids: readonly string[]): Observable<unknown> {
    return this.seen(this.http.post(this.url(PATHS.alertesAcquittables), { ids }));
  }

  /**
   * `statut` narrows the list, as "EN_COURS" does for the widget.
   */
  getAlertesFonds(idFonds: string, statut: string): Observable<AlerteFonds[]> {
    return this.http.get<AlerteFonds[]>(this.url(PATHS.alertesFonds), { params: { idFonds, statut } });
  }

  /**
   * Adds an alert. Unlike the PUT below it isn't marked as repeatable, since a POST sent twice may
   * add two.
   */
  postAlerteFonds(alerte: AlerteFondsVoulue): Observable<void> {
    return this.http.post<void>(this.url(PATHS.alertesFonds), alerte);
  }

  /**
   * The identifier goes into the address and is taken out of the body.
   */
  putAlerteFonds({ id, ...alerte }: AlerteFondsVoulue & Pick<AlerteFonds, 'id'>): Observable<void> {
    return this.http.put<void>(this.url(PATHS.alerteFonds, { id }), alerte, { context: repeatable() });
  }

  /**
   * Deletes a single alert; several take one call each.
   */
  deleteAlerteFond(id: string): Observable<void> {
    return this.http.delete<void>(this.url(PATHS.alerteFonds, { id }));
  }
}
