import { inject, Injectable } from '@angular/core';
import type { TypedSelector } from '@ngxs/store';
import {
  type Consentement,
  type Entreprise,
  type Individu,
  IndividuConsentementEnum,
  PATHS,
} from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import { frenchDay, sumAmounts } from '@zuv/utils';
import {
  catchError,
  defaultIfEmpty,
  EMPTY,
  filter,
  forkJoin,
  map,
  type Observable,
  shareReplay,
  startWith,
  switchMap,
  take,
  tap,
  throwError,
} from 'rxjs';
import {
  AbondementRequest,
  PostOptimisationVersement,
} from '../core/entreprise/abondement/abondement.action';
import { AbondementState } from '../core/entreprise/abondement/abondement.state';
import { NavigationService } from '../core/app/navigation.service';
import { SetRichnessCategory, SetTagEntrepriseInfo } from '../core/atinternet';
import { CONFIG_PROVIDER } from '../core/config/config.provider';
import { ConfigState } from '../core/config/config.state';
import { NewDispositifRequest } from '../core/dispositifs/dispositifs.action';
import { DispositifsState } from '../core/dispositifs/dispositifs.state';
import { GetEntrepriseRequest, GetLogosRequest } from '../core/entreprise/entreprise.action';
import { EntrepriseState } from '../core/entreprise/entreprise.state';
import {
  IndividuConsentementsRequest,
  IndividuUpdateConsentementRequest,
  IndividuUpdateConsentementSuccess,
} from '../core/individu/consentements.action';
import {
  IndividuDroitsRenteRequest,
  IndividuDroitsRenteSuccess,
  IndividuGetMontantLinkedAccountVisAgregRequest,
  IndividuLinkAccountVisAgregRequest,
  IndividuUpdateLoginVisionAgregee,
} from '../core/individu/holdings.action';
import {
  IndividuWesaveAmountRequest,
  IndividuWesaveAmountSuccess,
  IndividuWesaveCreateAccessEvent,
  IndividuWesaveTokenRequest,
  IndividuWesaveTokenSuccess,
} from '../core/individu/individu-wesave.action';
import type { DroitsRente } from '../core/individu/individu.model';
import { IndividuState } from '../core/individu/individu.state';
import { IndividuRequest } from '../core/individu/record.action';
import { Requests } from '../core/store/requests';
import { GetLinkedAccountTokenRequest } from '../core/security/hand-off.action';
import { DashboardAlertes } from './alertes/dashboard-alertes';
import { mapToCartesDashboard, type CarteDashboard } from './cartes/cartes-dashboard';
import type { Contributions } from '@zuv/models';
import { ContributionsService } from './contributions/contributions.service';

/** What came in since January. */
export interface ContributionsAnnee extends Contributions {
  /** Employer matching; absent when it can't be told. */
  abdPercu?: number;
  /** The company works the matching out itself, and has yet to tell it. */
  isModeAbondementEntCalc: boolean;
  /** Where the rest of the matching can be had, and the key of what the link says; absent when nothing is left. */
  abdLink?: string;
  texte?: string;
}

const wesaveConsent = IndividuState.getConsentement(IndividuConsentementEnum.CONSENTEMENT_AGREGATEUR_WESAVE);

/**
 * Everything that the home page shows. A request leaves when the member is called.
 * A stream fails when what it should give can't be loaded.
 */
@Injectable()
export class DashboardProviderImpl extends DashboardAlertes {
  private readonly config = inject(CONFIG_PROVIDER);
  private readonly contributions = inject(ContributionsService);
  private readonly navigation = inject(NavigationService);
  private readonly requests = inject(Requests);
  private readonly url = backEndUrl();

  // Saver and company

  getIndividu(reload = false): Observable<Individu> {
    return this.loaded(new IndividuRequest(reload), IndividuState.individu);
  }

  getIndividuDroitsRente(): Observable<DroitsRente> {
    return this.requests
      .ask(new IndividuDroitsRenteRequest(), IndividuDroitsRenteSuccess)
      .pipe(map(({ payload }) => payload));
  }

  /** As a data address; nothing comes where the company has no logo. */
  getLogoEntreprise(): Observable<string> {
    return this.getIndividu().pipe(
      switchMap(({ idEntreprise }) => {
        if (idEntreprise) this.tryDispatch(new GetLogosRequest(idEntreprise));
        return this.store.select(EntrepriseState.logo);
      }),
      filter(logo => !!logo?.content),
      map(logo => `data:${logo!.mimeType};base64,${logo!.content}`),
    );
  }

  /** Once. */
  getEntreprise(): Observable<Entreprise> {
    const idEnt = this.idEntreprise;
    const request = new GetEntrepriseRequest({
      id: idEnt,
      entrepriseParam: { type: 'id', valeurExterne: false },
    });
    return this.loaded(request, EntrepriseState.getEntrepriseIndividu).pipe(
      take(1),
      tap(entreprise => {
        if (entreprise.habilitationEntreprise?.flagSimulateurAbd) {
          const parameters = {
            oav: 'VV',
            flagAbondementConsomme: true,
            niveau: 'Dispositif',
            cadre: 'NORMAL',
          };
          this.tryDispatch(new PostOptimisationVersement({ idEnt, idOpeInd: '', parameters }));
        }
        this.store.dispatch(new SetTagEntrepriseInfo(entreprise));
      }),
    );
  }

  // Plans and what came in

  getCartesDispositifs(): Observable<CarteDashboard[]> {
    return this.loaded(new NewDispositifRequest(), DispositifsState.getCartes).pipe(
      tap(cartes =>
        this.store.dispatch(new SetRichnessCategory(sumAmounts(cartes.map(({ mtBrut }) => mtBrut)))),
      ),
      map(cartes => mapToCartesDashboard(cartes, this.store.selectSnapshot(IndividuState.isSalarieRentier))),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
  }

  /** Employer matching received this year. */
  getAbondement(): Observable<number> {
    return this.loaded(new AbondementRequest(this.idEntreprise), AbondementState.abondement).pipe(
      map(({ instructionsAbondement }) =>
        sumAmounts(instructionsAbondement.map(({ montantBrut }) => montantBrut)),
      ),
    );
  }

  getContributions(): Observable<ContributionsAnnee> {
    const year = Number(frenchDay().slice(0, 4));
    const optional = <T>(answer: Observable<T>) =>
      answer.pipe(
        take(1),
        catchError(() => EMPTY),
        defaultIfEmpty(undefined),
      );
    return forkJoin({
      contributions: this.contributions.getContributions(year),
      abdPercu: optional(this.getAbondement()),
      entreprise: optional(this.getEntreprise()),
    }).pipe(
      map(({ contributions, abdPercu, entreprise }) => ({
        ...contributions,
        abdPercu,
        isModeAbondementEntCalc: entreprise?.parametreAbondement?.modeAbondement === 'ENT_CALC',
        ...(this.store.selectSnapshot(AbondementState.abondementRestant) && {
          abdLink: '/versement',
          texte: 'dashboard#dashboard.abondement.restant',
        }),
      })),
    );
  }

  // An account elsewhere, linked to this one

  getLinkedAccountAmount(): Observable<number | null> {
    const isLinked =
      this.store.selectSnapshot(IndividuState.estVisionAgregeeActiveeEnt) &&
      !!this.store.selectSnapshot(IndividuState.loginVisionAgregee);
    const amount$ = isLinked
      ? this.heldAndLoaded(
          new IndividuGetMontantLinkedAccountVisAgregRequest(),
          IndividuState.montantVisionAgregee,
        )
      : this.store.select(IndividuState.montantVisionAgregee);
    return amount$.pipe(
      filter(amount => amount !== undefined),
      filter(amount => (amount ?? 0) >= 0),
    );
  }

  /** Ends with the attempt, however it went: a failure is recorded before, as "LinkAccVisAgregError". */
  linkAccountVisAgreg(identifiant: string, password: string): Observable<void> {
    return this.store.dispatch(new IndividuLinkAccountVisAgregRequest({ identifiant, password }));
  }

  /** The saver's record learns which account is linked, and is loaded anew. */
  reloadUser(loginVisionAgregee: string): void {
    this.store.dispatch(new IndividuUpdateLoginVisionAgregee(loginVisionAgregee));
    this.tryDispatch(new IndividuRequest(true));
  }

  /** The site of linked accounts is known: they can be opened from here. */
  get hasLinkedSite(): boolean {
    return !!this.store.selectSnapshot(ConfigState.jyxTirvaneHost);
  }

  /** Opens the site of the linked account. */
  ssoLinkedAccount(): void {
    const login = this.store.selectSnapshot(IndividuState.loginVisionAgregee);
    if (login) this.store.dispatch(new GetLinkedAccountTokenRequest(login));
  }

  // The savings-aggregation partner

  get wesaveConsent(): Consentement | undefined {
    return this.store.selectSnapshot(wesaveConsent);
  }

  getWesaveConsent(): Observable<Consentement> {
    return this.heldAndLoaded(new IndividuConsentementsRequest(), wesaveConsent);
  }

  /** Ends without a value when it couldn't be recorded. */
  valideWesaveConsent(): Observable<unknown> {
    const { codeProduit, nomProduit } = this.wesaveConsent!;
    return this.requests.ask(
      new IndividuUpdateConsentementRequest({ codeProduit, nomProduit, statut: true }),
      IndividuUpdateConsentementSuccess,
    );
  }

  getWesaveTotalAmount(): Observable<number> {
    return this.requests
      .ask(new IndividuWesaveAmountRequest(), IndividuWesaveAmountSuccess)
      .pipe(map(({ payload }) => payload));
  }

  getWesaveUrl(): Observable<{ url: string; token: string }> {
    const url = this.config.wesaveUrl ?? '';
    return this.requests
      .ask(new IndividuWesaveTokenRequest(), IndividuWesaveTokenSuccess)
      .pipe(map(({ payload: { token } }) => ({ url, token })));
  }

  /** Opens the partner's service. */
  gotoWesave(): Observable<true> {
    this.tryDispatch(new IndividuWesaveCreateAccessEvent());
    return this.getWesaveUrl().pipe(
      map(({ token }) => {
        const page = new URL(this.url(PATHS.wesavePage), document.baseURI);
        page.searchParams.set('token', token);
        this.navigation.navigateExternal(page.href, true);
        return true as const;
      }),
    );
  }

  private get idEntreprise(): string {
    return this.store.selectSnapshot(IndividuState.individu)?.idEntreprise ?? '';
  }

  /** Follows what a request has loaded. Fails when nothing came of it. */
  private loaded<T>(request: object, selector: TypedSelector<T | undefined>): Observable<T> {
    return this.store.dispatch(request).pipe(
      switchMap(() =>
        this.store.selectSnapshot(selector) === undefined
          ? throwError(() => new Error('Part of the home page did not load'))
          : this.store.select(selector),
      ),
      filter(held => held !== undefined),
    );
  }

  /** The same, beginning with what was held before. */
  private heldAndLoaded<T>(request: object, selector: TypedSelector<T | undefined>): Observable<T> {
    return this.loaded(request, selector).pipe(
      startWith(this.store.selectSnapshot(selector)),
      filter(held => held !== undefined),
    );
  }
}
