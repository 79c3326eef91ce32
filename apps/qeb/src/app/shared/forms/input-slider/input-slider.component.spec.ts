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
