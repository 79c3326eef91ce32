/*
 * Draws the lines of an `Allocation` under their group titles and holds no amounts itself: lines,
 * unit and rest are read from the allocation, and the switch writes the unit back to it. Templates
 * placed in the form's content are passed on to each line. The allocation's `agree` is registered
 * as a check before the journey's next step.
 */
import { ChangeDetectionStrategy, Component, computed, contentChildren, input, output } from '@angular/core';
import { SaidDirective } from '../directives/said.directive';
import { fundSheet } from '../fonds/fiche-fond/fund-sheet';
import type { ModalFondData } from '../fonds/fiche-fond/modal-fond.component';
import { AmountPercentSwitcherComponent } from '../forms/amount-percent-switcher/amount-percent-switcher.component';
import { AmountTextPipe } from '../forms/amount/amount-text.pipe';
import { askBeforeNext } from '../journey/step-checks';
import { SharedModule } from '../shared.module';
import type { Allocation } from './allocation';
import { AllocationLineComponent } from './allocation-line.component';
import { type AllocationLine, lineKey } from './allocation.model';
import { LineTemplateDirective } from './line-template.directive';

/**
 * Counts the instances, because `aria-labelledby` looks an id up in the whole document and two
 * forms may share a page.
 */
let drawn = 0;

/**
 * The lines of an `Allocation`, to fill in. What it frames stands beside the switch of the unit.
 *
 *     <app-allocation-form [allocation]="split" [typeDispositif]="plan.typeDispositif">
 *       <button type="button" class="btn" (click)="split.spread(holding)">…</button>
 *     </app-allocation-form>
 */
@Component({
  selector: 'app-allocation-form',
  imports: [
    AllocationLineComponent,
    AmountPercentSwitcherComponent,
    AmountTextPipe,
    SaidDirective,
    SharedModule,
  ],
  template: `
    <div class="head">
      @if (switchable() && allocation().base === 'euros') {
        <app-amount-percent-switcher
          [typeDispositif]="typeDispositif()"
          [value]="allocation().unit() === 'euros' ? 'euros' : 'pourcentage'"
          (change)="allocation().setUnit($event)"
        />
      }
      <ng-content />
    </div>
    <glossim ns="shared" [templateRef]="content" />
    <ng-template #content>
      @for (group of groups(); track $index) {
        @let title = group.title && (group.title | translate);
        @if (title) {
          <p class="group-title" [id]="id + $index">{{ title }}</p>
        }
        <div role="list" [attr.aria-labelledby]="title ? id + $index : null">
          @for (line of group.lines; track lineKey(line)) {
            <app-allocation-line
              [class]="line.typeDispositif && (line.typeDispositif | themeDispositif)"
              [allocation]="allocation()"
              [line]="line"
              [showPercent]="showPercent()"
              [facts]="facts()"
              [below]="below()"
              (openSheet)="openSheet(line)"
            />
          }
        </div>
      }
      <p
        class="sr"
        [appSaid]="
          ('shared#allocation.reste' | translate) +
          ' ' +
          (allocation().rest() | amountText: allocation().unit())
        "
      ></p>
    </ng-template>
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: -12px;
    }
    .head {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 12px;
      margin-bottom: 16px;
    }
    .head:empty {
      display: none;
    }
    .group-title {
      padding-block: 8px;
      color: var(--qeb-ink-2);
      font: var(--mat-sys-label-medium);
    }
    @media (max-width: 599px) {
      .head {
        display: grid;
        justify-content: stretch;
      }
      app-amount-percent-switcher {
        justify-content: space-between;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AllocationFormComponent<L extends AllocationLine> {
  private readonly sheet = fundSheet();
  /**
   * Finds only templates set directly in the form's content, not those nested inside another
   * element.
   */
  private readonly templates = contentChildren<LineTemplateDirective<L>>(LineTemplateDirective);

  /**
   * The caller keeps the same object and may change it from its own buttons, as with `spread` in
   * the example above.
   */
  readonly allocation = input.required<Allocation<L>>();
  /**
   * Given to the unit switch, and used for the sheet of a line that has no type of its own.
   */
  readonly typeDispositif = input<string | null>();
  /** Euros can be typed as percent too. */
  readonly switchable = input(true);
  /** A line typed in euros tells its percentage. */
  readonly showPercent = input(false);
  /** For the funds' sheets. */
  readonly typeParcours = input<ModalFondData['typeParcours']>();
  /**
   * Sent for a line without a fund too, when no sheet opens.
   */
  readonly sheetOpened = output<L>();

  /**
   * In the first form the third group's title gets the id `allocation-1-2`: instance 1, index 2.
   */
  protected readonly id = `allocation-${++drawn}-`;
  protected readonly lineKey = lineKey;
  /**
   * The first template for a place wins; without one the lines get undefined.
   */
  protected readonly facts = computed(() => this.templates().find(one => one.place() === 'facts')?.template);
  protected readonly below = computed(() => this.templates().find(one => one.place() === 'below')?.template);
  /**
   * Joins neighbours only: lines of the groups A, A, B, A give three blocks, A with two lines, B
   * with one and A with one. For a title to appear once, the allocation must deliver its lines in
   * group order. Since titles can repeat, the template tracks the blocks by index.
   */
  protected readonly groups = computed(() => {
    const groups: { title?: string; lines: L[] }[] = [];
    for (const line of this.allocation().lines()) {
      const last = groups.at(-1);
      // Neighbours without a group share one block as well, because undefined equals undefined.
      // For the first line `last` is undefined, so it opens a block.
      if (last && last.title === line.group) last.lines.push(line);
      else groups.push({ title: line.group, lines: [line] });
    }
    return groups;
  });

  constructor() {
    // The input is read inside the callback, when the check runs: a required input throws if read
    // in the constructor. This way the check also uses the allocation set at that moment.
    askBeforeNext(() => this.allocation().agree());
  }

  protected openSheet(line: L): void {
    // The default replaces only undefined; a line whose type is null keeps null.
    const { idDispositif, fond, typeDispositif = this.typeDispositif() } = line;
    if (fond) this.sheet({ idDispositif, idFonds: fond.idFonds }, typeDispositif, this.typeParcours());
    this.sheetOpened.emit(line);
  }
}
