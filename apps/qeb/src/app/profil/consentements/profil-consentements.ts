import { inject, Injectable, signal } from '@angular/core';
import { Store } from '@ngxs/store';
import { type Consentement, IndividuConsentementEnum } from '@zuv/models';
import { groupBy } from '@zuv/utils';
import { concatMap, finalize, from, last, map, type Observable, switchMap, throwIfEmpty } from 'rxjs';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { requestFailed } from '../../core/error-handler/global-error-handler';
import {
  IndividuConsentementsRequest,
  IndividuProfilageRequest,
  IndividuUpdateConsentementRequest,
  IndividuUpdateConsentementSuccess,
  IndividuUpdateListeConsentementsRequest,
} from '../../core/individu/consentements.action';
import { IndividuPrefRequest } from '../../core/individu/individu.action';
import { IndividuState } from '../../core/individu/individu.state';
import { Requests } from '../../core/store/requests';
import { isGivenElsewhere } from './consent-groups';

export const E_SERVICE = 'abonnementReleveElectronique';

/** What the saver allows. The store tells him of a change that is refused. */
@Injectable({ providedIn: 'root' })
export class ProfilConsentements {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly config = inject(CONFIG_PROVIDER);
  private readonly underWay = signal<readonly string[]>([]);

  /**
   * Loads them anew, then follows the store. Fails with the load. Where the aggregation partner has no site, nobody can
   * give the consent to it.
   */
  getConsentements(): Observable<Consentement[]> {
    return this.requests
      .follow(new IndividuConsentementsRequest(), IndividuState.consentements)
      .pipe(map(all => all.filter(consent => this.config.wesaveUrl || !isGivenElsewhere(consent))));
  }

  /** A change of this product, or of `E_SERVICE`, is under way. */
  isPending(codeProduit: string): boolean {
    return this.underWay().includes(codeProduit);
  }

  updateConsentements(consent: Consentement): void {
    const statut = !consent.statut;
    this.change(consent.codeProduit, () =>
      consent.nomProduit === IndividuConsentementEnum.CONSENTEMENT_PROFILAGE
        ? this.store
            .dispatch(new IndividuProfilageRequest({ statut }))
            .pipe(switchMap(() => this.store.dispatch(new IndividuConsentementsRequest())))
        : this.store.dispatch(new IndividuUpdateConsentementRequest({ ...consent, statut })),
    );
  }

  /** Statements go by e-mail, or by post. */
  updateEService(choice: boolean): void {
    this.change(E_SERVICE, () =>
      this.store.dispatch(new IndividuPrefRequest({ preference: E_SERVICE, choice })),
    );
  }

  /** One request for each range, in turn. Emits when all were accepted, and fails with the first that isn't. */
  updateListeConsentements(consents: readonly Consentement[]): Observable<unknown> {
    return from(Object.values(groupBy(consents, 'gamme'))).pipe(
      concatMap(range =>
        this.requests
          .ask(new IndividuUpdateListeConsentementsRequest(range), IndividuUpdateConsentementSuccess)
          .pipe(throwIfEmpty()),
      ),
      last(),
    );
  }

  private change(code: string, send: () => Observable<unknown>): void {
    if (this.isPending(code)) return;
    this.underWay.update(codes => [...codes, code]);
    send()
      .pipe(finalize(() => this.underWay.update(codes => codes.filter(other => other !== code))))
      .subscribe({ error: () => this.store.dispatch(requestFailed()) });
  }
}
