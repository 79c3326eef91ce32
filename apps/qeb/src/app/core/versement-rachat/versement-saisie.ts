import { inject } from '@angular/core';
import {
  type CheckLcbft,
  type CheckLcbftParams,
  type FraisVersement,
  type InitVersement,
  type InstructionVersement,
  type ModeReglement,
  MotifJustificatif,
  type OuiNon,
  type Periodicite,
  type SimulationAbondement,
  type SimulationTarification,
  type SimulationTarificationParams,
  type TypeVersement,
  type VersementAbonde,
} from '@zuv/models';
import { sumAmounts } from '@zuv/utils';
import { catchError, forkJoin, map, type Observable, of } from 'rxjs';
import { AbondementProvider } from '../entreprise/abondement/abondement.provider';
import { PanachageSaveRepartitionCible } from '../panachage/panachage.action';
import { isEpargneRetraite, isEpargneSalariale } from '../utils/plan-family';
import type { GroupeDispositifs } from '../utils/plan-groups';
import {
  contratOf,
  convertInitVersement,
  isAssureur,
  positionsPayees,
  totalOf,
  withoutSplit,
} from './dispositif-choisi';
import { KeepPaiementCb } from './paiement-cb.action';
import { PerServices } from './per.service';
import { motifOrigineFonds } from './plafonds';
import { VersementPlans } from './versement-plans';
import * as actions from './versement-rachat.action';
import { VersementRachatState } from './versement-rachat.state';
import type {
  ChoixOperation,
  Devis,
  DispositifChoisi,
  FrequenceVersement,
  SaisieVersement,
} from './versement.model';
import { VersementService } from './versement.service';

/** The payments that earn all the matching that is left, or that the saver has no right to any. */
export type OptVersement = { abdOpt: number; versementList: VersementAbonde[] } | { flagSansDroit: true };

const GROUPES = { 'versement-es': 'PEE', 'versement-er': 'PERCO', abondement: '' } as const;
const FRAIS_TRAITEMENT = 'OI-VVDF-TRAITEMENT';

/** The part of the payment facade that holds what the saver enters, and says what it costs and earns. */
export abstract class VersementSaisie extends VersementPlans {
  private readonly matching = inject(AbondementProvider);
  protected readonly payments = inject(VersementService);
  protected readonly per = inject(PerServices);

  /** A signal: the steps bar follows what these members give. */
  protected readonly saisie = this.store.selectSignal(VersementRachatState.saisie);

  /** Forgets the payment in progress. */
  reset(): void {
    this.store.dispatch([
      new actions.VersementRachatReset(),
      new KeepPaiementCb(),
      new PanachageSaveRepartitionCible(),
    ]);
  }

  // Goal, company, frequency

  get choixOperation(): ChoixOperation | undefined {
    return this.saisie().choixOperation;
  }

  get idEntrepriseChoisie(): string {
    return this.saisie().idEntrepriseChoisie ?? this.idEntreprise;
  }

  get frequenceVersement(): FrequenceVersement | undefined {
    return this.saisie().frequenceVersement;
  }

  get periodicite(): Periodicite | undefined {
    return this.saisie().periodicite;
  }

  get codeTypeVersement(): TypeVersement {
    return this.frequenceVersement === 'unique' ? 'VVL' : 'VVP';
  }

  /**
   * Matching is earned by a one-off payment in one company: that goal settles both. Chosen again, it keeps its company,
   * which the matching page may have named.
   */
  addTypeChoice(
    choixOperation: ChoixOperation,
    idEntrepriseChoisie = choixOperation === this.choixOperation
      ? this.idEntrepriseChoisie
      : this.idEntreprise,
  ): void {
    this.answer(
      choixOperation === 'abondement'
        ? { choixOperation, idEntrepriseChoisie, frequenceVersement: 'unique' }
        : { choixOperation },
    );
  }

  addFrequence(
    idEntrepriseChoisie: string,
    frequenceVersement: FrequenceVersement,
    periodicite?: Periodicite,
  ): void {
    this.answer({ idEntrepriseChoisie, frequenceVersement, periodicite });
  }

  // Plans and amounts

  /** In the order of their split screens. */
  get dispositifsChoisis(): DispositifChoisi[] {
    return this.saisie().dispositifsChoisis ?? [];
  }

  get montantVersement(): number {
    return totalOf(this.dispositifsChoisis);
  }

  /** The payment goes to an "ART 83" contract, and then to nothing else. */
  get flagArt83(): boolean {
    return this.dispositifsChoisis.some(({ dispositifArt83 }) => dispositifArt83);
  }

  /** Where the payment goes on after its amount, when its contract has pages of its own. */
  get adresseCompartiment(): string | undefined {
    const { codeDispositifMetier = '', codeCompartiment } = this.dispositifsChoisis[0] ?? {};
    return (
      codeCompartiment &&
      `/panachage/${encodeURIComponent(codeDispositifMetier)}/versement/${codeCompartiment}`
    );
  }

  get switchDeductibleART83(): OuiNon {
    return this.dispositifsChoisis.find(isAssureur)?.switchPacte === false ? 'N' : 'O';
  }

  getDispositifById(codeDispositifMetier: string): DispositifChoisi | undefined {
    return this.dispositifsChoisis.find(plan => plan.codeDispositifMetier === codeDispositifMetier);
  }

  /** The fees of one amount in one plan, with the insurer's check where he makes one. */
  getDevis(plan: GroupeDispositifs, montant: number, deductible: boolean): Observable<Devis> {
    if (isAssureur(plan)) return this.getFraisArt83(plan, montant);
    const [position] = positionsPayees(plan, deductible, this.frequenceVersement);
    if (!plan.flagDeployePacte || !position) return of({ montantFrais: 0 });
    const { id } = this.individu;
    const idFonds = position.positionsSalarieFondsDto[0]?.idFonds ?? '';
    return this.getSimulationTarification({
      idInd: id,
      idEnt: this.idEntrepriseChoisie,
      idUser: id,
      valType: 'montant',
      typeReglement: '',
      montant,
      instructions: [{ idDispositif: position.idDispositif, idFonds, valeur: montant }],
    }).pipe(
      map(({ fraisDtoListe }) =>
        (fraisDtoListe ?? []).filter(({ nomProduit }) => nomProduit === FRAIS_TRAITEMENT),
      ),
      map(fees => ({ montantFrais: sumAmounts(fees.map(({ montantTTC }) => montantTTC)) })),
    );
  }

  private getFraisArt83(plan: GroupeDispositifs, montant: number): Observable<Devis> {
    const contrat = contratOf(plan);
    const { codeTypeVersement, periodicite: frequence } = this;
    return forkJoin([
      // The insurer prices a schedule like a one-off payment.
      this.getMontantFrais({ ...contrat, typeVersement: 'VVL', montantBrut: montant }),
      this.checkLCBFT({ ...contrat, montantVersementActuel: montant, codeTypeVersement, frequence }),
    ]).pipe(
      map(([frais, checkLCBFT]) => ({
        montantFrais: frais.montantFraisVersement,
        pourcentageFrais: frais.tauxFraisVersement,
        montantsNetsFrais: frais.montantNetVersement,
        checkLCBFT,
      })),
    );
  }

  getSimulationTarification(params: SimulationTarificationParams): Observable<SimulationTarification> {
    return this.requests.send(
      new actions.GetSimulationTarificationRequest(params),
      this.payments.postSimulationTarification(params),
      actions.GetSimulationTarificationSuccess,
    );
  }

  getMontantFrais(params: actions.VersementRachatMontantfrais['payload']): Observable<FraisVersement> {
    const { idContrat, numAffilie, typeVersement, montantBrut } = params;
    return this.requests.send(
      new actions.VersementRachatMontantfrais(params),
      this.per.getTauxfrais(idContrat, numAffilie, typeVersement, montantBrut),
      actions.VersementRachatMontantfraisSuccess,
    );
  }

  checkLCBFT(params: CheckLcbftParams): Observable<CheckLcbft> {
    return this.requests.send(
      new actions.CheckLCBFTRequest(params),
      this.payments.checkLCBFT(params),
      actions.CheckLCBFTSuccess,
    );
  }

  getInitVersement(params: actions.InitVersementRequest['payload']): Observable<InitVersement> {
    const { idContrat, numAffilie, codeLangue, deductible } = params;
    return this.requests.send(
      new actions.InitVersementRequest(params),
      this.per.getInitVersement(idContrat, numAffilie, codeLangue, deductible),
      actions.InitVersementSuccess,
    );
  }

  /** An insurer's plan with its net amount spread over the contract's supports; any other as it is. */
  nextArt83(plan: DispositifChoisi): Observable<DispositifChoisi> {
    if (!isAssureur(plan)) return of(plan);
    return this.getInitVersement({
      ...contratOf(plan),
      codeLangue: 'fr',
      deductible: plan.switchPacte ? 'O' : 'N',
    }).pipe(map(init => convertInitVersement(plan, init)));
  }

  addDisposChoice(dispositifsChoisis: DispositifChoisi[]): void {
    this.answer({ dispositifsChoisis });
  }

  // The split

  addSupportsChoice(plan: DispositifChoisi): void {
    this.store.dispatch(new actions.VersementRachatDispositifChoisi(plan));
  }

  deleteSupportsChoice(plan: DispositifChoisi): void {
    this.store.dispatch(new actions.VersementRachatDispositifChoisi(withoutSplit(plan)));
  }

  // Matching

  /** His company promotes its matching and takes one-off payments, and some matching is known to be left. */
  getFlagCommunicationAbdVVE(): Observable<boolean> {
    return this.getEntrepriseById(this.idEntreprise)?.flagVVEInternet
      ? this.getFlagCommunicationAbd()
      : of(false);
  }

  getFlagCommunicationAbd(idEnt = this.idEntreprise): Observable<boolean> {
    const { flagSimulateurAbd, flagCommunicationAbd } =
      this.getEntrepriseById(idEnt)?.habilitationEntreprise ?? {};
    if (!flagSimulateurAbd || !flagCommunicationAbd) return of(false);
    return this.matching.getAbondement(idEnt).pipe(
      map(({ abondementRestant }) => abondementRestant > 0),
      catchError(() => of(false)),
    );
  }

  getOptVersement(goal: ChoixOperation, idEnt = this.idEntreprise): Observable<OptVersement> {
    const parameters = { oav: 'VV', cadre: 'NORMAL', niveau: 'Dispositif', flagAbondementConsomme: true };
    return this.matching
      .postOptimisationVersement(idEnt, '', { ...parameters, groupeDispositif: GROUPES[goal] })
      .pipe(
        map(({ versement }) =>
          versement
            ? {
                abdOpt: sumAmounts(versement.map(({ mtAbondement }) => mtAbondement)),
                versementList: versement,
              }
            : { flagSansDroit: true },
        ),
      );
  }

  /** The optimiser's proposal for the plans of a goal. */
  getVersement(goal: ChoixOperation, idEnt = this.idEntreprise): Observable<VersementAbonde[]> {
    const isOfGoal = {
      'versement-es': isEpargneSalariale,
      'versement-er': isEpargneRetraite,
      abondement: () => true,
    }[goal];
    return this.matching
      .postOptimisationVersement(idEnt, '', { oav: 'VV', groupeDispositif: GROUPES[goal] })
      .pipe(map(({ versement = [] }) => versement.filter(({ typeDispositif }) => isOfGoal(typeDispositif))));
  }

  /** What the company would add to these lines of the payment. */
  postSimulationAbondement(instructions: InstructionVersement[]): Observable<SimulationAbondement> {
    return this.matching.postSimulationAbondement({
      idEnt: this.idEntrepriseChoisie,
      idInd: this.individu.id,
      mtVersement: sumAmounts(instructions.map(({ valeur }) => valeur)),
      casGestion: 'VV',
      origineAvoirs: 'VV',
      cadre: 'NORMAL',
      valType: 'montant',
      instructions,
    });
  }

  // Payment mode and proofs

  get modeReglementVersement(): ModeReglement | undefined {
    return this.saisie().modeReglementVersement;
  }

  get jourPrelev(): number | undefined {
    return this.saisie().jourPrelev;
  }

  addModeReglement(modeReglementVersement: ModeReglement, jourPrelev?: number): void {
    this.answer({ modeReglementVersement, jourPrelev });
  }

  /** Of all chosen plans together; absent when no insurer has checked any. */
  get checkLCBFTValue(): CheckLcbft | undefined {
    const checks = this.dispositifsChoisis.flatMap(({ checkLCBFT }) => checkLCBFT ?? []);
    if (!checks.length) return undefined;
    return { lcbft: checks.some(({ lcbft }) => lcbft), blocageVv: checks.some(({ blocageVv }) => blocageVv) };
  }

  /** The proofs of the money's origin that this total needs. An "ART 83" contract has its insurer's check instead. */
  get motifOrigineFonds(): MotifJustificatif | undefined {
    return this.flagArt83
      ? undefined
      : motifOrigineFonds(this.montantVersement, this.getSeuilVVOrigineFonds());
  }

  /** The proofs that an insurer wants before a direct debit; for a compartment, whatever the mode that is yet to come. */
  get motifLcbft(): MotifJustificatif | undefined {
    return this.checkLCBFTValue?.lcbft &&
      (this.adresseCompartiment || this.modeReglementVersement === 'PRELEV')
      ? MotifJustificatif.LCBFT
      : undefined;
  }

  lotUploadOf(motif: MotifJustificatif | undefined): string | undefined {
    return motif && this.saisie().lotsUpload?.[motif];
  }

  isUploadValidated(motif: MotifJustificatif | undefined): boolean {
    return !!this.lotUploadOf(motif);
  }

  validateUpload(codeSousMotif: MotifJustificatif, lotUpload: string): void {
    this.store.dispatch(new actions.VersementRachatUploadValidated({ codeSousMotif, lotUpload }));
  }

  private answer(entries: SaisieVersement): void {
    this.store.dispatch(new actions.VersementRachatSaisie(entries));
  }
}
