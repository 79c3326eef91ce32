import { inject } from '@angular/core';
import { Store } from '@ngxs/store';
import {
  type ContratPer,
  type Entreprise,
  type Individu,
  OrganisationEnum,
  type PositionDispositif,
  type Salarie,
} from '@zuv/models';
import { defer, forkJoin, map, type Observable, of, switchMap, tap } from 'rxjs';
import { NewDispositifRequest } from '../dispositifs/dispositifs.action';
import { DispositifsState } from '../dispositifs/dispositifs.state';
import { GetALLEntrepriseRequest } from '../entreprise/entreprise.action';
import { EntrepriseState } from '../entreprise/entreprise.state';
import { SalarieContributionRequest } from '../entreprise/salaries/salaries.action';
import { SalarieState } from '../entreprise/salaries/salaries.state';
import { IndividuContratsPerRequest } from '../individu/holdings.action';
import { IndividuState } from '../individu/individu.state';
import { IndividuRequest } from '../individu/record.action';
import { AccountKeeper } from '../organisation/account-keeper';
import { OrganisationRequest } from '../organisation/organisation.action';
import { Requests } from '../store/requests';
import { filterContratsPer } from '../utils/contrats-per';
import type { GroupeDispositifs } from '../utils/plan-groups';
import { isDoddFranck } from '../utils/us-person';
import { dispositifsChoix, groupesOf, withOwnName } from './dispositifs-ouverts';
import { VersementRachatDispositifsSuccess } from './versement-rachat.action';
import { VersementRachatState } from './versement-rachat.state';
import type { ChoixOperation, DispositifsChoix, FrequenceVersement } from './versement.model';

const PARAMETRES = [
  OrganisationEnum.ACTIVATION_VERSEMENT_PER,
  OrganisationEnum.ACTIVATION_VV_CB_APPLI,
  OrganisationEnum.ACTIVTATION_VV_NON_DESFISC_PER,
  OrganisationEnum.NOMBRE_VV_CONCOMITANTS_AUTORISES,
  OrganisationEnum.PERIODE_RETENTION_VV,
  OrganisationEnum.PLAFOND_VVIND_WEBSAL_AUTORISE_SAISIE,
  OrganisationEnum.PLAFOND_VVIND_WEBSAL_BLANCHIMENT,
  OrganisationEnum.PLAFOND_VVIND_WEBSAL_ERREUR_SAISIE,
  OrganisationEnum.PRESTA_CB,
  OrganisationEnum.SEUIL_RETENTION_VV,
  OrganisationEnum.SEUIL_VV_ORIGINE_FONDS,
  OrganisationEnum.SEUIL_VV_ORIGINE_FONDS_2,
  OrganisationEnum.VV_CB_WUZ_VANTREL_V_3_0,
];

/**
 * The part of the payment facade that knows who may pay into what. `load` brings in all that these members read;
 * they then answer at once.
 */
export abstract class VersementPlans {
  protected readonly store = inject(Store);
  protected readonly keeper = inject(AccountKeeper);
  protected readonly requests = inject(Requests);

  private readonly all = this.store.selectSignal(DispositifsState.allDispositifs);
  private readonly open = this.store.selectSignal(VersementRachatState.dispositifsVersementRachat);

  /** The saver, his plans, employments and companies, and the keeper's limits. What is held is not asked for again. */
  load(): Observable<void> {
    return defer(() => this.store.dispatch(new IndividuRequest())).pipe(
      switchMap(() =>
        forkJoin([
          this.store.dispatch([
            new NewDispositifRequest(),
            new SalarieContributionRequest(),
            new GetALLEntrepriseRequest(),
          ]),
          this.loadParametres(),
        ]),
      ),
      tap(() => this.store.dispatch(new VersementRachatDispositifsSuccess(this.getDispos()))),
      map(() => undefined),
    );
  }

  /** The keeper's limits alone, for who needs no more than ceilings and the card provider. */
  loadParametres(): Observable<void> {
    return defer(() => this.store.dispatch(new OrganisationRequest(...PARAMETRES)));
  }

  // The saver and his companies

  get individu(): Individu {
    return this.store.selectSnapshot(IndividuState.individu)!;
  }

  /** His own company. */
  get idEntreprise(): string {
    return this.individu.idEntreprise ?? '';
  }

  getEmailIndividu(): string | null {
    return this.individu.individuProfilDto?.email ?? null;
  }

  getSalaries(): Salarie[] {
    return this.store.selectSnapshot(SalarieState.salarieDto) ?? [];
  }

  getSalarieEnt(idEntreprise: string): Salarie | undefined {
    return this.getSalaries().find(salarie => salarie.idEntreprise === idEntreprise);
  }

  getEntrepriseById(idEntreprise: string): Entreprise | undefined {
    return this.store.selectSnapshot(EntrepriseState.entreprises)[idEntreprise];
  }

  isUsPerson(): boolean {
    return isDoddFranck(this.individu, this.getEntrepriseById(this.idEntreprise));
  }

  /** A null counts as an opposition too. */
  isOppositionIndividu(): boolean {
    const { oppositionIndividu, oppositionVVAutorise } = this.individu;
    return oppositionIndividu !== undefined && oppositionIndividu !== '' && !oppositionVVAutorise;
  }

  hasEntCBAutorise(): boolean {
    return this.open().some(({ idEntreprise }) => {
      const company = this.getEntrepriseById(idEntreprise);
      return company?.flagVVEInternet && company.habilitationEntreprise.flagInternetVVCB;
    });
  }

  // His plans

  /** All his sub-plans, open to a payment or not. */
  getDispos(): PositionDispositif[] {
    return this.all() ?? [];
  }

  /** These sub-plans with the profile that their managed parts have now: the saver may choose one on the way. */
  getProfilRisque<T extends PositionDispositif>(listDispos: readonly T[]): T[] {
    return listDispos.map(position => {
      const now = this.getDispos().find(({ idDispositif }) => idDispositif === position.idDispositif);
      return now ? { ...position, profilePilotageDto: now.profilePilotageDto } : position;
    });
  }

  hasDispositifsChoix(): DispositifsChoix {
    return dispositifsChoix(this.open());
  }

  /** The plans of a goal that he can pay into on line, in all his companies. */
  getDispositifs(goal: ChoixOperation, frequence?: FrequenceVersement): GroupeDispositifs[] {
    return groupesOf(this.open(), goal, frequence)
      .filter(({ listDispos }) => listDispos.some(position => !position.flagTeneurDeRegistreExterne))
      .filter(({ dispositifArt83 }) => !dispositifArt83 || this.getActivationVersementPer())
      .map(plan => withOwnName(plan, this.getDispos()));
  }

  /** His contracts that a payment can name. */
  getContratsPer(): Observable<ContratPer[]> {
    if (!this.individu.estIndividuPER) return of([]);
    return this.store
      .dispatch(new IndividuContratsPerRequest())
      .pipe(
        map(() =>
          filterContratsPer(false, this.store.selectSnapshot(IndividuState.contratsPer)?.contrats ?? []),
        ),
      );
  }

  // The keeper's switches and limits

  getActivationVersementPer(): boolean {
    return this.keeper.isOn(OrganisationEnum.ACTIVATION_VERSEMENT_PER) && this.individu.estIndividuPER;
  }

  /** An insurer's contract takes payments that are not deducted. */
  getActivationVvNonDefiscPer(): boolean {
    return this.keeper.isOn(OrganisationEnum.ACTIVTATION_VV_NON_DESFISC_PER);
  }

  /** The phone application offers the card. */
  getDisplayVVCBAppliParam(): boolean {
    return this.keeper.isOn(OrganisationEnum.ACTIVATION_VV_CB_APPLI);
  }

  /** The most that can be entered; 0 for no limit. */
  getPlafondVVAutorise(): number {
    return this.limit(OrganisationEnum.PLAFOND_VVIND_WEBSAL_AUTORISE_SAISIE);
  }

  getSeuilVVOrigineFonds(): [number, number] {
    return [
      this.limit(OrganisationEnum.SEUIL_VV_ORIGINE_FONDS),
      this.limit(OrganisationEnum.SEUIL_VV_ORIGINE_FONDS_2),
    ];
  }

  getNbrVVConcomitantAurotise(): number {
    return this.limit(OrganisationEnum.NOMBRE_VV_CONCOMITANTS_AUTORISES);
  }

  getSeuilRetention(): number {
    return this.limit(OrganisationEnum.SEUIL_RETENTION_VV);
  }

  getPeriodeRetention(): number {
    return this.limit(OrganisationEnum.PERIODE_RETENTION_VV);
  }

  /** 0 for one that is not set. */
  protected limit(name: OrganisationEnum): number {
    return this.keeper.limit(name) ?? 0;
  }
}
