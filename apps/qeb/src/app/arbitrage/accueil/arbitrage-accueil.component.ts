import { ChangeDetectionStrategy, Component, computed, effect, inject, signal } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { Categorie } from '@zuv/models';
import { APP_PROVIDER } from '../../core/app/app.provider';
import type { AccueilForm } from '../../core/arbitrage/arbitrage.model';
import { AlertesSliderComponent } from '../../shared/alertes/alertes-slider/alertes-slider.component';
import { TraficInfoComponent } from '../../shared/alertes/trafic-info/trafic-info.component';
import { CompartimentPipe } from '../../shared/dispositifs/compartiment.pipe';
import { planLook } from '../../shared/dispositifs/plan-look';
import { HelpWidgetComponent } from '../../shared/help/help-widget/help-widget.component';
import { Journey } from '../../shared/journey/journey';
import { journeyPopin } from '../../shared/journey/journey-popin';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ARBITRAGE_PROVIDER } from '../arbitrage.provider';
import { getBlocage, getCompartiment, getEntrepriseFiltre } from './accueil';
import { LibellePlanPipe } from './libelle-plan.pipe';

/** The saver chooses the plan, or the contract and its compartment, whose funds are to change. */
@Component({
  selector: 'app-arbitrage-accueil',
  imports: [
    AlertesSliderComponent,
    CompartimentPipe,
    HelpWidgetComponent,
    LibellePlanPipe,
    LoadedDirective,
    SharedModule,
    StepComponent,
    TraficInfoComponent,
  ],
  templateUrl: './arbitrage-accueil.component.html',
  styleUrl: '../options.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArbitrageAccueilComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly arbitrage = inject(ARBITRAGE_PROVIDER);
  private readonly journey = inject(Journey);

  protected readonly planLook = planLook;
  protected readonly accueil = rxResource({ stream: () => this.arbitrage.getAccueil() });
  /** A phone has no block for dangers alone. */
  protected readonly isPhone = toSignal(this.app.isPlatformSmartphone());
  protected readonly alertes = toSignal(this.arbitrage.getAlertes(Categorie.ARBITRAGE_ACCUEIL_ALERTE));
  protected readonly communications = toSignal(
    this.arbitrage.getCommunications(Categorie.ARBITRAGE_ACCUEIL_SLIDER_TOP),
  );

  private readonly offer = computed(() => (this.accueil.hasValue() ? this.accueil.value() : undefined));
  /** Keys of the reasons why nothing can be switched. */
  protected readonly refusals = computed(() => {
    const offer = this.offer();
    if (!offer) return [];
    return [
      offer.isOppositionIndividu && 'arbitrage#accueil.opposition',
      offer.isUsPerson && 'arbitrage#accueil.us_person',
      !offer.dispositifsEligibles.length && !offer.contratsPer.length && 'arbitrage#accueil.rien',
    ].filter(key => key !== false);
  });
  protected readonly isOpen = computed(() => !!this.offer() && !this.refusals().length);

  protected readonly entreprises = computed(() => {
    const offer = this.offer();
    return offer ? getEntrepriseFiltre(offer.dispositifsEligibles, offer.contratsPer, offer.entreprises) : [];
  });
  /** Empty for all. */
  protected readonly entreprise = signal('');
  protected readonly plans = computed(() => this.ofEntreprise(this.offer()?.dispositifsEligibles));
  protected readonly contrats = computed(() => this.ofEntreprise(this.offer()?.contratsPer));

  protected readonly choix = computed(() => this.arbitrage.entries().arbitrageAccueilForm);
  protected readonly plan = computed(() => this.plans().find(one => this.isChosen('ES', one.idDispositif)));
  protected readonly contrat = computed(() =>
    this.contrats().find(one => this.isChosen('JYX', one.numeroContrat)),
  );
  private readonly compartiment = computed(() => {
    const contrat = this.contrat();
    return contrat && getCompartiment(contrat, this.choix()?.choixNaturePoche ?? '');
  });
  /** Of the compartment that Continue would take. */
  protected readonly blocage = computed(() => {
    const compartiment = this.compartiment();
    return compartiment ? getBlocage(compartiment) : null;
  });
  protected readonly blocked = computed(() => {
    if (this.blocage()) return 'arbitrage#accueil.choisir_autre';
    return this.plan() || this.compartiment() ? null : 'arbitrage#accueil.choisir';
  });

  constructor() {
    this.arbitrage.loadAlertes();
    journeyPopin(Categorie.ARBITRAGE_ACCUEIL_POPIN, { forGood: true });
    // The company filter may have hidden the choice.
    effect(() => {
      if (this.offer() && this.choix() && !this.plan() && !this.contrat()) this.arbitrage.setChoix(undefined);
    });
  }

  protected onChange(
    choixParcours: AccueilForm['choixParcours'],
    choixDispositif: string,
    choixNaturePoche = '',
  ): void {
    this.arbitrage.setChoix({ choixParcours, choixDispositif, choixNaturePoche });
  }

  protected next(): void {
    const [contrat, compartiment] = [this.contrat(), this.compartiment()];
    if (contrat && compartiment && this.offer()?.isPanachageActif) {
      this.app.navigate(['/panachage', contrat.numeroContrat, 'arbitrage', compartiment.codeCompartiment]);
    } else {
      this.journey.next();
    }
  }

  private isChosen(parcours: AccueilForm['choixParcours'], id: string): boolean {
    return this.choix()?.choixParcours === parcours && this.choix()?.choixDispositif === id;
  }

  private ofEntreprise<T extends { idEntreprise: string }>(list: readonly T[] = []): T[] {
    return list.filter(({ idEntreprise }) => !this.entreprise() || idEntreprise === this.entreprise());
  }
}
