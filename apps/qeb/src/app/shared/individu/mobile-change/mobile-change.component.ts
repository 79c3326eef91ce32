import { ChangeDetectionStrategy, Component, inject, input, type OnInit, output } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import {
  type AbstractControl,
  FormControl,
  FormGroup,
  ReactiveFormsModule,
  Validators,
} from '@angular/forms';
import { map } from 'rxjs';
import { ErrorIndividuEnum } from '../../../core/error-handler/error-codes';
import type { ZuvError } from '../../../core/error-handler/zuv-error';
import { MOBILE_CHANGE_PROVIDER } from '../../../core/individu/mobile-change/mobile-change.provider';
import type { NumberOnFile } from '../../../core/individu/mobile-change/number-on-file';
import { dialogOpener } from '../../dialog/dialog-opener';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { PhoneFieldComponent } from '../../forms/phone-field/phone-field.component';
import { submission } from '../../forms/submission';
import { SubmitButtonComponent } from '../../forms/submit-button.component';
import { GlossimComponent } from '../../glossim/glossim.component';

/** Asks for another mobile number. The page or dialog around it goes on. */
@Component({
  selector: 'app-mobile-change',
  imports: [
    FailureNoteComponent,
    GlossimComponent,
    PhoneFieldComponent,
    ReactiveFormsModule,
    SubmitButtonComponent,
  ],
  template: `
    <glossim ns="onboarding,shared" [templateRef]="content" />
    <ng-template #content>
      <form [formGroup]="addPhoneForm" (ngSubmit)="changePhone()">
        <app-phone-field
          label="shared#ui.shared.mobile-change.label"
          prefixLabel="shared#ui.shared.mobile-change.prefix"
          [errors]="{ pattern: 'shared#ui.shared.mobile-change.digits' }"
          [prefixes]="phonePrefixes()"
          [prefix]="addPhoneForm.controls.userPrefix"
          [mobile]="addPhoneForm.controls.phone"
        />
        <app-failure-note [text]="message()" />
        <app-submit-button label="shared#ui.shared.mobile-change.submit" [pending]="sending.pending()" />
      </form>
    </ng-template>
  `,
  styles: `
    form {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 20px;
      color: var(--qeb-c-mobile-change-color);
    }
  `,
  host: { '[style.--qeb-c-mobile-change-color]': '"#" + textColor()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileChangeComponent implements OnInit {
  private readonly provider = inject(MOBILE_CHANGE_PROVIDER);
  private readonly dialog = dialogOpener();

  readonly originalNumberInfos = input<NumberOnFile>();
  /** At the first sign-in, a saver who needs no number may go on without one. */
  readonly onboarding = input(false);
  /** Six hexadecimal digits. */
  readonly textColor = input('000000');

  /** The number is accepted, and a code is on its way to it. */
  readonly success = output();
  readonly skip = output();
  readonly error = output();

  private readonly isObligatoire = this.provider.flagTelPortableObligatoire;
  protected readonly phonePrefixes = toSignal(this.provider.getPhonesPrefixes(), { initialValue: [] });
  protected readonly sending = submission(ErrorIndividuEnum.MAJ_TEL_MOBILE_ERROR);
  protected readonly addPhoneForm = new FormGroup({
    phone: new FormControl('', {
      nonNullable: true,
      validators: [Validators.pattern(/^\d*$/), ...(this.isObligatoire ? [Validators.required] : [])],
    }),
    userPrefix: new FormControl('+33', { nonNullable: true }),
  });
  private readonly notModifiedError = toSignal(
    this.addPhoneForm.statusChanges.pipe(map(() => this.addPhoneForm.hasError('not_modified'))),
  );

  constructor() {
    this.addPhoneForm.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.sending.clear());
  }

  ngOnInit(): void {
    this.addPhoneForm.addValidators(group => this.checkModified(group));
    this.addPhoneForm.setValue({
      phone: this.provider.flagConfirmTelPortable ? this.getOriginalPhoneWithoutPrefix() : '',
      userPrefix: this.originalNumberInfos()?.indicatifTelPortable ?? '+33',
    });
  }

  protected message(): string {
    const failure = this.sending.failure();
    if (failure)
      return isRefused(failure) ? 'shared#ui.shared.mobile-change.refused' : 'ui.page.error.generic_error';
    return this.notModifiedError() ? 'shared#ui.shared.mobile-change.not-modified' : '';
  }

  protected changePhone(): void {
    this.addPhoneForm.markAllAsTouched();
    if (this.addPhoneForm.invalid) return;
    const { userPrefix: prefix, phone } = this.addPhoneForm.getRawValue();
    if (!this.isObligatoire && this.onboarding() && phone.length < 2) {
      this.askToSkip();
      return;
    }
    // The national 0 is dropped to compare, and sent all the same.
    const compared = prefix === '+33' && /^0\d{9}$/.test(phone) ? phone.slice(1) : phone;
    const hasToConfirm = this.provider.flagConfirmTelPortable && this.isOnFile(prefix + compared);
    this.sending.send(
      () => {
        this.provider.majTelPortable(prefix + phone, hasToConfirm);
        return this.provider.majSuccess();
      },
      () => this.success.emit(),
      () => this.error.emit(),
    );
  }

  private askToSkip(): void {
    this.dialog.closeAll();
    this.dialog.modal({
      title: 'onboarding#phone.modal.titre',
      msg: 'onboarding#phone.modal.texte',
      primaryBtn: { label: 'ui.button.confirm', do: () => this.skip.emit() },
      secondaryBtn: { label: 'ui.button.cancel' },
    });
  }

  private checkModified({ value }: AbstractControl<{ phone: string; userPrefix: string }>) {
    const isSame = this.isOnFile(value.userPrefix + value.phone);
    return isSame && !this.provider.flagConfirmTelPortable ? { not_modified: true } : null;
  }

  private isOnFile(number: string): boolean {
    return number === this.originalNumberInfos()?.telPortable;
  }

  private getOriginalPhoneWithoutPrefix(): string {
    const { telPortable, indicatifTelPortable = '' } = this.originalNumberInfos() ?? {};
    return telPortable?.startsWith(indicatifTelPortable)
      ? telPortable.slice(indicatifTelPortable.length)
      : '';
  }
}

function isRefused({ status, error }: ZuvError): boolean {
  const code = (error as { error?: { code?: unknown } | null } | undefined)?.error?.code;
  return status === 406 && (code === 0 || code === 406);
}
