import { ChangeDetectionStrategy, Component, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, Validators } from '@angular/forms';
import type { Pays } from '@zuv/models';
import { type DayValue, frenchDay, transformDateToIso } from '@zuv/utils';
import { type ChosenFiles, filesOf } from '../../../core/documents/proofs';
import { DayFieldComponent } from '../../forms/day-field.component';
import { dateValiditePiece, ValidateDateNaissance } from '../../validators/dates';
import { CountriesPipe } from '../../pipes/countries.pipe';
import { PROFILE_FORM_IMPORTS, ProfileForm } from './profile-form';
import type { OfacData } from './profile-forms.model';

/** The declaration that tells whether the saver is a US person. */
@Component({
  selector: 'app-ofac-form',
  imports: [CountriesPipe, DayFieldComponent, PROFILE_FORM_IMPORTS],
  templateUrl: './ofac-form.component.html',
  styleUrl: '../dialog-form.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfacFormComponent extends ProfileForm {
  readonly pays = input.required<readonly Pays[]>();
  readonly submitOfacForm = output<OfacData>();

  protected readonly earliest = '1800-01-31';
  protected readonly today = frenchDay();
  protected readonly countryFields = [
    { name: 'codePaysNaissance', label: 'profil#naissance.pays' },
    { name: 'nationalite', label: 'profil#naissance.nationalite' },
  ];
  protected readonly ofacForm = this.kept(
    inject(NonNullableFormBuilder).group({
      dateNaissance: [null as DayValue, [Validators.required, ValidateDateNaissance]],
      villeNaissance: ['', Validators.required],
      codePaysNaissance: ['FRA', Validators.required],
      nationalite: ['FRA', Validators.required],
      file: ['' as ChosenFiles],
      dateValidite: [{ value: null as DayValue, disabled: true }, dateValiditePiece],
    }),
  );
  /** From the first proof on. */
  protected readonly hasDateValidite = signal(false);

  constructor() {
    super();
    const { file, dateValidite } = this.ofacForm.controls;
    this.ofacForm.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
      if (!filesOf(file.value).length && !dateValidite.value) return;
      dateValidite.enable({ emitEvent: false });
      this.hasDateValidite.set(true);
    });
  }

  protected validateOfac(): void {
    if (!this.canSend(this.ofacForm)) return;
    const { file, dateNaissance, dateValidite, ...birth } = this.ofacForm.getRawValue();
    this.submitOfacForm.emit({
      file: filesOf(file),
      donneesFiscalesParams: {
        ...birth,
        dateNaissance: transformDateToIso(dateNaissance)!,
        dateValidite: transformDateToIso(dateValidite),
      },
    });
  }
}
