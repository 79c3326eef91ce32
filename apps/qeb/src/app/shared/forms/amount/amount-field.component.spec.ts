/*
 * Checks how typed amounts are understood, first in `readAmount` alone and then in the field
 * inside a form. `render` fills the field in one go and leaves it, while `press` plays single keys
 * and pastes, because the field treats a typed comma differently from a pasted one. The results
 * are read after the field is left, when it has written its number neatly or shows an error.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { AmountFieldComponent } from './amount-field.component';
import { readAmount } from './read-amount';

/**
 * With four decimals allowed, "1,2500" is a plain 1.25 in French, while "1,250" could still be
 * 1250 or 1.25.
 */
const PRICE = { decimals: 4 };
const SHARE = { unit: 'pourcentage', decimals: 3 } as const;

/** What a text means in French, and in English: a number, or why it isn't one. */
it.each([
  ['1\u00a0234,5 €', 1234.5, 1234.5],
  ['1234.50', 1234.5, 1234.5],
  ['1,234.50', 1234.5, 1234.5],
  ['1.234,50', 1234.5, 1234.5],
  ['1,234,567', 1234567, 1234567],
  ['€ 12,', 12, 12],
  [',5', 0.5, 0.5],
  [' ', null, null],
  ['1,000', 'ambiguous', 1000],
  ['20.000', 'ambiguous', 'ambiguous'],
  ['12,50', 12.5, 'ambiguous'],
  ['12,50.', 'notANumber', 'notANumber'],
  ['1234,5', 1234.5, 1234.5],
  ['0,125', 'tooFine', 'tooFine'],
  ['1234.5600', 'tooFine', 'tooFine'],
  ['-5', 'negative', 'negative'],
  ['12€50', 'notANumber', 'notANumber'],
  ['1e3', 'notANumber', 'notANumber'],
  ['1,2,3', 'notANumber', 'notANumber'],
  ['1,250', 'ambiguous', 1250, PRICE],
  ['1.250', 'ambiguous', 1.25, PRICE],
  ['1,2500', 1.25, 'ambiguous', PRICE],
  ['1.2500', 1.25, 1.25, PRICE],
  ['33,333 %', 33.333, 33.333, SHARE],
  ['12,5', 12.5, 12.5, SHARE],
])('reads "%s" as %s in French and as %s in English', (text, french, english, options?) => {
  const [inFrench, inEnglish] = ['fr-FR', 'en-GB'].map(language => {
    // The name of a fault takes the place of the value, so one column of the table can hold a
    // number, null for an empty text, or the reason for a refusal.
    const { value, fault } = readAmount(text, language, options);
    return fault?.name ?? value;
  });
  expect([inFrench, inEnglish]).toEqual([french, english]);
});

@Component({
  imports: [AmountFieldComponent, ReactiveFormsModule],
  template: '<app-amount-field label="Montant" [formControl]="montant" [min]="15" [max]="max()" />',
})
class HostComponent {
  readonly montant = new FormControl<number | null>(null, Validators.required);
  /**
   * A signal, so that a test can move the limit while the field is in use.
   */
  readonly max = signal(2000);
}

async function render(text: string, activeLng = 'fr-FR') {
  TestBed.configureTestingModule({
    providers: [provideTexts(), { provide: APP_PROVIDER, useValue: { activeLng } }],
  });
  const fixture = TestBed.createComponent(HostComponent);
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  const input = page.querySelector('input')!;
  input.value = text;
  input.dispatchEvent(new Event('input'));
  input.dispatchEvent(new Event('blur'));
  await fixture.whenStable();
  // Undefined when no error is shown, which lets callers fall back on the text of the field with
  // `??`.
  const error = () => page.querySelector('.error')?.textContent.replaceAll('\u00a0', ' ').trim();
  return { fixture, host: fixture.componentInstance, input, error };
}

/** Types at the end of the text. "⌫" erases, "←" goes back, and what stands in brackets is pasted. */
async function press(input: HTMLInputElement, keys: string, wait: () => Promise<unknown>): Promise<void> {
  let caret = input.value.length;
  // A bracketed part counts as one step: "[17,50]⌫" is a paste followed by one erasure.
  for (const [key] of keys.matchAll(/\[.+\]|./g)) {
    const typed = key.replace(/[⌫←[\]]/g, '');
    // Moves just the local position; the next key is applied there. On "1,250.00", "←←←6" writes
    // the 6 before the point, which gives 12,506.00.
    if (key === '←') caret--;
    else {
      // An erasure replaces the character before the caret with nothing, and other keys insert at
      // an empty range. There must be a character left to erase, since a start of -1 is no valid
      // position.
      input.setRangeText(typed, key === '⌫' ? caret - 1 : caret, caret, 'end');
      caret = input.selectionEnd!;
      // What differs from its key was either pasted, when text remains without the brackets, or
      // erased, when none does. The field depends on this type: in English a typed "17,50" becomes
      // 17.50, but a pasted one is refused as ambiguous.
      const inputType = typed === key ? 'insertText' : typed ? 'insertFromPaste' : 'deleteContentBackward';
      input.dispatchEvent(new InputEvent('input', { inputType }));
      // The field may rewrite its text after a key, and the next key has to meet the result.
      await wait();
    }
  }
}

// Phone keyboards often compose text, and both kinds must end with the same amount.
describe.each(['a plain', 'a composing'])('%s keyboard in the amount field', kind => {
  it.each([
    ['fr-FR', null, '17,50', '17,50'],
    ['fr-FR', null, '1250.5', '1 250,50'],
    ['fr-FR', null, '1,250', 'Saisissez 1 250 ou 1,25.'],
    ['fr-FR', null, '[1,250.00]', '1 250,00'],
    ['fr-FR', 1250, '⌫⌫⌫⌫', '125,00'],
    ['fr-FR', 1250, '←←←6', '12 506,00'],
    ['en-GB', null, '17.50', '17.50'],
    ['en-GB', null, '17,50', '17.50'],
    ['en-GB', null, '17,5⌫75', '17.75'],
    ['en-GB', null, '1,250', '1,250.00'],
    ['en-GB', null, '1,250.5', '1,250.50'],
    ['en-GB', null, '1,250⌫', 'Saisissez 125 ou 1.25.'],
    ['en-GB', null, '[17,50]', 'Saisissez 1,750 ou 17.50.'],
    ['en-GB', null, '[17,50]⌫⌫⌫,50', '17.50'],
    ['en-GB', 1250, '⌫⌫⌫⌫', 'Saisissez 125 ou 1.25.'],
    ['en-GB', 1250, '⌫⌫⌫⌫⌫⌫⌫7,5', '17.50'],
    ['en-GB', 1250, '←←←6', '12,506.00'],
    ['en-GB', 1250, '←←←⌫', '125.00'],
    ['en-GB', 1250, '←←←←←←←⌫', '250.00'],
    ['en-GB', 125, '←←←←,', 'Saisissez un nombre, par exemple 12,50.'],
  ])('%s: on %s, "%s" gives %s', async (language, before, keys, after) => {
    const { fixture, host, input, error } = await render('', language);
    // Makes room for results such as 12 506, which the usual maximum of 2000 would refuse.
    host.max.set(20_000);
    host.montant.setValue(before);
    // The field must show the starting amount before `press` looks for the end of the text. In
    // English, 1250 stands there as "1,250.00", and four erasures leave "1,25".
    await fixture.whenStable();
    input.focus();
    if (kind === 'a composing') input.dispatchEvent(new Event('compositionstart'));
    await press(input, keys, () => fixture.whenStable());
    input.dispatchEvent(new Event('compositionend'));
    input.blur();
    await fixture.whenStable();
    expect(error() ?? input.value.replaceAll('\u00a0', ' ')).toBe(after);
  });
});

describe('the amount field', () => {
  it.each([
    ['', 'Remplissez ce champ.'],
    ['dix', 'Saisissez un nombre, par exemple 12,50.'],
    ['-20', 'Saisissez un nombre positif.'],
    ['0,125', 'Saisissez 2 décimales au plus.'],
    ['20,001', 'Saisissez 20 001 ou 20,00.'],
    ['14,99', 'Saisissez au moins 15,00 €.'],
    ['2000,01', 'Saisissez au plus 2 000,00 €.'],
  ])('refuses "%s": %s', async (text, sentence) => {
    const { host, error } = await render(text);
    expect(host.montant.valid).toBe(false);
    expect(error()).toBe(sentence);
  });

  it('gives a number, writes it neatly once left, and follows a new maximum', async () => {
    const { fixture, host, input, error } = await render('1234.5');
    expect([host.montant.value, input.value, error()]).toEqual([1234.5, '1\u00a0234,50', undefined]);
    host.max.set(1000);
    await fixture.whenStable();
    // The text stays as it is; the lower limit alone must make the control invalid.
    await vi.waitFor(() => expect(host.montant.errors).toEqual({ max: true }));
  });

  // A reset also marks the control as untouched, so the empty field shows no message although it
  // is required.
  it('drops a faulty text when its control is reset', async () => {
    const { fixture, host, input, error } = await render('dix');
    host.montant.reset();
    await fixture.whenStable();
    expect([input.value, error()]).toEqual(['', undefined]);
  });
});
