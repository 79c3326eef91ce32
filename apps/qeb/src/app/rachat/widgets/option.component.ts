import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { TradComponent } from '../../shared/glossim/trad.component';

let drawn = 0;

/** One row of a list of radio buttons, with the amount that it stands for. Its content explains it. */
@Component({
  selector: 'app-option',
  imports: [AmountTextPipe, TradComponent],
  template: `
    <label>
      <input
        type="radio"
        [name]="group()"
        [checked]="checked()"
        [disabled]="disabled()"
        [attr.aria-describedby]="id"
        (change)="choose.emit()"
      />
      <trad [key]="label()" />
      @if (amount() !== undefined) {
        <b class="num">{{ amount() | amountText }}</b>
      }
    </label>
    <div class="small quiet" [id]="id"><ng-content /></div>
  `,
  styles: `
    :host {
      display: block;
      padding-block: var(--qeb-1) var(--qeb-3);
    }
    :host(:not(:first-of-type)) {
      border-top: 1px solid var(--qeb-line);
    }
    label {
      display: flex;
      flex-wrap: wrap; /* large text sends the amount below its name */
      align-items: center;
      gap: 0 var(--qeb-3);
      min-height: var(--qeb-touch);
      padding-block: var(--qeb-2);
      cursor: pointer;
    }
    label:has(:checked) {
      font-weight: 600;
    }
    label:has(:disabled) {
      color: var(--qeb-ink-3);
      cursor: default;
    }
    input {
      flex: none;
      width: var(--qeb-5);
      height: var(--qeb-5);
      margin: 0;
      accent-color: var(--qeb-accent-ink);
    }
    trad {
      flex: 1 1 6rem;
    }
    b {
      margin-inline-start: auto;
    }
    div {
      margin: calc(-1 * var(--qeb-2)) 0 0 36px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OptionComponent {
  /** Name of its list. */
  readonly group = input.required<string>();
  readonly label = input.required<string>();
  readonly amount = input<number>();
  readonly checked = input(false);
  readonly disabled = input(false);
  readonly choose = output();

  protected readonly id = `option-${++drawn}`;
}
