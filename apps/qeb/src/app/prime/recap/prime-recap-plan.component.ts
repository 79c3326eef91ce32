/*
 * Turns one plan of the answer into rows, one for an instruction, and adds up the matching that
 * they bring. The plan's lines and its instructions meet in `rows`; the flag for a missing
 * estimate and both totals are derived from there. Everything is computed from the inputs, so the
 * card follows when the parent's estimate arrives.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { sumAmounts } from '@zuv/utils';
import type { Instruction } from '../../core/operation/bo/bo.model';
import { planLines } from '../../shared/allocation/plan-lines';
import { dureeBlocageText, PlanHeadComponent } from '../../shared/dispositifs/plan-head.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { MessagePipe } from '../../shared/glossim/message.pipe';
import { RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { ThemeDispositifPipe } from '../../shared/pipes/theme.pipe';
import { SharedModule } from '../../shared/shared.module';
import { isFondAbondable } from '../dispositifs-bo';
import type { DispositifSaisi } from '../prime-saisie';

/** What one plan gets, fund by fund, with the matching that it brings. */
@Component({
  selector: 'app-recap-plan',
  imports: [AmountTextPipe, MessagePipe, PlanHeadComponent, RecapLinesComponent, SharedModule],
  templateUrl: './prime-recap-plan.component.html',
  styles: ':host { display: block; } table { margin-top: var(--qeb-4); }',
  host: { class: 'card block', '[class]': 'theme()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrimeRecapPlanComponent {
  private readonly linesOf = planLines();
  private readonly themes = inject(ThemeDispositifPipe);

  readonly plan = input.required<DispositifSaisi>();
  /** Net, by instruction; undefined without an estimate. */
  readonly abondements = input.required<ReadonlyMap<Instruction, number> | undefined>();
  /** The estimate has failed. */
  readonly inconnu = input.required<boolean>();
  /** What the company's rules know this bonus by. */
  readonly oav = input.required<string | null>();

  protected readonly theme = computed(() => this.themes.transform(this.plan().typeDispositif));
  protected readonly blocage = computed(() => dureeBlocageText(this.plan()));
  /**
   * A line without an instruction leaves no row, and one without a fund matches the instruction
   * whose `idFonds` is undefined. The matching is looked up with the instruction object itself,
   * before it is spread into the row: a copy with the same values would find nothing in the map.
   */
  protected readonly rows = computed(() =>
    this.linesOf(this.plan().listDispos).flatMap(({ idDispositif, fond, part, label }) =>
      this.plan()
        .instructions.filter(one => one.idDispositif === idDispositif && one.idFonds === fond?.idFonds)
        .map(one => ({
          ...one,
          label,
          abondement: this.abondements()?.get(one),
          isAbondable: isFondAbondable(fond ?? part.positionsSalarieFondsDto[0], this.oav()),
        })),
    ),
  );
  /** Matching belongs to it, and nothing says how much. */
  protected readonly isIncomplete = computed(
    () => !this.abondements() && this.rows().some(row => row.isAbondable),
  );
  protected readonly mtAbondementNet = computed(() => sumAmounts(this.rows().map(row => row.abondement)));
  /**
   * With 500 entered and two rows matched at 50 and 30, the matching is 80 and the total 580.
   */
  protected readonly totalInvestit = computed(() =>
    sumAmounts([this.plan().montantSaisi, this.mtAbondementNet()]),
  );
}
