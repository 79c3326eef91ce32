import { TestBed } from '@angular/core/testing';
import { InputSliderComponent } from './input-slider.component';

it.each([
  [{ value: 1 }, 0],
  [{ value: 100 }, 100],
  [{ value: 50 }, 49.49],
  [{ value: 5, min: 0, max: 9 }, 50],
  [{ value: 300, max: 200 }, 150.25],
])('fills its range for %o up to %d %', async (inputs, filled) => {
  const fixture = TestBed.createComponent(InputSliderComponent);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const range = (fixture.nativeElement as HTMLElement).querySelector('input')!;
  expect(parseFloat(range.style.getPropertyValue('--qeb-range-thumb-position'))).toBeCloseTo(filled, 1);
  expect(range.min).toBe('0');
});

/** As Chromium tells of a finger. */
it.each([
  ['scrolls the page', ['pointerdown', 30, 'pointercancel'], 10],
  ['scrolls it after a first move', ['pointerdown', 30, 31, 'pointercancel'], 10],
  ['taps', ['pointerdown', 30, 'pointerup', 'change'], 30],
  ['slides', ['pointerdown', 30, 31, 32], 32],
])('a finger that %s: %j leaves %d', async (_, events, left) => {
  const fixture = TestBed.createComponent(InputSliderComponent);
  fixture.componentRef.setInput('value', 10);
  await fixture.whenStable();
  const range = (fixture.nativeElement as HTMLElement).querySelector('input')!;
  for (const event of events) {
    if (typeof event === 'number') range.valueAsNumber = event;
    range.dispatchEvent(new Event(typeof event === 'number' ? 'input' : event));
  }
  expect([fixture.componentInstance.value(), range.valueAsNumber]).toEqual([left, left]);
});
