import { ChangeDetectionStrategy, Component, computed, effect, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import type { FondsEligible } from '@zuv/models';
import { fundSheet } from '../../shared/fonds/fiche-fond/fund-sheet';
import { PerfPasseesComponent } from '../../shared/fonds/perf-passees/perf-passees.component';
import { RiskBulletComponent } from '../../shared/fonds/risk-bullet/risk-bullet.component';
import { SeuilFondComponent } from '../../shared/fonds/seuil/seuil-fond.component';
import { AmountFieldComponent } from '../../shared/forms/amount/amount-field.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { beforeNext } from '../../shared/journey/step-checks';
import { SharedModule } from '../../shared/shared.module';
import { calculPartFond, controlMinValueFond, sharesOf } from '../calculs/instructions';
import { type Ligne, maxOf } from '../calculs/plans';
import { RACHAT_PROVIDER } from '../rachat.provider';

/** One fund or managed part. It is ticked when it has an amount: ticking fills in all of it, unticking empties it. */
@Component({
  selector: 'app-ligne-saisie',
  imports: [
    AmountFieldComponent,
    AmountTextPipe,
    PerfPasseesComponent,
    ReactiveFormsModule,
    RiskBulletComponent,
    SeuilFondComponent,
    SharedModule,
  ],
  templateUrl: './ligne-saisie.component.html',
  styleUrls: ['../../shared/fonds/fund-name.scss', './ligne-saisie.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LigneSaisieComponent {
  protected readonly rachat = inject(RACHAT_PROVIDER);
  protected readonly openModalFond = fundSheet();

  readonly ligne = input.required<Ligne>();
  readonly excludeDispo = input(false);
  readonly montant = input<number | null>(null);
  readonly montantChange = output<number | null>();

  protected readonly isRachatTotal = this.rachat.isRachatTotal();
  protected readonly max = computed(() => maxOf(this.ligne(), this.excludeDispo()));
  protected readonly errors = {
    noValue: 'rachat#saisie.montant_nul',
    montantFaible: 'rachat#saisie.montant_faible',
    max: 'rachat#saisie.montant_max',
  };
  protected readonly control = new FormControl<number | null>(null, ({ value }) => {
    const fault = value !== null && controlMinValueFond(value as number, this.ligne().fond);
    return fault ? { [fault]: true } : null;
  });

  /** What a managed part's amount sells of each of its funds. */
  protected readonly shares = computed(() =>
    this.ligne().fond ? [] : sharesOf(this.ligne(), this.montant() ?? 0, this.excludeDispo()),
  );

  constructor() {
    effect(() => {
      if (this.montant() !== this.control.value) this.control.setValue(this.montant());
    });
    // Also an amount that `montant` still holds: who types fast has told the page another one meanwhile.
    this.control.valueChanges.pipe(takeUntilDestroyed()).subscribe(value => this.montantChange.emit(value));
    beforeNext(() => {
      this.control.markAsTouched();
      return this.control.valid;
    });
  }

  /** Absent while the amount is none that can be sold. */
  protected partsOf(fond: FondsEligible): number | undefined {
    const montant = this.montant();
    return montant && montant <= this.max() ? calculPartFond(montant, fond, this.excludeDispo()) : undefined;
  }
}
