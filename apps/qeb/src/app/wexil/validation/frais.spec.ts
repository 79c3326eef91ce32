import { feeRows, fraisGestion } from './frais';

const plan = (codeRegroupement: string, mtBrut: number) => ({ codeRegroupement, mtBrut });

it.each([
  [
    'its share of the plans outside contracts',
    10_000,
    [plan('ES', 30_000), plan('ER', 20_000), plan('RC', 9000)],
    [20, 0.2, 80],
  ],
  ['nothing where there are only contracts', 10_000, [plan('RC', 9000)], [0, 0, 80]],
  ['nothing for an amount of 0', 0, [plan('ES', 30_000)], [0, 0, 0]],
])('the diversifiable amount bears %s', (_case, amount, plans, expected) => {
  const { fraisAdministratifs, pourcentAdministratif, fraisSupport } = fraisGestion(amount, 100, plans, 0.8);
  expect([fraisAdministratifs, pourcentAdministratif, fraisSupport]).toEqual(expected);
});

it.each([
  [0.8, [100, 80, 180]],
  [null, [100, null]],
])('with the funds’ fees at %s %%, the lines are %j', (rate, expected) => {
  const rows = feeRows(fraisGestion(10_000, 100, [plan('ES', 10_000)], rate));
  expect(rows.map(({ euros }) => euros)).toEqual(expected);
});
