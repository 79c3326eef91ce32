import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import {
  type AbstractControl,
  FormControl,
  FormGroup,
  ReactiveFormsModule,
  Validators,
} from '@angular/forms';
import type { ZuvError } from '../../../core/error-handler/zuv-error';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { FieldComponent } from '../../forms/field.component';
import { SubmitButtonComponent } from '../../forms/submit-button.component';

const compact = (number: string) => number.replace(/[\s.()-]/g, '');
const phoneNumber = ({ value }: AbstractControl<string>) =>
  /^\+?\d{6,15}$/.test(compact(value)) ? null : { tel: true };

/** A new office or home number. It is emitted without its separators. */
@Component({
  selector: 'app-input-tel',
  imports: [FailureNoteComponent, FieldComponent, ReactiveFormsModule, SubmitButtonComponent],
  template: `
    <form [formGroup]="form" (ngSubmit)="submit()">
      <app-field label="profil#telephone.numero" [errors]="{ tel: 'profil#telephone.faux' }">
        <input type="tel" formControlName="tel" autocomplete="tel" />
      </app-field>
      <app-failure-note [text]="errorTelApi() ? 'profil#telephone.echec' : ''" />
      <app-submit-button label="profil#enregistrer" [pending]="pendingOp()" />
    </form>
  `,
  styleUrl: '../dialog-form.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InputTelComponent {
  readonly errorTelApi = input<ZuvError>();
  readonly pendingOp = input(false);
  readonly validateTel = output<string>();

  protected readonly form = new FormGroup({
    tel: new FormControl('', { nonNullable: true, validators: [Validators.required, phoneNumber] }),
  });

  protected submit(): void {
    this.form.markAllAsTouched();
    if (this.form.valid) this.validateTel.emit(compact(this.form.getRawValue().tel));
  }
}
