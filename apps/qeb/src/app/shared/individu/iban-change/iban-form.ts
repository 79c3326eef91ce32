import { Directive, inject, model, output, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MotifModification } from '@zuv/models';
import { map, type Observable, switchMap } from 'rxjs';
import { type ChosenFiles, filesOf, Proofs } from '../../../core/documents/proofs';
import { ErrorIndividuEnum } from '../../../core/error-handler/error-codes';
import type { ZuvError } from '../../../core/error-handler/zuv-error';
import type { DataIban } from '../../../core/individu/iban-change/comptes';
import { IBAN_PROVIDER } from '../../../core/individu/iban-change/iban-change.provider';
import { type Draft, keepDraft } from '../../forms/draft';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { FieldComponent } from '../../forms/field.component';
import { PackFilesComponent } from '../../forms/file-upload/pack-files.component';
import { submission } from '../../forms/submission';
import { ReadAsDirective } from '../../forms/read-as.directive';
import { SubmitButtonComponent } from '../../forms/submit-button.component';
import { TradComponent } from '../../glossim/trad.component';
import { LoadedDirective } from '../../ui/loaded/loaded.directive';

/** An account that the back end has accepted, with its proofs or their batch. */
export type IbanValues = Omit<DataIban, 'type' | 'isGeneralized'>;
export type IbanProofs = Pick<IbanValues, 'idLotUpload' | 'piecesJointes'>;

export const IBAN_FORM_IMPORTS = [
  FailureNoteComponent,
  FieldComponent,
  LoadedDirective,
  PackFilesComponent,
  ReactiveFormsModule,
  ReadAsDirective,
  SubmitButtonComponent,
  TradComponent,
] as const;

function messageOf({ name, status }: ZuvError): string {
  if (status === 406) return 'profil#banque.saisie.refuse';
  return name === ErrorIndividuEnum.TELECHARGER_ERROR
    ? 'profil#banque.saisie.fichier'
    : 'ui.page.error.generic_error';
}

/** Takes a new account and has the back end check it. The host decides what it is for, and sends the change. */
@Directive()
export abstract class IbanForm {
  private readonly provider = inject(IBAN_PROVIDER);
  protected readonly proofs = inject(Proofs);

  readonly draft = model<Draft>();
  readonly sendIbanValues = output<IbanValues>();

  protected readonly ibanForm = new FormGroup({
    iban: new FormControl('', { nonNullable: true, validators: Validators.required }),
    bic: new FormControl('', { nonNullable: true, validators: Validators.required }),
    file: new FormControl<ChosenFiles>(''),
  });
  protected readonly baseJuridiqueDto = rxResource({
    stream: () => this.proofs.basis(MotifModification.IBAN),
  });
  protected readonly sending = submission(
    // first, so that it also names the refusal of a file that is checked here
    ErrorIndividuEnum.TELECHARGER_ERROR,
    ErrorIndividuEnum.GET_LOT_UPLOAD_ERROR,
    ErrorIndividuEnum.CHECK_IBAN_ERROR,
  );
  /** Key of what went wrong. It stays until the saver returns to a field. */
  protected readonly failure = signal('');

  constructor() {
    keepDraft(this.ibanForm, this.draft);
  }

  /** What becomes of the chosen files before the account is checked. */
  protected abstract prove(files: readonly File[]): Observable<IbanProofs>;

  protected onSendData(): void {
    this.ibanForm.markAllAsTouched();
    if (
      this.ibanForm.controls.file.hasError('required') &&
      this.ibanForm.value.iban &&
      this.ibanForm.value.bic
    ) {
      this.failure.set('profil#justificatifs.requis');
    }
    if (this.ibanForm.invalid) return;
    // What is emitted is what was checked, whatever the fields hold by then.
    const { iban, bic, file } = this.ibanForm.getRawValue();
    this.sending.send(
      () =>
        this.prove(filesOf(file)).pipe(
          switchMap(proofs => this.provider.ibanVerification({ iban, bic }).pipe(map(() => proofs))),
        ),
      proofs => this.sendIbanValues.emit({ iban, bic, ...proofs }),
      error => this.failure.set(messageOf(error)),
    );
  }

  protected onFocus(): void {
    this.failure.set('');
  }
}
