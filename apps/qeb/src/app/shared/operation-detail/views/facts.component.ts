import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AmountTextPipe } from '../../forms/amount/amount-text.pipe';
import { MessagePipe } from '../../glossim/message.pipe';
import { SharedModule } from '../../shared.module';
import { OperationNamePipe } from '../operation-name.pipe';
import type { Fact } from './facts';

@Component({
  selector: 'app-facts',
  imports: [AmountTextPipe, MessagePipe, OperationNamePipe, SharedModule],
  template: `
    <dl class="recap">
      @for (fact of facts(); track $index) {
        <div>
          <dt>{{ fact.label | message }}</dt>
          @switch (fact.kind) {
            @case ('text') {
              <dd>{{ fact.value }}</dd>
            }
            @case ('name') {
              <dd>{{ $any(fact.value) | operationName }}</dd>
            }
            @case ('code') {
              @let code = $any(fact.value);
              <dd>{{ code[0] | codeText: code[1] : code[2] }}</dd>
            }
            @case ('period') {
              @let days = $any(fact.value);
              <dd>
                <trad
                  key="journal#ui.page.journal.op.du_au"
                  [interpolation]="{ debut: days[0] | format: 'date', fin: days[1] | format: 'date' }"
                />
              </dd>
            }
            @case ('jours') {
              <dd>{{ $any(fact.value) | amountText: 'jours' }}</dd>
            }
            @default {
              <dd class="num">{{ fact.value | format: fact.kind }}{{ units[fact.kind] }}</dd>
            }
          }
        </div>
      }
    </dl>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FactsComponent {
  readonly facts = input.required<readonly Fact[]>();

  protected readonly units = { amount: '\u00a0€', vl: '\u00a0€', percent: '\u00a0%', date: '', nb_parts: '' };
}
