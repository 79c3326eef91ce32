import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import type { ZuvError } from '../../../core/error-handler/zuv-error';
import { plainNumber } from '../../../core/utils/plain-number';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { FieldComponent } from '../../forms/field.component';
import { ReadAsDirective } from '../../forms/read-as.directive';
import { SubmitButtonComponent } from '../../forms/submit-button.component';

/** A new office or home number. It is emitted without its separators. */
@Component({
  selector: 'app-input-tel',
  imports: [
    FailureNoteComponent,
    FieldComponent,
    ReactiveFormsModule,
    ReadAsDirective,
    SubmitButtonComponent,
  ],
  template: `
    <form [formGroup]="form" (ngSubmit)="submit()">
      <app-field label="profil#telephone.numero" [errors]="{ pattern: 'profil#telephone.faux' }">
        <input type="tel" formControlName="tel" autocomplete="tel" [appReadAs]="plainNumber" />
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

  protected readonly plainNumber = plainNumber;
  protected readonly form = new FormGroup({
    tel: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, Validators.pattern(/^\+?\d{6,15}$/)],
    }),
  });

  protected submit(): void {
    this.form.markAllAsTouched();
    if (this.form.valid) this.validateTel.emit(this.form.getRawValue().tel);
  }
}
