import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  model,
  output,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Observable } from 'rxjs';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { AutoFocusDirective } from '../directives/auto-focus.directive';
import { SaidDirective } from '../directives/said.directive';
import { TradComponent } from '../glossim/trad.component';
import { TranslatePipe } from '../glossim/translate.pipe';
import { IconComponent } from '../ui/icon/icon.component';
import { VirtualKeyboardComponent } from './virtual-keyboard.component';

let created = 0;

/**
 * A password and the keypad it is typed on: `password` holds keys of the drawing `idKeyboard`, and neither means
 * anything without the other. Where the configuration has no keypads, it is a field like any other.
 * What stands inside the element shows below the keypad.
 */
@Component({
  selector: 'app-password-entry',
  imports: [
    AutoFocusDirective,
    IconComponent,
    NgTemplateOutlet,
    SaidDirective,
    TradComponent,
    TranslatePipe,
    VirtualKeyboardComponent,
  ],
  templateUrl: './password-entry.component.html',
  styles: `
    .dots {
      width: 0; /* and grows: large letters would widen the page */
      font-size: 2.75rem;
      letter-spacing: 0.04em;
      cursor: default;
    }
    app-virtual-keyboard {
      margin-top: 12px;
    }
    app-virtual-keyboard[hidden] {
      display: none;
    }
    .more {
      margin-inline: -12px;
    }
  `,
  host: { '(keydown)': 'noteTyping($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasswordEntryComponent {
  readonly label = input('ui.label.mot_de_passe');
  /** Keys of the texts under the field; an error takes the place of the hint. */
  readonly hint = input('');
  readonly error = input('');
  /** Of the plain field. One that no browser has seen before keeps it from filling in a password. */
  readonly name = input('');
  /** Advisers type on their own keyboard. */
  readonly plain = input(false);
  /** Of several fields in a form, one shows its keypad. */
  readonly display = input(true);
  /** Types on the drawing of another field: the host hands over its `image` and its `idKeyboard`. */
  readonly clone = input(false);
  readonly color = input('16201f');
  /** Further keys are not taken. */
  readonly maxLength = input(Infinity);
  /** Each signal asks for a new drawing. */
  readonly reload = input<Observable<unknown>>();
  readonly password = model('');
  /** Empty without a keypad. */
  readonly idKeyboard = model('');
  readonly image = model<string>();

  /** The field has got the focus. */
  readonly entered = output();
  /** The saver has emptied it with its button. */
  readonly cleared = output();

  protected readonly id = `password-${created++}`;
  private readonly field = viewChild.required<ElementRef<HTMLElement>>('field');
  private readonly virtualKeyboardEnabled = toSignal(inject(CONFIG_PROVIDER).isVirtualKeyboardEnabled());
  protected readonly hasKeypad = computed(() => !this.plain() && this.virtualKeyboardEnabled());

  /** Digits were typed that a keypad doesn't take; until the saver presses one of its keys. */
  protected readonly hasTyped = linkedSignal({ source: this.password, computation: () => false });

  focus(): void {
    this.field().nativeElement.focus();
  }

  protected noteTyping({ key }: KeyboardEvent): void {
    if (this.hasKeypad() && /^\d$/.test(key)) this.hasTyped.set(true);
  }

  protected press(key: number): void {
    if (this.password().length < this.maxLength()) this.password.set(this.password() + key);
  }

  /** The keys typed so far belong to the drawing before: sent with this one they would be a wrong password. */
  protected redrawn(idKeyboard = ''): void {
    this.password.set('');
    this.idKeyboard.set(idKeyboard);
  }
}
