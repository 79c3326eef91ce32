/*
 * Lines up the links to the maturities and to the logout with the button for the position
 * certificate and, where a tag manager is configured, one for the cookie choices. That last button
 * asks the tag service to open its privacy centre and falls back to a message when the service
 * answers that it didn't. The component loads nothing itself; the certificate button looks after
 * its own request.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { environment } from '../../../environments/environment';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { TagService } from '../../core/atinternet';
import { SharedModule } from '../../shared/shared.module';
import { AttestationPositionComponent } from '../echeances/attestation-position.component';

/** What stands at the foot of the home page. */
@Component({
  selector: 'app-pied',
  imports: [AttestationPositionComponent, RouterLink, SharedModule],
  template: `
    <a routerLink="/dashboard/echeances"><trad key="dashboard#dashboard.pied.echeances" /></a>
    <app-attestation-position />
    @if (hasTagManager) {
      <button type="button" (click)="displayBaniere()">
        <trad key="dashboard#dashboard.pied.cookies" />
      </button>
    }
    <a routerLink="/logout"><trad key="ui.component.keep_alive.leave" /></a>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 24px;
      color: var(--qeb-ink-2);
      font: var(--mat-sys-body-medium);
    }
    :host > * {
      text-decoration: underline;
    }
    a,
    button {
      display: inline-flex;
      align-items: center;
      min-height: 44px;
      padding: 0;
      border: 0;
      background: none;
      color: inherit;
      font: inherit;
      cursor: pointer;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PiedComponent {
  private readonly tags = inject(TagService);
  private readonly app = inject(APP_PROVIDER);

  /**
   * Read once, from the settings of the build: without a tag manager the button isn't drawn at
   * all, since it would have nothing to open.
   */
  protected readonly hasTagManager = !!environment.tagManager;

  protected displayBaniere(): void {
    // The call both opens the centre and tells whether it did. Without the message, a press that
    // opens nothing would look like a dead button.
    if (!this.tags.showPrivacyCenter()) {
      this.app.showSnackBar({ message: 'ui.page.error.generic_error', opts: { duration: 5000 } });
    }
  }
}
