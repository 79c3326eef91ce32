import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { frenchDay } from '@zuv/utils';
import { DateTime } from 'luxon';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { PROFIL_RISQUE_PROVIDER } from '../../core/survey/profil-risque.provider';
import { DatePickerModule, provideDatePicker } from '../forms/date-picker';
import { FailureNoteComponent } from '../forms/failure-note.component';
import { FieldComponent } from '../forms/field.component';
import { submission } from '../forms/submission';
import { Journey } from '../journey/journey';
import { StepComponent } from '../journey/step.component';
import { ValidateDateNaissance } from '../validators/dates';
import { QUESTIONNAIRE_HOST } from './questionnaire-host';

/** The first step of the questionnaire: the birth date on file, which the saver may correct for it. */
@Component({
  selector: 'app-date-naissance',
  imports: [DatePickerModule, FailureNoteComponent, FieldComponent, ReactiveFormsModule, StepComponent],
  providers: [provideDatePicker()],
  template: `
    <app-step
      question="profil-epargnant#question.naissance"
      label="ui.button.suivant"
      [formGroup]="birthDate"
      [progress]="host.progress()"
      [backTo]="host.start"
      (next)="nextStep()"
    >
      <section class="card pair">
        <app-field label="profil-epargnant#naissance" [errors]="errors">
          <input
            formControlName="dateNaissance"
            [matDatepicker]="calendar"
            [min]="minDate"
            [max]="currentDate"
          />
          <mat-datepicker #calendar startView="multi-year" />
        </app-field>
      </section>
      <app-failure-note [text]="sending.failure() ? 'profil-epargnant#echec_reponses' : ''" />
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateNaissanceComponent {
  private readonly survey = inject(PROFIL_RISQUE_PROVIDER);
  private readonly journey = inject(Journey);
  protected readonly host = inject(QUESTIONNAIRE_HOST);

  private readonly birthdateInd = inject(APP_PROVIDER).individu?.dtNaissance;
  private readonly known =
    this.survey.state().forms.birthDate?.['dateNaissance'] ??
    (this.birthdateInd && frenchDay(this.birthdateInd));

  protected readonly minDate = DateTime.local(1800, 1, 31);
  protected readonly currentDate = DateTime.now();
  protected readonly errors = {
    dateNaissanceInFutur: 'profil-epargnant#naissance_future',
    matDatepickerMax: 'profil-epargnant#naissance_future',
  };
  protected readonly sending = submission();
  protected readonly birthDate = new FormGroup({
    dateNaissance: new FormControl<DateTime | null>(this.known ? DateTime.fromISO(this.known) : null, [
      Validators.required,
      ValidateDateNaissance,
    ]),
  });

  protected nextStep(): void {
    const dateNaissance = this.birthDate.value.dateNaissance!.toFormat('yyyy-MM-dd');
    this.survey.setForm('birthDate', { dateNaissance });
    this.sending.send(
      () => this.survey.setBirthDay(dateNaissance),
      () => this.journey.next(),
    );
  }
}
