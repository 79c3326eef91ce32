import { ChangeDetectionStrategy, Component, inject, input, type OnInit, signal } from '@angular/core';
import { type FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { startWith } from 'rxjs';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { frenchNumber } from '../../../core/utils/french-number';
import { phonePrefixes } from '../../../core/utils/phone-prefixes';
import { FieldComponent } from '../field.component';
import { SharedModule } from '../../shared.module';

/** A mobile number: dialling code and digits. It brings their rules to the two controls. */
@Component({
  selector: 'app-phone-field',
  imports: [FieldComponent, ReactiveFormsModule, SharedModule],
  template: `
    <app-field
      label="connexion#connexion.mobile"
      [errors]="{
        pattern: 'connexion#connexion.mobile-invalide',
        frenchNumber: 'connexion#connexion.mobile-invalide',
      }"
    >
      <!-- closed, the list shows the code alone -->
      <span class="prefix">
        <span aria-hidden="true">{{ code() }}</span>
        <app-icon name="arrow_simple_down" class="i-s" />
        <select
          #list
          [attr.aria-label]="'connexion#connexion.indicatif' | translate"
          (change)="prefix().setValue(list.value)"
        >
          @for (country of prefixes; track country.optionName) {
            <option [value]="country.name">{{ country.optionName }}</option>
          }
        </select>
      </span>
      <input type="tel" autocomplete="tel-national" [formControl]="mobile()" />
    </app-field>
  `,
  styles: `
    .prefix {
      position: relative;
      display: flex;
      align-items: center;
      gap: 4px;
      align-self: stretch;
      margin-inline-end: 12px;
      padding-inline-end: 8px;
      border-inline-end: 1px solid var(--qeb-line);
    }
    select {
      position: absolute;
      inset: 0;
      width: 100%;
      opacity: 0;
      cursor: pointer;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PhoneFieldComponent implements OnInit {
  readonly prefix = input.required<FormControl<string>>();
  readonly mobile = input.required<FormControl<string>>();

  protected readonly prefixes = phonePrefixes(inject(APP_PROVIDER).activeLng);
  protected readonly code = signal('');

  ngOnInit(): void {
    const [prefix, mobile] = [this.prefix(), this.mobile()];
    prefix.valueChanges.pipe(startWith(prefix.value)).subscribe(code => {
      this.code.set(code);
      const length = code === '+33' ? '\\d{9,10}' : '\\d+';
      mobile.setValidators([Validators.required, Validators.pattern(length), frenchNumber(code)]);
      mobile.updateValueAndValidity();
    });
    mobile.valueChanges.subscribe(number => {
      if (/\D/.test(number)) {
        mobile.setValue(number.replace(/\D/g, ''));
      }
    });
  }
}
