import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule } from '@angular/forms';
import { frenchDay } from '@zuv/utils';
import type { MontantPeriodeForm } from '../../core/rachat/rachat.model';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { SaidDirective } from '../../shared/directives/said.directive';
import { AmountFieldComponent } from '../../shared/forms/amount/amount-field.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { FieldComponent } from '../../shared/forms/field.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { calculNbEcheances, dureeFromNowUntil, moisDeFin, nbRetraitsOf } from '../calculs/programme';
import { RACHAT_PROVIDER } from '../rachat.provider';
import { OptionComponent } from '../widgets/option.component';
import { chosenSummary } from '../widgets/summary';
import { judgeShownFields } from './shown-fields';

/** What ends a schedule: a total, or a month. */
@Component({
  selector: 'app-rachat-critere-montant-periode',
  imports: [
    AmountFieldComponent,
    AmountTextPipe,
    FieldComponent,
    OptionComponent,
    ReactiveFormsModule,
    SaidDirective,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './rachat-critere-montant-periode.component.html',
  styles: 'app-field { max-width: 15rem; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RachatCritereMontantPeriodeComponent {
  private readonly rachat = inject(RACHAT_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly dialog = dialogOpener();
  private readonly today = frenchDay();
  private readonly limites = this.rachat.limites();

  protected readonly summary = chosenSummary();
  protected readonly montantMin = this.limites.montantMinRachatProgAutorise;
  protected readonly montantMax = this.rachat.souhaitEpargneForm()?.montant ?? 0;
  protected readonly mois = moisDeFin(this.montantMax, this.limites, this.today);

  /** A field is required for as long as it shows. */
  protected readonly montantPeriodeForm = inject(NonNullableFormBuilder).group({
    typeRetrait: '' as MontantPeriodeForm['typeRetrait'] | '',
    montant: null as number | null,
    calcDate: '',
  });
  protected readonly value = toSignal(this.montantPeriodeForm.valueChanges, {
    initialValue: this.montantPeriodeForm.value,
  });
  protected readonly blocked = computed(() => !this.value().typeRetrait && 'rachat#critere.manquant');

  protected readonly nbRetraits = computed(() => {
    const { calcDate } = this.value();
    return calcDate ? nbRetraitsOf(calculNbEcheances(calcDate, this.today), this.limites) : 0;
  });

  constructor() {
    this.montantPeriodeForm.patchValue({ ...this.rachat.montantPeriodeForm() });
    const { calcDate } = this.montantPeriodeForm.controls;
    // The months on offer move on with the 15ths.
    if (!this.mois.includes(calcDate.value)) calcDate.reset();
    judgeShownFields(this.montantPeriodeForm, this.value);
  }

  protected navigate(): void {
    const answer = this.answer();
    const goOn = () => {
      this.rachat.setFormProgramme({ montantPeriodeForm: answer });
      this.journey.next();
    };
    if (answer.typeRetrait !== 'montant' || answer.montant !== this.montantMax) return goOn();
    this.dialog.modal({
      title: 'rachat#ui.page.rachat.montant-periode.modal_epuisement_titre',
      msg: 'rachat#ui.page.rachat.montant-periode.modal_epuisement_contenu',
      primaryBtn: { label: 'ui.button.confirm', do: goOn },
      secondaryBtn: { label: 'ui.button.abandon' },
    });
  }

  private answer(): MontantPeriodeForm {
    const { typeRetrait, montant, calcDate } = this.montantPeriodeForm.getRawValue();
    if (typeRetrait === 'montant') return { typeRetrait, montant: montant ?? 0 };
    const duree = dureeFromNowUntil(calcDate, this.today, this.rachat.periodicite() === 'annuelle');
    return {
      typeRetrait: 'periode',
      calcDate,
      nbEcheances: calculNbEcheances(calcDate, this.today),
      periode: this.rachat.affichageDuree(duree),
    };
  }
}
