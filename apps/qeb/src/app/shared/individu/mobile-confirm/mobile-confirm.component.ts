import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { ErrorIndividuEnum } from '../../../core/error-handler/error-codes';
import { MOBILE_CHANGE_PROVIDER } from '../../../core/individu/mobile-change/mobile-change.provider';
import { formatFrenchNumber } from '../../../core/utils/french-number';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { submission } from '../../forms/submission';
import { SubmitButtonComponent } from '../../forms/submit-button.component';
import { CodeFieldComponent } from '../../securisation/code-field.component';
import { SharedModule } from '../../shared.module';
import { codeRefusal } from '../code-refusal';

/** Asks for the code that was sent to the new mobile number. */
@Component({
  selector: 'app-mobile-confirm',
  imports: [CodeFieldComponent, FailureNoteComponent, SharedModule, SubmitButtonComponent],
  templateUrl: './mobile-confirm.component.html',
  styles: `
    form {
      display: grid;
      gap: 20px;
      color: var(--qeb-c-mobile-confirm-color);
    }
    .light > .sent {
      padding: 16px;
      border-radius: var(--qeb-radius-m);
      background: var(--qeb-fill);
    }
    .other {
      margin-top: -12px;
    }
  `,
  host: { '[style.--qeb-c-mobile-confirm-color]': '"#" + textColor()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileConfirmComponent {
  private readonly provider = inject(MOBILE_CHANGE_PROVIDER);
  private readonly codeField = viewChild(CodeFieldComponent);

  /** An empty code goes on without the confirmation. */
  readonly canBypassOnBoarding = input(false);
  /** For a dialog: the number stands on a quiet ground. */
  readonly lightTheme = input(false);
  /** Six hexadecimal digits. */
  readonly textColor = input('000000');

  readonly success = output();
  readonly skip = output();
  /** The saver wants to enter another number. */
  readonly cancel = output();

  protected readonly mobile = toSignal(
    this.provider.getIndividu().pipe(map(({ individuProfilDto }) => individuProfilDto?.telPortable)),
  );
  protected readonly domTelRecognized = toSignal(this.provider.domTelRecognized(), { initialValue: false });
  protected readonly number = computed(() =>
    formatFrenchNumber(this.mobile() ?? '', this.domTelRecognized()).replaceAll(' ', '\u00a0'),
  );
  protected readonly validationCodePhone = signal('');
  protected readonly skips = computed(() => this.canBypassOnBoarding() && !this.validationCodePhone().trim());
  protected readonly sending = submission(ErrorIndividuEnum.VALIDATE_OP_ERROR);
  protected readonly codeError = signal('');

  protected validatePhoneCode(): void {
    if (this.sending.pending()) return;
    if (this.skips()) return this.skip.emit();
    const code = this.validationCodePhone().trim();
    if (!code) return this.refuse('ui.component.email.no_code');
    this.codeError.set('');
    this.sending.send(
      () => {
        this.provider.validateOperation(code);
        return this.provider.operationSuccess();
      },
      () => this.success.emit(),
      ({ status }) => this.refuse(codeRefusal(status)),
    );
  }

  private refuse(error: string): void {
    this.codeError.set(error);
    this.validationCodePhone.set('');
    this.codeField()?.focus();
  }
}
