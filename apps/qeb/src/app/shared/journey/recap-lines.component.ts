import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PriceDirective } from '../directives/price.directive';
import type { Message } from '../glossim/message';
import { MessagePipe } from '../glossim/message.pipe';
import { FormatPipe } from '../pipes/format.pipe';

export interface RecapLine {
  label: Message;
  /** In euros. */
  amount?: number | null;
  /** In place of an amount. A line with neither shows a dash. */
  value?: Message | null;
  /** Class of a plan's colour ("c-peg"): the line is a part of the summary card's bar. */
  theme?: string;
}

/** Labels at the left, values at the right, and a total under a rule. */
@Component({
  selector: 'app-recap',
  imports: [FormatPipe, MessagePipe, PriceDirective],
  template: `
    <dl class="recap">
      @for (line of lines(); track $index) {
        <div>
          <dt>{{ line.label | message }}</dt>
          @if (line.amount | format: 'amount'; as amount) {
            <dd class="num">{{ amount }}&nbsp;€</dd>
          } @else {
            <dd>{{ line.value || '-' | message }}</dd>
          }
        </div>
      }
      @if (total(); as total) {
        <div class="sum">
          <dt>{{ total.label | message }}</dt>
          @if (total.value) {
            <dd class="amt amt-l">{{ total.value | message }}</dd>
          } @else {
            <dd><span class="amt-l" appPrice [price]="total.amount"></span></dd>
          }
        </div>
      }
    </dl>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecapLinesComponent {
  readonly lines = input<readonly RecapLine[]>([]);
  readonly total = input<RecapLine>();
}
