/*
 * Gives the steps of a switch inside a retirement contract their stored answers and their calls to
 * the server. The contract and compartment are looked up in the store at each read, then turned
 * into the parameters shared by the loading calls. Each call goes through `Requests` with its
 * request action, the service's observable and the class of its success action. The supports that
 * the saver sells, once stored, go into the request for those he can buy.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { GlossimState } from '@zuv/comp';
import type {
  ArbitragePerPost,
  CompartimentPer,
  CredentialOrSMSCode,
  GestionFinanciere,
  GrillePilotage,
  SupportPer,
  SupportsPer,
  SyntheseArbitragePer,
} from '@zuv/models';
import { map, type Observable } from 'rxjs';
import {
  GetGestionFinancierePerRequest,
  GetGestionFinancierePerSuccess,
  GetGrillePilotePerRequest,
  GetGrillePilotePerSuccess,
  GetStocksPerRequest,
  GetStocksPerSuccess,
  GetSupportEligPerRequest,
  GetSupportEligPerSuccess,
  PostArbitragesPerRequest,
  PostArbitragesPerSuccess,
  SetArbitrageEntries,
} from '../../core/arbitrage/arbitrage.action';
import type {
  ArbitrageEntries,
  CompartimentParams,
  ContratCompartiments,
  GestionChoisie,
} from '../../core/arbitrage/arbitrage.model';
import { ArbitrageService } from '../../core/arbitrage/arbitrage.service';
import { ArbitrageState } from '../../core/arbitrage/arbitrage.state';
import { Requests } from '../../core/store/requests';
import { CompartimentPipe } from '../../shared/dispositifs/compartiment.pipe';
import { getCompartiment } from '../accueil/accueil';

/**
 * Only the answers of the later steps can be written through `set`; the form of the home is read
 * here but isn't part of this type.
 */
type Entries = Pick<
  ArbitrageEntries,
  'gestionFinanciereChoisie' | 'stocksPerForm' | 'supportsEligiblesPerForm'
>;

/** What the saver has chosen on the home. */
export interface ChoixContrat {
  contrat: ContratCompartiments;
  compartiment: CompartimentPer;
  nomCompartiment: string;
}

/**
 * Both lists of supports, held and eligible, arrive in this same shape.
 */
const supportsOf = ({ arbitrageLibre }: SupportsPer) => arbitrageLibre.supports;

/** The switch inside one compartment of a retirement contract. Its steps open only once one is chosen. */
@Injectable()
export class ArbitragePerProvider {
  private readonly nameOf = inject(CompartimentPipe);
  private readonly requests = inject(Requests);
  private readonly service = inject(ArbitrageService);
  private readonly store = inject(Store);

  /**
   * A snapshot: it gives the state at the moment of the call and doesn't follow later changes, so
   * read it again after `set`.
   */
  get entries(): Entries {
    return this.store.selectSnapshot(ArbitrageState.entries);
  }

  /** Nothing for a compartment that is unknown. */
  get choix(): ChoixContrat | undefined {
    const form = this.store.selectSnapshot(ArbitrageState.entries).arbitrageAccueilForm;
    // The form's `choixDispositif` is compared with the contract number, while requests are sent
    // with `idContrat`.
    const contrat = this.store
      .selectSnapshot(ArbitrageState.getContratsCompartiments)
      .find(({ numeroContrat }) => numeroContrat === form?.choixDispositif);
    const compartiment = contrat && getCompartiment(contrat, form?.choixNaturePoche ?? '');
    // Built anew at each read, so two reads never give the same object.
    return compartiment && { contrat, compartiment, nomCompartiment: this.nameOf.transform(compartiment) };
  }

  /** A changed answer drops those of the later steps. */
  set(entries: Entries): void {
    this.store.dispatch(new SetArbitrageEntries(entries));
  }

  getGestionFinanciere(): Observable<GestionFinanciere[]> {
    // Without arguments the parameters describe the compartment's present mode and profile.
    const params = this.params();
    return this.requests.send(
      new GetGestionFinancierePerRequest(params),
      this.service
        .getPerGestionsFinancieres(params, this.lang)
        .pipe(map(({ gestionsFinancieres }) => gestionsFinancieres)),
      GetGestionFinancierePerSuccess,
    );
  }

  /**
   * A null profile doesn't clear anything: `params` then falls back to the compartment's present
   * one.
   */
  getGrillePilotePer(codeInvestissement: string, codeProfil: string | null): Observable<GrillePilotage> {
    const params = this.params(codeInvestissement, codeProfil);
    // The grid is unwrapped after `send`, unlike the lists of the other loading calls, so
    // `Requests` receives the full answer and the caller just its `arbitrageHorizon`.
    return this.requests
      .send(
        new GetGrillePilotePerRequest(params),
        this.service.getPerGrillePilotee(params, this.lang),
        GetGrillePilotePerSuccess,
      )
      .pipe(map(({ arbitrageHorizon }) => arbitrageHorizon));
  }

  getStocksPer(): Observable<SupportPer[]> {
    const params = this.params();
    return this.requests.send(
      new GetStocksPerRequest(params),
      this.service.getPerStockSupElig(params, 'stocks', this.lang).pipe(map(supportsOf)),
      GetStocksPerSuccess,
    );
  }

  /** Under "GE" the supports to buy are the series of that mode's grid. */
  getSupportEligiblePer({
    codeInvestissement,
    codeProfilInvestissement,
  }: GestionChoisie): Observable<SupportPer[]> {
    // The grid's series are reshaped into supports: code "A", name "B" and `ssri` 3 become
    // `codeSupport` "A", `libelleSupport` "B" and `srri` "3", as text. A series without a code is
    // dropped.
    if (codeInvestissement === 'GE') {
      return this.getGrillePilotePer(codeInvestissement, codeProfilInvestissement).pipe(
        map(({ series }) =>
          series.flatMap(({ codeSupport, name, ssri }) =>
            codeSupport ? { codeSupport, libelleSupport: name, srri: String(ssri) } : [],
          ),
        ),
      );
    }
    // The supports being sold must be stored before this call; otherwise the list sent is empty.
    // It goes into both the action and the service call.
    const sold = this.entries.stocksPerForm?.map(({ codeSupport }) => codeSupport) ?? [];
    // Only the mode is named, so the profile sent is the compartment's present one, even if the
    // chosen mode came with another.
    const params = this.params(codeInvestissement);
    return this.requests.send(
      new GetSupportEligPerRequest(params, sold),
      this.service.getPerStockSupElig(params, 'supportsEligibles', this.lang, sold).pipe(map(supportsOf)),
      GetSupportEligPerSuccess,
    );
  }

  /**
   * The caller supplies the contract and member identifiers; unlike the loading calls, this one
   * doesn't look up the chosen compartment.
   */
  postArbitragesPer(
    idContrat: string,
    numAffilie: string,
    param: ArbitragePerPost & CredentialOrSMSCode,
  ): Observable<SyntheseArbitragePer> {
    return this.requests.send(
      new PostArbitragesPerRequest({ idContrat, numAffilie, param }),
      this.service.postPerArbitrage(idContrat, numAffilie, param),
      PostArbitragesPerSuccess,
    );
  }

  /**
   * Read for each call, so a change of language applies from the next request on.
   */
  private get lang(): string {
    return this.store.selectSnapshot(GlossimState.languageCode);
  }

  /** The compartment as it is managed today, unless another mode or profile is named. */
  private params(codeInvestissement?: string, codeProfil?: string | null): CompartimentParams {
    // Fails at once if no compartment is chosen, as undefined can't be destructured. The loading
    // calls must therefore wait for `choix` to have a value.
    const { contrat, compartiment } = this.choix!;
    // Null and undefined both fall back to the compartment: `params('GE', null)` sends mode "GE"
    // with the present profile.
    return {
      idContrat: contrat.idContrat,
      numAffilie: contrat.numeroAffilieRetraite,
      codeCompartiment: compartiment.codeCompartiment,
      codeInvestissement: codeInvestissement ?? compartiment.codeInvestissement,
      codeProfilInvestissement: codeProfil ?? compartiment.codeProfilInvestissement,
    };
  }
}
