/*
 * Drives the directive through a real input bound to a form control, sending the DOM events by
 * hand: keydown for typing, beforeinput then input for pasting.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TwoDigitsDecimalNumberDirective } from './two-digits-decimal-number.directive';

@Component({
  imports: [ReactiveFormsModule, TwoDigitsDecimalNumberDirective],
  template: '<input compTwoDigitsDecimalNumber [formControl]="amount" />',
})
class FieldComponent {
  readonly amount = new FormControl('');
}

function render(value: string) {
  const fixture = TestBed.createComponent(FieldComponent);
  fixture.detectChanges();
  const field = (fixture.nativeElement as HTMLElement).querySelector('input')!;
  field.value = value;
  return { field, amount: fixture.componentInstance.amount };
}

it.each([
  ['12.3', '4', true],
  ['12.34', '5', false],
  ['12', ',', true],
  ['12.3', ',', false],
  ['12', 'a', false],
  ['12', 'Enter', false],
  ['12.34', 'Backspace', true],
])('in %s the key %s passes: %s', (value, key, passes) => {
  const { field } = render(value);
  // `dispatchEvent` gives false once a cancelable event was prevented, so its result tells whether
  // the key passes.
  expect(field.dispatchEvent(new KeyboardEvent('keydown', { key, cancelable: true }))).toBe(passes);
});

// "1,234.50" turns into "1.234.50" with two points, and "12,345" into "12.345" with three
// decimals: neither fits, so 7 returns.
it.each([
  ['1a2', '12'],
  ['12,50 €', '12.50'],
  ['-3', '-3'],
  ['1,234.50', '7'],
  ['12,345', '7'],
])('pasting %s over 7 leaves %s, in the form too', (pasted, left) => {
  const { field, amount } = render('7');
  // Makes the directive remember "7", which it falls back to.
  field.dispatchEvent(new Event('beforeinput'));
  field.value = pasted;
  field.dispatchEvent(new Event('input'));
  expect(field.value).toBe(left);
  expect(amount.value).toBe(left);
});
