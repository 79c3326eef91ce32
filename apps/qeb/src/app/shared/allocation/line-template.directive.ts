import { Directive, inject, input, TemplateRef } from '@angular/core';
import type { Allocation } from './allocation';
import type { AllocationLine } from './allocation.model';

/**
 * What a journey adds to each line of its form: among the facts, or with `place="below"` under them.
 *
 *     <ng-template [appLineOf]="split" let-line><a …>Abondé</a></ng-template>
 */
@Directive({ selector: 'ng-template[appLineOf]' })
export class LineTemplateDirective<L extends AllocationLine> {
  readonly template = inject<TemplateRef<{ $implicit: L }>>(TemplateRef);

  /** Gives the template the type of its lines. */
  readonly appLineOf = input.required<Allocation<L>>();
  readonly place = input<'facts' | 'below'>('facts');

  static ngTemplateContextGuard<L extends AllocationLine>(
    _directive: LineTemplateDirective<L>,
    _context: unknown,
  ): _context is { $implicit: L } {
    return true;
  }
}
