import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Subject, switchMap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { ErrorSecurityEnum } from '../../core/error-handler/error-codes';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import type { PasswordByPost, PasswordByPostAnswer } from '../../core/security/security.model';
import { AutoFocusDirective } from '../../shared/directives/auto-focus.directive';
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

  private readonly sendPasswordByPost$ = new Subject<PasswordByPost>();
  private readonly validateSendingPasswordByPost$ = new Subject<string>();

  protected readonly navInformation = {
    text: { key: 'connexion#connexion.mdp-oublie-titre' },
    backLink: '/connexion',
  };
  /** Where the link went: the second step. */
  protected readonly resetPwdResponse = signal<ResetPwdResponse | undefined>(undefined);
  /** Where a letter would go. */
  protected readonly letter = signal<PasswordByPostAnswer | undefined>(undefined);
  protected readonly pending = signal(false);
  protected readonly failure = signal('');
  protected readonly posted = toSignal(
    this.validateSendingPasswordByPost$.pipe(
      switchMap(reference => this.connexion.sendForgottenPasswordByPost(reference)),
    ),
  );

  constructor() {
    this.sendPasswordByPost$
      .pipe(
        switchMap(request => this.connexion.getForgottenPassword(request)),
        takeUntilDestroyed(),
      )
      .subscribe(letter => {
        this.pending.set(false);
        this.letter.set(letter);
      });
    inject(ERROR_PROVIDER)
      .getErrors([{ name: ErrorSecurityEnum.SECURITY_SEND_PASSWORD_BY_POST }])
      .pipe(takeUntilDestroyed())
      .subscribe(({ status }) => {
        this.pending.set(false);
        this.letter.set(undefined);
        this.failure.set(
          status === 404 ? 'connexion#connexion.code-postal-inconnu' : 'ui.page.error.generic_error',
        );
      });
  }

  protected confirmStep2(address: Omit<PasswordByPost, 'login'>): void {
    this.begin();
    this.sendPasswordByPost$.next({ login: this.resetPwdResponse()!.id, ...address });
  }

  protected validateSendingPasswordByPost(reference: string): void {
    if (!this.pending()) {
      this.begin();
      this.validateSendingPasswordByPost$.next(reference);
    }
  }

  protected cancel(): void {
    this.app.navigate(['/connexion']);
  }

  private begin(): void {
    this.pending.set(true);
    this.failure.set('');
  }
}
