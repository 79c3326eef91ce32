import { ChangeDetectionStrategy, Component, type ElementRef, input, model, viewChild } from '@angular/core';
import { AutoFocusDirective } from '../directives/auto-focus.directive';
import { TradComponent } from '../glossim/trad.component';
import { TranslatePipe } from '../glossim/translate.pipe';
import { IconComponent } from '../ui/icon/icon.component';

let created = 0;

/** The field of a code that the saver was sent. A phone offers to fill it from the message. */
@Component({
  selector: 'app-code-field',
  imports: [AutoFocusDirective, IconComponent, TradComponent, TranslatePipe],
  template: `
    <div class="field" [class.is-error]="error()">
      <label [for]="id">
        <trad
          [key]="telephone() ? 'ui.component.code.label_telephone' : label()"
          [interpolation]="{ telephone: telephone() }"
        />
      </label>
      <div class="box">
        <input
          #field
          appAutoFocus
          inputmode="numeric"
          autocomplete="one-time-code"
          [id]="id"
          [attr.aria-describedby]="id + '-text'"
          [attr.aria-invalid]="!!error()"
          [value]="code()"
          (input)="enter(field.value)"
        />
        @if (code()) {
          <button
            type="button"
            class="btn btn-icon"
            [attr.aria-label]="'ui.button.effacer' | translate"
            (click)="code.set(''); field.focus()"
          >
            <app-icon name="close" />
          </button>
        }
      </div>
      <div [id]="id + '-text'">
        @if (error()) {
          <p class="error" role="alert">
            <app-icon class="i-s" name="alert" />
            <trad [key]="error()" />
          </p>
        } @else {
          <p class="hint"><trad key="ui.component.code.hint" /></p>
        }
      </div>
    </div>
  `,
  styles: `
    input {
      width: 0; /* and grows: large letters would widen the page */
      font: 600 1.625rem/1 var(--qeb-font);
      font-variant-numeric: tabular-nums;
      letter-spacing: 0.12em;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CodeFieldComponent {
  readonly label = input('ui.component.code.label');
  /** Where the code went. */
  readonly telephone = input<string | null>();
  /** Key of what is wrong with the code. */
  readonly error = input('');
  readonly code = model('');

  protected readonly id = `code-${created++}`;
  private readonly field = viewChild.required<ElementRef<HTMLElement>>('field');

  /** Messages often write a code in two halves. */
  protected enter(text: string): void {
    this.code.set(text.replace(/\s/g, ''));
  }

  focus(): void {
    this.field().nativeElement.focus();
  }
}
