import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  effect,
  ElementRef,
  input,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { NgControl } from '@angular/forms';
import type { Interpolation } from '@zuv/comp';
import { switchMap } from 'rxjs';
import { TradComponent } from '../glossim/trad.component';
import { IconComponent } from '../ui/icon/icon.component';

const TEXTS: Readonly<Record<string, string>> = { maxlength: 'ui.form.too_long' };

let drawn = 0;

/**
 * A native field with its label and its error, which shows once the saver has left the field or sent the form.
 *
 *     <app-field label="connexion#connexion.email" [errors]="{ validateEmail: 'connexion#connexion.email-faux' }">
 *       <input type="email" formControlName="email" />
 *       <span hint>…</span>
 *     </app-field>
 */
@Component({
  selector: 'app-field',
  imports: [IconComponent, TradComponent],
  template: `
    <label [for]="id"><trad [key]="label()" /></label>
    <div class="box"><ng-content /></div>
    <div [id]="id + '-text'">
      @if (error(); as key) {
        <p class="error">
          <app-icon class="i-s" name="alert" />
          <trad [key]="key" [interpolation]="values()" />
        </p>
      } @else {
        <ng-content select="[hint]" />
      }
    </div>
  `,
  host: { class: 'field', '[class.is-error]': '!!error()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FieldComponent {
  readonly label = input.required<string>();
  /** Name of an error -> key of the text that says what to enter. An empty field and a long text have one already. */
  readonly errors = input<Readonly<Record<string, string>>>({});
  /** Values of these texts. */
  readonly interpolation = input<Interpolation>();

  private readonly control = contentChild.required(NgControl);
  private readonly element = contentChild.required<NgControl, ElementRef<HTMLElement>>(NgControl, {
    read: ElementRef,
  });
  private readonly change = toSignal(
    toObservable(this.control).pipe(switchMap(({ control }) => control!.events)),
  );

  protected readonly id = `field-${++drawn}`;
  protected readonly error = computed(() => {
    this.change();
    const { touched, errors } = this.control();
    const [name] = Object.keys((touched && errors) || {});
    return name && (this.errors()[name] ?? TEXTS[name] ?? 'ui.form.required');
  });
  protected readonly values = computed(() => {
    this.change();
    return { max: this.control().getError('maxlength')?.requiredLength, ...this.interpolation() };
  });

  constructor() {
    effect(() => {
      const { nativeElement } = this.element();
      nativeElement.id = this.id;
      nativeElement.setAttribute('aria-describedby', `${this.id}-text`);
      nativeElement.setAttribute('aria-invalid', String(!!this.error()));
    });
  }
}
