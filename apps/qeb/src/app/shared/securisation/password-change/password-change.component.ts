import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
  viewChildren,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, Validators } from '@angular/forms';
import { map, Subject } from 'rxjs';
import { CONFIG_PROVIDER } from '../../../core/config/config.provider';
import {
  type PasswordChangeError,
  PasswordChangeProvider,
} from '../../../core/security/password-change.provider';
import { submission } from '../../forms/submission';
import { SubmitButtonComponent } from '../../forms/submit-button.component';
import { GlossimComponent } from '../../glossim/glossim.component';
import { blockedAccess } from '../blocked-access';
import { unansweredChange } from '../unanswered-change';
import { PasswordEntryComponent } from '../password-entry.component';
import { PasswordValidation } from './password-validation';

const LENGTH = 6;
const SIX_DIGITS = [Validators.required, Validators.pattern(/^\d{6}$/)];

/** In the order of their keypads, which count from 1. */
const FIELDS = ['tempPassword', 'newPassword', 'confirmPassword'] as const;
type Field = (typeof FIELDS)[number];

/** Keys or finished texts, and the file name of an icon. */
export type PasswordChangeLabels = Partial<Record<Field | 'submitButton' | 'submitIcon', string>>;

/**
 * The current password, the new one and its confirmation. The last two are typed on one drawing.
 * After a failure the host calls `handlePasswordError`, and then tells it: its dialog gives the focus back to the first field.
 */
@Component({
  selector: 'app-password-change',
  imports: [GlossimComponent, PasswordEntryComponent, SubmitButtonComponent],
  templateUrl: './password-change.component.html',
  styles: `
    form {
      display: grid;
      gap: 20px;
      color: var(--qeb-c-password-change-color);
    }
  `,
  host: { '[style.--qeb-c-password-change-color]': '"#" + textColor()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasswordChangeComponent {
  private readonly provider = inject(PasswordChangeProvider);
  private readonly entries = viewChildren(PasswordEntryComponent);

  readonly labels = input<PasswordChangeLabels>({});
  /** Of texts and digits: six hexadecimal digits. */
  readonly textColor = input('000000');
  /** Tells the back end why the password is changed. */
  readonly context = input('');

  readonly Success = output();
  /** What isn't told here already. */
  readonly Error =
    output<Exclude<PasswordChangeError, 'AuthChangePasswordBlocked' | 'AuthChangePasswordUnanswered'>>();

  protected readonly length = LENGTH;
  protected readonly texts = computed(() => initLabels(this.labels()));
  protected readonly formPasswordChange = inject(NonNullableFormBuilder).group(
    {
      tempPassword: ['', Validators.required],
      newPassword: ['', SIX_DIGITS],
      confirmPassword: ['', SIX_DIGITS],
    },
    { validators: PasswordValidation.MatchPassword },
  );
  protected readonly values = toSignal(
    this.formPasswordChange.events.pipe(map(() => this.formPasswordChange.getRawValue())),
    { initialValue: this.formPasswordChange.getRawValue() },
  );

  private readonly virtualKeyboardEnabled = toSignal(inject(CONFIG_PROVIDER).isVirtualKeyboardEnabled());
  protected readonly idKeyboardOld = signal('');
  protected readonly idKeyboardNew = signal('');
  protected readonly virtualKeyboardCloneImage = signal<string | undefined>(undefined);
  /** The keypad that shows. */
  protected readonly vkIndex = signal(1);
  protected readonly vkTempReload = new Subject<void>();
  protected readonly vkNewReload = new Subject<void>();

  private readonly tellBlocked = blockedAccess();
  private readonly tellUnanswered = unansweredChange();
  private readonly sending = submission();
  protected readonly pending = this.sending.pending;

  /** Starts anew: the back end has used up both drawings. */
  handlePasswordError(): void {
    this.formPasswordChange.reset();
    this.goTo(1);
    this.vkTempReload.next();
    this.vkNewReload.next();
  }

  protected inputVirtualKeyboard(typed: string, field: Field): void {
    this.formPasswordChange.controls[field].setValue(typed);
    const next = FIELDS.indexOf(field) + 1;
    if (this.virtualKeyboardEnabled() && typed.length === LENGTH && next < FIELDS.length) this.goTo(next + 1);
  }

  protected clearPasswordOld(): void {
    this.formPasswordChange.controls.tempPassword.reset();
    this.goTo(1);
  }

  protected clearPasswordNew(): void {
    this.emptyNew();
    this.goTo(2);
  }

  /** What was typed on the drawing before would set a password that nobody knows. */
  protected redrawnNew(idKeyboard: string): void {
    this.idKeyboardNew.set(idKeyboard);
    this.emptyNew();
    this.vkIndex.update(index => Math.min(index, 2));
  }

  protected errorOf(field: Field): string {
    this.values();
    const control = this.formPasswordChange.controls[field];
    if (control.hasError('MatchPassword')) return 'shared#ui.shared.password-change.mismatch';
    if (control.valid || control.untouched) return '';
    return field === 'tempPassword' ? 'ui.form.required' : 'shared#ui.shared.password-change.six-digits';
  }

  protected changePassword(): void {
    const form = this.formPasswordChange;
    const invalid = FIELDS.filter(field => form.controls[field].invalid);
    if (invalid[0]) {
      invalid.forEach(field => form.controls[field].markAsTouched());
      this.goTo(FIELDS.indexOf(invalid[0]) + 1);
      return;
    }
    const { tempPassword, newPassword } = form.getRawValue();
    this.sending.send(
      () =>
        this.provider.changePassword({
          idKeyboardOld: this.idKeyboardOld(),
          oldPassword: tempPassword,
          idKeyboardNew: this.idKeyboardNew(),
          newPassword,
          contexte: this.context(),
        }),
      error => {
        if (error === 'AuthChangePasswordUnanswered' || error === 'AuthChangePasswordBlocked') {
          this.handlePasswordError();
          return error === 'AuthChangePasswordBlocked' ? void this.tellBlocked() : this.tellUnanswered();
        }
        if (error) return this.Error.emit(error);
        form.reset(); // sent once more, the old password would count as a wrong one
        this.Success.emit();
      },
      () => this.Error.emit('AuthChangePasswordError'),
    );
  }

  private emptyNew(): void {
    this.formPasswordChange.controls.newPassword.reset();
    this.formPasswordChange.controls.confirmPassword.reset();
  }

  /** The key that has the focus goes with its keypad. */
  private goTo(vkIndex: number): void {
    this.vkIndex.set(vkIndex);
    this.entries()[vkIndex - 1]?.focus();
  }
}

function initLabels(given: PasswordChangeLabels): Required<PasswordChangeLabels> {
  return {
    tempPassword: given.tempPassword || 'onboarding#password.placeholder.temppasswordtext',
    newPassword: given.newPassword || 'shared#ui.shared.password-change.labels.passe-nouveau',
    confirmPassword: given.confirmPassword || 'shared#ui.shared.password-change.labels.passe-confirm',
    submitButton: given.submitButton || 'default#ui.button.suivant',
    submitIcon: (given.submitIcon || 'arrow_simple_next.svg').replace(/\.svg$/, ''),
  };
}
