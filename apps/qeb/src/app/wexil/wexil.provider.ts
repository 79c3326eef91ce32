import { computed, inject, InjectionToken } from '@angular/core';
import { Store } from '@ngxs/store';
import {
  type Alerte,
  type Categorie,
  type CredentialOrSMSCode,
  OrganisationEnum,
  type PerformanceWexil,
  StatutCoord,
  TypeListe,
  type ValeurListe,
} from '@zuv/models';
import { frenchDay, getArrondis } from '@zuv/utils';
import { catchError, forkJoin, map, type Observable, of, switchMap } from 'rxjs';
import { AlerteUtilService } from '../core/alerte/alerte-util.service';
import type { AlerteRendue } from '../core/alerte/alerte.model';
import { ConfigState } from '../core/config/config.state';
import { NewDispositifRequest } from '../core/dispositifs/dispositifs.action';
import { DispositifsState } from '../core/dispositifs/dispositifs.state';
import { GetALLEntrepriseRequest, GetEntrepriseRequest } from '../core/entreprise/entreprise.action';
import { EntrepriseState } from '../core/entreprise/entreprise.state';
import { IndividuState } from '../core/individu/individu.state';
import { IndividuRequest } from '../core/individu/record.action';
import { AccountKeeper } from '../core/organisation/account-keeper';
import { OrganisationRequest } from '../core/organisation/organisation.action';
import { Requests } from '../core/store/requests';
import { PROFIL_RISQUE_PROVIDER } from '../core/survey/profil-risque.provider';
import { profilText } from '../core/survey/survey.model';
import { isDoddFranck } from '../core/utils/us-person';
import * as actions from '../core/wexil/wexil-journey.action';
import {
  type CarteWexil,
  type Horizon,
  type ProgressionWexil,
  type SouhaitWexil,
  type SyntheseWexil,
  type TarifsWexil,
  type WexilEntries,
} from '../core/wexil/wexil-journey.model';
import { WexilJourneyService } from '../core/wexil/wexil-journey.service';
import { GetProjetsWexilRequest } from '../core/wexil/wexil.action';
import { WexilState } from '../core/wexil/wexil.state';
import { CodeTextPipe } from '../shared/glossim/code-text.pipe';
import type { ConeData } from './cone/charts';
import { horizonWithin } from './echeance/horizon';
import { getRepartitionWexilBeforeAfter, type RepartitionWexil } from './repartition/repartition';
import { type FraisGestion, fraisGestion } from './validation/frais';

/** How far the scenarios run past the horizon. */
const YEARS_BEYOND = 2;

/** Without the last digits of a computed number, which make the address of a request long. */
const mean = (values: readonly number[]) =>
  getArrondis(values.reduce((sum, value) => sum + value, 0) / values.length, 10);

/**
 * The managed allocation, for the screens of its area. Its streams give one answer, or fail with their request. Those
 * about "the" plan need a chosen one.
 */
export class WexilProviderImpl {
  private readonly keeper = inject(AccountKeeper);
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly service = inject(WexilJourneyService);
  private readonly alerteUtil = inject(AlerteUtilService);
  private readonly survey = inject(PROFIL_RISQUE_PROVIDER);
  private readonly codeText = inject(CodeTextPipe);

  readonly entries = this.store.selectSignal(WexilState.entries);
  readonly individu = this.store.selectSignal(IndividuState.individu);
  readonly getCarteChoisi = this.store.selectSignal(WexilState.getCarteChoisi);
  readonly getProjetChoisi = this.store.selectSignal(WexilState.getProjetChoisi);
  readonly getDureeChoisi = this.store.selectSignal(WexilState.getDureeChoisi);
  readonly getProfilChoisi = this.store.selectSignal(WexilState.getProfilChoisi);
  readonly getSouhait = this.store.selectSignal(WexilState.getSouhait);
  readonly getProfilWexil = this.store.selectSignal(WexilState.getProfilsWexil);
  readonly isProfilEditable = this.store.selectSignal(WexilState.getIsProfilEditable);
  readonly progression = this.store.selectSignal(WexilState.getProgression);
  private readonly entreprise = this.store.selectSignal(EntrepriseState.getEntrepriseIndividu);
  private readonly entreprises = this.store.selectSignal(EntrepriseState.entreprises);

  // These three hold once `loadRequiredServices` has answered.
  readonly isUsPerson = computed(() => isDoddFranck(this.individu(), this.entreprise()));
  /** The chosen plan's company offers the service online, or isn't known. */
  readonly flagInternetWexil = computed(() => {
    const [part] = this.getCarteChoisi()?.listeDispositifsDto ?? [];
    const entreprise = this.entreprises()[part?.idEntreprise ?? ''];
    return !entreprise || !!entreprise.habilitationEntreprise.flagInternetARB;
  });
  /** The first thing about the saver himself that keeps him from starting. */
  readonly getBlocageIndividu = computed(() => {
    const individu = this.individu();
    if (individu?.individuProfilDto?.statutEmail !== StatutCoord.INTEG) return 'mail';
    return individu.oppositionIndividu ? 'opposition' : null;
  });

  // Loads

  /** Gives the plans that the service is offered for. */
  loadRequiredServices(): Observable<CarteWexil[]> {
    const entreprise$ = this.store.dispatch(new IndividuRequest()).pipe(
      switchMap(() => {
        const id = this.individu()?.idEntreprise;
        return id ? this.store.dispatch(new GetEntrepriseRequest({ id })) : of(null);
      }),
    );
    // Only who begins needs his plans' companies.
    const entreprises$ = this.store.dispatch(new GetALLEntrepriseRequest()).pipe(catchError(() => of(null)));
    const rest$ = this.store.dispatch([
      new actions.GetListByTypeWexilRequest(TypeListe.PROFIL_RISQUE),
      new actions.GetListByTypeWexilRequest(TypeListe.PROJET_WEXIL),
      new GetProjetsWexilRequest(true),
      new actions.GetPcoProfilRequest(),
      new actions.LoadAlerteWexil(),
      new NewDispositifRequest(),
    ]);
    return forkJoin([entreprise$, entreprises$, rest$]).pipe(
      map(() => this.store.selectSnapshot(WexilState.getCartesWexil) ?? []),
    );
  }

  /** Read anew: a questionnaire changes both. */
  loadProfil(): Observable<true> {
    return this.store
      .dispatch([new IndividuRequest(true), new actions.GetPcoProfilRequest()])
      .pipe(map(() => true));
  }

  /** Those of the plan's family. */
  getProjetWexil(): Observable<ValeurListe[]> {
    const { codeRegroupement } = this.carte;
    return this.store.dispatch(new actions.GetListByTypeWexilRequest(TypeListe.PROJET_WEXIL)).pipe(
      map(() => this.store.selectSnapshot(WexilState.listByType)[TypeListe.PROJET_WEXIL] ?? []),
      map(projets => projets.filter(({ nom }) => nom.startsWith(codeRegroupement))),
    );
  }

  /** What a project is called. */
  projetText(code: string): string {
    const projet = this.store
      .selectSnapshot(WexilState.listByType)
      [TypeListe.PROJET_WEXIL]?.find(({ nom }) => nom === code);
    return this.codeText.transform(code, 'wexil#ui.page.wexil.projet.', projet?.valeur);
  }

  /** What a risk profile is called; a key, where the application knows the profile. */
  profilTitle(code: string): string {
    const profil = this.getProfilWexil().find(({ nom }) => nom === code);
    return profilText(code, 'title') ?? (profil?.low || code);
  }

  getTarifsWexil(): Observable<TarifsWexil> {
    return this.store
      .dispatch(new actions.GetTarifWexilRequest())
      .pipe(map(() => this.store.selectSnapshot(WexilState.getTarifWexil) ?? {}));
  }

  /** Follows what is loaded; it asks for nothing. */
  getWexilAlertes(categorie: Categorie): Observable<Alerte[]> {
    return this.store
      .select(WexilState.alertes)
      .pipe(map(alertes => alertes.filter(alerte => alerte.categorie === categorie)));
  }

  getCommunications(categorie: Categorie, keep = (_alerte: Alerte) => true): Observable<AlerteRendue[]> {
    return this.getWexilAlertes(categorie).pipe(
      map(alertes => alertes.filter(keep)),
      this.alerteUtil.transformAlertes(),
    );
  }

  /** Loads the target that the cone, the fees and the validation then use. */
  calculRepartition(souhait: SouhaitWexil): Observable<RepartitionWexil> {
    const { mtBrutWexil } = this.carte;
    return this.requests
      .ask(new actions.GetRepartitionCibleRequest(souhait), actions.GetRepartitionCibleSuccess)
      .pipe(map(({ payload }) => getRepartitionWexilBeforeAfter(payload, mtBrutWexil)));
  }

  /** For a horizon in years. Each line of the grid counts once, whatever its weight. */
  getDataRendementCone(duree: number): Observable<ConeData> {
    const { mtBrutWexil } = this.carte;
    const lines = this.store.selectSnapshot(WexilState.getRepartitionCible)?.repartitionCible ?? [];
    const anneesCone = duree + YEARS_BEYOND;
    const demande = {
      anneesCone: Math.round(anneesCone * 12),
      mtBrutWexil,
      volume: mean(lines.map(line => line.volatilite)),
      rendement: mean(lines.map(line => line.rendement)),
    };
    return this.requests
      .send(
        new actions.GetDataRendementWexil(demande),
        this.service.getProjection(demande),
        actions.GetDataRendementWexilSuccess,
      )
      .pipe(map(({ serie }) => ({ dataRendement: serie, duree, anneesCone, mtBrutWexil })));
  }

  getFraisGestionWexil(): Observable<FraisGestion> {
    const { idDispositif, mtBrutWexil } = this.carte;
    const all = this.store.selectSnapshot(DispositifsState.allDispositifs) ?? [];
    const idEntreprise = all.find(plan => plan.idDispositif === idDispositif)?.idEntreprise ?? '';
    const plans = all.filter(plan => plan.idEntreprise === idEntreprise);
    const rate = this.store.selectSnapshot(WexilState.getRepartitionCible)?.fraisGestionProrate ?? null;
    return this.requests
      .send(
        new actions.GetFraisEcretementWexilRequest(idEntreprise),
        this.service.getFraisEcretementWexil({ idInd: this.individu()?.id ?? '', idEnt: idEntreprise }),
        actions.GetFraisEcretementWexilSuccess,
      )
      .pipe(map(({ mtFactureTTC }) => fraisGestion(mtBrutWexil, mtFactureTTC, plans, rate)));
  }

  /** Neither the company nor the account keeper hides past performance. */
  showEvolution(): Observable<boolean> {
    const name = OrganisationEnum.WEXIL_MASQUAGE_PERF_PASSEES;
    return this.store
      .dispatch(new OrganisationRequest(name))
      .pipe(
        map(
          () => !this.keeper.isOn(name) && !this.entreprise()?.habilitationEntreprise.flagMasquagePerfPassees,
        ),
      );
  }

  /** Null while the subscription has none. */
  getPerformancesWexil(): Observable<PerformanceWexil | null> {
    const { idDispositif } = this.carte;
    return this.requests
      .send(
        new actions.GetPerformancesWexil({ idDispositif }),
        this.service.getPerformancesWexil({ idDispositif }).pipe(map(([first]) => first)),
        actions.GetPerformancesWexilSuccess,
      )
      .pipe(map(first => first ?? null));
  }

  /** A film about the managed allocation, where the configuration names one. */
  get video(): string | undefined {
    return this.store.selectSnapshot(ConfigState.config)?.wexilVideoUrl;
  }

  // What the saver enters

  setFormsData(entries: Partial<WexilEntries>): void {
    this.store.dispatch(new actions.SetWexilEntries(entries));
  }

  setCarte(codeCarteChoisi: string): void {
    this.setFormsData({ choixWexilCarteForm: { codeCarteChoisi } });
  }

  /** The horizon stays only where it suits this project too. */
  setProjet(projet: ValeurListe): void {
    this.setFormsData({
      choixWexilProjetForm: { choixProjet: projet.nom },
      choixWexilDureeForm: horizonWithin(this.getDureeChoisi(), projet, frenchDay()),
    });
  }

  setDuree(choixWexilDureeForm: Horizon | undefined): void {
    this.setFormsData({ choixWexilDureeForm });
  }

  setProfil(choixProfil: string): void {
    this.setFormsData({ choixWexilProfilForm: { choixProfil } });
  }

  setProgression(progressionWexil: ProgressionWexil): void {
    this.setFormsData({ progressionWexil });
  }

  /** With a questionnaire that was answered on the way. */
  clear(): void {
    this.store.dispatch(new actions.ClearWexil());
    this.survey.clear();
  }

  // Sending

  validateWexil(credential: CredentialOrSMSCode): Observable<SyntheseWexil> {
    return this.requests
      .ask(new actions.ValidateWexil(credential), actions.ValidateWexilSuccess)
      .pipe(map(({ payload }) => payload));
  }

  deleteAbonnementWexil({ idDispositif }: CarteWexil): Observable<void> {
    return this.store.dispatch(new actions.DeleteAbonnementWexilRequest({ idDispositif }));
  }

  private get carte(): CarteWexil {
    const carte = this.getCarteChoisi();
    if (!carte) throw new Error('No plan is chosen');
    return carte;
  }
}

export const WEXIL_PROVIDER = new InjectionToken('WEXIL_PROVIDER', {
  factory: () => new WexilProviderImpl(),
});
