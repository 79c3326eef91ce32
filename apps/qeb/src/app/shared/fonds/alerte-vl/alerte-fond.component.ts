/*
 * Projects the caller's content above two buttons and reports the choice through outputs that
 * carry no value. It keeps no state and hides nothing by itself: the parent must act on what is
 * emitted. The back arrow and the abandon button emit the same refuserAlerte, so a parent can't
 * tell one from the other.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SharedModule } from '../../shared.module';

/**
 * Frames what a saver is told about a fund, for him to accept or refuse:
 *
 *     <app-alerte-fond (acceptAlerte)="…" (refuserAlerte)="…"><p>…</p></app-alerte-fond>
 */
@Component({
  selector: 'app-alerte-fond',
  imports: [SharedModule],
  template: `
    @if (displayBackButton()) {
      <button
        type="button"
        class="btn btn-icon"
        [attr.aria-label]="'ui.button.retour' | translate"
        (click)="refuserAlerte.emit()"
      >
        <app-icon name="arrow_flat_prev" />
      </button>
    }
    <ng-content />
    <footer>
      <button type="button" class="btn btn-main" (click)="acceptAlerte.emit()">
        <trad key="ui.button.continuer" />
      </button>
      <button type="button" class="btn" (click)="refuserAlerte.emit()">
        <trad key="ui.button.abandon" />
      </button>
    </footer>
  `,
  styles: `
    :host {
      display: block;
    }
    .btn-icon {
      display: flex;
      margin-inline-start: -12px;
    }
    footer {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
      margin-top: 20px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlerteFondComponent {
  /**
   * Off by default: the arrow above the content appears only where the parent asks for it.
   */
  readonly displayBackButton = input(false);

  readonly acceptAlerte = output();
  readonly refuserAlerte = output();
}
