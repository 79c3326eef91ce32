import { getSourceAmount } from './source-amount';

it('getSourceAmount gives what was typed for the chosen fund', () => {
  const form = {
    S1: { fond: '', F1: { montant: 5 } },
    S2: { fond: 'F2', F1: { montant: 9 }, F2: { montant: 7 } },
  };
  expect(getSourceAmount(form)).toBe(7);
  expect(getSourceAmount({ S1: form.S1 })).toBeUndefined();
});
