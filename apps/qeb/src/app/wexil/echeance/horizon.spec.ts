import { horizonOfSubscription, horizonWithin } from './horizon';

it.each([
  ['2027-05-31', undefined],
  ['2027-06-01', 2],
  ['2027-07-01', 3],
  ['2030-06-30', 5],
  ['2030-07-01', undefined],
])('in June 2025, %s is a horizon of %s years for a project of 2 to 5', (dateRealisation, years) => {
  expect(horizonWithin({ duree: 9, dateRealisation }, { low: '2', high: '5' }, '2025-06-15')?.duree).toBe(
    years,
  );
});

it.each([
  ['2031-01-10', '2031-01-10'],
  [null, '2021-09-20'],
])('a subscription of 18 months with the maturity %s ends on %s', (dtEcheanceProjet, dateRealisation) => {
  expect(horizonOfSubscription({ dureeProjet: 18, dtCreation: '2020-03-20', dtEcheanceProjet })).toEqual({
    duree: 1.5,
    dateRealisation,
  });
});
