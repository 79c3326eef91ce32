import { getListEcheances } from './maturity-dates';

it('getListEcheances lists each maturity once, or what the saver has chosen', () => {
  const fonds = [
    { echeances: [{ dateEcheance: '2029-06-01' }, { dateEcheance: '2030-06-01' }] },
    { echeances: [{ dateEcheance: '2029-05-31T22:00:00Z' }] },
    {},
  ];
  expect(getListEcheances(fonds)).toEqual(['2029-06-01', '2030-06-01']);
  expect(getListEcheances(fonds, ['2030-06-01'])).toEqual(['2030-06-01']);
});
