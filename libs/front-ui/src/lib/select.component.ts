/*
 * Wraps a native drop-down list and hands the choice to the parent as plain text. The parent gives
 * the options; whether one of them is marked as default decides if a placeholder entry comes
 * first. The component keeps no chosen value of its own: the browser's element holds it, and each
 * change event passes it on.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/**
 * `value` is both what the component emits and the key that the template tracks, so it has to be
 * unique within one list.
 */
export interface SelectOption {
  value: string;
  displayedValue: string;
  /** Chosen at the start. */
  default?: boolean;
}

/** A drop-down list. Without an option for the start it shows its placeholder. */
@Component({
  selector: 'ui-select',
  template: `
    <div class="field">
      <div class="box">
        <select #list [attr.aria-label]="placeholder()" (change)="select.emit(list.value)">
          @if (!hasDefault()) {
            <option value="" disabled selected hidden>{{ placeholder() }}</option>
          }
          @for (option of options(); track option.value) {
            <option [value]="option.value" [selected]="option.default">{{ option.displayedValue }}</option>
          }
        </select>
        <i class="i" aria-hidden="true" [style.--icon]="'url(' + icon() + ')'"></i>
      </div>
    </div>
  `,
  styles: `
    .box {
      position: relative;
    }
    select {
      flex: 1;
      min-width: 0;
      height: 54px;
      padding-inline-end: 40px;
      border: 0;
      background: none;
      font-size: 1.125rem;
      appearance: none;
      outline: 0;
      cursor: pointer;
      text-overflow: ellipsis;
    }
    .i {
      position: absolute;
      inset-inline-end: 14px;
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectComponent {
  readonly options = input.required<readonly SelectOption[]>();
  readonly placeholder = input.required<string>();
  /** Address of the arrow. */
  readonly icon = input.required<string>();

  /** The value of the chosen option. */
  readonly select = output<string>();

  /**
   * An empty list has no default either, so the placeholder then stands alone. Its entry is
   * disabled and hidden: it shows at the start but can't be chosen again.
   */
  protected hasDefault(): boolean {
    return this.options().some(option => option.default);
  }
}
