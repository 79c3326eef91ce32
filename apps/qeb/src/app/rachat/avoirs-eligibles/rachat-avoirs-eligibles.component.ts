import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { mtEligibleOf, type PlanRachetable, plansOf } from '../calculs/plans';
import { blocagesOf } from '../calculs/situation';
import { RACHAT_PROVIDER } from '../rachat.provider';
import { CasComponent } from '../widgets/cas.component';
import { PlafondComponent } from '../widgets/plafond.component';
import { RachatPlanCardComponent } from '../widgets/rachat-plan-card.component';
import { eligibleSummary } from '../widgets/summary';
import { DetailAvoirsEligiblesComponent } from './detail-avoirs-eligibles.component';

/** What the chosen case releases, plan by plan. */
@Component({
  selector: 'app-rachat-avoirs-eligibles',
  imports: [
    CasComponent,
    DetailAvoirsEligiblesComponent,
    LoadedDirective,
    NothingComponent,
    PlafondComponent,
    RachatPlanCardComponent,
    SharedModule,
    StepComponent,
  ],
  template: `
    <app-step
      question="rachat#eligibles.question"
      [summary]="hasAvoirs() ? summary() : undefined"
      [label]="hasAvoirs() ? 'ui.button.continuer' : null"
      (next)="journey.next()"
    >
      <ng-container *appLoaded="dispositifs; let plans; height: 200">
        @if (hasAvoirs()) {
          <app-plafond />
        } @else {
          <app-nothing
            class="card"
            kind="empty"
            title="rachat#eligibles.aucun"
            button="rachat#eligibles.autre_cas"
            (press)="journey.previous()"
          />
        }
        @for (plan of plans; track plan.codeDispositifMetier) {
          <app-plan-card [plan]="plan" [among]="plans">
            <p class="amt-l" appPrice [price]="mtEligibleOf(plan)"></p>
            @if (!rachat.rachatExceptionnel()) {
              <app-detail-avoirs-eligibles [dispositif]="plan" />
            }
          </app-plan-card>
        }
        @if (hasAvoirs() && isRetenue(plans)) {
          <p class="note note-warning">
            <app-icon name="danger" />
            <trad key="rachat#eligibles.en_cours" />
          </p>
        }
        @if (keepsCotisations()) {
          <p class="note note-warning">
            <app-icon name="danger" />
            <trad key="rachat#eligibles.cotisations" />
          </p>
        }
      </ng-container>
      @if (hasAvoirs()) {
        <app-cas side />
      }
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RachatAvoirsEligiblesComponent {
  protected readonly rachat = inject(RACHAT_PROVIDER);
  protected readonly journey = inject(Journey);
  protected readonly summary = eligibleSummary();
  protected readonly mtEligibleOf = mtEligibleOf;

  protected readonly dispositifs = rxResource({
    stream: () => this.rachat.getPositionsEligibles().pipe(map(positions => plansOf(positions))),
  });
  protected readonly hasAvoirs = computed(() => this.rachat.positions().length > 0);
  protected readonly keepsCotisations = computed(
    () =>
      this.rachat.sousMotifChoisi()?.motifPERCO &&
      this.rachat.allDispositifs().some(({ naturePoche, mtBrut }) => naturePoche === 'CO' && mtBrut > 0),
  );

  /** An order in progress keeps locked savings out of the release; only an exceptional one can be asked for again. */
  protected isRetenue(plans: readonly PlanRachetable[]): boolean {
    const blocages = blocagesOf(
      plans.flatMap(({ parts }) => parts),
      'INDISPO',
    );
    return !this.rachat.rachatExceptionnel() && blocages.some(({ insOpeEnCours }) => insOpeEnCours?.length);
  }
}
