/*
 * Loads the dashboard's alerts into the store and hands them out by category, as streams that
 * follow the store. The getters start from `alertes`; where an alert may concern a bonus, `lookUp`
 * fetches its operation and `templateOf` picks the template code from it. Bonuses, communications
 * and the pop-in are then rendered by `AlerteUtilService`, while the banner's list leaves as plain
 * alerts.
 */
import { inject } from '@angular/core';
import { Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER, GlossimState } from '@zuv/comp';
import { type Alerte, Categorie, type Operation, OrganisationEnum } from '@zuv/models';
import {
  catchError,
  combineLatest,
  EMPTY,
  filter,
  forkJoin,
  map,
  type Observable,
  of,
  switchMap,
} from 'rxjs';
import { AcquittePopin, AlerteRequest } from '../../core/alerte/alerte.action';
import type { AlerteRendue } from '../../core/alerte/alerte.model';
import { AlerteState } from '../../core/alerte/alerte.state';
import { readAlerteData } from '../../core/alerte/alerte-templates';
import { PopinState } from '../../core/alerte/popin.state';
import { AlerteUtilService } from '../../core/alerte/alerte-util.service';
import { ErrorAlerteEnum } from '../../core/error-handler/error-codes';
import { ErrorState } from '../../core/error-handler/error.state';
import { OrganisationRequest } from '../../core/organisation/organisation.action';
import { BulletinOptions } from '../../core/operation/bulletin-options';
import { hoursFromParis } from './fuseau-horaire';

/** The part of the facade that knows what the saver is told. */
export abstract class DashboardAlertes {
  protected readonly store = inject(Store);
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly prime = inject(BulletinOptions);
  private readonly util = inject(AlerteUtilService);

  /** Together with their templates. */
  loadAlertes(categories: readonly Categorie[], codes: readonly string[]): Observable<true> {
    // Runs on its own: the `forkJoin` below does not wait for it, and its failure does not stop
    // the alerts.
    this.tryDispatch(new OrganisationRequest(OrganisationEnum.VV_CB_WUZ_VANTREL_V_3_0));
    const lang = this.store.selectSnapshot(GlossimState.languageCode);
    return forkJoin([
      this.store.dispatch(new AlerteRequest({ lang, categories, codes })),
      this.glossim._i18n.loadNamespaces('vuxo-core:m_alertes'),
    ]).pipe(
      map(() => {
        // The dispatch may complete although the alerts failed, so the error kept in the store is
        // what turns this into a failure for the caller.
        if (this.store.selectSnapshot(ErrorState.getErrorByObject({ name: ErrorAlerteEnum.ALERTE_ERROR }))) {
          throw new Error('The alerts did not load');
        }
        return true as const;
      }),
    );
  }

  getAlerteDashboard(): Observable<Alerte[]> {
    // A clock one hour off Paris is tolerated: 1 > 1 is false, while 2 > 1 adds the warning at the
    // end. Its data holds no `opeIndId`, so `lookUp` passes it through untouched.
    return this.alertes(Categorie.ACCUEIL_ALERTE).pipe(
      map(alertes => (hoursFromParis() > 1 ? [...alertes, this.badTimeZone()] : alertes)),
      this.lookUp(({ codeMaquetteAlerte }) => codeMaquetteAlerte.endsWith('ALERTE_SAISIE_NONVALIDEE')),
    );
  }

  getAlertePrime(): Observable<AlerteRendue[]> {
    // In this category each alert that names an operation is looked up, whatever its template
    // code.
    return this.alertes(Categorie.ACCUEIL_PRIME).pipe(
      this.lookUp(() => true),
      this.util.transformAlertes(),
    );
  }

  getCommunications(categorie: Categorie): Observable<AlerteRendue[]> {
    return this.alertes(categorie).pipe(
      filter(alertes => alertes.length > 0),
      this.util.transformAlertes(),
    );
  }

  /** The first one, until the saver has closed it. */
  getAlertePopin(): Observable<AlerteRendue> {
    // Runs again when either the permission to open or the list changes. Only the first alert of
    // the category is handed on.
    return combineLatest([this.store.select(PopinState.mayOpen), this.alertes(Categorie.ACCUEIL_POPIN)]).pipe(
      map(([mayOpen, [first]]) => (mayOpen && first ? [first] : [])),
      this.util.transformAlerte(),
      map(([popin]) => popin!),
    );
  }

  acqAlertePopin(): void {
    // Picks the first alert again from the store, as `getAlertePopin` does. The action goes out
    // even without an id, then with an empty list.
    const [seen] = this.store.selectSnapshot(AlerteState.getAlerteByCategorie(Categorie.ACCUEIL_POPIN));
    this.store.dispatch(new AcquittePopin(seen?.id ? [seen.id] : []));
  }

  /** Dispatches an optional request and ignores its failure. */
  protected tryDispatch(action: object): void {
    this.store
      .dispatch(action)
      .pipe(catchError(() => EMPTY))
      .subscribe();
  }

  private alertes(categorie: Categorie): Observable<Alerte[]> {
    return this.store.select(AlerteState.getAlerteByCategorie(categorie));
  }

  /** A value-sharing bonus has templates of its own; only its operation tells. The newest list alone counts. */
  private lookUp(isAboutBonus: (alerte: Alerte) => boolean) {
    const withFrame = (alerte: Alerte): Observable<Alerte> => {
      const { opeIndId } = readAlerteData(alerte.data);
      // Without a non-empty string as operation id there is nothing to ask for, and the alert
      // keeps its template code.
      if (typeof opeIndId !== 'string' || !opeIndId || !isAboutBonus(alerte)) {
        return of(alerte);
      }
      // This has to emit and complete: `forkJoin` holds back the whole list until its last lookup
      // is done. A null operation is a normal answer, which `templateOf` deals with.
      return this.prime.getBulletinOptionsOrNull(opeIndId).pipe(
        map(operation => ({
          ...alerte,
          codeMaquetteAlerte: templateOf(alerte.codeMaquetteAlerte, operation),
        })),
      );
    };
    // `forkJoin` emits nothing for an empty list
    return switchMap((alertes: Alerte[]) => forkJoin(alertes.map(withFrame)));
  }

  private badTimeZone(): Alerte {
    const { timeZone: timezone } = Intl.DateTimeFormat().resolvedOptions();
    const body = this.glossim.translateHtml('dashboard#dashboard.bad_timezone.body', { timezone });
    // Built here and never stored. `none` is the code that `templateOf` also returns when an
    // alert's own title and body are to stand.
    return {
      id: 'badTimeZone',
      code: '',
      codeMaquetteAlerte: 'none',
      categorie: Categorie.ACCUEIL_ALERTE,
      contexte: null,
      type: 'WARNING',
      title: this.glossim.translateHtml('dashboard#dashboard.bad_timezone.title'),
      body: `<div>${body}</div>`,
      data: '{}',
      actionUrl: null,
      idEvenement: null,
    };
  }
}

/**
 * A value-sharing bonus that nobody chooses for is paid out, any other one is invested. Both come with "PRIME_CHOIX":
 * while the operation is unknown, the alert's own text promises neither.
 */
function templateOf(code: string, operation: Operation | null): string {
  // `PRIME_CHOIX` gives `none` without an operation, and `PRIME_CHOIX_PPV` when `cadre` is `PPV`.
  // Any other code without an operation stays as it is.
  if (!operation && code === 'PRIME_CHOIX') return 'none';
  return operation?.operationCollective?.cadre === 'PPV' ? `${code}_PPV` : code;
}
