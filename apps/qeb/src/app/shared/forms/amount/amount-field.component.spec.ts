import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { AmountFieldComponent } from './amount-field.component';
import { readAmount } from './read-amount';

it.each([
  ['1\u00a0234,5 €', 1234.5, null],
  ['1234.50', 1234.5, null],
  ['1,234.50', 1234.5, null],
  ['12,', 12, null],
  [',5', 0.5, null],
  [' ', null, null],
  ['1,234', null, 'tooFine'],
  ['-5', null, 'negative'],
  ['1e3', null, 'notANumber'],
  ['1,2,3', null, 'notANumber'],
])('reads "%s" as %s, with the fault %s', (text, value, fault) => {
  expect(readAmount(text)).toEqual({ value, fault });
});

@Component({
  imports: [AmountFieldComponent, ReactiveFormsModule],
  template: '<app-amount-field label="Montant" [formControl]="montant" [min]="15" [max]="max()" />',
})
class HostComponent {
  readonly montant = new FormControl<number | null>(null, Validators.required);
  readonly max = signal(2000);
}

async function render(text: string) {
  TestBed.configureTestingModule({
    providers: [provideTexts(), { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR' } }],
  });
  const fixture = TestBed.createComponent(HostComponent);
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  const input = page.querySelector('input')!;
  input.value = text;
  input.dispatchEvent(new Event('input'));
  input.dispatchEvent(new Event('blur'));
  await fixture.whenStable();
  const error = () => page.querySelector('.error')?.textContent.replaceAll('\u00a0', ' ').trim();
  return { fixture, host: fixture.componentInstance, input, error };
}

describe('the amount field', () => {
  it.each([
    ['', 'Remplissez ce champ.'],
    ['dix', 'Saisissez un nombre, par exemple 12,50.'],
    ['-20', 'Saisissez un nombre positif.'],
    ['20,001', 'Saisissez 2 décimales au plus.'],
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
    await vi.waitFor(() => expect(host.montant.errors).toEqual({ max: true }));
  });

  it('drops a faulty text when its control is reset', async () => {
    const { fixture, host, input, error } = await render('dix');
    host.montant.reset();
    await fixture.whenStable();
    expect([input.value, error()]).toEqual(['', undefined]);
  });
});
