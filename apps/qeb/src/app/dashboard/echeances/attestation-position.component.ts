/*
 * Draws a button that has the position certificate fetched and saved as a file by the maturities
 * provider. `sending` carries the state of that run: while it is pending, the button is marked as
 * busy and a spinner stands in place of the icon.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { submission } from '../../shared/forms/submission';
import { SharedModule } from '../../shared/shared.module';
import { ECHEANCES_PROVIDER } from './echeances.provider';

/** Downloads the proof of what the saver holds. */
@Component({
  selector: 'app-attestation-position',
  imports: [SharedModule],
  template: `
    <button type="button" [attr.aria-busy]="sending.pending()" (click)="downloadAttestationPosition()">
      @if (sending.pending()) {
        <span class="spin" role="progressbar" [attr.aria-label]="'ui.label.loading' | translate"></span>
      } @else {
        <app-icon class="i-s" name="download" />
      }
      <trad key="dashboard#dashboard.attestation" />
    </button>
  `,
  // looks like the links around it
  styles: `
    button {
      display: inline-flex;
      align-items: center;
      gap: 6px;
      min-height: 44px;
      padding: 0;
      border: 0;
      background: none;
      color: inherit;
      font: inherit;
      text-decoration: inherit;
      cursor: pointer;
    }
    .spin {
      width: 20px;
      height: 20px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AttestationPositionComponent {
  /**
   * Comes from the injector of the dashboard module, so the button can only be used where that
   * token is provided.
   */
  private readonly echeances = inject(ECHEANCES_PROVIDER);

  protected readonly sending = submission();

  protected downloadAttestationPosition(): void {
    // The provider reports a failure itself and then completes without a value, so no error
    // handling is needed here.
    this.sending.send(() => this.echeances.getAttestationPositionDoc());
  }
}
