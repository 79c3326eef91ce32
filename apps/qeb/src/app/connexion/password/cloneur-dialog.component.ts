import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import type { Observable } from 'rxjs';
import type { SignedIn } from '../../core/security/sign-in-road';
import type { ExtendedDialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { AutoFocusDirective } from '../../shared/directives/auto-focus.directive';
import { submission } from '../../shared/forms/submission';
import { SharedModule } from '../../shared/shared.module';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';

export interface CloneurPayload {
  /** Gives no session when it is refused. */
  connect: (loginClone: string) => Observable<SignedIn>;
}

/** Asks an adviser which saver he helps, and closes with the session. */
@Component({
  selector: 'app-cloneur-dialog',
  imports: [AutoFocusDirective, DialogModalComponent, SharedModule, SubmitButtonComponent],
  template: `
    <zuv-dialog>
      <form (submit)="onConnexionCloneur(); $event.preventDefault()">
        <div class="field" [class.is-error]="errorCloneurIdentifiant()">
          <label for="login-clone"><trad key="connexion#connexion.cloneur-identifiant" /></label>
          <div class="box">
            <input
              #field
              appAutoFocus
              id="login-clone"
              inputmode="numeric"
              autocomplete="off"
              aria-describedby="login-clone-error"
              [attr.aria-invalid]="errorCloneurIdentifiant()"
              [value]="loginClone()"
              (input)="loginClone.set(field.value)"
            />
          </div>
          <div id="login-clone-error">
            @if (errorCloneurIdentifiant()) {
              <p class="error" role="alert">
                <app-icon class="i-s" name="alert" />
                <trad key="connexion#connexion.cloneur-refus" />
              </p>
            }
          </div>
        </div>
        <footer>
          <app-submit-button label="connexion#connexion.me-connecter" [pending]="sending.pending()" />
          <button type="button" class="btn btn-text" (click)="ref.close()">
            <trad key="ui.button.cancel" />
          </button>
        </footer>
      </form>
    </zuv-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CloneurDialogComponent {
  private readonly payload = inject<ExtendedDialogModalConfig<CloneurPayload>>(DIALOG_DATA).payload!;
  protected readonly ref = inject<DialogRef<SignedIn>>(DialogRef);

  protected readonly loginClone = signal('');
  protected readonly sending = submission();
  protected readonly errorCloneurIdentifiant = computed(() => !!this.sending.failure());

  protected onConnexionCloneur(): void {
    const loginClone = this.loginClone().trim();
    if (!loginClone) return;
    this.sending.send(
      () => this.payload.connect(loginClone),
      session => this.ref.close(session),
      () => this.loginClone.set(''),
    );
  }
}
