import { computed, Injectable } from '@angular/core';
import type {
  CasRachat,
  CredentialOrSMSCode,
  DemandeService,
  PositionEligible,
  RachatParams,
  Seuil,
  SeuilFonds,
  SimulationRachat,
} from '@zuv/models';
import { frenchDay, sumAmounts } from '@zuv/utils';
import { map, type Observable, throwError } from 'rxjs';
import { DemandesRequest } from '../core/demandes-service/demandes-service.action';
import { DemandesState } from '../core/demandes-service/demandes-service.state';
import { JuridiqueState } from '../core/juridique/juridique.state';
import { isEligibleNotaire } from '../core/juridique/juridique.utils';
import {
  AjoutSeuilFond,
  DeleteSeuilFond,
  RachatPositionsEligiblesRequest,
  RachatProgRequest,
  RachatRequest,
  RachatSuccess,
  ResetRachat,
  SetChoixRemboursement,
  SetDispositifForm,
  SetModeReglement,
  SetParcours,
  SimulationRachatRequest,
  ValidateReglement,
  ValidateUpload,
  ValidateUploadIbanNotaire,
} from '../core/rachat/rachat.action';
import {
  type ChoixRachat,
  type ChoixRemboursement,
  type DispositifForm,
  type ModeReglementRachat,
  type RachatSynthese,
  TypeParcoursRachat,
} from '../core/rachat/rachat.model';
import { RachatState } from '../core/rachat/rachat.state';
import {
  getPresenceCCBInCurrentRachat,
  instructionsRachat,
  isSameFond,
  ordreOf,
} from './calculs/instructions';
import { type PlanRachetable, plansOf, positionsRetenues } from './calculs/plans';
import { calculDelaiDate, donneeTimelineOf } from './calculs/recap';
import { MOTIF_EXCEPTIONNEL, normalizeString } from './calculs/situation';
import { RachatEcheances } from './facade/rachat-echeances';

type FondOfPlan = Pick<SeuilFonds, 'idDispositif' | 'idFonds'>;

/** The facade of the withdrawal: the journey under way, from its case to its request. */
@Injectable()
export class RachatProviderImpl extends RachatEcheances {
  private readonly casES = this.store.selectSignal(JuridiqueState.deblocageMotifES);

  // The journey and its case

  readonly rachatAccueilForm = computed(() => this.state().choixRachatForm);
  readonly dataParcours = this.store.selectSignal(RachatState.getCurrentDataParcours);
  /** An early release of employee savings. */
  readonly isDeblocage = computed(() => this.rachatAccueilForm()?.typeRachat === 'ES');
  /** One from a retirement contract. */
  readonly isContrat = computed(() => this.rachatAccueilForm()?.typeRachat === 'RC');
  /** The saver chooses amounts, and they are paid at once. */
  readonly isPonctuel = computed(
    () => this.isDeblocage() || this.typeParcours() === TypeParcoursRachat.DISPO,
  );
  readonly rachatExceptionnel = computed(() => this.rachatAccueilForm()?.choixMotif === MOTIF_EXCEPTIONNEL);

  readonly sousMotifChoisi = computed(() =>
    (this.isContrat() ? this.state().art83BaseJuridique : this.casES())?.find(
      ({ idSousMotif }) => idSousMotif === this.rachatAccueilForm()?.choixSSmotif,
    ),
  );

  readonly nomMotifForTag = computed(() => {
    const motif = this.sousMotifChoisi();
    return motif ? normalizeString(motif.nomSousMotif ?? motif.codeSousMotif) : 'disponible';
  });

  /** The last day of the case, when it has a window. */
  readonly dateDelai = computed(() => {
    const [dateMotif, since] = [
      this.rachatAccueilForm()?.dateMotif,
      this.sousMotifChoisi()?.dateMinimaleMotif,
    ];
    return dateMotif && since ? calculDelaiDate(dateMotif, since, frenchDay()) : undefined;
  });

  private readonly cas = computed((): CasRachat => {
    const form = this.rachatAccueilForm();
    return form
      ? {
          idSousMotif: form.choixSSmotif,
          dateMotif: form.dateMotif,
          idEnt: form.choixEntreprise || undefined,
        }
      : {};
  });

  setParcours(typeParcours: TypeParcoursRachat, choixRachatForm?: ChoixRachat): void {
    this.store.dispatch(new SetParcours(typeParcours, choixRachatForm));
  }

  reset(): void {
    this.store.dispatch(new ResetRachat());
  }

  // What can be withdrawn, and what the saver takes of it

  /** The sub-plans that have something to give. */
  readonly positions = computed(
    () => this.dataParcours()?.positionsEligibles?.dispositifs.filter(({ fonds }) => fonds.length) ?? [],
  );
  readonly choixRemboursement = computed(() => this.state().choixRemboursement);
  readonly isRachatTotal = computed(() => !!this.choixRemboursement()?.startsWith('TOTAL'));
  readonly positionsRetenues = computed(() => positionsRetenues(this.positions(), this.choixRemboursement()));
  readonly formByDispositif = computed(() => this.state().formByDispositif);
  readonly switchDispositif = computed(() => this.state().switchDispositif);

  readonly instructions = computed(() =>
    instructionsRachat({
      positions: this.positionsRetenues(),
      choix: this.choixRemboursement(),
      seuils: this.dataParcours()?.seuils,
      formByDispositif: this.formByDispositif(),
      switchDispositif: this.switchDispositif(),
    }),
  );

  /** What the saver takes of one plan. */
  mtRetire({ parts }: PlanRachetable): number {
    const lines = this.instructions().filter(line =>
      parts.some(({ idDispositif }) => idDispositif === line.idDispositif),
    );
    return sumAmounts(lines.map(({ montant }) => montant));
  }

  /** The plans that can give something, each with what the saver takes of it. */
  plansRenseignes(): PlanRachetable[] {
    return plansOf(this.positionsRetenues()).map(plan => ({
      ...plan,
      mtRenseigne: this.mtRetire(plan) || undefined,
    }));
  }

  /** Those of the funds that are sold. */
  readonly seuils = computed(
    () =>
      this.dataParcours()?.seuils?.filter(seuil =>
        this.instructions().some(line => isSameFond(line, seuil)),
      ) ?? [],
  );

  /** All sub-plans that the case opens, also those of which everything is held back. */
  getPositionsEligibles(): Observable<PositionEligible[]> {
    return this.store
      .dispatch(new RachatPositionsEligiblesRequest(this.cas()))
      .pipe(map(() => this.dataParcours()?.positionsEligibles?.dispositifs ?? []));
  }

  positionsOf(code: string | null): PositionEligible[] {
    return this.positionsRetenues().filter(({ codeDispositifMetier }) => codeDispositifMetier === code);
  }

  setChoixRemboursement(choix: ChoixRemboursement): void {
    this.store.dispatch(new SetChoixRemboursement(choix));
  }

  setDispositifForm(code: string, form: DispositifForm, excludeDispo: boolean): void {
    this.store.dispatch(new SetDispositifForm({ code, form, excludeDispo }));
  }

  getSeuil(fond: FondOfPlan): SeuilFonds | undefined {
    return this.dataParcours()?.seuils?.find(seuil => isSameFond(seuil, fond));
  }

  /** Without a threshold, removes the fund's. */
  saveSeuilFond(fond: FondOfPlan, seuil?: Seuil | null): void {
    this.store.dispatch(seuil ? new AjoutSeuilFond({ ...seuil, ...fond }) : new DeleteSeuilFond(fond));
  }

  validateUpload(idLot: string, flagAttestationSimplifiee: boolean | null): void {
    this.store.dispatch(new ValidateUpload(idLot, flagAttestationSimplifiee));
  }

  // Where the money goes

  /** The case allows it, and the account keeper too. */
  readonly isEligibleNotaire = computed(
    () => isEligibleNotaire(this.sousMotifChoisi()?.codeSousMotif) && this.activationPaiementNotaire(),
  );
  /** A notary gets only what is released early. */
  readonly offersNotaire = computed(() => this.isEligibleNotaire() && this.sells('mtBrutIndispo'));
  readonly instructionDispo = computed(() => this.sells('mtBrutDispo'));
  readonly modeReglement = computed(
    (): ModeReglementRachat => (this.offersNotaire() && this.state().modeReglement) || 'PRELEV',
  );
  readonly isUploadIbanNotaireValidated = computed(() => !!this.state().isUploadIbanNotaireValidated);
  readonly isReglementValidated = computed(() => !!this.state().isReglementValidated);
  readonly isFullEntPay = computed(() => !!this.state().isFullEntPay);

  private sells(kind: 'mtBrutDispo' | 'mtBrutIndispo'): boolean {
    return this.isRachatTotal()
      ? this.positionsRetenues().some(({ fonds }) => fonds.some(fond => fond[kind] > 0))
      : this.instructions().some(({ isDispo }) => isDispo === (kind === 'mtBrutDispo'));
  }

  setModeReglement(mode: ModeReglementRachat): void {
    this.store.dispatch(new SetModeReglement(mode));
  }

  validateUploadIbanNotaire(): void {
    this.store.dispatch(new ValidateUploadIbanNotaire());
  }

  validateReglement(): void {
    this.store.dispatch(new ValidateReglement());
  }

  // The request

  readonly simulationResponse = computed(() => this.state().rachatSimulationResponse);
  readonly presenceCCB = computed(() =>
    getPresenceCCBInCurrentRachat(this.instructions(), this.choixRemboursement()),
  );
  /** The simulated net amount is more than the exceptional release has left. */
  readonly isAbovePlafond = computed(() => this.exceedsPlafond(this.simulationResponse()?.montantNet ?? 0));

  readonly getDonneesTimeline = computed(() => {
    const context = {
      isExceptionnel: this.rachatExceptionnel(),
      seuilRetention: this.seuilRetention(),
      hasPieces: !!this.dataParcours()?.isUploadValidated,
    };
    const asked = this.state().rachatParams?.instructions ?? [];
    return (
      this.simulationResponse()?.operationsIndividuellesDto.map(one =>
        donneeTimelineOf(one, asked, context),
      ) ?? []
    );
  });

  exceedsPlafond(montant: number): boolean {
    return (
      this.rachatExceptionnel() && montant > (this.infosRachatExceptionnel()?.montantTotalNetRestant ?? 0)
    );
  }

  /** Simulates what is entered now; that is then what `executeRachat` sends. Fails with a refusal. */
  getSimulation(): Observable<SimulationRachat | undefined> {
    const params: RachatParams = {
      ...this.cas(),
      type: this.choixRemboursement() === 'TOTAL' ? 'TOTAL' : 'PARTIEL',
      instructions: this.instructions(),
      flagReglementTiers: this.modeReglement() === 'NOTAIRE',
    };
    return this.store
      .dispatch(new SimulationRachatRequest(params))
      .pipe(map(() => this.simulationResponse()));
  }

  /** Answers as soon as the back end has accepted. A refusal is recorded as `VALIDATION_RACHAT_ERR`. */
  executeRachat(credential: CredentialOrSMSCode): Observable<RachatSynthese> {
    const request = this.requestOf(credential);
    if (!request) return throwError(() => new Error('No withdrawal is ready to be sent'));
    return this.requests.ask(request, RachatSuccess).pipe(map(({ payload }) => payload));
  }

  private requestOf(credential: CredentialOrSMSCode): object | undefined {
    if (this.isProgramme()) {
      const programme = this.rachatProgParams();
      return programme && new RachatProgRequest({ ...programme, ...credential });
    }
    const { rachatParams } = this.state();
    const ordre =
      rachatParams && ordreOf(rachatParams, this.dataParcours(), this.modeReglement() === 'NOTAIRE');
    return ordre && new RachatRequest({ ...ordre, ...credential }, this.nomMotifForTag());
  }

  loadDemandeService(): Observable<DemandeService[]> {
    return this.store
      .dispatch(new DemandesRequest())
      .pipe(map(() => this.store.selectSnapshot(DemandesState.getDemandes) ?? []));
  }
}
