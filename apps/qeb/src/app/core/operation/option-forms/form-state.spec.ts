import type { Operation } from '@zuv/models';
import { closedForm, datePrevCompta } from './form-state';

it.each([
  ['INT', 'EN_COURS', '2026-03-14', undefined],
  ['INT', 'EN_COURS', '2026-03-13', undefined],
  ['INT', 'EN_COURS', '2026-03-12', 'late'],
  ['PPV', 'FIN_SAISIE', '2026-03-20', 'answered'],
  ['ECHLEG', 'EN_COURS', '2026-03-20', 'unknown'],
  ['VVENT', 'EN_COURS', '2026-03-20', 'unknown'],
  ['VV', 'EN_COURS', null, 'unknown'],
])('as a bonus, %s %s until %s is closed as: %s', (casDeGestion, statut, dateLimiteRetourBO, closed) => {
  const form = { casDeGestion, statut, operationCollective: { dateLimiteRetourBO } } as Operation;
  expect(closedForm(form, 'prime', '2026-03-14')).toBe(closed);
});

it.each([
  ['2024-05-12', '2024-05-10', undefined, '2024-05-12'],
  [null, 'bientôt', '2024-06-03', '2024-06-03'],
  [null, null, null, undefined],
])(
  'of %s, %s and %s the booking is planned for %s',
  (datePrevComptaFCP, datePrevComptaCCB, dateAttente, day) => {
    const form = { datePrevComptaFCP, datePrevComptaCCB, operationCollective: { dateAttente } } as Operation;
    expect(datePrevCompta(form)).toBe(day);
  },
);
