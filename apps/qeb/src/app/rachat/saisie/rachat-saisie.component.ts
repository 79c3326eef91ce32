import type { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { of } from 'rxjs';

import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { Journey } from '../../shared/journey/journey';
import { type RecapLine, RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import type { PlanRachetable } from '../calculs/plans';
import { refusalOf } from '../calculs/recap';
import { RACHAT_PROVIDER } from '../rachat.provider';
import { PlafondComponent } from '../widgets/plafond.component';
import { RachatPlanCardComponent } from '../widgets/rachat-plan-card.component';
import { chosenSummary } from '../widgets/summary';

/** The eligible plans, each with what is taken from it and the way to its funds. */
@Component({
  selector: 'app-rachat-saisie',
  imports: [
    FailureNoteComponent,
    PlafondComponent,
    RachatPlanCardComponent,
    RecapLinesComponent,
    SharedModule,
    StepComponent,
  ],
  template: `
    <app-step
      [question]="'rachat#ui.page.rachat.titre_sous_page.saisie' + libelleTotal"
      [summary]="summary()"
      [blocked]="blocked"
      [pending]="loading.pending()"
      (next)="nextStep()"
    >
      <app-plafond />
      @for (plan of plans(); track plan.codeDispositifMetier) {
        <app-plan-card [plan]="plan" [among]="plans()">
          <app-recap [lines]="linesOf(plan)" />
          <button
            type="button"
            class="btn"
            (click)="journey.go('saisie-detail', { code: plan.codeDispositifMetier })"
          >
            <trad [key]="actOf(plan)" />
            <span class="sr">{{ plan.libelleDispositifMetier }}</span>
            <app-icon class="i-s" name="arrow_simple_next" />
          </button>
        </app-plan-card>
      } @empty {
        <p class="note">
          <app-icon name="info" />
          <trad key="rachat#accueil.dispo_aucune" />
        </p>
      }
      <app-failure-note [text]="failure()" />
    </app-step>
  `,
  styles: `
    app-recap {
      margin-block: calc(-1 * var(--qeb-3)) var(--qeb-2);
    }
    @media (max-width: 599px) {
      .btn {
        width: 100%;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RachatSaisieComponent {
  private readonly rachat = inject(RACHAT_PROVIDER);
  protected readonly journey = inject(Journey);

  readonly dispositifs = input.required<PlanRachetable[]>();
  /** After a refusal, less may be left than when the page opened. */
  protected readonly plans = linkedSignal(() => this.dispositifs());

  private readonly isRachatTotal = this.rachat.isRachatTotal();
  protected readonly libelleTotal = this.isRachatTotal ? '_rachtotal' : '';
  protected readonly summary = chosenSummary();
  protected readonly blocked = computed(
    () => !this.rachat.instructions().length && 'rachat#saisie.aucun_montant',
  );
  protected readonly loading = submission();
  protected readonly failure = computed(() => {
    const failure = this.loading.failure();
    return failure ? refusalOf(failure.error as HttpErrorResponse) : '';
  });

  protected linesOf(plan: PlanRachetable): RecapLine[] {
    return [
      { label: 'rachat#disponible', amount: plan.mtBrutDispoTot },
      ...(this.rachat.isDeblocage() ? [{ label: 'rachat#indisponible', amount: plan.mtBrutIndispoTot }] : []),
      { label: 'rachat#saisie.retire', amount: plan.mtRenseigne },
    ];
  }

  protected actOf({ mtRenseigne }: PlanRachetable): string {
    if (this.isRachatTotal) return 'rachat#saisie.voir';
    return mtRenseigne ? 'rachat#saisie.modifier' : 'rachat#saisie.choisir';
  }

  /** A simulation tells whether the company pays everything: the step of the account is then left out. */
  protected nextStep(): void {
    this.loading.send<unknown>(
      () => (this.rachat.presenceCCB() ? this.rachat.getSimulation() : of(null)),
      () => this.journey.next(),
      () => this.plans.set(this.rachat.plansRenseignes()),
    );
  }
}
