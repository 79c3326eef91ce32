import { Directive, input, model, output } from '@angular/core';
import { type FormGroup, ReactiveFormsModule } from '@angular/forms';
import type { BaseJuridique } from '@zuv/models';
import { type Draft, keepDraft } from '../../forms/draft';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { FieldComponent } from '../../forms/field.component';
import { PackFilesComponent } from '../../forms/file-upload/pack-files.component';
import { ReadAsDirective } from '../../forms/read-as.directive';
import { SubmitButtonComponent } from '../../forms/submit-button.component';
import { SharedModule } from '../../shared.module';

export const PROFILE_FORM_IMPORTS = [
  FailureNoteComponent,
  FieldComponent,
  PackFilesComponent,
  ReactiveFormsModule,
  ReadAsDirective,
  SharedModule,
  SubmitButtonComponent,
] as const;

/** A change of the saver's record that comes with proofs. The form checks and emits; its host sends. */
@Directive()
export abstract class ProfileForm {
  /** What has to be proved. */
  readonly baseJuridiqueDto = input.required<BaseJuridique>();
  readonly pending = input(false);
  readonly draft = model<Draft>();
  readonly abandonEvent = output();

  /** Keeps the form's draft up to date. Call it in a field. */
  protected kept<Form extends FormGroup>(form: Form): Form {
    keepDraft(form, this.draft);
    return form;
  }

  /** Shows what is wrong at its field. */
  protected canSend(form: FormGroup): boolean {
    form.markAllAsTouched();
    return form.valid && !this.pending();
  }
}
