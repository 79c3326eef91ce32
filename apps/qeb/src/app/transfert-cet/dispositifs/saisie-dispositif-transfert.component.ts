/*
 * Splits the days entered before among the plans. The total and the lines are read once from the
 * provider, so the campaign must be loaded and the days stored before this page is built. `split`
 * holds the entries while the saver types; Next writes them to the store as the chain of plans and
 * opens the page of a plan from that chain.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Tcc } from '@zuv/models';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { isEpargneRetraite } from '../../core/utils/plan-family';
import { Allocation } from '../../shared/allocation/allocation';
import { AllocationFormComponent } from '../../shared/allocation/allocation-form.component';
import { LineTemplateDirective } from '../../shared/allocation/line-template.directive';
import { dureeBlocageText } from '../../shared/dispositifs/plan-head.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { pathOfPlan } from '../jours';
import { TRANSFERT_CET_PROVIDER } from '../transfert-cet.provider';

/** How many of the days each plan gets. */
@Component({
  selector: 'app-saisie-dispositif-transfert',
  imports: [AllocationFormComponent, AmountTextPipe, LineTemplateDirective, SharedModule, StepComponent],
  template: `
    <app-step
      [question]="{
        key: 'transfert-cet#plans.question',
        interpolation: { jours: nbjoursSaisi | amountText: 'jours' },
      }"
      [blocked]="split.blocker"
      [summary]="split.summary()"
      (next)="calculNextPage()"
    >
      <section class="card block">
        <header>
          <h3><trad key="transfert-cet#ui.page.transfert.accueil.jetransfere" /></h3>
        </header>
        <app-allocation-form [allocation]="split">
          <ng-template [appLineOf]="split" let-line>
            @if (line.isRetraite) {
              <trad [key]="hint" />
            }
          </ng-template>
        </app-allocation-form>
      </section>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SaisieDispositifTransfertComponent {
  private readonly cet = inject(TRANSFERT_CET_PROVIDER);
  private readonly journey = inject(Journey);

  protected readonly nbjoursSaisi = this.cet.nbjoursSaisi();
  protected readonly hint =
    inject(CONFIG_PROVIDER).configTCC === Tcc.HUX
      ? 'transfert-cet#plans.retraite_hux'
      : 'transfert-cet#plans.retraite';
  /**
   * `plans()` has one entry for each plan code, so the code can serve as the id of the line.
   * `joursParPlan` has the same codes as keys, which lets earlier entries find their line.
   */
  private readonly lines = this.cet.plans().map(plan => ({
    idDispositif: plan.codeDispositifMetier,
    label: plan.libelleDispositifMetier,
    typeDispositif: plan.typeDispositif,
    facts: [dureeBlocageText(plan)],
    isRetraite: isEpargneRetraite(plan.typeDispositif),
  }));
  protected readonly split = new Allocation({
    unit: 'jours',
    total: () => this.nbjoursSaisi,
    lines: () => this.lines,
    // Days stored on an earlier pass fill the fields again.
    initial: () => ({ entries: this.cet.joursParPlan() }),
  });

  protected calculNextPage(): void {
    // Fund values entered earlier belong to the earlier split: a plan that went from 4 days to 2
    // would keep euros that add up to the worth of 4.
    this.cet.clearRepartitionParFond();
    this.cet.setDetailSaisieSteps(this.split.shares().map(({ line, amount }) => [line.idDispositif, amount]));
    // Reads the chain back from the store, so it has to come after `setDetailSaisieSteps`. While
    // no step of the chain is current, it gives the first plan.
    this.journey.go(pathOfPlan(this.cet.calculNextStep()!));
  }
}
