import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { NonNullableFormBuilder, Validators } from '@angular/forms';
import { frenchDay } from '@zuv/utils';
import { type ChosenFiles, filesOf } from '../../../core/documents/proofs';
import { ValidateDateRetraite } from '../../validators/dates';
import { PROFILE_FORM_IMPORTS, ProfileForm } from './profile-form';
import type { RetraiteData } from './profile-forms.model';

/** The day on which the saver has retired. */
@Component({
  selector: 'app-maj-retraite-form',
  imports: [PROFILE_FORM_IMPORTS],
  template: `
    <form [formGroup]="form" (ngSubmit)="submitRetraiteForm()">
      <app-field label="profil#retraite.date" [errors]="{ retraiteDateValid: 'profil#retraite.date_future' }">
        <input
          #day
          type="date"
          formControlName="dateRetraite"
          [attr.max]="today"
          (click)="day.showPicker()"
        />
      </app-field>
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
    dateRetraite: ['', [Validators.required, ValidateDateRetraite]],
    file: ['' as ChosenFiles],
  });

  protected submitRetraiteForm(): void {
    if (!this.canSend(this.form)) return;
    const { dateRetraite, file } = this.form.getRawValue();
    this.submitRetraite.emit({ dateRetraite, file: filesOf(file) });
  }
}
