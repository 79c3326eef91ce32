import type { AbstractControl, ValidationErrors } from '@angular/forms';
import { EMAIL_REGEXP } from '@zuv/utils';

/** An empty address passes. */
export function emailValidator({ value }: AbstractControl<string | null>): ValidationErrors | null {
  return !value || EMAIL_REGEXP.test(value) ? null : { email: true };
}
