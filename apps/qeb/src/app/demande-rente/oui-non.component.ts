import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TradComponent } from '../shared/glossim/trad.component';

let drawn = 0;

/** A question that is answered yes or no. What explains the answer goes inside. */
@Component({
  selector: 'app-oui-non',
  imports: [TradComponent],
  template: `
    <fieldset>
      <legend><trad [key]="question()" /></legend>
      <div class="seg seg-wide">
        @for (option of [true, false]; track option) {
          <label>
            <input
              class="sr"
              type="radio"
              [name]="name"
              [checked]="value() === option"
              (change)="answer.emit(option)"
            />
            <trad [key]="option ? 'demande-rente#oui' : 'demande-rente#non'" />
          </label>
        }
      </div>
    </fieldset>
    <ng-content />
  `,
  styles: ':host { display: grid; gap: var(--qeb-3); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OuiNonComponent {
  readonly question = input.required<string>();
  readonly value = input.required<boolean | undefined>();
  readonly answer = output<boolean>();

  protected readonly name = `oui-non-${++drawn}`;
}
