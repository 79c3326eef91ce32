import { ChangeDetectionStrategy, Component } from '@angular/core';
import { map, type Observable, of } from 'rxjs';
import { proofsOf } from '../../../core/documents/proofs';
import { IBAN_FORM_IMPORTS, IbanForm, type IbanProofs } from './iban-form';

/** A new account of the saver. Its proof is optional, and goes up in a batch of each attempt's own. */
@Component({
  selector: 'app-iban-change',
  imports: [IBAN_FORM_IMPORTS],
  templateUrl: './iban-change.component.html',
  styleUrl: '../dialog-form.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IbanChangeComponent extends IbanForm {
  protected prove(files: readonly File[]): Observable<IbanProofs> {
    if (!files.length || !this.baseJuridiqueDto.hasValue()) return of({});
    return this.proofs
      .send(proofsOf(this.baseJuridiqueDto.value(), files))
      .pipe(map(idLotUpload => ({ idLotUpload })));
  }
}
