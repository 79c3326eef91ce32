import { ChangeDetectionStrategy, Component, effect, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type AbstractControl, NonNullableFormBuilder, Validators } from '@angular/forms';
import type { Pays } from '@zuv/models';
import { map } from 'rxjs';
import { type ChosenFiles, filesOf } from '../../../core/documents/proofs';
import { isForeignAddress } from '../../../core/utils/foreign-address';
import { CountriesPipe } from '../../pipes/countries.pipe';
import { PROFILE_FORM_IMPORTS, ProfileForm } from './profile-form';
import type { AdressPostalFormValue } from './profile-forms.model';

/** As long as a line of an address can be. */
const ONE_LINE = Validators.maxLength(38);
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

  protected readonly lines = [
    { name: 'voie', autocomplete: 'address-line1' },
    { name: 'complementDestinataire', autocomplete: 'address-line2' },
    { name: 'complementGeographique', autocomplete: 'address-line3' },
    { name: 'lieuDit', autocomplete: 'address-level3' },
  ];
  protected readonly adressForm = this.kept(
    inject(NonNullableFormBuilder).group({
      voie: ['', ONE_LINE],
      complementDestinataire: ['', ONE_LINE],
      codePostal: ['', fiveDigits],
      complementGeographique: ['', ONE_LINE],
      ville: ['', [Validators.required, ONE_LINE]],
      lieuDit: ['', ONE_LINE],
      pays: 'FRANCE',
      file: ['' as ChosenFiles],
    }),
  );
  protected readonly isForeign = toSignal(
    this.adressForm.controls.pays.valueChanges.pipe(map(isForeignAddress)),
  );

  constructor() {
    super();
    effect(() => this.movePostalCode(!!this.isForeign()));
  }

  /** A postal code stands before the town while it has no field: the browser may have filled in both. */
  private movePostalCode(isForeign: boolean): void {
    const { codePostal, ville } = this.adressForm.controls;
    if (isForeign) {
      ville.setValue(`${codePostal.value} ${ville.value}`.trim());
      codePostal.reset();
      codePostal.disable({ emitEvent: false });
    } else {
      const [, code, town] = /^(\d+) (.*)/.exec(ville.value) ?? [];
      if (code) this.adressForm.patchValue({ codePostal: code, ville: town });
      codePostal.enable({ emitEvent: false });
    }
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
