import { Directive, input, model, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import type { BaseJuridique } from '@zuv/models';
import { type Draft, keepDraft } from '../../forms/draft';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { FieldComponent } from '../../forms/field.component';
import { PackFilesComponent } from '../../forms/file-upload/pack-files.component';
import { SubmitButtonComponent } from '../../forms/submit-button.component';
import { transformInputToUpperCase } from '../../forms/upper-case';
import { SharedModule } from '../../shared.module';

export const PROFILE_FORM_IMPORTS = [
  FailureNoteComponent,
  FieldComponent,
  PackFilesComponent,
  ReactiveFormsModule,
  SharedModule,
  SubmitButtonComponent,
] as const;

/** Blanks alone fill no field. */
export const FILLED = [Validators.required, Validators.pattern(/\S/)];

/** A change of the saver's record that comes with proofs. The form checks and emits; its host sends. */
@Directive()
export abstract class ProfileForm {
  /** What has to be proved. */
  readonly baseJuridiqueDto = input.required<BaseJuridique>();
  readonly pending = input(false);
  readonly draft = model<Draft>();
  readonly abandonEvent = output();

  /** Keeps the form in capitals, and its draft up to date. Call it in a field. */
  protected kept<Form extends FormGroup>(form: Form): Form {
    form.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe((value: object) => transformInputToUpperCase(value, form));
    keepDraft(form, this.draft);
    return form;
  }

  /** Shows what is wrong at its field. */
  protected canSend(form: FormGroup): boolean {
    form.markAllAsTouched();
    return form.valid && !this.pending();
  }
}
