import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { ErrorSecurityEnum } from '../../core/error-handler/error-codes';
import type { PasswordByPost, PasswordByPostAnswer } from '../../core/security/security.model';
import { AutoFocusDirective } from '../../shared/directives/auto-focus.directive';
import { submission } from '../../shared/forms/submission';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { CONNEXION_PROVIDER } from '../connexion.provider';
import { ConnexionPageComponent } from '../frame/connexion-page.component';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { ConnexionPasswordRecoveryStep1Component, type ResetPwdResponse } from './step1.component';
import { ConnexionPasswordRecoveryStep2Component } from './step2.component';

/** A new password for who has forgotten his: by a link, or else by post. */
@Component({
  selector: 'app-connexion-password-recovery',
  imports: [
    AutoFocusDirective,
    ConnexionPageComponent,
    ConnexionPasswordRecoveryStep1Component,
    ConnexionPasswordRecoveryStep2Component,
    FailureNoteComponent,
    SharedModule,
    SubmitButtonComponent,
    SubnavComponent,
  ],
  templateUrl: './connexion-password-recovery.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionPasswordRecoveryComponent {
  private readonly connexion = inject(CONNEXION_PROVIDER);
  private readonly app = inject(APP_PROVIDER);

  protected readonly navInformation = {
    text: { key: 'connexion#connexion.mdp-oublie-titre' },
    backLink: '/connexion',
  };
  /** Where the link went: the second step. */
  protected readonly resetPwdResponse = signal<ResetPwdResponse | undefined>(undefined);
  /** Where a letter would go. */
  protected readonly letter = signal<PasswordByPostAnswer | undefined>(undefined);
  protected readonly sending = submission(ErrorSecurityEnum.SECURITY_SEND_PASSWORD_BY_POST);
  protected readonly failure = computed(() => {
    const failure = this.sending.failure();
    if (!failure) return '';
    if (failure.status !== 404) return 'ui.page.error.generic_error';
    // Where no link was sent, the identifier may be wrong.
    const { telPortable, email } = this.resetPwdResponse()!;
    return telPortable || email
      ? 'connexion#connexion.code-postal-inconnu'
      : 'connexion#connexion.login-not-found';
  });
  protected readonly posted = signal<{ dateEnvoi: string } | undefined>(undefined);

  protected confirmStep2(address: PasswordByPost): void {
    // The second step is drawn anew after "Annuler" or a failure: with the identifier that he has corrected.
    this.resetPwdResponse.update(sent => sent && { ...sent, id: address.login });
    this.sending.send(
      () => this.connexion.getForgottenPassword(address),
      letter => this.letter.set(letter),
    );
  }

  protected validateSendingPasswordByPost(reference: string): void {
    this.sending.send(
      () => this.connexion.sendForgottenPasswordByPost(reference),
      posted => this.posted.set(posted),
      () => this.letter.set(undefined),
    );
  }

  protected cancel(): void {
    this.app.navigate(['/connexion']);
  }
}
