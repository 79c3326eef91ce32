/*
 * Spreads the days of one plan over its funds, in euros when the days have a value. `code` picks
 * the plan from the chain, `part` gives its days, worth and earlier entries, and `split` holds
 * what is typed. Next stores the result, then opens the following plan or the recap. That order
 * depends on the current step, which is stored on init.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  untracked,
} from '@angular/core';
import { Allocation } from '../../shared/allocation/allocation';
import { AllocationFormComponent } from '../../shared/allocation/allocation-form.component';
import { type AllocationDraft, lineKey } from '../../shared/allocation/allocation.model';
import { type PlanLine, planLines } from '../../shared/allocation/plan-lines';
import { dureeBlocageText, PlanHeadComponent } from '../../shared/dispositifs/plan-head.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { pathOfPlan } from '../jours';
import { TRANSFERT_CET_PROVIDER } from '../transfert-cet.provider';

/** The funds of one plan. Days without a value are spread in percent alone. */
@Component({
  selector: 'app-repartition-transfert',
  imports: [AllocationFormComponent, AmountTextPipe, PlanHeadComponent, SharedModule, StepComponent],
  template: `
    @let plan = part().plan;
    <app-step
      [question]="{
        key: 'transfert-cet#fonds.question',
        interpolation: { jours: part().jours | amountText: 'jours' },
      }"
      [backTo]="backTo()"
      [blocked]="split.blocker"
      [summary]="split.summary(plan.libelleDispositifMetier, plan.typeDispositif)"
      (next)="nextPage()"
    >
      <section class="card block" [class]="plan.typeDispositif | themeDispositif">
        <header
          [appPlanHead]="plan.libelleDispositifMetier"
          [codeRegroupement]="plan.codeRegroupement"
          [line]="dureeBlocageText(plan)"
        ></header>
        <app-allocation-form [allocation]="split" [typeDispositif]="plan.typeDispositif" />
      </section>
      <p class="legal"><trad key="shared#risques.performances" /></p>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RepartitionTransfertComponent implements OnInit {
  private readonly cet = inject(TRANSFERT_CET_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly linesOf = planLines();

  /**
   * Must be a code of the chain: for another one `indexOf` gives -1 and `part()` is undefined.
   */
  readonly code = input.required<string>();

  protected readonly dureeBlocageText = dureeBlocageText;
  /**
   * `maRepartition` maps over the same chain, so a place here is the same place there.
   */
  private readonly steps = this.cet.steps();
  /** Read once: leaving the journey empties the slice while this page still shows. */
  protected readonly part = computed(
    () => untracked(this.cet.maRepartition)[this.steps.indexOf(this.code())]!,
  );
  /**
   * In the chain A, B, the page of B goes back to A. The first plan has none before it and gives
   * undefined.
   */
  protected readonly backTo = computed(() => {
    const before = this.steps[this.steps.indexOf(this.code()) - 1];
    return before && pathOfPlan(before);
  });

  /**
   * Looks at the worth of all days, not of this plan, so the plans of one transfer share the same
   * default unit.
   */
  private readonly tauxexists = !!this.cet.montantjoursVal();
  protected readonly split = new Allocation<PlanLine>({
    unit: this.tauxexists ? 'euros' : 'pourcentage',
    // These options are functions because `code` can't be read until the inputs are set, after the
    // fields. 1200 euros for plans of 4 and 2 days give totals of 800 and 400; without a value the
    // total is 100 percent.
    total: () => this.part().montant ?? 100,
    lines: () => this.linesOf(this.cet.getDispositifsOfPlan(this.code())),
    initial: () => this.stored(),
    oddCent: 'first',
  });

  ngOnInit(): void {
    // `calculNextStep` looks for the plan after this one; with no current step it would give the
    // first.
    this.cet.setCurrentStep(this.code());
  }

  protected nextPage(): void {
    // Percents are of this plan alone; `inOneUnit` turns them into percents of the whole transfer
    // later.
    const unit = this.split.unit() === 'euros' ? 'euros' : 'pourcentage';
    const fonds = this.split.shares().map(({ line: { idDispositif, fond, part }, amount, percent }) => ({
      idDispositif,
      valeur: unit === 'euros' ? amount : percent,
      ...(fond
        ? { idFonds: fond.idFonds, libelle: fond.libelleFonds }
        : { profilDeRisque: part.profilePilotageDto?.profilDeRisque }),
    }));
    this.cet.setRepartitionParFond(this.code(), fonds, unit);
    // Null after the last plan, which leads to the recap.
    const next = this.cet.calculNextStep();
    this.journey.go(next ? pathOfPlan(next) : 'recapitulatif');
  }

  /**
   * Rebuilds the keys of the lines from the stored ids. A line kept without a fund needs `fond`
   * undefined, not an object with an empty id. Before the first entry, `fonds` is empty and so is
   * the draft.
   */
  private stored(): AllocationDraft {
    const { switchValue, fonds } = this.part();
    const entries = fonds.map(({ idDispositif, idFonds, valeur }) => [
      lineKey({ idDispositif, fond: idFonds ? { idFonds } : undefined }),
      valeur,
    ]);
    return { unit: switchValue, entries: Object.fromEntries(entries) };
  }
}
