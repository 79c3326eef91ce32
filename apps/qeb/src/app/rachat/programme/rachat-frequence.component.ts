import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule } from '@angular/forms';
import { frenchDay } from '@zuv/utils';
import { type FrequenceForm, FrequenceRachat, type PeriodiciteRachat } from '../../core/rachat/rachat.model';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { CartesChoixComponent } from '../../shared/forms/carte-choix/cartes-choix.component';
import { FieldComponent } from '../../shared/forms/field.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { datesBetween, entreprisesOf } from '../calculs/programme';
import { RACHAT_PROVIDER } from '../rachat.provider';
import { judgeShownFields } from './shown-fields';

/** Once, or in instalments; and for those how often, from when and from which savings. */
@Component({
  selector: 'app-rachat-frequence',
  imports: [CartesChoixComponent, FieldComponent, ReactiveFormsModule, SharedModule, StepComponent],
  templateUrl: './rachat-frequence.component.html',
  styles: '.choices { grid-template-columns: 1fr 1fr; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RachatFrequenceComponent {
  private readonly rachat = inject(RACHAT_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly dialog = dialogOpener();

  protected readonly frequencesDisponibles = [
    { frequence: FrequenceRachat.PONCTUEL, icon: 'right_once_grey.svg' },
    { frequence: FrequenceRachat.PROGRAMME, icon: 'right_hourglass_grey.svg' },
  ];
  protected readonly periodicites: PeriodiciteRachat[] = ['mensuelle', 'annuelle'];
  protected readonly mois = datesBetween(1, 12, frenchDay());
  protected readonly entreprises = entreprisesOf(this.rachat.positionsEligiblesProg());

  /** A list is required for as long as it shows. */
  protected readonly frequenceForm = inject(NonNullableFormBuilder).group({
    frequence: '' as FrequenceRachat | '',
    periodicite: '' as PeriodiciteRachat | '',
    moisExecution: '',
    entreprise: '',
    regroupement: '',
  });
  protected readonly value = toSignal(this.frequenceForm.valueChanges, {
    initialValue: this.frequenceForm.value,
  });
  protected readonly isProgramme = computed(() => this.value().frequence === FrequenceRachat.PROGRAMME);
  protected readonly regroupements = computed(() => this.regroupementsOf(this.value().entreprise));
  protected readonly blocked = computed(() => !this.value().frequence && 'rachat#frequence.manquante');

  constructor() {
    const { entreprise, regroupement, moisExecution } = this.frequenceForm.controls;
    const only = (choices: string[]) => (choices.length === 1 ? choices[0]! : '');
    entreprise.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe(idEnt => regroupement.reset(only(this.regroupementsOf(idEnt))));
    entreprise.setValue(only(this.entreprises.map(({ idEnt }) => idEnt)));
    this.frequenceForm.patchValue({ ...this.rachat.frequenceForm() });
    // Its 15th may have come since he chose it.
    if (!this.mois.includes(moisExecution.value)) moisExecution.reset();
    judgeShownFields(this.frequenceForm, this.value);
  }

  protected openHelpModal(): void {
    this.dialog.modal({
      title: 'rachat#frequence.aide',
      msg: 'rachat#frequence.aide_texte',
      primaryBtn: { label: 'ui.button.close' },
    });
  }

  protected next(): void {
    this.rachat.setFormProgramme({ frequenceForm: this.answer() });
    this.journey.next();
  }

  private answer(): FrequenceForm {
    const { periodicite, moisExecution, entreprise, regroupement } = this.frequenceForm.getRawValue();
    if (!this.isProgramme() || !periodicite) return { frequence: FrequenceRachat.PONCTUEL };
    return {
      frequence: FrequenceRachat.PROGRAMME,
      periodicite,
      ...(periodicite === 'annuelle' && { moisExecution }),
      entreprise,
      regroupement,
    };
  }

  private regroupementsOf(idEnt?: string): string[] {
    return this.entreprises.find(one => one.idEnt === idEnt)?.regroupements ?? [];
  }
}
