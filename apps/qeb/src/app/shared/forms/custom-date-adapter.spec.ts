import { TestBed } from '@angular/core/testing';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { CustomDateAdapter, MY_FORMATS } from './custom-date-adapter';

it.each([
  ['dateInput', new Date(2025, 4, 3), '05/2025'],
  ['dateInput', new Date(2025, 11, 31), '12/2025'],
  ['monthYearLabel', new Date(2025, 4, 3), 'mai 2025'],
  ['dateA11yLabel', new Date(2025, 4, 3), 'Sat May 03 2025'],
] as const)('shows the %s of %s as %s', (label, date, text) => {
  TestBed.configureTestingModule({
    providers: [CustomDateAdapter, { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR' } }],
  });
  expect(TestBed.inject(CustomDateAdapter).format(date, MY_FORMATS.display[label])).toBe(text);
});
