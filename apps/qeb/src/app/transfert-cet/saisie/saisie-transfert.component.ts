/*
 * Takes the number of own days to transfer and the matched days that go with them. `uses` and
 * `abdDays` hold the entries; `form` joins them, and both the summary and the blocker follow from
 * it. Next stores the form and goes on to the split among plans, or past it when there is one
 * plan. The campaign must be loaded before.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { AmountFieldComponent } from '../../shared/forms/amount/amount-field.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { calculFormVal, type TwoUses } from '../../shared/forms/two-uses/two-uses';
import { TwoUsesComponent } from '../../shared/forms/two-uses/two-uses.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { daysSummary } from '../days-summary';
import { capOf, pathOfPlan, totalDays } from '../jours';
import { TRANSFERT_CET_PROVIDER } from '../transfert-cet.provider';

/** How many days are transferred, and how many stay. */
@Component({
  selector: 'app-saisie-transfert',
  imports: [AmountFieldComponent, AmountTextPipe, SharedModule, StepComponent, TwoUsesComponent],
  templateUrl: './saisie-transfert.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SaisieTransfertComponent {
  private readonly cet = inject(TRANSFERT_CET_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly abdField = viewChild(AmountFieldComponent);
  private readonly summaryOf = daysSummary();

  protected readonly operation = this.cet.opeCet()!;
  /**
   * 15 days on offer give 10 with a lone plan and 15 with two.
   */
  protected readonly cap = capOf(this.operation, this.cet.plans().length);
  protected readonly uses = signal<TwoUses | undefined>(
    calculFormVal('current', this.cet.transferttReparti()?.days ?? 0, this.cap),
  );
  /**
   * `form` stores an empty entry as 0; here 0 becomes null again, so the field comes back empty.
   */
  protected readonly abdDays = signal(this.cet.transferttReparti()?.abdDays || null);

  /**
   * Mind the names: `uses.current` is what is transferred, `currentDays` what stays. Without
   * `uses`, that is 0 and the whole cap.
   */
  private readonly form = computed(() => ({
    days: this.uses()?.current ?? 0,
    abdDays: this.abdDays() ?? 0,
    currentDays: this.uses()?.collected ?? this.cap,
  }));
  protected readonly summary = computed(() => this.summaryOf(this.form()));
  /**
   * A wrong entry comes before the sum. While no amount field is shown, `abdField()` is undefined
   * and the sum alone decides.
   */
  protected readonly blocked = computed(() => {
    if (this.abdField()?.problem()) return 'transfert-cet#saisie.corrigez';
    return totalDays(this.form()) > 0 ? null : 'transfert-cet#saisie.aucun_jour';
  });

  /** The matched days were chosen for other days. */
  protected change(uses: TwoUses | undefined): void {
    this.uses.set(uses);
    this.abdDays.set(null);
  }

  protected navigateNext(): void {
    const [plan, ...others] = this.cet.plans();
    this.cet.setTransfertForm(this.form());
    if (!plan || others.length) return this.journey.next();
    // The lone plan takes own and matched days together: 3 and 2 make 5. The page skipped would
    // have set this chain.
    this.cet.setDetailSaisieSteps([[plan.codeDispositifMetier, totalDays(this.form())]]);
    this.journey.go(pathOfPlan(plan.codeDispositifMetier));
  }
}
