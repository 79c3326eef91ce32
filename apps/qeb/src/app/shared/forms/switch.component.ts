import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TradComponent } from '../glossim/trad.component';

/**
 * A setting that is on or off. It shows `checked`, not the press: it moves once the host has saved the change,
 * and stays where it was when a confirmation is given up.
 */
@Component({
  selector: 'app-switch',
  imports: [TradComponent],
  template: `
    <label>
      <trad [key]="label()" />
      <input
        type="checkbox"
        role="switch"
        [checked]="checked()"
        [disabled]="disabled()"
        (click)="$event.preventDefault(); flip.emit(!checked())"
      />
    </label>
  `,
  styles: `
    :host {
      display: block;
    }
    label {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 12px;
      min-height: 56px;
      cursor: pointer;
    }
    input {
      --thumb: var(--qeb-edge);
      flex: none;
      width: 52px;
      height: 32px;
      margin: 0;
      border: 2px solid var(--qeb-edge);
      border-radius: 16px;
      background: radial-gradient(circle closest-side, var(--thumb) 92%, transparent) 6px / 16px 16px
        no-repeat var(--qeb-fill);
      appearance: none;
      cursor: inherit;
      transition: background var(--qeb-fast);
      forced-color-adjust: none;
    }
    input:checked {
      --thumb: var(--qeb-surface);
      border-color: var(--qeb-accent-ink);
      background-color: var(--qeb-accent-ink);
      background-position: 22px;
      background-size: 24px 24px;
    }
    input:disabled {
      opacity: 0.45;
    }
    label:has(:disabled) {
      cursor: default;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SwitchComponent {
  readonly label = input.required<string>();
  readonly checked = input.required<boolean>();
  readonly disabled = input(false);

  /** The state that the saver wants. */
  readonly flip = output<boolean>();
}
