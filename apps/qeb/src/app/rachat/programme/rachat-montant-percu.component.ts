import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { map } from 'rxjs';
import { SaidDirective } from '../../shared/directives/said.directive';
import { AmountFieldComponent } from '../../shared/forms/amount/amount-field.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { InputSliderComponent } from '../../shared/forms/input-slider/input-slider.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { bornesOf, calculDuree, nbRetraitsOf } from '../calculs/programme';
import { RACHAT_PROVIDER } from '../rachat.provider';
import { programmeSummary } from '../widgets/summary';

/** The amount of each instalment, and how long the schedule then lasts. */
@Component({
  selector: 'app-rachat-montant-percu',
  imports: [
    AmountFieldComponent,
    AmountTextPipe,
    InputSliderComponent,
    ReactiveFormsModule,
    SaidDirective,
    SharedModule,
    StepComponent,
  ],
  template: `
    @let min = bornes.minMontantPossible;
    @let max = bornes.montantEchMax;
    <app-step
      [question]="{
        key: 'rachat#ui.page.rachat.titre_sous_page.montant-percu',
        interpolation: { periodicite: adjectif | translate },
      }"
      [formGroup]="montantPercuForm"
      [summary]="summary()"
      (next)="next()"
    >
      <section class="card spaced">
        <app-amount-field
          label="rachat#percu.montant"
          [formControl]="montantCible"
          [min]="min"
          [max]="max"
          [capped]="true"
        >
          <p hint class="hint">
            <trad
              key="rachat#programme.bornes"
              [interpolation]="{ min: min | amountText, max: max | amountText }"
            />
          </p>
        </app-amount-field>
        @if (max > min) {
          <app-input-slider
            [text]="'rachat#percu.curseur' | translate"
            [min]="min"
            [max]="max"
            [value]="sliderValue()"
            (valueChange)="montantCible.setValue($event)"
          />
        }
        <p class="note">
          <app-icon name="calendar" />
          <span
            [appSaid]="
              critere.typeRetrait === 'montant'
                ? ('rachat#percu.duree'
                  | translate: { total: critere.montant | amountText, duree: dureeEstimee() })
                : ('rachat#percu.total'
                  | translate
                    : {
                        count: nbRetraits,
                        fin: critere.calcDate | format: 'date' : 'MM/yyyy',
                        total: nbRetraits * sliderValue() | amountText,
                      })
            "
          ></span>
        </p>
      </section>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RachatMontantPercuComponent {
  protected readonly rachat = inject(RACHAT_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly limites = this.rachat.limites();
  protected readonly adjectif = `ui.label.frequence.${this.rachat.periodicite()}_adj`;

  /** The step opens only after the one before has its answer. */
  protected readonly critere = this.rachat.montantPeriodeForm()!;
  protected readonly nbRetraits =
    this.critere.typeRetrait === 'periode' ? nbRetraitsOf(this.critere.nbEcheances, this.limites) : 0;
  protected readonly bornes = bornesOf(
    this.critere,
    this.rachat.souhaitEpargneForm()?.montant ?? 0,
    this.limites,
  );

  protected readonly montantCible = new FormControl(
    this.rachat.montantPercuForm()?.montantCible ?? this.bornes.minMontantPossible,
    Validators.required,
  );
  protected readonly montantPercuForm = new FormGroup({ montantCible: this.montantCible });
  private readonly montant = toSignal(
    this.montantCible.valueChanges.pipe(map(() => this.montantCible.value)),
    {
      initialValue: this.montantCible.value,
    },
  );

  /** An amount that is too small stays in its field; slider and duration are those of the least. */
  protected readonly sliderValue = computed(() =>
    Math.max(this.montant() ?? 0, this.bornes.minMontantPossible),
  );
  protected readonly dureeEstimee = computed(() =>
    this.critere.typeRetrait === 'periode'
      ? this.critere.periode
      : this.rachat.affichageDuree(calculDuree(this.critere.montant, this.sliderValue(), this.limites)),
  );
  protected readonly summary = computed(() => programmeSummary(this.rachat, this.montant()));

  protected next(): void {
    this.rachat.setFormProgramme({
      montantPercuForm: { montantCible: this.sliderValue(), dureeEstimee: this.dureeEstimee() },
    });
    this.journey.next();
  }
}
