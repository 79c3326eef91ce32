import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { IbanFlux } from '../../core/constants/coordonnees-bancaires';
import { accountOf, isDebitUsable } from '../../core/individu/iban-change/comptes';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import type { MandatChange } from '../../shared/individu/iban-change/bank-details';
import { CompteBancaireComponent } from '../../shared/individu/iban-change/compte-bancaire.component';
import { SharedModule } from '../../shared/shared.module';

/** The direct debit of an insurer's contract: its own mandate, and for a schedule its day. */
@Component({
  selector: 'app-mode-reglement-jyx',
  imports: [CompteBancaireComponent, SharedModule],
  template: `
    <app-compte-bancaire
      target="CONTRAT"
      [mandatBdb]="mandat()"
      [flagSignature]="versement.flagSignature()"
      [saveMandat]="saveMandat"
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
export class ModeReglementJyxComponent {
  protected readonly versement = inject(VERSEMENT_PROVIDER);
  private readonly individu = toSignal(inject(APP_PROVIDER).getIndividu());

  protected readonly mandat = computed(() => this.versement.initVersement()?.mandat);
  protected readonly listJoursPrelev = computed(
    () =>
      (this.versement.frequenceVersement === 'programme' &&
        this.versement.initVersement()?.jourPrelevements?.jourPrelevements) ||
      [],
  );
  protected readonly saveMandat = (change: MandatChange) => this.versement.addMandatBdb(change);

  readonly jourPrelev = signal(this.versement.jourPrelev);

  /** Why the debit can't be chosen yet. A mandate that is not active stops it only when the saver's own is unsigned too. */
  readonly reason = computed(() => {
    const { iban, codeStatutMandat } = this.mandat() ?? {};
    const isOwnUnsigned = !!accountOf(this.individu(), IbanFlux.PREL) && !isDebitUsable(this.individu());
    const isCovered = codeStatutMandat === 'ACT' || this.versement.flagSignature() || !isOwnUnsigned;
    if (!iban || !isCovered) return 'versement#reglement.compte_requis';
    return this.listJoursPrelev().length && !this.jourPrelev()
      ? 'versement#reglement.jour_requis'
      : undefined;
  });
}
