/*
 * Takes the purchase side of a switch inside a contract. The supports allowed under the stored
 * management mode are loaded, turned into lines of one percentage Allocation, and shown through
 * the shared allocation form. That Allocation is the single state here: the form edits it, the
 * step takes its summary and blocker from it, and next() reads its shares into the journey's
 * entries. The contract choice and the management mode must therefore be stored before this
 * component is created.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { Allocation } from '../../shared/allocation/allocation';
import { AllocationFormComponent } from '../../shared/allocation/allocation-form.component';
import { LineTemplateDirective } from '../../shared/allocation/line-template.directive';
import { PlanHeadComponent } from '../../shared/dispositifs/plan-head.component';
import { RiskBulletComponent } from '../../shared/fonds/risk-bullet/risk-bullet.component';
import { TradComponent } from '../../shared/glossim/trad.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ArbitragePerProvider } from './arbitrage-per.provider';

/** The saver spreads 100 % over the supports to buy. A lone one takes everything. */
@Component({
  selector: 'app-jyx-choix-cible',
  imports: [
    AllocationFormComponent,
    LineTemplateDirective,
    LoadedDirective,
    PlanHeadComponent,
    RiskBulletComponent,
    StepComponent,
    TradComponent,
  ],
  template: `
    <app-step
      question="arbitrage#contrat.question_cible"
      [summary]="summary()"
      [blocked]="split.blocker"
      (next)="next()"
    >
      <section class="card block c-contract">
        <header typeDispositif="ART 83" faqType="K9RW_ARB" [appPlanHead]="choix.contrat.nomContrat">
          <p about><trad [key]="choix.nomCompartiment" /></p>
        </header>
        <app-allocation-form
          *appLoaded="supports; empty: 'arbitrage#contrat.aucun_support'"
          [allocation]="split"
        >
          <ng-template let-line [appLineOf]="split">
            <app-risk-bullet [srri]="line.support.srri" />
          </ng-template>
        </app-allocation-form>
      </section>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JyxChoixCibleComponent {
  private readonly arbitrage = inject(ArbitragePerProvider);
  private readonly journey = inject(Journey);
  private readonly entries = this.arbitrage.entries;

  protected readonly choix = this.arbitrage.choix!;
  /**
   * Without params the stream does not follow later changes of mode; it runs for the mode found
   * when the resource loads.
   */
  protected readonly supports = rxResource({
    stream: () => this.arbitrage.getSupportEligiblePer(this.entries.gestionFinanciereChoisie!),
  });
  protected readonly split = new Allocation({
    unit: 'pourcentage',
    total: () => 100,
    // A loading or failed resource counts as an empty list, so value() is not read before there is
    // one. With a single support, all.length is 1 and its line is locked.
    lines: () =>
      (this.supports.hasValue() ? this.supports.value() : []).map((support, _, all) => ({
        support,
        idDispositif: support.codeSupport,
        label: support.libelleSupport,
        locked: all.length === 1,
      })),
    // Brings back the shares of an earlier visit, keyed by support code as the lines are: stored
    // shares of 60 for A and 40 for B become { A: 60, B: 40 }. With nothing stored, the entries
    // are empty.
    initial: () => ({
      entries: Object.fromEntries(
        this.entries.supportsEligiblesPerForm?.map(one => [one.codeSupport, one.pourcentage]) ?? [],
      ),
    }),
  });
  protected readonly summary = computed(() => this.split.summary(undefined, 'ART 83'));

  protected next(): void {
    const supports = this.split
      .shares()
      .map(({ line, percent }) => ({ ...line.support, pourcentage: percent }));
    // Stored before the journey moves, because the recap reads these entries while it is being
    // constructed. Each item keeps its whole support, so the recap has the label and the order has
    // the code.
    this.arbitrage.set({ supportsEligiblesPerForm: supports });
    this.journey.next();
  }
}
