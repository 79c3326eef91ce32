import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { Categorie } from '@zuv/models';
import { map, switchMap } from 'rxjs';
import type { ChoixOperation, DispositifsChoix } from '../core/versement-rachat/versement.model';
import { VERSEMENT_PROVIDER } from '../core/versement-rachat/versement.provider';
import { AlertesSliderComponent } from '../shared/alertes/alertes-slider/alertes-slider.component';
import { TraficInfoComponent } from '../shared/alertes/trafic-info/trafic-info.component';
import { CartesChoixComponent } from '../shared/forms/carte-choix/cartes-choix.component';
import { MessagePipe } from '../shared/glossim/message.pipe';
import { Journey } from '../shared/journey/journey';
import { journeyPopin } from '../shared/journey/journey-popin';
import { StepComponent } from '../shared/journey/step.component';
import { cardOffered } from '../shared/paiement/modes-reglement.component';
import { SharedModule } from '../shared/shared.module';
import { LoadedDirective } from '../shared/ui/loaded/loaded.directive';
import { companyObstacles, personalObstacles } from './obstacles';

interface GoalCard {
  goal: ChoixOperation;
  image: string;
  text: string;
  description: string;
}

/** The start of a payment: its alerts, and its goal. */
@Component({
  selector: 'app-versement',
  imports: [
    AlertesSliderComponent,
    CartesChoixComponent,
    LoadedDirective,
    MessagePipe,
    SharedModule,
    StepComponent,
    TraficInfoComponent,
  ],
  template: `
    <app-step
      question="versement#ui.page.versement.choix.title"
      [label]="label()"
      [blocked]="reason"
      (next)="nextStep()"
    >
      @if (alerteVersementTop().length) {
        <app-alertes-slider top [alertes]="alerteVersementTop()" />
      }
      @for (alerte of alerteVersementAccueil(); track alerte) {
        <app-trafic top [alerte]="alerte" />
      }
      <ng-container *appLoaded="offer; let offer">
        @for (notice of offer.notices; track notice) {
          <p class="note note-warning">
            <app-icon name="alert" />
            {{ notice | message }}
          </p>
        }
        @if (offer.cards.length) {
          <div class="choices choices-rows">
            @for (card of offer.cards; track card.goal) {
              <app-carte-choix
                [text]="card.text"
                [imageLink]="card.image"
                [descriptionKey]="card.description"
                [active]="card.goal === opeChoix()"
                (click)="opeChoix.set(card.goal)"
              />
            }
          </div>
          @if (offer.takesCards) {
            <p class="small quiet"><trad key="versement#accueil.carte_possible" /></p>
          }
        }
        @if (offer.hasClosedContract) {
          <p class="note">
            <app-icon name="danger" />
            <trad key="versement#accueil.contrat_ferme" />
          </p>
        }
      </ng-container>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementComponent {
  private readonly versement = inject(VERSEMENT_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly cardOffered = cardOffered();
  private readonly obstaclesOf = companyObstacles();

  protected readonly offer = rxResource({
    stream: () =>
      this.versement.load().pipe(
        switchMap(() => this.versement.getFlagCommunicationAbdVVE()),
        map(displayAbd => this.offerOf(displayAbd)),
      ),
  });
  protected readonly opeChoix = signal(this.versement.choixOperation);
  protected readonly label = computed(() =>
    this.offer.hasValue() && this.offer.value().cards.length ? 'ui.button.continuer' : null,
  );
  protected readonly reason = computed(() => !this.opeChoix() && 'versement#accueil.choisissez');

  protected readonly alerteVersementTop;
  protected readonly alerteVersementAccueil;

  constructor() {
    const { VERSEMENT_ACCUEIL_POPIN, VERSEMENT_ACCUEIL_ALERTE, VERSEMENT_ACCUEIL_SLIDER_TOP } = Categorie;
    this.versement.loadAlertes([
      VERSEMENT_ACCUEIL_POPIN,
      VERSEMENT_ACCUEIL_ALERTE,
      VERSEMENT_ACCUEIL_SLIDER_TOP,
    ]);
    this.alerteVersementTop = toSignal(this.versement.getAlertesRendues(VERSEMENT_ACCUEIL_SLIDER_TOP), {
      initialValue: [],
    });
    this.alerteVersementAccueil = toSignal(this.versement.getAlertes(VERSEMENT_ACCUEIL_ALERTE), {
      initialValue: [],
    });
    journeyPopin(VERSEMENT_ACCUEIL_POPIN);
  }

  protected nextStep(): void {
    this.versement.addTypeChoice(this.opeChoix()!);
    this.journey.next();
  }

  private offerOf(displayAbd: boolean) {
    const { versement } = this;
    const choix = versement.hasDispositifsChoix();
    const isOnline = (idEntreprise: string) => {
      const company = versement.getEntrepriseById(idEntreprise);
      return !company || company.flagVVEInternet || company.flagVVPInternet;
    };
    const companiesOf = (goal: ChoixOperation) =>
      versement
        .getDispositifs(goal)
        .map(({ idEntreprise }) => idEntreprise)
        .filter(
          id => isOnline(id) && (goal !== 'abondement' || (displayAbd && id === versement.idEntreprise)),
        );
    const open = goalCards(choix).filter(({ goal }) => companiesOf(goal).length);
    const [company, ...others] = new Set(open.flatMap(({ goal }) => companiesOf(goal)));
    // With a choice of companies, the next step tells what is in the way at each.
    const obstacles =
      company && !others.length ? this.obstaclesOf(company, []) : personalObstacles(versement);
    const cards = obstacles.length ? [] : open;
    const hasClosedContract =
      !versement.getActivationVersementPer() &&
      choix.hasDispoEr.some(({ dispositifArt83 }) => dispositifArt83);
    return {
      cards,
      hasClosedContract,
      notices: obstacles.length || cards.length ? obstacles : ['versement#obstacle.aucun_plan'],
      takesCards: versement.hasEntCBAutorise() && this.cardOffered(false),
    };
  }
}

function goalCards({ reduireImpot, hasDispoEs, dispPELT, dispNoPELT }: DispositifsChoix): GoalCard[] {
  const isAll = (some: readonly unknown[], none: readonly unknown[]) =>
    some.length === hasDispoEs.length && !none.length;
  const savings = isAll(dispNoPELT, dispPELT) ? '' : isAll(dispPELT, dispNoPELT) ? '_10ans' : '_aucun';
  return [
    {
      goal: 'abondement',
      image: 'gift_grey.svg',
      text: 'versement#ui.page.versement.choix.optimiser_abondement',
      description: 'versement#accueil.abondement',
    },
    {
      goal: 'versement-er',
      image: 'rockingchair_grey.svg',
      text: reduireImpot.length
        ? 'versement#ui.page.versement.choix.reduire_impot'
        : 'versement#ui.page.versement.choix.preparer_retraite',
      description: 'versement#accueil.retraite',
    },
    {
      goal: 'versement-es',
      image: 'picto-money.svg',
      text: `versement#ui.page.versement.choix.epargne_salariale${savings}`,
      description: 'versement#accueil.epargne',
    },
  ];
}
