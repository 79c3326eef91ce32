import { computed, inject } from '@angular/core';
import { Store } from '@ngxs/store';
import {
  type Alerte,
  type BaseJuridique,
  Categorie,
  type ContratPer,
  type Dette,
  OrganisationEnum,
  TypeMotif,
  YesNoEnum,
} from '@zuv/models';
import { frenchDay, sumAmounts } from '@zuv/utils';
import { catchError, map, type Observable, of, switchMap } from 'rxjs';
import { AlerteUtilService } from '../../core/alerte/alerte-util.service';
import { AlerteRequest } from '../../core/alerte/alerte.action';
import type { AlerteRendue } from '../../core/alerte/alerte.model';
import { AlerteState } from '../../core/alerte/alerte.state';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { NewDispositifRequest } from '../../core/dispositifs/dispositifs.action';
import { DispositifsState } from '../../core/dispositifs/dispositifs.state';
import { isMono83 } from '../../core/dispositifs/dispositifs.utils';
import { GetALLEntrepriseRequest } from '../../core/entreprise/entreprise.action';
import { EntrepriseState } from '../../core/entreprise/entreprise.state';
import { SalarieContributionRequest } from '../../core/entreprise/salaries/salaries.action';
import { SalarieState } from '../../core/entreprise/salaries/salaries.state';
import { IndividuContratsPerRequest } from '../../core/individu/holdings.action';
import { IndividuState } from '../../core/individu/individu.state';
import { ReferentielDeblocagesRequest } from '../../core/juridique/juridique.action';
import { JuridiqueState } from '../../core/juridique/juridique.state';
import {
  GenericOperationExceptionnelSuccess,
  GenericOperationRequest,
} from '../../core/operation/operation.action';
import { typeOIRachatRequest } from '../../core/operation/operation.model';
import { AccountKeeper } from '../../core/organisation/account-keeper';
import { OrganisationRequest } from '../../core/organisation/organisation.action';
import {
  GetBaseJuridiqueByEntIdRequest,
  GetDettesRequest,
  GetDettesSuccess,
  GetInformationsRachatExceptionnel,
  RachatPositionsEligiblesDispoRequest,
} from '../../core/rachat/rachat.action';
import { RachatState } from '../../core/rachat/rachat.state';
import { Requests } from '../../core/store/requests';
import { filterContratsPer } from '../../core/utils/contrats-per';
import {
  casParMotif,
  getEntreprisesAvecAvoirs,
  infosExceptionnelOf,
  type ResumeEpargne,
  resumeEpargneOf,
  typesEpargneOf,
} from '../calculs/situation';

const PARAMETRES = [
  OrganisationEnum.ACTIVATION_PAIEMENT_NOTAIRE,
  OrganisationEnum.SEUIL_RETENTION_RACHAT_COMMUNICATION,
  OrganisationEnum.DUREE_MIN_RACHAT_PROG,
  OrganisationEnum.DUREE_MAX_RACHAT_PROG,
  OrganisationEnum.MONTANT_MIN_RACHAT_PROG,
];

const CATEGORIES = Object.values(Categorie).filter(categorie => categorie.startsWith('RACHAT_'));

/** More withdrawals than anybody has made; without a limit the back end sends ten. */
const ALL_OPERATIONS = 1000;

/** The part of the facade that tells what the saver holds and may do. Its loads fail with their requests. */
export class RachatSituation {
  protected readonly store = inject(Store);
  protected readonly requests = inject(Requests);
  protected readonly app = inject(APP_PROVIDER);
  protected readonly keeper = inject(AccountKeeper);
  private readonly alerteUtil = inject(AlerteUtilService);

  protected readonly state = this.store.selectSignal(RachatState.all);
  protected readonly entreprises = this.store.selectSignal(EntrepriseState.getAllEntreprises);
  private readonly plans = this.store.selectSignal(DispositifsState.allDispositifs);
  private readonly salaries = this.store.selectSignal(SalarieState.salarieDto);
  private readonly contrats = this.store.selectSignal(IndividuState.contratsPer);

  readonly individu = this.store.selectSignal(IndividuState.individu);
  readonly allDispositifs = computed(() => this.plans() ?? []);
  readonly totalAvoirs = computed(() => sumAmounts(this.allDispositifs().map(({ mtBrut }) => mtBrut)));
  readonly getEntreprisesAvecAvoirs = computed(() =>
    getEntreprisesAvecAvoirs(this.allDispositifs(), this.entreprises()),
  );
  readonly contratsPer = computed(() => filterContratsPer(false, this.contrats()?.contrats ?? []));
  readonly infosRachatExceptionnel = computed(() => this.state().infosRachatExceptionnel);
  readonly activationPaiementNotaire = computed(() =>
    this.keeper.isOn(OrganisationEnum.ACTIVATION_PAIEMENT_NOTAIRE),
  );
  /** 0 holds nothing back. */
  readonly seuilRetention = computed(
    () => this.keeper.limit(OrganisationEnum.SEUIL_RETENTION_RACHAT_COMMUNICATION) ?? 0,
  );

  /** The main employer lets its staff withdraw online. */
  readonly flagRachatAutorisee = computed(() => {
    const main = this.salaries()?.find(({ flagSalariePrincipal }) => flagSalariePrincipal === YesNoEnum.YES);
    const entreprise = this.entreprises().find(({ idEntreprise }) => idEntreprise === main?.idEntreprise);
    return !!entreprise?.habilitationEntreprise.flagInternetRachat;
  });

  /** Topic of the questions that savers ask. */
  readonly faqType = computed(() => {
    if (isMono83(this.allDispositifs())) return 'K9RW_REMB_RC';
    return typesEpargneOf(this.allDispositifs()).length > 1 ? 'K9RW_REMB_ZUV_RC' : 'K9RW_REMB_ZUV';
  });

  /**
   * Loads what the signals above and all later steps read. Every journey begins with it. What is left of the exceptional
   * release may be missing: who chooses that case loads it again.
   */
  load(): Observable<true> {
    return this.store
      .dispatch([
        new NewDispositifRequest(),
        new SalarieContributionRequest(),
        new GetALLEntrepriseRequest(),
        new OrganisationRequest(...PARAMETRES),
      ])
      .pipe(
        switchMap(() => this.initInformationsForRachatExceptionnel().pipe(catchError(() => of(null)))),
        map(() => true),
      );
  }

  initInformationsForRachatExceptionnel(): Observable<unknown> {
    if (!typesEpargneOf(this.allDispositifs()).includes('ES')) return of(null);
    const request = new GenericOperationRequest({
      offset: 0,
      limit: ALL_OPERATIONS,
      statut: 'EN_COURS,FIN_SAISIE,VALIDE,CPTA',
      typeOI: typeOIRachatRequest,
      dtDebut: '01/08/2022',
      dtFin: frenchDay().split('-').reverse().join('/'),
    });
    return this.requests.ask(request, GenericOperationExceptionnelSuccess).pipe(
      map(({ payload }) => infosExceptionnelOf(payload, this.getEntreprisesAvecAvoirs().length > 1)),
      switchMap(infos => this.store.dispatch(new GetInformationsRachatExceptionnel(infos))),
    );
  }

  getResumeEpargne(): Observable<ResumeEpargne> {
    return this.store
      .dispatch(new RachatPositionsEligiblesDispoRequest())
      .pipe(
        map(() =>
          resumeEpargneOf(this.state().positionsEligiblesDispo?.dispositifs ?? [], this.allDispositifs()),
        ),
      );
  }

  getDettesRachat(): Observable<{ dettes: Dette[]; montantTotal: number }> {
    return this.requests.ask(new GetDettesRequest({ statut: 'EN_COURS' }), GetDettesSuccess).pipe(
      map(({ payload: dettes }) => ({
        dettes,
        montantTotal: sumAmounts(dettes.map(({ montant }) => montant)),
      })),
    );
  }

  getContratsPer(): Observable<ContratPer[]> {
    return this.store.dispatch(new IndividuContratsPerRequest()).pipe(map(() => this.contratsPer()));
  }

  /** The cases of employee savings, by their motive. */
  getCasDeblocagesES(): Observable<Record<string, BaseJuridique[]>> {
    return this.store
      .dispatch(new ReferentielDeblocagesRequest({ flagUpload: true }))
      .pipe(map(() => casParMotif(this.store.selectSnapshot(JuridiqueState.deblocageMotifES) ?? [], 'ES')));
  }

  getCasDeblocagesRC({
    flagDeployePacte,
    idEntreprise,
  }: ContratPer): Observable<Record<string, BaseJuridique[]>> {
    const query = {
      contratFlagDeployePacte: flagDeployePacte,
      idEnt: idEntreprise,
      typeMotif: TypeMotif.CONTRAT,
    };
    return this.store
      .dispatch(new GetBaseJuridiqueByEntIdRequest(query))
      .pipe(map(() => casParMotif(this.state().art83BaseJuridique ?? [], 'RC')));
  }

  /** Those of all steps at once: each load replaces the last. */
  loadAlertes(): void {
    this.store.dispatch(new AlerteRequest({ lang: this.app.activeLng, categories: CATEGORIES }));
  }

  getAlerteTrafic(): Observable<Alerte[]> {
    return this.store.select(AlerteState.getAlerteByCategorie(Categorie.RACHAT_ACCUEIL_ALERTE));
  }

  getAlerte(categorie: Categorie): Observable<AlerteRendue[]> {
    return this.store
      .select(AlerteState.getAlerteByCategorie(categorie))
      .pipe(this.alerteUtil.transformAlertes());
  }
}
