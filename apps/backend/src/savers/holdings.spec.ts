import { describe, expect, it } from 'vitest';
import { edition } from '../editions';
import { holdingsOf } from './holdings';
import { total } from './money';
import { positionRecord } from './positions';
import { createSavers } from './savers';

const TODAY = '2026-03-14';
const view = { today: TODAY, day: TODAY, edition: edition('xiq'), site: '', choice: null };
const plansOf = (login: string, day = TODAY) =>
  holdingsOf(login).map(position => positionRecord(position, { ...view, day }));
const sumOf = (amounts: { mtBrut: number }[]) => total(amounts.map(({ mtBrut }) => mtBrut));

describe('what the savers hold', () => {
  it.each(createSavers({ today: TODAY, edition: view.edition, password: '' }).map(s => s.individu.login))(
    'adds up to the cent for %s, today and on any day',
    login => {
      for (const day of [TODAY, '2025-11-30', '2023-05-31', '2020-03-14', '2019-01-01']) {
        for (const plan of plansOf(login, day)) {
          expect(sumOf(plan.positionsSalarieFondsDto)).toBe(plan.mtBrut);
          for (const fund of plan.positionsSalarieFondsDto) {
            expect(sumOf(fund.positionSalarieFondsEchDto)).toBe(fund.mtBrut);
            expect(fund.nbParts).toBeCloseTo(fund.mtBrut / fund.vl, 4);
          }
        }
      }
    },
  );
});
