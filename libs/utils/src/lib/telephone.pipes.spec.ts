import { TelephoneAnonymePipe, TelephoneSpacePipe } from './telephone.pipes';

it('spaces a number and hides its end', () => {
  const spaced = new TelephoneSpacePipe().transform('0612345678');
  expect(spaced).toBe('06 12 34 56 78');
  expect(new TelephoneAnonymePipe().transform(spaced)).toBe('06 12 34 ** **');
  expect(new TelephoneSpacePipe().transform('06123')).toBe('06 12 3');
});
