import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { NonNullableFormBuilder, Validators } from '@angular/forms';
import { type DayValue, frenchDay, transformDateToIso } from '@zuv/utils';
import { type ChosenFiles, filesOf } from '../../../core/documents/proofs';
import { DayFieldComponent } from '../../forms/day-field.component';
import { ValidateDateRetraite } from '../../validators/dates';
import { PROFILE_FORM_IMPORTS, ProfileForm } from './profile-form';
import type { RetraiteData } from './profile-forms.model';

/** The day on which the saver has retired. */
@Component({
  selector: 'app-maj-retraite-form',
  imports: [DayFieldComponent, PROFILE_FORM_IMPORTS],
  template: `
    <form [formGroup]="form" (ngSubmit)="submitRetraiteForm()">
      <app-day-field label="profil#retraite.date" [control]="form.controls.dateRetraite" [max]="today" />
      <app-pack-files formControlName="file" [packs]="baseJuridiqueDto().listePacks" [pending]="pending()" />
      <ng-content />
      <app-submit-button label="profil#retraite.envoyer" [pending]="pending()" />
    </form>
  `,
  styleUrl: '../dialog-form.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MajRetraiteFormComponent extends ProfileForm {
  readonly submitRetraite = output<RetraiteData>();

  protected readonly today = frenchDay();
  protected readonly form = inject(NonNullableFormBuilder).group({
    dateRetraite: [null as DayValue, [Validators.required, ValidateDateRetraite]],
    file: ['' as ChosenFiles],
  });

  protected submitRetraiteForm(): void {
    if (!this.canSend(this.form)) return;
    const { dateRetraite, file } = this.form.getRawValue();
    this.submitRetraite.emit({ dateRetraite: transformDateToIso(dateRetraite)!, file: filesOf(file) });
  }
}
