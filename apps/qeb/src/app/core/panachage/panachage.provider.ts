import { inject, InjectionToken } from '@angular/core';
import { Store } from '@ngxs/store';
import {
  type Affiliation,
  type CibleCompartiment,
  type Compartiment,
  type CompartimentPer,
  type OptionsArbitrage,
  OrganisationEnum,
  type PanachagePerimetreEnum,
  type RepartitionCible,
  type ResultatPanachage,
  type VersementEnregistre,
} from '@zuv/models';
import { map, type Observable, of, switchMap } from 'rxjs';
import { NewDispositifRequest } from '../dispositifs/dispositifs.action';
import {
  GraphePilotePanachageRequest,
  GraphePilotePanachageSuccess,
} from '../dispositifs/graphe-pilote/graphe-pilote.action';
import {
  type GraphePilotePanachageParams,
  GraphePiloteService,
} from '../dispositifs/graphe-pilote/graphe-pilote.service';
import { Requests } from '../store/requests';
import { VersementRachatState } from '../versement-rachat/versement-rachat.state';
import type { DispositifChoisi } from '../versement-rachat/versement.model';
import * as actions from './panachage.action';
import { PanachageActivation } from './panachage-activation';
import { IndividuPanachageService } from './panachage.service';
import { PanachageState } from './panachage.state';
import { type AllocationSaisie, buildRepartitionCible } from './repartition-cible';

/** A compartment with its contract. */
export interface CompartimentAffilie {
  affiliation: Affiliation;
  compartiment: Compartiment;
  cible: CibleCompartiment;
}

/** The retirement contracts that mix a managed and a free part. It stands on the slices of `journey-states.ts`. */
export class PanachageProviderImpl {
  private readonly store = inject(Store);
  private readonly activation = inject(PanachageActivation);
  private readonly requests = inject(Requests);
  private readonly service = inject(IndividuPanachageService);
  private readonly paths = inject(GraphePiloteService);

  // The contracts

  /** Empty until they are loaded. */
  get affiliations(): Affiliation[] {
    return this.store.selectSnapshot(PanachageState.affiliations) ?? [];
  }

  /** Loads them where none are held, or where an operation has made them old. */
  getAffiliations(refresh = this.store.selectSnapshot(PanachageState.isOutdated)): Observable<Affiliation[]> {
    if (!refresh && this.affiliations.length) return of(this.affiliations);
    return this.requests.send(
      new actions.PanachageGetAffiliations(),
      this.service.getAffiliations(),
      actions.PanachageGetAffiliationsSuccess,
    );
  }

  getAffiliation(numeroContrat: string): Observable<Affiliation | undefined> {
    return this.getAffiliations().pipe(map(() => this.affiliationOf(numeroContrat)));
  }

  /** Among the affiliations that are loaded; the contract is named by its number or by its identifier. */
  getCompartiment(contrat: string, codeCompartiment: string): CompartimentAffilie | undefined {
    const affiliation = this.affiliationOf(contrat);
    const compartiment = affiliation?.compartiments.find(one => one.codeCompartiment === codeCompartiment);
    if (!affiliation || !compartiment) return undefined;
    return {
      affiliation,
      compartiment,
      cible: { idAffiliation: affiliation.idAffiliation, codeCompartiment },
    };
  }

  /** The same as it is now, with what may be switched in it. Null for one that the saver doesn't have. */
  loadCompartiment(
    contrat: string,
    codeCompartiment: string,
  ): Observable<(CompartimentAffilie & { options: OptionsArbitrage }) | null> {
    return this.getAffiliations(true).pipe(
      map(() => this.getCompartiment(contrat, codeCompartiment)),
      switchMap(found =>
        found
          ? this.getArbitrageOptions(found.cible).pipe(map(options => ({ ...found, options })))
          : of(null),
      ),
    );
  }

  getArbitrageOptions(cible: CibleCompartiment): Observable<OptionsArbitrage> {
    return this.requests.send(
      new actions.PanachageGetOptions(cible),
      this.service.getOptions(cible),
      actions.PanachageGetOptionsSuccess,
    );
  }

  /** `numContrat` is the contract's identifier. */
  loadGraphePilote(params: GraphePilotePanachageParams): Observable<CompartimentPer> {
    return this.requests.send(
      new GraphePilotePanachageRequest(params),
      this.paths.getGraphPilotePanachage(params),
      GraphePilotePanachageSuccess,
    );
  }

  /** For a page that stays open after a change: the plans name the profile too. Their failure is not that of the change. */
  reloadDispositifs(): void {
    this.store.dispatch(new NewDispositifRequest(true)).subscribe({ error: () => undefined });
  }

  // What the saver enters

  get choixPerimetre(): PanachagePerimetreEnum | undefined {
    return this.store.selectSnapshot(PanachageState.choixPerimetre);
  }

  savePerimetre(choixPerimetre: PanachagePerimetreEnum): void {
    this.store.dispatch(new actions.PanachageSavePerimetre(choixPerimetre));
  }

  get repartitionCible(): RepartitionCible | undefined {
    return this.store.selectSnapshot(PanachageState.repartitionCible);
  }

  saveReparitionCible(repartition: RepartitionCible): void {
    this.store.dispatch(new actions.PanachageSaveRepartitionCible(repartition));
  }

  /** Forgets scope and allocation. */
  reset(): void {
    this.store.dispatch([new actions.PanachageSavePerimetre(), new actions.PanachageSaveRepartitionCible()]);
  }

  /** The affiliations must be loaded. Euros are parts of what the compartment holds. */
  buildRepartitionCibleArbitrage(saisie: AllocationSaisie, isEuro: boolean): RepartitionCible {
    const { affiliation, compartiment } = this.getCompartiment(saisie.numContrat, saisie.codeCompartiment)!;
    return buildRepartitionCible(affiliation, saisie, isEuro ? compartiment.montantEncours : 100);
  }

  /** The affiliations must be loaded. Euros are parts of `montantVersement`. */
  buildRepartitionCibleVersement(
    saisie: AllocationSaisie & { montantVersement: number; isVersementUnique?: boolean },
    isEuro: boolean,
  ): RepartitionCible {
    const { numContrat, montantVersement, isVersementUnique = false } = saisie;
    return {
      ...buildRepartitionCible(this.affiliationOf(numContrat)!, saisie, isEuro ? montantVersement : 100),
      montantVersement,
      isVersementUnique,
    };
  }

  // A payment

  /**
   * Names the compartment of a chosen plan whose payment goes on in the contract's own pages. Any other plan stays as
   * it is, and so does a contract without a compartment for what the saver deducts, or doesn't.
   */
  withCompartiment(plan: DispositifChoisi): Observable<DispositifChoisi> {
    if (!plan.dispositifArt83) return of(plan);
    const codeCompartiment = plan.switchPacte ? 'VVDF' : 'VVNDF';
    return this.activation.isOn(OrganisationEnum.ACTIVATION_PANACHAGE_VERSEMENT).pipe(
      switchMap(isOn => (isOn ? this.getAffiliations() : of(null))),
      map(all => all && this.getCompartiment(plan.codeDispositifMetier, codeCompartiment)),
      map(found => (found ? { ...plan, codeCompartiment } : plan)),
    );
  }

  /** The amounts and fees of the payment in progress, by plan code, and how often it is made. */
  getVersementFormModel() {
    return {
      plans: this.store.selectSnapshot(VersementRachatState.choixDispositifForm),
      frequenceVersement: this.store.selectSnapshot(VersementRachatState.frequenceVersement),
    };
  }

  // Posts

  postRepartition(
    options: CibleCompartiment,
    body: actions.PanachagePostRepartition['body'],
  ): Observable<ResultatPanachage> {
    return this.requests.send(
      new actions.PanachagePostRepartition(options, body),
      this.service.postRepartition(options, body),
      actions.PanachagePostRepartitionSuccess,
    );
  }

  postVersement(
    options: CibleCompartiment,
    body: actions.PanachagePostVersement['body'],
  ): Observable<VersementEnregistre> {
    return this.requests.send(
      new actions.PanachagePostVersement(options, body),
      this.service.postVersement(options, body),
      actions.PanachagePostVersementSuccess,
    );
  }

  addMandat(numeroContrat: string, mandat: actions.NouveauMandat): Observable<unknown> {
    return this.getAffiliation(numeroContrat).pipe(
      map(affiliation => affiliation!.idAffiliation),
      switchMap(id =>
        this.requests.send(
          new actions.PanachageAddMandat(id, mandat),
          this.service.postMandat(id, mandat),
          actions.PanachageAddMandatSuccess,
        ),
      ),
    );
  }

  private affiliationOf(contrat: string): Affiliation | undefined {
    return this.affiliations.find(
      ({ numeroContrat, idContrat }) => contrat === numeroContrat || contrat === idContrat,
    );
  }
}

export const PANACHAGE_PROVIDER = new InjectionToken('PANACHAGE_PROVIDER', {
  factory: () => new PanachageProviderImpl(),
});
