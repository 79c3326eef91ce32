import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { type FormControl, Validators } from '@angular/forms';
import { startWith } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { frenchNumber } from '../../core/utils/french-number';
import { phonePrefixes } from '../../core/utils/phone-prefixes';
import { PhoneFieldComponent } from '../../shared/forms/phone-field/phone-field.component';

/** The mobile number that a saver proves himself with. It brings their rules to the two controls. */
@Component({
  selector: 'app-connexion-mobile-field',
  imports: [PhoneFieldComponent],
  template: `
    <app-phone-field
      label="connexion#connexion.mobile"
      prefixLabel="connexion#connexion.indicatif"
      [errors]="{
        pattern: 'connexion#connexion.mobile-invalide',
        frenchNumber: 'connexion#connexion.mobile-invalide',
      }"
      [prefixes]="prefixes"
      [prefix]="prefix()"
      [mobile]="mobile()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionMobileFieldComponent implements OnInit {
  readonly prefix = input.required<FormControl<string>>();
  readonly mobile = input.required<FormControl<string>>();

  protected readonly prefixes = phonePrefixes(inject(APP_PROVIDER).activeLng);

  ngOnInit(): void {
    const [prefix, mobile] = [this.prefix(), this.mobile()];
    prefix.valueChanges.pipe(startWith(prefix.value)).subscribe(code => {
      const length = code === '+33' ? '\\d{9,10}' : '\\d+';
      mobile.setValidators([Validators.required, Validators.pattern(length), frenchNumber(code)]);
      mobile.updateValueAndValidity();
    });
  }
}
