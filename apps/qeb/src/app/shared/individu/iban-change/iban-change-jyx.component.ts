/*
 * Adapts the shared account form to a contract: it starts from the mandate's account and has the
 * chosen files checked, then passes the files themselves on rather than a batch number.
 */
import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { Validators } from '@angular/forms';
import { map, type Observable } from 'rxjs';
import { DocumentsProvider } from '../../../core/documents/documents.provider';
import type { BankDetails } from '../../../core/individu/individu.model';
import { IBAN_FORM_IMPORTS, IbanForm, type IbanProofs } from './iban-form';

/** A new account for a contract's mandate. Its proof is required, and goes up later with the contract's request. */
@Component({
  selector: 'app-iban-change-jyx',
  imports: [IBAN_FORM_IMPORTS],
  templateUrl: './iban-change.component.html',
  styleUrl: '../dialog-form.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IbanChangeJyxComponent extends IbanForm implements OnInit {
  private readonly documents = inject(DocumentsProvider);

  readonly coordonneBancaireBdb = input<{ mandat?: BankDetails | null }>();

  ngOnInit(): void {
    const mandat = this.coordonneBancaireBdb()?.mandat;
    // Comes before the reset because adding a validator doesn't run it; the reset recomputes
    // validity, so the empty file field counts as invalid from the start.
    this.ibanForm.controls.file.addValidators(Validators.required);
    this.ibanForm.reset({ iban: mandat?.iban ?? '', bic: mandat?.bic ?? '', file: '' }, { emitEvent: false });
  }

  protected prove(files: readonly File[]): Observable<IbanProofs> {
    // One copy is both checked and handed on, whatever the check itself returns.
    const piecesJointes = [...files];
    return this.documents.checkPiecesJustificatives(piecesJointes).pipe(map(() => ({ piecesJointes })));
  }
}
