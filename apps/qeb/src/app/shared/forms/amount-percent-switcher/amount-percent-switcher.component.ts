/*
 * Offers two ways to enter an allocation as a group of toggle buttons, and tells the parent when
 * the saver changes it. The parent's `value` sets the pressed button, a click overrides it
 * locally, and `change` reports the new unit.
 */
import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';
import { montantPourcentIcon, type SwitchValue } from '../../../core/constants/montant-pourcent';
import { SharedModule } from '../../shared.module';

/**
 * Counts the instances across the whole app, so each gets a label id of its own for
 * `aria-labelledby`.
 */
let drawn = 0;

/** Euros or percent, above an allocation. */
@Component({
  selector: 'app-amount-percent-switcher',
  imports: [SharedModule],
  template: `
    <span class="label" [id]="labelId"><trad key="ui.component.amount_percent.label" /></span>
    <div class="seg" role="group" [attr.aria-labelledby]="labelId">
      @for (unit of units; track unit.value) {
        <button
          type="button"
          [class]="typeDispositif() | themeDispositif: 'gen'"
          [attr.aria-label]="unit.label | translate"
          [attr.aria-pressed]="unit.value === chosen()"
          (click)="choose(unit.value)"
        >
          <app-icon class="i-s" [name]="unit.icon" />
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
    }
    .label {
      font: var(--mat-sys-title-small);
    }
    .peg {
      --plan: var(--qeb-plan-savings);
      --plan-ink: var(--qeb-plan-savings-ink);
    }
    .per {
      --plan: var(--qeb-plan-retirement);
      --plan-ink: var(--qeb-plan-retirement-ink);
    }
    .hes {
      --plan: var(--qeb-plan-other);
      --plan-ink: var(--qeb-plan-other-ink);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmountPercentSwitcherComponent {
  readonly typeDispositif = input<string | null>();
  readonly value = input<SwitchValue>('euros');
  /** Only of a new choice. */
  readonly change = output<SwitchValue>();

  /**
   * Follows `value` but can be set by a click. If the parent keeps "euros" after another choice,
   * that choice stays until `value` itself changes.
   */
  protected readonly chosen = linkedSignal(this.value);
  protected readonly labelId = `amount-percent-${++drawn}`;
  protected readonly units = montantPourcentIcon.map(({ value, icon }) => ({
    value,
    icon: icon.replace('.svg', ''),
    label: `ui.component.amount_percent.${value}`,
  }));

  protected choose(unit: SwitchValue): void {
    // A press on the chosen unit emits nothing, so a parent that converts amounts on `change` does
    // not do so twice.
    if (unit === this.chosen()) return;
    this.chosen.set(unit);
    this.change.emit(unit);
  }
}
