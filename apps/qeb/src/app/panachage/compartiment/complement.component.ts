import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { pourcentagesCible } from '../../core/panachage/repartition-cible';
import type { CompartmentAllocation } from '../../shared/allocation/compartment-allocation';
import { SaidDirective } from '../../shared/directives/said.directive';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { MessagePipe } from '../../shared/glossim/message.pipe';
import { TranslatePipe } from '../../shared/glossim/translate.pipe';

/** Says beforehand which line gets what the saver leaves unplaced. */
@Component({
  selector: 'app-complement',
  imports: [AmountTextPipe, MessagePipe, SaidDirective, TranslatePipe],
  template: `
    @let split = allocation().split;
    @let line = receiver();
    <p
      class="small"
      [appSaid]="
        line
          ? ('panachage#repartition.complement'
            | translate: { reste: split.rest() | amountText: split.unit(), ligne: line.label | message })
          : ''
      "
    ></p>
  `,
  styles: `
    :host {
      display: contents;
    }
    /* It stays in the page, so that it is announced when it comes. */
    p:empty {
      position: absolute;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ComplementComponent {
  readonly allocation = input.required<CompartmentAllocation>();

  protected readonly receiver = computed(() => {
    const { split, lignes } = this.allocation();
    if (split.rest() <= 0) return undefined;
    const smallest = pourcentagesCible(lignes(), split.limit()).find(({ complement }) => complement > 0);
    return split.lines().find(({ key }) => key === smallest?.key);
  });
}
