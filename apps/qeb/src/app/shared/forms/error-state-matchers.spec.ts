import { FormControl, type FormGroupDirective, Validators } from '@angular/forms';
import { CustomErrorStateMatcher, MyErrorStateMatcher } from './error-state-matchers';

const form = (submitted: boolean) => ({ submitted }) as FormGroupDirective;

it('an untouched invalid field shows its error at once, or only after the form was submitted', () => {
  const field = new FormControl('', Validators.required);
  expect(new CustomErrorStateMatcher().isErrorState(field)).toBe(true);
  expect(new MyErrorStateMatcher().isErrorState(field, form(false))).toBe(false);
  expect(new MyErrorStateMatcher().isErrorState(field, form(true))).toBe(true);
  field.markAsTouched();
  expect(new MyErrorStateMatcher().isErrorState(field, null)).toBe(true);
  field.setValue('x');
  expect(new MyErrorStateMatcher().isErrorState(field, form(true))).toBe(false);
});
