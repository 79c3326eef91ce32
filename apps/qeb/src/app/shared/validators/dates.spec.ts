import { FormControl } from '@angular/forms';
import { dateValiditePiece, ValidateDateNaissance, ValidateDateRetraite } from './dates';

describe('date validators', () => {
  beforeEach(() => vi.useFakeTimers({ now: new Date(2026, 2, 14, 10) }));
  afterEach(() => vi.useRealTimers());

  it.each([
    [dateValiditePiece, '', { dateValidite: true }],
    [dateValiditePiece, '2021-03-14', null],
    [dateValiditePiece, '2021-03-13', { dateValidite: true }],
    [dateValiditePiece, 'soon', null],
    [ValidateDateNaissance, new Date(2026, 2, 14), null],
    [ValidateDateNaissance, '2026-03-15', { dateNaissanceInFutur: true }],
    [ValidateDateNaissance, null, null],
    [ValidateDateRetraite, new Date(2026, 2, 15), { retraiteDateValid: false }],
  ])('%o of %j', (validator, value, result) => {
    expect(validator(new FormControl(value))).toEqual(result);
  });
});
