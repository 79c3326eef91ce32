import { ChangeDetectionStrategy, Component, input, type OnInit, signal } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { startWith } from 'rxjs';
import type { PhonePrefix } from '../../../core/utils/phone-prefixes';
import { plainNumber } from '../../../core/utils/plain-number';
import { SharedModule } from '../../shared.module';
import { FieldComponent } from '../field.component';
import { ReadAsDirective } from '../read-as.directive';

/** A mobile number: dialling code and digits. */
@Component({
  selector: 'app-phone-field',
  imports: [FieldComponent, ReactiveFormsModule, ReadAsDirective, SharedModule],
  template: `
    <app-field [label]="label()" [errors]="errors()">
      <!-- closed, the list shows the code alone -->
      <span class="prefix">
        <span aria-hidden="true">{{ code() }}</span>
        <app-icon name="arrow_simple_down" class="i-s" />
        <select #list [attr.aria-label]="prefixLabel() | translate" (change)="choose(list.selectedIndex)">
          @for (country of prefixes(); track country.optionName) {
            <option [value]="country.name" [selected]="$index === chosen()">{{ country.optionName }}</option>
          }
        </select>
      </span>
      <input type="tel" autocomplete="tel-national" [appReadAs]="national" [formControl]="mobile()" />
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
  readonly label = input.required<string>();
  readonly prefixLabel = input.required<string>();
  /** As for `app-field`. */
  readonly errors = input<Readonly<Record<string, string>>>({});
  readonly prefixes = input.required<readonly PhonePrefix[]>();
  readonly prefix = input.required<FormControl<string>>();
  readonly mobile = input.required<FormControl<string>>();

  protected readonly code = signal('');
  /** A place in the list: several countries may share a code. */
  protected readonly chosen = signal(0);

  /** A number that begins with its country's code chooses that country. */
  protected readonly national = (typed: string): string => {
    const number = plainNumber(typed);
    const code = this.prefixes().find(({ name }) => number.startsWith(name))?.name ?? '';
    if (code && code !== this.prefix().value) this.prefix().setValue(code);
    return number.slice(code.length);
  };

  ngOnInit(): void {
    const prefix = this.prefix();
    prefix.valueChanges.pipe(startWith(prefix.value)).subscribe(code => {
      this.code.set(code);
      if (this.prefixes()[this.chosen()]?.name !== code) {
        this.chosen.set(this.prefixes().findIndex(({ name }) => name === code));
      }
    });
  }

  protected choose(index: number): void {
    this.chosen.set(index);
    this.prefix().setValue(this.prefixes()[index]?.name ?? '');
  }
}
