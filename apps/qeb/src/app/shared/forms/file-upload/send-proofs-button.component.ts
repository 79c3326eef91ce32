import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TradComponent } from '../../glossim/trad.component';
import { IconComponent } from '../../ui/icon/icon.component';

/** Its host loads the namespace "shared". */
@Component({
  selector: 'app-send-proofs-button',
  imports: [IconComponent, TradComponent],
  template: `
    <button
      type="button"
      class="btn btn-main"
      [disabled]="disabled()"
      [attr.aria-busy]="pending()"
      (click)="pending() || press.emit()"
    >
      <trad key="shared#ui.shared.proofs.send" />
      @if (pending()) {
        <i class="spin"></i>
      } @else {
        <app-icon name="arrow_simple_next" class="i-s" />
      }
    </button>
  `,
  styles: `
    :host {
      display: grid;
    }
    @media (min-width: 600px) {
      :host {
        justify-content: start;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SendProofsButtonComponent {
  readonly disabled = input(false);
  readonly pending = input(false);
  readonly press = output();
}
