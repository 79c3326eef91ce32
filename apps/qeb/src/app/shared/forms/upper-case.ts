import type { FormGroup } from '@angular/forms';

/**
 * Puts the text fields of a form in capitals, but those named in `except`. Dates and files are no texts.
 *
 *     form.valueChanges.subscribe(value => transformInputToUpperCase(value, form));
 */
export function transformInputToUpperCase(
  value: object,
  form: FormGroup,
  except: readonly string[] = [],
): void {
  for (const [name, text] of Object.entries(value)) {
    if (typeof text !== 'string' || except.includes(name) || text === text.toUpperCase()) continue;
    const field = document.activeElement;
    const isTyped = field instanceof HTMLInputElement && field.value === text;
    // "ß" becomes two letters
    const caret = isTyped ? text.slice(0, field.selectionEnd ?? text.length).toUpperCase().length : 0;
    form.get(name)?.setValue(text.toUpperCase(), { emitEvent: false });
    // a new value sends the caret to the end
    if (isTyped) field.setSelectionRange(caret, caret);
  }
}
