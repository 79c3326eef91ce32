import { TestBed } from '@angular/core/testing';
import { provideTexts } from '../../../../testing/texts';
import { DateInputComponent } from './date-input.component';

it.each([
  [[31, 2, 1900], true],
  [[1, 1, 9999], true],
  [[0, 1, 2000], false],
  [[32, 1, 2000], false],
  [[1, 13, 2000], false],
  [[1, 1, 1899], false],
  [[1, 1, '19e2'], false],
  [[1, 1, null], false],
])('takes %o as a date: %s', ([jour, mois, annee], isDate) => {
  TestBed.configureTestingModule({ providers: [provideTexts()] });
  const date = TestBed.createComponent(DateInputComponent).componentInstance;
  const given = vi.fn();
  date.dateChange.subscribe(given);
  date.dateForm.setValue({ jour: jour!, mois: mois!, annee: annee! });
  expect(given.mock.lastCall).toEqual([isDate ? { jour, mois, annee } : null]);
});
