import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type {
  BaseJuridique,
  ContratPer,
  DocumentContractuel,
  Entreprise,
  Individu,
  ValeurListe,
} from '@zuv/models';
import { map, type Observable } from 'rxjs';
import {
  DemandeRenteRequest,
  DemandeRenteSuccess,
  GetPeriodiciteLovRequest,
  GetSousTypeRenteRequest,
  GetSousTypeRenteSuccess,
  ResetDemandeRente,
  UpdateChoixRente,
  UpdateInfosFiscales,
  UpdatePathParamsRequest,
} from '../core/demande-rente/demande-rente.action';
import {
  type ChoixRente,
  type InfosFiscales,
  TypeFormulaireDemandeRente,
} from '../core/demande-rente/demande-rente.model';
import {
  DemandeRenteState,
  DOC_FUTURE_RETRAITE_NAME,
  isAnnuityOf,
} from '../core/demande-rente/demande-rente.state';
import { DemandesRequest } from '../core/demandes-service/demandes-service.action';
import { DemandesState } from '../core/demandes-service/demandes-service.state';
import { DocsDemandeRenteSuccess, DocumentsContractuelsRequest } from '../core/documents/documents.action';
import { type ChosenFiles, Proofs } from '../core/documents/proofs';
import { ownCompany } from '../core/entreprise/own-company';
import { IndividuContratsPerRequest } from '../core/individu/holdings.action';
import { IndividuState } from '../core/individu/individu.state';
import { Requests } from '../core/store/requests';
import { filterContratsPer } from '../core/utils/contrats-per';

const { DM_KWEL, DM_STANDARD, DM_VOTH } = TypeFormulaireDemandeRente;

/** Streams fail with their request. Those about the chosen contract are for the steps that have one. */
@Injectable()
export class DemandeRenteProviderImpl {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly proofs = inject(Proofs);
  private readonly contratsPer = this.store.selectSignal(IndividuState.contratsPer);
  private readonly selected = this.store.selectSignal(DemandeRenteState.idSelectedContrat);

  readonly contrat = computed(() =>
    this.contratsPer()?.contrats.find(({ idContrat }) => idContrat === this.selected()),
  );
  readonly typeFormulaire = computed(
    () => [DM_KWEL, DM_VOTH].find(type => type === this.contrat()?.typeFormulaireRente) ?? DM_STANDARD,
  );
  /** The answers so far. */
  readonly bodyParam = this.store.selectSignal(DemandeRenteState.bodyParam);
  /** Known once the standard form has asked for it. */
  readonly lovPeriodicite = this.store.selectSignal(DemandeRenteState.lovPeriodicite);

  get individu(): Individu | undefined {
    return this.store.selectSnapshot(IndividuState.individu);
  }

  get idSelectedContrat(): string | undefined {
    return this.selected();
  }

  get codeSSMotif(): string | undefined {
    return this.store.selectSnapshot(DemandeRenteState.codeSSMotif);
  }

  /** The files chosen so far, by pack: they stay while the saver goes back over his answers. */
  readonly files = new Map<string, ChosenFiles>();

  reset(): void {
    this.files.clear();
    this.store.dispatch(new ResetDemandeRente());
  }

  // The contract

  getContratsPer(): Observable<ContratPer[]> {
    return this.requests
      .follow(new IndividuContratsPerRequest(), IndividuState.contratsPer)
      .pipe(map(({ contrats }) => filterContratsPer(false, contrats)));
  }

  /** Another contract inherits no answer. */
  selectContrat(idContrat: string): void {
    if (idContrat === this.idSelectedContrat) return;
    this.files.clear();
    this.store.dispatch(new ResetDemandeRente(idContrat));
    this.disptachUpdatePathParamsRequest();
  }

  disptachUpdatePathParamsRequest(): void {
    const [contrat, idInd] = [this.contrat(), this.individu?.id];
    if (!contrat || !idInd) return;
    const { idContrat, numeroAffilieRetraite: numAffilie } = contrat;
    this.store.dispatch(new UpdatePathParamsRequest({ idContrat, idInd, numAffilie }));
  }

  /** The saver's own company. */
  getEntreprise(): Observable<Entreprise | undefined> {
    return ownCompany(this.store);
  }

  /** Whether an annuity request for this contract is under way. */
  getFlagDemandeServiceRente(idContrat: string): Observable<boolean> {
    return this.requests
      .follow(new DemandesRequest(), DemandesState.getDemandes)
      .pipe(map(demandes => demandes.some(isAnnuityOf(idContrat))));
  }

  getDocumentsPerByContract(
    idEnt: string,
    idContrat: string,
  ): Observable<{ documents: DocumentContractuel[] }> {
    const parameters = {
      type: DOC_FUTURE_RETRAITE_NAME,
      statut: 'ACTIF',
      idContrat,
      metier: 'ERE',
      categorie: '',
    };
    const request = new DocumentsContractuelsRequest({ idEnt, parameters, forDemandeRente: true });
    return this.requests.ask(request, DocsDemandeRenteSuccess).pipe(map(({ payload }) => payload));
  }

  /** Null for a contract without a guide. */
  getDocumentFutureRetraite({ idEntreprise, idContrat }: ContratPer): Observable<DocumentContractuel | null> {
    return this.getDocumentsPerByContract(idEntreprise, idContrat).pipe(
      map(({ documents }) => documents[0] ?? null),
    );
  }

  // The answers

  updateInfosFiscales(answers: Partial<InfosFiscales>): void {
    this.store.dispatch(new UpdateInfosFiscales(answers));
  }

  updateChoixRente(answers: Partial<ChoixRente>): void {
    this.store.dispatch(new UpdateChoixRente(answers));
  }

  getLovPeriodicite(): Observable<ValeurListe[]> {
    return this.requests.follow(new GetPeriodiciteLovRequest(), DemandeRenteState.lovPeriodicite);
  }

  /** Its answer becomes `codeSSMotif`. */
  dispatchGetSousTypeRenteRequest(): Observable<{ sousType: string }> {
    const request = new GetSousTypeRenteRequest({
      pathParams: this.store.selectSnapshot(DemandeRenteState.sousTypeRentePathParams)!,
      bodyParams: this.store.selectSnapshot(DemandeRenteState.sousTypeRenteBodyParams),
    });
    return this.requests.ask(request, GetSousTypeRenteSuccess).pipe(map(({ payload }) => payload));
  }

  // The request

  /** Emits once. */
  getReferentielByCodeSousMotif(codeSousMotif: string): Observable<BaseJuridique> {
    return this.proofs.basis(codeSousMotif);
  }

  /** Emits only when the back end has accepted it. */
  disptachDemandeRenteRequest(idLotUpload?: string | null): Observable<{ referenceOp: string }> {
    const request = new DemandeRenteRequest({
      pathParams: this.store.selectSnapshot(DemandeRenteState.pathParams)!,
      bodyParams: { ...this.bodyParam(), ...(idLotUpload ? { idLotUpload } : {}) },
    });
    return this.requests.ask(request, DemandeRenteSuccess).pipe(map(({ payload }) => payload));
  }
}
