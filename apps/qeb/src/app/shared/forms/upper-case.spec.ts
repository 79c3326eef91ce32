import { FormControl, FormGroup } from '@angular/forms';
import { transformInputToUpperCase } from './upper-case';

it('puts texts in capitals, and leaves the caret, files and chosen codes alone', () => {
  const file = [new File([], 'rib.pdf')];
  const form = new FormGroup({
    ville: new FormControl('Gieße n'),
    code: new FormControl('fr'),
    file: new FormControl(file),
  });
  const field = document.body.appendChild(
    Object.assign(document.createElement('input'), { value: 'Gieße n' }),
  );
  form.controls.ville.registerOnChange((text: string) => (field.value = text));
  field.focus();
  field.setSelectionRange(5, 5);

  transformInputToUpperCase(form.value, form, ['code']);

  expect(form.getRawValue()).toEqual({ ville: 'GIESSE N', code: 'fr', file });
  expect(field.selectionStart).toBe(6);
  field.remove();
});
