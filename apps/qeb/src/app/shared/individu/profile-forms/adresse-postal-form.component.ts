import { ChangeDetectionStrategy, Component, effect, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type AbstractControl, NonNullableFormBuilder } from '@angular/forms';
import type { Pays } from '@zuv/models';
import { map } from 'rxjs';
import { type ChosenFiles, filesOf } from '../../../core/documents/proofs';
import { isForeignAddress } from '../../../core/utils/foreign-address';
import { CountriesPipe } from '../../pipes/countries.pipe';
import { FILLED, PROFILE_FORM_IMPORTS, ProfileForm } from './profile-form';
import type { AdressPostalFormValue } from './profile-forms.model';

const digitsOf = (text: string) => text.replace(/\D/g, '');
const fiveDigits = ({ value }: AbstractControl<string>) =>
  digitsOf(value).length === 5 ? null : { codePostal: true };

/** A new postal address. Abroad it has no postal code of its own: that stands with the town. */
@Component({
  selector: 'app-adresse-postal-form',
  imports: [CountriesPipe, PROFILE_FORM_IMPORTS],
  templateUrl: './adresse-postal-form.component.html',
  styleUrl: '../dialog-form.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdressePostalFormComponent extends ProfileForm {
  readonly pays = input.required<readonly Pays[]>();
  readonly submitAdressForm = output<AdressPostalFormValue>();

  protected readonly maxLength = 38;
  protected readonly lines = [
    { name: 'voie', autocomplete: 'address-line1' },
    { name: 'complementDestinataire', autocomplete: 'address-line2' },
    { name: 'complementGeographique', autocomplete: 'address-line3' },
    { name: 'lieuDit', autocomplete: 'address-level3' },
  ];
  protected readonly errors = {
    codePostal: 'profil#adresse.codePostal_faux',
    maxlength: 'profil#adresse.trop_long',
  };
  protected readonly adressForm = this.kept(
    inject(NonNullableFormBuilder).group({
      voie: '',
      complementDestinataire: '',
      codePostal: ['', fiveDigits],
      complementGeographique: '',
      ville: ['', FILLED],
      lieuDit: '',
      pays: 'FRANCE',
      file: ['' as ChosenFiles],
    }),
  );
  protected readonly isForeign = toSignal(
    this.adressForm.controls.pays.valueChanges.pipe(map(isForeignAddress)),
  );

  constructor() {
    super();
    const { codePostal } = this.adressForm.controls;
    effect(() =>
      this.isForeign() ? codePostal.disable({ emitEvent: false }) : codePostal.enable({ emitEvent: false }),
    );
  }

  protected validateAdresse(): void {
    if (!this.canSend(this.adressForm)) return;
    const { file, codePostal, ...address } = this.adressForm.getRawValue();
    this.submitAdressForm.emit({
      file: filesOf(file),
      addressParams: this.isForeign() ? address : { ...address, codePostal: digitsOf(codePostal) },
    });
  }
}
