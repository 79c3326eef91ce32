import type { AbstractControl, ValidationErrors } from '@angular/forms';

// A text that is no date passes all three: every comparison with an invalid date is false.

/** An identity document serves for five years after its date; the date is required. */
export function dateValiditePiece({ value }: AbstractControl): ValidationErrors | null {
  const today = new Date();
  const oldest = new Date(today.getFullYear() - 5, today.getMonth(), today.getDate());
  return !value || readDate(value) < oldest ? { dateValidite: true } : null;
}

export function ValidateDateNaissance({ value }: AbstractControl): ValidationErrors | null {
  return isFuture(value) ? { dateNaissanceInFutur: true } : null;
}

/** Fails for a future date. The error's value is `false`: test for its key, not for its value. */
export function ValidateDateRetraite({ value }: AbstractControl): ValidationErrors | null {
  return isFuture(value) ? { retraiteDateValid: false } : null;
}

function isFuture(value: DateValue): boolean {
  return !!value && readDate(value) >= new Date();
}

type DateValue = string | number | Date | null | undefined;

/** "yyyy-MM-dd" is a day of the saver's calendar; `Date` alone would read it as midnight in Greenwich. */
function readDate(value: NonNullable<DateValue>): Date {
  return new Date(typeof value === 'string' && /^\d{4}-\d\d-\d\d$/.test(value) ? `${value}T00:00` : value);
}
