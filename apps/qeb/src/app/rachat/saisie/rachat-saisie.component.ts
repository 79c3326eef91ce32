import type { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { catchError, of, throwError } from 'rxjs';

import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { Journey } from '../../shared/journey/journey';
import { type RecapLine, RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import type { PlanRachetable } from '../calculs/plans';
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
      @for (plan of dispositifs(); track plan.codeDispositifMetier) {
        <app-plan-card [plan]="plan" [among]="dispositifs()">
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
      }
      <app-failure-note [text]="loading.failure() ? 'rachat#recap.simulation_echec' : ''" />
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

  private readonly isRachatTotal = this.rachat.isRachatTotal();
  protected readonly libelleTotal = this.isRachatTotal ? '_rachtotal' : '';
  protected readonly summary = chosenSummary();
  protected readonly blocked = computed(
    () => !this.rachat.instructions().length && 'rachat#saisie.aucun_montant',
  );
  protected readonly loading = submission();

  protected linesOf(plan: PlanRachetable): RecapLine[] {
    return [
      { label: 'rachat#disponible', amount: plan.mtBrutDispoTot },
      ...(this.rachat.isDeblocage() ? [{ label: 'rachat#indisponible', amount: plan.mtBrutIndispoTot }] : []),
      { label: 'rachat#saisie.retire', amount: this.rachat.mtRetire(plan) || null },
    ];
  }

  protected actOf(plan: PlanRachetable): string {
    if (this.isRachatTotal) return 'rachat#saisie.voir';
    return this.rachat.mtRetire(plan) ? 'rachat#saisie.modifier' : 'rachat#saisie.choisir';
  }

  /**
   * A simulation tells whether the company pays everything: the step of the account is then left out. The recap
   * simulates again, and gives the reason for a refusal.
   */
  protected nextStep(): void {
    const unlessRefused = catchError((failure: HttpErrorResponse) =>
      failure.status === 422 ? of(null) : throwError(() => failure),
    );
    this.loading.send<unknown>(
      () => (this.rachat.presenceCCB() ? this.rachat.getSimulation().pipe(unlessRefused) : of(null)),
      () => this.journey.next(),
    );
  }
}
