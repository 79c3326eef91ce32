import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { pourcentagesCible } from '../../core/panachage/repartition-cible';
import type { CompartmentAllocation } from '../../shared/allocation/compartment-allocation';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { MessagePipe } from '../../shared/glossim/message.pipe';
import { TradComponent } from '../../shared/glossim/trad.component';

/** Says beforehand which line gets what the saver leaves unplaced. */
@Component({
  selector: 'app-complement',
  imports: [AmountTextPipe, MessagePipe, TradComponent],
  template: `
    @let split = allocation().split;
    @if (receiver(); as line) {
      <p class="small">
        <trad
          key="panachage#repartition.complement"
          [interpolation]="{ reste: split.rest() | amountText: split.unit(), ligne: line.label | message }"
        />
      </p>
    }
  `,
  styles: ':host { display: contents; }',
  host: { 'aria-live': 'polite' },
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
