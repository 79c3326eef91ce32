import { type AbstractControl, type ValidationErrors, type ValidatorFn, Validators } from '@angular/forms';

export const EMAIL_REGEXP =
  /^(([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*)|(".+"))@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}])|(([a-zA-Z\-0-9]+\.)+[a-zA-Z]{2,}))$/;

/** An empty address is refused too. */
export function validateEmail(control: AbstractControl): ValidationErrors | null {
  return EMAIL_REGEXP.test(control.value) ? null : { validateEmail: { valid: false } };
}

export const CustomValidators = {
  /** Gives `error` for a value that the pattern doesn't match; an empty value passes. */
  patternValidator(pattern: RegExp, error: ValidationErrors): ValidatorFn {
    return control => (!control.value || pattern.test(control.value) ? null : error);
  },
};

/** From now on the only rule of this control is that it must be ticked. */
export function makeRequired(control?: AbstractControl | null): void {
  control?.setValidators(Validators.requiredTrue);
  control?.updateValueAndValidity();
}
