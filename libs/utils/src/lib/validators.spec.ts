import { FormControl } from '@angular/forms';
import { CustomValidators, makeRequired, validateEmail } from './validators';

it.each([
  ['camille.verrier@exemple.fr', true],
  ['"a b"@sous-domaine.exemple.fr', true],
  ['c@[192.168.0.1]', true],
  ['c@exemple', false],
  ['c..v@exemple.fr', false],
  ['c@exemple.fr ', false],
  ['', false],
  [null, false],
])('the address %j is valid: %s', (address, valid) => {
  const control = new FormControl(address, validateEmail);
  expect(control.errors).toEqual(valid ? null : { validateEmail: { valid: false } });
});

it('patternValidator refuses what does not match and passes an empty value', () => {
  const digits = new FormControl('12a', CustomValidators.patternValidator(/^\d+$/, { digits: true }));
  expect(digits.errors).toEqual({ digits: true });
  digits.setValue('12');
  expect(digits.valid).toBe(true);
  digits.setValue('');
  expect(digits.valid).toBe(true);
});

it('makeRequired leaves one rule: ticked', () => {
  const consent = new FormControl(false, validateEmail);
  makeRequired(consent);
  expect(consent.errors).toEqual({ required: true });
  consent.setValue(true);
  expect(consent.valid).toBe(true);
});
