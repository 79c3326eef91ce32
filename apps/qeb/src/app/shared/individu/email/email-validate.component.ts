import { ChangeDetectionStrategy, Component, inject, input, output, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { take } from 'rxjs';
import { ErrorIndividuEnum } from '../../../core/error-handler/error-codes';
import { EMAIL_PROVIDER } from '../../../core/individu/email-change/email-change.provider';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { submission } from '../../forms/submission';
import { SubmitButtonComponent } from '../../forms/submit-button.component';
import { TradComponent } from '../../glossim/trad.component';
import { CodeFieldComponent } from '../../securisation/code-field.component';
import { codeRefusal } from '../code-refusal';

/** Asks for the code that was sent to the new address. */
@Component({
  selector: 'app-email-validate',
  imports: [CodeFieldComponent, FailureNoteComponent, SubmitButtonComponent, TradComponent],
  template: `
    <form (submit)="$event.preventDefault(); validate()">
      <p><trad key="ui.component.email.sent" [interpolation]="{ email: email() }" /></p>
      <app-code-field label="ui.component.email.code" [error]="codeError()" [(code)]="validationCode" />
      @if (isProfilContext()) {
        <p class="small quiet"><trad key="ui.component.email.until_then" /></p>
      }
      <app-failure-note [text]="sending.failure() && !codeError() ? 'ui.page.error.generic_error' : ''" />
      <app-submit-button label="ui.button.confirm" [pending]="sending.pending()" />
    </form>
  `,
  styles: `
    form {
      display: grid;
      gap: 20px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmailValidateComponent {
  private readonly provider = inject(EMAIL_PROVIDER);

  /** Says that the address serves from then on only. */
  readonly isProfilContext = input(false);
  readonly success = output();

  /** Where the code went: the address in force may be another one again. */
  protected readonly email = toSignal(this.provider.getEmail().pipe(take(1)));
  protected readonly validationCode = signal('');
  protected readonly sending = submission(ErrorIndividuEnum.VALIDATE_OP_ERROR);
  protected readonly codeError = signal('');

  protected validate(): void {
    const code = this.validationCode().trim();
    this.codeError.set(code ? '' : 'ui.component.email.no_code');
    if (!code) return;
    this.sending.send(
      () => {
        this.provider.validateOperation(code);
        return this.provider.operationSuccess();
      },
      () => this.success.emit(),
      ({ status }) => {
        this.validationCode.set('');
        this.codeError.set(codeRefusal(status));
      },
    );
  }
}
