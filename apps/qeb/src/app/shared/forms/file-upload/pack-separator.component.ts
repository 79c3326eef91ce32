import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TradComponent } from '../../glossim/trad.component';

/** Says that the packs on both sides are wanted. Its host loads the namespace "shared". */
@Component({
  selector: 'app-pack-separator',
  imports: [TradComponent],
  template: '<trad key="shared#ui.shared.proofs.and" />',
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--qeb-3);
      color: var(--qeb-ink-2);
      font: var(--mat-sys-label-medium);
    }
    :host::before,
    :host::after {
      content: '';
      flex: 1;
      border-top: 1px solid var(--qeb-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PackSeparatorComponent {}
