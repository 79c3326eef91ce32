import { ChangeDetectionStrategy, Component, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  type AbstractControl,
  FormControl,
  FormGroup,
  ReactiveFormsModule,
  Validators,
} from '@angular/forms';
import { validateEmail } from '@zuv/utils';
import type { Subscription } from 'rxjs';
import { ErrorIndividuEnum } from '../../../core/error-handler/error-codes';
import { ERROR_PROVIDER } from '../../../core/error-handler/error.provider';
import { EMAIL_PROVIDER } from '../../../core/individu/email-change/email-change.provider';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { FieldComponent } from '../../forms/field.component';
import { SubmitButtonComponent } from '../../forms/submit-button.component';

const FAILURE = { name: ErrorIndividuEnum.MAJ_EMAIL_ERROR };

/** Asks for another e-mail address. The page or dialog around it goes on. */
@Component({
  selector: 'app-email',
  imports: [FailureNoteComponent, FieldComponent, ReactiveFormsModule, SubmitButtonComponent],
  template: `
    <form [formGroup]="addEmailForm" (ngSubmit)="validateEmail()">
      <app-field label="ui.component.email.label" [errors]="{ validateEmail: 'ui.component.email.invalid' }">
        <input formControlName="email" type="email" autocomplete="email" />
      </app-field>
      <app-failure-note [text]="hasFailed() ? 'ui.component.email.failed' : ''" />
      <app-submit-button [pending]="pending()" />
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
  private readonly errors = inject(ERROR_PROVIDER);

  /** The new address is accepted. */
  readonly success = output();
  /** The saver may go on without an address, and does. */
  readonly skip = output();

  private readonly isObligatoire = this.provider.flagEmailObligatoire;
  private attempt?: Subscription;
  protected readonly pending = signal(false);
  protected readonly hasFailed = signal(false);

  protected readonly addEmailForm = new FormGroup({
    email: new FormControl(this.provider.flagEmailconfirm ? (this.provider.mail ?? '') : '', {
      nonNullable: true,
      validators: [...(this.isObligatoire ? [Validators.required] : []), control => this.check(control)],
    }),
  });

  constructor() {
    // What failed before the saver came here is not about this address.
    this.errors.clearError(FAILURE);
    this.errors
      .getError(FAILURE)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        this.pending.set(false);
        this.hasFailed.set(true);
      });
  }

  protected validateEmail(): void {
    this.addEmailForm.markAllAsTouched();
    if (this.addEmailForm.invalid || this.pending()) return;
    const address = this.addEmailForm.getRawValue().email.toLowerCase().trim();
    if (!address) {
      this.provider.setEmailObligatoireValue();
      this.skip.emit();
      return;
    }
    this.pending.set(true);
    this.hasFailed.set(false);
    this.errors.clearError(FAILURE);
    // A refused attempt would take the success of the next one for its own.
    this.attempt?.unsubscribe();
    this.attempt = this.provider.updateEmail(address).subscribe(() => {
      this.pending.set(false);
      this.success.emit();
    });
  }

  /** Blanks around an address do no harm, nor does an empty field that may stay empty. */
  private check({ value }: AbstractControl<string>) {
    return value.trim() ? validateEmail(new FormControl(value.trim())) : null;
  }
}
