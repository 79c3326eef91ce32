/*
 * Pins down the arithmetic of days with tables of plain values: the unit of the answer, the cap,
 * the worth of days, the order of the plans and the test for a letter. The functions are pure, so
 * no store or injector is set up.
 */
import type { Operation } from '@zuv/models';
import { describe, expect, it } from 'vitest';
import type { SwitchValue } from '../core/constants/montant-pourcent';
import { answerOf, capOf, hasLetter, nextStep, valueOfDays } from './jours';

/**
 * Fund numbers start again in each plan: `plan(4, 'euros', 500, 300)` has F0 with 500 and F1 with
 * 300.
 */
const plan = (jours: number, switchValue: SwitchValue, ...values: number[]) => ({
  jours,
  switchValue,
  fonds: values.map((valeur, place) => ({ idDispositif: 'S1', idFonds: `F${place}`, valeur })),
});

describe('the answer for days of leave', () => {
  // In the second case the weights are 4 × 500 / 800 = 2.5, 4 × 300 / 800 = 1.5 and 2. Of their
  // sum, 6, they make 41.67, 25 and 33.33 percent.
  it.each([
    ['euros stay euros', [plan(4, 'euros', 500, 300), plan(2, 'euros', 400)], 'montant', [500, 300, 400]],
    [
      'one plan in percent turns all',
      [plan(4, 'euros', 500, 300), plan(2, 'pourcentage', 100)],
      'pourcentage',
      [41.67, 25, 33.33],
    ],
    [
      'two whole plans share by days',
      [plan(1, 'pourcentage', 100), plan(3, 'pourcentage', 100)],
      'pourcentage',
      [25, 75],
    ],
    [
      'the first line takes the odd hundredth',
      [plan(2, 'pourcentage', 50, 50), plan(1, 'pourcentage', 100)],
      'pourcentage',
      [33.34, 33.33, 33.33],
    ],
    [
      'a lone plan is sent as typed',
      [plan(2.25, 'pourcentage', 33.33, 33.33, 33.34)],
      'pourcentage',
      [33.33, 33.33, 33.34],
    ],
  ])('%s', (_, parts, valType, values) => {
    // The 6 days don't affect the values: the weights come from the `jours` of the parts.
    const answer = answerOf({ days: 6, abdDays: 0 }, parts);
    expect([answer.valType, answer.instructions.map(({ valeur }) => valeur)]).toEqual([valType, values]);
  });

  it('repeats each line for matched days', () => {
    const { instructions, ...days } = answerOf({ days: 3, abdDays: 2 }, [plan(5, 'euros', 600, 400)]);
    expect(days).toMatchObject({ nombreJours: 3, nombreJoursAbd: 2 });
    // The values are not shared out between the 3 own and the 2 matched days. A text that ends in
    // a blank is a line without `origineAvoirs`.
    expect(
      instructions.map(({ idFonds, valeur, origineAvoirs = '' }) => `${idFonds} ${valeur} ${origineAvoirs}`),
    ).toEqual(['F0 600 ', 'F1 400 ', 'F0 600 ABD', 'F1 400 ABD']);
  });
});

// The limit of 10 holds for a lone plan; with two, the offer alone is the limit.
it.each([
  [15, 1, 10],
  [7.5, 1, 7.5],
  [15, 2, 15],
])('of %d days, %d plan(s) take %d', (cetNbJoursTransferables, plans, cap) => {
  expect(capOf({ cetNbJoursTransferables }, plans)).toBe(cap);
});

// 1000 × 2 / 3 is rounded to the cent. Without a value the result is undefined, not 0.
it.each([
  [1000, 2, 666.67],
  [null, 2, undefined],
])('three days worth %s: %d of them are worth %s', (cetMontantGlobalValorise, days, value) => {
  expect(valueOfDays({ cetNbJoursTransferables: 3, cetMontantGlobalValorise }, days)).toBe(value);
});

// A code outside the list is found at -1, and one more is 0: the first plan again.
it.each([
  [undefined, 'A'],
  ['A', 'B'],
  ['B', null],
  ['C', 'A'],
])('after the plan %s comes %s', (current, next) => {
  expect(nextStep(['A', 'B'], current)).toBe(next);
});

it.each([
  [{ motEntreprise: '<p>Bonjour</p>' }, true],
  [{ encarts: [] }, true],
  [{ motEntreprise: '', encarts: null }, false],
])('a campaign with %j opens on its letter: %s', (operationCollective, expected) => {
  expect(hasLetter({ operationCollective } as unknown as Operation)).toBe(expected);
});
