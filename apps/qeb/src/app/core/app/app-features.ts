import { inject } from '@angular/core';
import type { Entreprise, HabilitationEntreprise, OrganisationEnum } from '@zuv/models';
import {
  asyncScheduler,
  combineLatest,
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  type Observable,
  observeOn,
  shareReplay,
  switchMap,
} from 'rxjs';
import type { AlerteModel } from '../alerte/alerte.model';
import { smbNonLu } from '../alerte/smb-non-lu';
import { NewDispositifRequest } from '../dispositifs/dispositifs.action';
import type { DispositifsModel } from '../dispositifs/dispositifs.state';
import { isMono83 } from '../dispositifs/dispositifs.utils';
import { GetEntrepriseRequest } from '../entreprise/entreprise.action';
import type { EntrepriseModel } from '../entreprise/entreprise.state';
import { AccountKeeper } from '../organisation/account-keeper';
import { OrganisationRequest } from '../organisation/organisation.action';
import type { OrganisationModel } from '../organisation/organisation.state';
import { Requests } from '../store/requests';
import { AppSaver } from './app-saver';

// Plain selectors: these slices load lazily, and importing their classes would put them in the first chunk.
const plans = (state: { DispositifsState?: DispositifsModel }) => state.DispositifsState?.dispositifs;
const company = (id: string) => (state: { EntrepriseState?: EntrepriseModel }) =>
  state.EntrepriseState?.entreprises[id];
const parameter = (name: `${OrganisationEnum}`) => (state: { OrganisationState?: OrganisationModel }) =>
  state.OrganisationState?.organisation.find(({ nom }) => nom === name);
/** Nothing while they load. */
const alerts = ({ AlerteState: slice }: { AlerteState?: AlerteModel }) =>
  slice?.pending ? undefined : slice?.alerte;

/** The part of the facade that tells which features are open to the saver. */
export abstract class AppFeatures extends AppSaver {
  protected readonly requests = inject(Requests);
  private readonly keeper = inject(AccountKeeper);

  /** Emits asynchronously: the dispatch that changes the alerts may run during change detection. */
  private readonly alerteSmbUnread$ = this.store.select(alerts).pipe(
    filter(alertes => !!alertes),
    map(alertes => smbNonLu(alertes).length > 0),
    observeOn(asyncScheduler),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  /** False too until the switch is loaded. */
  get isReconnaissanceTerminauxActivated(): boolean {
    return this.keeper.isOn('ACTIVATION_RECONNAISSANCE_TERMINAUX_K9RW');
  }

  /** He may ask for his annuity. */
  getActivationRentePer(): Observable<boolean> {
    return this.isOnForPer('ACTIVATION_RENTE_PER');
  }

  /** He may bring savings in from elsewhere. */
  getActivationDemandeTransfertPer(): Observable<boolean> {
    return this.isOnForPer('ACTIVATION_TRANSFERT_PER');
  }

  /** His company offers the retirement simulator. */
  getActivationSimulator(): Observable<boolean> {
    return this.companyAllows('flagSimulateurBri');
  }

  /** His company lets him withdraw online. */
  getActivationRachatMelvor(): Observable<boolean> {
    return this.companyAllows('flagInternetRachat');
  }

  getEntreprise(idEntreprise: string): Observable<Entreprise> {
    return this.whenSignedIn(new GetEntrepriseRequest({ id: idEntreprise }), company(idEntreprise));
  }

  /** He has a single contract and no other plan, and it is one of article 83. */
  isMono83(): Observable<boolean> {
    return this.whenSignedIn(new NewDispositifRequest(), plans).pipe(map(isMono83), distinctUntilChanged());
  }

  /** Secure messages wait for him, as far as the alerts of the page in use tell. */
  getAlerteSmbUnread(): Observable<boolean> {
    return this.alerteSmbUnread$;
  }

  private isOnForPer(name: `${OrganisationEnum}`): Observable<boolean> {
    const parameter$ = this.whenSignedIn(new OrganisationRequest(name), parameter(name));
    return combineLatest([parameter$, this.estIndividuPer()]).pipe(
      map(([, estPer]) => estPer && this.keeper.isOn(name)),
      distinctUntilChanged(),
    );
  }

  private companyAllows(flag: keyof HabilitationEntreprise): Observable<boolean> {
    return this.getIndividu().pipe(
      map(({ idEntreprise }) => idEntreprise),
      distinctUntilChanged(),
      switchMap(id => (id ? this.getEntreprise(id) : EMPTY)),
      map(({ habilitationEntreprise }) => habilitationEntreprise?.[flag] ?? false),
      distinctUntilChanged(),
    );
  }

  /**
   * Asks again with each saver who signs in; what is held already is not loaded twice. Nothing comes of a failure:
   * a guard or a page that needs the answer asks for it itself, and tells.
   */
  private whenSignedIn<T>(request: object, selector: (state: object) => T | undefined): Observable<T> {
    return this.getIndividu().pipe(
      switchMap(() => {
        this.store.dispatch(request).subscribe({ error: () => undefined });
        return this.store.select(selector);
      }),
      filter(Boolean),
      distinctUntilChanged(),
    );
  }
}
