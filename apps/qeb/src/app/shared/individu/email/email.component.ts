/*
 * Takes one e-mail address and sends it through the e-mail provider, lower-cased and without
 * surrounding blanks. Submitting the form runs the checks first, and the outcome reaches the host
 * by one of two outputs: one after an accepted address, the other when an optional field is left
 * empty. A failed request shows in the note above the button.
 */
import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import {
  type AbstractControl,
  FormControl,
  FormGroup,
  ReactiveFormsModule,
  Validators,
} from '@angular/forms';
import { validateEmail } from '@zuv/utils';
import { ErrorIndividuEnum } from '../../../core/error-handler/error-codes';
import { EMAIL_PROVIDER } from '../../../core/individu/email-change/email-change.provider';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { FieldComponent } from '../../forms/field.component';
import { submission } from '../../forms/submission';
import { SubmitButtonComponent } from '../../forms/submit-button.component';

/** Asks for another e-mail address. The page or dialog around it goes on. */
@Component({
  selector: 'app-email',
  imports: [FailureNoteComponent, FieldComponent, ReactiveFormsModule, SubmitButtonComponent],
  template: `
    <form [formGroup]="addEmailForm" (ngSubmit)="validateEmail()">
      <app-field label="ui.component.email.label" [errors]="{ validateEmail: 'ui.component.email.invalid' }">
        <input formControlName="email" type="email" autocomplete="email" />
      </app-field>
      <app-failure-note [text]="sending.failure() ? 'ui.component.email.failed' : ''" />
      <app-submit-button [pending]="sending.pending()" />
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
export class EmailComponent {
  private readonly provider = inject(EMAIL_PROVIDER);

  /** The new address is accepted. */
  readonly success = output();
  /** The saver may go on without an address, and does. */
  readonly skip = output();

  /**
   * Read once, and before the form below, whose validators depend on it: field initialisers run in
   * order.
   */
  private readonly isEmailObligatoire = this.provider.flagEmailObligatoire;
  protected readonly sending = submission(ErrorIndividuEnum.MAJ_EMAIL_ERROR);

  /**
   * The field starts with the address on record only when it is to be confirmed, and empty
   * otherwise.
   */
  protected readonly addEmailForm = new FormGroup({
    email: new FormControl(this.provider.flagEmailconfirm ? (this.provider.mail ?? '') : '', {
      nonNullable: true,
      validators: [...(this.isEmailObligatoire ? [Validators.required] : []), control => this.check(control)],
    }),
  });

  protected validateEmail(): void {
    this.addEmailForm.markAllAsTouched();
    if (this.addEmailForm.invalid || this.sending.pending()) return;
    const address = this.addEmailForm.getRawValue().email.toLowerCase().trim();
    // An empty field is valid where no address is required, so it is caught here: the provider is
    // told, the host gets `skip`, and no update is sent.
    if (!address) {
      this.provider.setEmailObligatoireValue();
      this.skip.emit();
      return;
    }
    this.sending.send(
      () => this.provider.updateEmail(address),
      () => this.success.emit(),
    );
  }

  /** Blanks around an address do no harm, nor does an empty field that may stay empty. */
  private check({ value }: AbstractControl<string>) {
    // The checker takes a control, so the trimmed text is wrapped in a fresh one. Null for a blank
    // value leaves the question of emptiness to the required validator.
    return value.trim() ? validateEmail(new FormControl(value.trim())) : null;
  }
}
