import { ChangeDetectionStrategy, Component, computed, inject, input, model, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IbanFlux } from '@zuv/models';
import type { Observable } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { accountOf, isDebitUsable, type MandatBdb } from '../../core/individu/iban-change/comptes';
import type { MandatChange } from '../individu/iban-change/bank-details';
import { CompteBancaireComponent } from '../individu/iban-change/compte-bancaire.component';
import { SharedModule } from '../shared.module';

/** The direct debit of an insurer's contract: its own mandate, and for a schedule its day. Needs the texts of "versement". */
@Component({
  selector: 'app-prelevement-contrat',
  imports: [CompteBancaireComponent, SharedModule],
  template: `
    <app-compte-bancaire
      target="CONTRAT"
      [mandatBdb]="mandat()"
      [flagSignature]="flagSignature()"
      [saveMandat]="saveMandat()"
      (changed)="changed.emit()"
    />
    @if (listJoursPrelev().length) {
      <div class="card">
        <div class="field">
          <label for="jour"><trad key="versement#ui.page.versement.mode_reglement.jour_prelev" /></label>
          <div class="box">
            <select id="jour" #day (change)="jourPrelev.set(+day.value)">
              <option value="" disabled [selected]="!jourPrelev()">
                {{ 'versement#reglement.choisir' | translate }}
              </option>
              @for (jour of listJoursPrelev(); track jour) {
                <option [value]="jour" [selected]="jour === jourPrelev()">{{ jour }}</option>
              }
            </select>
            <app-icon name="arrow_simple_down" />
          </div>
        </div>
      </div>
    }
  `,
  styles: ':host { display: contents; } .field { max-width: 22rem; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrelevementContratComponent {
  private readonly individu = toSignal(inject(APP_PROVIDER).getIndividu());

  readonly mandat = input<MandatBdb>();
  /** Its account is new: it is signed for, and goes to the insurer with the payment. */
  readonly flagSignature = input(false);
  readonly saveMandat = input.required<(change: MandatChange) => Observable<unknown>>();
  /** None for a one-off payment. */
  readonly listJoursPrelev = input.required<readonly number[]>();
  readonly jourPrelev = model<number>();
  readonly changed = output();

  /** Why the debit can't be chosen yet. A mandate that is not active stops it only when the saver's own is unsigned too. */
  readonly reason = computed(() => {
    const { iban, codeStatutMandat } = this.mandat() ?? {};
    const isOwnUnsigned = !!accountOf(this.individu(), IbanFlux.PREL) && !isDebitUsable(this.individu());
    const isCovered = codeStatutMandat === 'ACT' || this.flagSignature() || !isOwnUnsigned;
    if (!iban || !isCovered) return 'versement#reglement.compte_requis';
    return this.listJoursPrelev().length && !this.jourPrelev()
      ? 'versement#reglement.jour_requis'
      : undefined;
  });
}
