/*
 * A select with two choices, bound both ways to `value`. A change is read by position: the index
 * of the chosen row in the list is looked up in `options`, and the value found there goes to the
 * parent.
 */
import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { SharedModule } from '../shared/shared.module';
import type { FilterTcc } from './help.model';

/** Employee savings or retirement contracts. Its page loads the namespace "journal". */
@Component({
  selector: 'app-filter-tcc',
  imports: [SharedModule],
  template: `
    <div class="box">
      <select
        #list
        [attr.aria-label]="'journal#ui.page.journal.filtrer' | translate"
        (change)="value.set(options[list.selectedIndex]!.value)"
      >
        @for (option of options; track option.value) {
          <option [value]="option.value" [selected]="option.value === value()">
            {{ (isSearch() ? (option.prefix | translate) : '') + (option.label | translate) }}
          </option>
        }
      </select>
      <app-icon name="arrow_simple_down" />
    </div>
  `,
  styles: ':host { display: block; } .box select { font-size: 1rem; }',
  host: { class: 'field' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterTccComponent {
  /**
   * Two-way: the parent must give a first value, and each choice is written back to it.
   */
  readonly value = model.required<FilterTcc>();
  /** The options begin with "Rechercher dans". */
  readonly isSearch = input(false);

  /**
   * The rows are drawn in this order and read back by index, so row 1 gives "ezq". An extra row in
   * the template alone, such as an empty first one, would shift the result. `as const` keeps the
   * values as literals, which lets them fit `FilterTcc`.
   */
  protected readonly options = [
    {
      value: 'zuv',
      prefix: 'help#help.main.search.filterBy-zuv',
      label: 'journal#ui.page.journal.listop.title1',
    },
    {
      value: 'ezq',
      prefix: 'help#help.main.search.filterBy-ezq',
      label: 'journal#ui.page.journal.listop.title2',
    },
  ] as const;
}
