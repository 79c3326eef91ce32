import { inject, InjectionToken } from '@angular/core';
import { GLOSSIM_PROVIDER, GlossimState } from '@zuv/comp';
import {
  type Alerte,
  type Categorie,
  CodeAlerte,
  type ContratVersement,
  type CredentialOrSMSCode,
  type EtatCb,
  type InitVersement,
  type ModeReglement,
  type OrdreVersement,
  OrganisationEnum,
  type ParametresVersementPer,
  type RetourCb,
  type VersementEnregistre,
  type VersementProgramme,
} from '@zuv/models';
import { defer, forkJoin, map, type Observable, of, switchMap, tap } from 'rxjs';
import { AlerteByCodesRequest, AlerteRequest } from '../alerte/alerte.action';
import type { AlerteRendue } from '../alerte/alerte.model';
import { AlerteState } from '../alerte/alerte.state';
import { AlerteUtilService } from '../alerte/alerte-util.service';
import { AppShowSnackBar } from '../app/app.action';
import { ConfigState } from '../config/config.state';
import { DemandeJetonRequest, DemandesRequest } from '../demandes-service/demandes-service.action';
import { DemandesState } from '../demandes-service/demandes-service.state';
import {
  DocJetonRequest,
  TelechargerChequeRequest,
  TelechargerChequeSuccess,
} from '../operation/journal/journal.action';
import { OperationArt83Success, OperationSuccess } from '../operation/operation.action';
import { OptionsPaiementRequest } from '../operation/options-paiement/options-paiement.action';
import { OptionsPaiementState } from '../operation/options-paiement/options-paiement.state';
import { contratOf, instructionsVersement } from './dispositif-choisi';
import * as card from './paiement-cb.action';
import { DROPPED, lasting, PAID, PaiementCbState } from './paiement-cb.state';
import { ceilingRefusal, isAbovePlafond } from './plafonds';
import { PrestaCbService } from './presta-cb.service';
import * as actions from './versement-rachat.action';
import { VersementRachatState } from './versement-rachat.state';
import { VersementSaisie } from './versement-saisie';

/**
 * The facade of a voluntary payment, for all areas that pay in. This last part settles it: accounts, ceilings, posts,
 * card, papers, alerts. It stands on the slices of `journey-states.ts`.
 */
export class VersementProviderImpl extends VersementSaisie {
  private readonly alertes = inject(AlerteUtilService);
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly cards = inject(PrestaCbService);

  /** The proof of a contract's new account, until its payment is recorded. No slice can hold a file. */
  private piecesJointes: readonly File[] = [];

  private readonly tellCeiling = tap<VersementEnregistre>({
    error: failure => {
      const ceiling = this.ceilingRefusal(failure);
      if (!ceiling) return;
      const message = this.glossim.translateKey(ceiling.key, ceiling.interpolation);
      this.store.dispatch(new AppShowSnackBar({ message, opts: { duration: 5000 } }));
    },
  });

  /** What the contract being paid into needs and allows, with the account that was signed for meanwhile. */
  readonly initVersement = this.store.selectSignal(VersementRachatState.initVersement);
  readonly flagSignature = this.store.selectSignal(VersementRachatState.flagSignature);

  override reset(): void {
    this.piecesJointes = [];
    super.reset();
  }

  // Ceilings of a direct debit

  getPlafondVVErreurSaisie(montant: number, mode: ModeReglement | undefined): boolean {
    return isAbovePlafond(montant, mode, this.limit(OrganisationEnum.PLAFOND_VVIND_WEBSAL_ERREUR_SAISIE));
  }

  getPlafondVVBlanchiment(montant: number, mode: ModeReglement | undefined): boolean {
    return isAbovePlafond(montant, mode, this.limit(OrganisationEnum.PLAFOND_VVIND_WEBSAL_BLANCHIMENT));
  }

  /** How much may still be paid in, when that is why a payment is refused. */
  ceilingRefusal(failure: unknown) {
    return ceilingRefusal(failure, this.lang);
  }

  // The account of a contract

  /** Of the chosen "ART 83" contract; loaded anew after the trip to the card provider, which keeps no account. */
  getCoordonneBancaireBdb(): Observable<InitVersement> {
    const held = this.initVersement();
    return held
      ? of(held)
      : this.getInitVersement({ ...this.contrat, deductible: this.switchDeductibleART83 });
  }

  /** Fails when the back end refuses the code; the account is kept only when it doesn't. */
  addMandatBdb(
    {
      piecesJointes = [],
      ...account
    }: { iban: string; bic: string; piecesJointes?: readonly File[] } & CredentialOrSMSCode,
    contrat = this.contrat,
  ): Observable<void> {
    return this.store
      .dispatch(new actions.VersementRachatMandatBdb({ ...contrat, ...account }))
      .pipe(tap(() => (this.piecesJointes = piecesJointes)));
  }

  /** The files that are to follow the payment: those of a new account that it debits. */
  get piecesRib(): readonly File[] {
    return this.isNewAccountDebited ? this.piecesJointes : [];
  }

  postUploadRib(params: actions.VersementRachatUploadRibRequest['payload']): Observable<unknown> {
    const { piecesJointes, idContrat, numAffilie, referenceOperation } = params;
    return this.requests.send(
      new actions.VersementRachatUploadRibRequest(params),
      this.per.postUploadRib(piecesJointes, idContrat, numAffilie, referenceOperation),
      actions.VersementRachatUploadRibSuccess,
    );
  }

  private get contrat(): ContratVersement {
    return contratOf(this.dispositifsChoisis[0]!);
  }

  private get isNewAccountDebited(): boolean {
    return this.flagSignature() && this.modeReglementVersement === 'PRELEV';
  }

  // Posts

  /** Sends the payment in progress on the road that its plans and its frequency call for. */
  postVersement(credential: CredentialOrSMSCode): Observable<VersementEnregistre> {
    const order = { ...this.ordre, ...credential };
    if (this.flagArt83) {
      const flagSignature = this.isNewAccountDebited;
      return this.postVersementPer(order, {
        ...this.contrat,
        statutRib: flagSignature ? 'NOUVEAU' : 'EXISTANT',
        flagSignature,
        deductible: this.switchDeductibleART83,
      });
    }
    if (this.dispositifsChoisis.some(({ isAssurantiel }) => isAssurantiel))
      return this.postVersementPeruPercola(order);
    return order.periodicite ? this.postVersementProgramme(order) : this.postVersementExceptionnel(order);
  }

  postVersementExceptionnel(order: actions.OrdreConfirme): Observable<VersementEnregistre> {
    return this.post(
      new actions.PostVersementExceptionnelRequest(order),
      this.payments.createVVE(order).pipe(this.tellCeiling),
      actions.PostVersementExceptionnelSucces,
    );
  }

  postVersementProgramme(order: actions.OrdreConfirme): Observable<VersementEnregistre> {
    return this.post(
      new actions.PostVersementProgrammeRequest(order),
      this.payments.createVVP(order).pipe(this.tellCeiling),
      actions.PostVersementProgrammeSucces,
    );
  }

  postVersementPeruPercola(order: actions.OrdreConfirme): Observable<VersementEnregistre> {
    return this.post(
      new actions.PostVersementPeruPercolaRequest(order),
      this.payments.createVPeruPercola(order),
      actions.PostVersementPeruPercolaSucces,
    );
  }

  postVersementPer(
    validationVersement: actions.OrdreConfirme,
    params: ParametresVersementPer,
  ): Observable<VersementEnregistre> {
    return this.requests.send(
      new actions.VersementRachatPostVersementRequest({ ...params, validationVersement }),
      this.per.postVersementPerFiabilisation(validationVersement, params).pipe(map(({ message }) => message)),
      OperationArt83Success,
    );
  }

  /** What is recorded becomes the current operation, too. */
  private post(
    request: object,
    call: Observable<VersementEnregistre>,
    success: new (recorded: VersementEnregistre) => object,
  ): Observable<VersementEnregistre> {
    const recorded = call.pipe(tap(operation => this.store.dispatch(new OperationSuccess(operation))));
    return this.requests.send(request, recorded, success);
  }

  private get ordre(): OrdreVersement {
    const plans = this.dispositifsChoisis;
    return {
      montantVersement: this.montantVersement,
      modeReglement: this.modeReglementVersement!,
      instructions: plans.flatMap(instructionsVersement),
      periodicite: this.periodicite,
      jourPrelevement: this.jourPrelev,
      idLotUpload: this.lotUploadOf(this.motifOrigineFonds),
      idLotUploadLcbft: this.lotUploadOf(this.motifLcbft),
      repartitions: plans
        .flatMap(({ repartitionCible }) => repartitionCible ?? [])
        .map(({ numContrat, codeCompartiment, investissementAHorizon: managed, investissementsLibres }) => ({
          numContrat,
          codeCompartiment,
          investissementAHorizon: managed && {
            profilDeRisque: managed.profilDeRisque,
            pourcentage: managed.pourcentage,
          },
          investissementsLibres: investissementsLibres.map(({ idFonds, pourcentage }) => ({
            idFonds,
            pourcentage,
          })),
        })),
    };
  }

  // Schedules

  loadVersementsVolontairesProgrammes(): Observable<VersementProgramme[]> {
    return defer(() => this.store.dispatch(new actions.GetVVPRequest())).pipe(map(() => this.vvp));
  }

  get vvp(): VersementProgramme[] {
    return this.store.selectSnapshot(VersementRachatState.vvp) ?? [];
  }

  // The card

  /** "PAYBOX" or "ATOS". */
  getPrestaCB(): string {
    return this.keeper.text(OrganisationEnum.PRESTA_CB) ?? '';
  }

  /** "ATOS" is paid through a form inside our own page. */
  get isVantrelActive(): boolean {
    return this.keeper.isOn(OrganisationEnum.VV_CB_WUZ_VANTREL_V_3_0);
  }

  get vantrelUrl(): string | undefined {
    return this.store.selectSnapshot(ConfigState.config)?.vantrelUrl;
  }

  get vantrelPublicKey(): string | undefined {
    return this.store.selectSnapshot(ConfigState.config)?.vantrelPublicKey;
  }

  /** The provider's form as HTML, or the token of the embedded form. */
  callPrestaCB(idOpeInd: string, retour: RetourCb): Observable<string> {
    const prestaCB = this.getPrestaCB();
    const langue = prestaCB === 'PAYBOX' ? 'FRA' : this.store.selectSnapshot(GlossimState.activeLng).slice(3);
    const demande = {
      ...this.payer,
      idOpeInd,
      prestaCB,
      langue,
      isVantrelActive: this.isVantrelActive,
      retour,
    };
    return this.requests.send(
      new card.CallPrestaCBRequest(demande),
      this.cards.callPrestaCB(demande),
      card.CallPrestaCBSuccess,
    );
  }

  /** The same for a contract that an insurer keeps; always a form. */
  callPrestaCBJyx(
    idOpeInd: string,
    retour: RetourCb,
    montant = this.montantVersement,
    contrat = this.contrat,
    compteReflet = this.initVersement()?.compteReflet,
  ): Observable<string> {
    const demande = { ...this.payer, ...contrat, idOpeInd, langue: 'FRA', montant, compteReflet, retour };
    return this.requests.send(
      new card.CallPrestaCBJyxRequest(demande),
      this.cards.callPrestaCBJyx(demande),
      card.CallPrestaCBJyxSuccess,
    );
  }

  getEtatCb(reference: string): Observable<EtatCb> {
    return this.requests.send(
      new card.EtatCbRequest(reference),
      this.cards.getEtat(reference),
      card.EtatCbSuccess,
    );
  }

  /**
   * The operation that was handed over to the provider, until the saver answers a step again or leaves. Once it is paid,
   * only a new goal or his leaving ends it.
   */
  get paiementCb(): card.PaiementCbEnCours | undefined {
    const enCours = this.store.selectSnapshot(PaiementCbState.enCours);
    if (enCours?.reference === lasting.getItem(PAID)) return { ...enCours!, status: 'success' };
    return enCours?.reference === lasting.getItem(DROPPED) ? undefined : enCours;
  }

  /** What the browser's Back from the provider asks the confirmation about: a paid operation before one that was left. */
  get paiementCbQuitte(): Pick<card.PaiementCbEnCours, 'reference' | 'status'> {
    const { reference, status } = this.paiementCb!;
    const paid = lasting.getItem(PAID);
    return status || !paid ? { reference, status } : { reference: paid, status: 'success' };
  }

  /** Lets the entries, the operation's reference and the form's token outlive the page. */
  keepPaiementCb(reference: string, formToken?: string): void {
    lasting.removeItem(PAID);
    if (lasting.getItem(DROPPED) === reference) lasting.removeItem(DROPPED);
    this.store.dispatch(new card.KeepPaiementCb({ reference, formToken, saisie: this.saisie() }));
  }

  /** The provider says that the card has paid. Of a payment that the saver has left meanwhile, nothing is kept any more. */
  markPaiementCbPaid(reference: string): void {
    const { paiementCb } = this;
    const kept = paiementCb?.reference === reference ? paiementCb : { reference, saisie: {} };
    lasting.setItem(PAID, reference);
    this.store.dispatch(new card.KeepPaiementCb({ ...kept, status: 'success' }));
  }

  /** Where such a payment is being confirmed. Until then, nobody is asked how to pay it. */
  confirmationCb({ paye }: RetourCb): string | undefined {
    const { reference = '', status } = this.paiementCb ?? {};
    return status && `${paye}?${new URLSearchParams({ reference, status })}`;
  }

  /** Puts the kept entries back after the page was loaded anew. False when there is nothing to put back. */
  restorePaiementCb(): boolean {
    const kept = !this.choixOperation && this.paiementCb;
    if (kept)
      this.store.dispatch([new actions.VersementRachatReset(kept.saisie), new card.KeepPaiementCb(kept)]);
    return !!kept;
  }

  private get payer() {
    const { prenom, nom, idAdressePrincipale, adressePrincipaleDto: address } = this.individu;
    return {
      email: this.getEmailIndividu(),
      infosIndividu: {
        firstName: prenom,
        lastName: nom,
        adress: idAdressePrincipale,
        zipCode: address?.codePostal ?? null,
        city: address?.ville ?? null,
        countryCode: address?.codeUn ?? null,
      },
    };
  }

  // Papers

  /** Saves the form that goes with a cheque: that of the operation's service request, else the insurer's. */
  getBordereauChq(operation: VersementEnregistre, fileName: string): Observable<void> {
    const {
      idDS,
      idContrat = '',
      numAffilie,
      referenceOperation = '',
      typeReferenceOperation = '',
    } = operation;
    if (idDS) {
      return this.store.dispatch(new DemandesRequest()).pipe(
        map(
          () =>
            this.store.selectSnapshot(DemandesState.getDemandes)?.find(({ id }) => id === idDS)?.idRu ?? '',
        ),
        switchMap(idRu => this.store.dispatch(new DemandeJetonRequest({ idDs: idDS, idRu, fileName }))),
      );
    }
    const payment = { idContrat, numAffilie: numAffilie ?? '', referenceOperation, typeReferenceOperation };
    return this.requests
      .ask(new TelechargerChequeRequest(payment), TelechargerChequeSuccess)
      .pipe(switchMap(({ payload }) => this.getAvisOp(payload, fileName)));
  }

  getAvisOp(idRU: string, fileName: string): Observable<void> {
    return this.store.dispatch(new DocJetonRequest(idRU, fileName));
  }

  // Alerts. The slice keeps the last load only: each screen loads its own.

  loadAlertes(categories: readonly Categorie[]): void {
    this.store.dispatch(new AlerteRequest({ lang: this.lang, categories }));
  }

  getAlertes(categorie: Categorie): Observable<Alerte[]> {
    return this.store.select(AlerteState.getAlerteByCategorie(categorie));
  }

  /** As a screen shows them. */
  getAlertesRendues(categorie: Categorie): Observable<AlerteRendue[]> {
    return this.getAlertes(categorie).pipe(this.alertes.transformAlertes());
  }

  /** The saver is cleared for the sanctions list, his company pays, and he is to be told. This replaces the alerts held. */
  getIsOfac(): Observable<boolean> {
    return forkJoin([
      this.store.dispatch(new AlerteByCodesRequest({ lang: this.lang, codes: [CodeAlerte.CommOFAC] })),
      this.store.dispatch(new OptionsPaiementRequest({ idEnt: this.idEntreprise })),
    ]).pipe(
      map(
        () =>
          this.store.selectSnapshot(AlerteState.all).length > 0 &&
          !!this.store.selectSnapshot(OptionsPaiementState.optionsPaiement)?.entreprisePayeuse &&
          this.individu.flagOfacValide &&
          this.individu.estSoumisOfac,
      ),
    );
  }

  private get lang(): string {
    return this.store.selectSnapshot(GlossimState.activeLng);
  }
}

export const VERSEMENT_PROVIDER = new InjectionToken('VERSEMENT_PROVIDER', {
  factory: () => new VersementProviderImpl(),
});
