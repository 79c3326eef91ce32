/*
 * Puts the shared password form on a profile page and swaps it for a confirmation once the change
 * succeeds. On an error the form handles it first, then a dialog tells the saver why, and the form
 * stays in place for another try.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { PasswordChangeComponent } from '../../shared/securisation/password-change/password-change.component';
import { SharedModule } from '../../shared/shared.module';
import { ProfilPageComponent } from '../frame/profil-page.component';

/** Another password, for a saver who knows his present one. */
@Component({
  selector: 'app-profil-password-page',
  imports: [PasswordChangeComponent, ProfilPageComponent, SharedModule],
  template: `
    <app-profil-page>
      <div class="card" aria-live="polite">
        @if (mdpSuccess()) {
          <div class="state">
            <app-icon name="done" />
            <h2><trad key="profil#mot_de_passe.modifie" /></h2>
          </div>
        } @else {
          <app-password-change
            #form
            aria-live="off"
            textColor="16201f"
            [labels]="{ tempPassword: 'profil#mot_de_passe.actuel', submitButton: 'profil#enregistrer' }"
            (Success)="mdpSuccess.set(true)"
            (Error)="form.handlePasswordError(); tell($event)"
          />
        }
      </div>
    </app-profil-page>
  `,
  styleUrl: '../frame/section.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfilPasswordPageComponent {
  private readonly dialog = dialogOpener();

  /**
   * Nothing sets it back to false: the form returns when the page is created anew.
   */
  protected readonly mdpSuccess = signal(false);

  /**
   * One error code, for a new password that is refused by the security rules, gets its own
   * message. Whatever else comes in gets the general failure text, so an unknown code still tells
   * the saver something.
   */
  protected tell(error: string): void {
    this.dialog.modal({
      title: 'profil#mot_de_passe.inchange',
      msg:
        error === 'AuthChangePasswordSecurityError'
          ? 'onboarding#password.error.new.pattern'
          : 'profil#mot_de_passe.echec',
      primaryBtn: { label: 'ui.button.reessayer' },
    });
  }
}
