/*
 * Checks the plans that the API serves for fifteen logins. Amounts must add up from maturity to
 * fund to plan, and the main saver's totals, gains and release dates must match fixed figures. The
 * tests fetch through plansOf and fold the answer with sum, byCard or total itself; these share
 * the application's own arithmetic, because toBe and toEqual leave no room for a floating-point
 * remainder.
 */
import type { PositionDispositif } from '@zuv/models';
import { describe, expect, it } from 'vitest';
import { visit } from '../../testing/visit';
import { total } from './money';

const PLANS = '/api/individu/dispositifs';
/**
 * The date goes out day first, as 30/11/2025, while maturities come back year first. The cast only
 * tells the compiler the shape; nothing checks it here.
 */
const plansOf = async (login: string, date = '') =>
  (await (await visit(login)).get(`${PLANS}?date=${date}`))
    .listPositionsSalarieDispositifsDto as PositionDispositif[];
const sum = (amounts: readonly { mtBrut: number }[]) => total(amounts.map(({ mtBrut }) => mtBrut));

/**
 * Plans that share a codeDispositifMetier are added up under it. A card appears even when its
 * amount is 0, as CCB does below.
 */
function byCard(plans: PositionDispositif[], of: (plan: PositionDispositif) => number) {
  const cards: Record<string, number> = {};
  for (const plan of plans) {
    cards[plan.codeDispositifMetier] = total([cards[plan.codeDispositifMetier] ?? 0, of(plan)]);
  }
  return cards;
}

describe('what the savers hold', () => {
  const everybody = Array.from({ length: 15 }, (_, index) => String(10000001 + index));

  it.each(everybody)('adds up to the cent for %s, today and before', async login => {
    for (const date of ['', '30/11/2025', '31/05/2023', '14/03/2020']) {
      for (const plan of await plansOf(login, date)) {
        expect(sum(plan.positionsSalarieFondsDto)).toBe(plan.mtBrut);
        for (const fund of plan.positionsSalarieFondsDto) {
          expect(sum(fund.positionSalarieFondsEchDto)).toBe(fund.mtBrut);
          // Units are compared to within 0.00005, since they are a rounded quotient; the amounts
          // above must match exactly.
          expect(fund.nbParts).toBeCloseTo(fund.mtBrut / fund.vl, 4);
        }
      }
    }
  });

  it('gives the main saver 44 000,00 € on six cards', async () => {
    const plans = await plansOf('10000001');
    expect(sum(plans)).toBe(44000);
    expect(byCard(plans, plan => plan.mtBrut)).toEqual({
      '73500412': 3264.9,
      PEG: 12846.86,
      PERCOL: 18402.1,
      '48213007': 6917.48,
      ACTIO: 2568.66,
      CCB: 0,
    });
    const gains = byCard(plans, plan => total(plan.positionsSalarieFondsDto.map(fund => fund.mtPMV ?? 0)));
    expect(gains).toMatchObject({ PEG: 1230.43, PERCOL: 1432.73 });
    // Funds with an amount of 0 drop out, and the Set counts a fund held in several plans once.
    const heldFunds = plans.flatMap(plan => plan.positionsSalarieFondsDto).filter(fund => fund.mtBrut);
    expect(new Set(heldFunds.map(fund => fund.idFonds)).size).toBe(13);
    expect(plans.find(plan => plan.idDispositif === 'S102')).toMatchObject({
      codeDispositif: 'PEG-PIL',
      libelleDispositif: 'Épargne groupe, gestion pilotée',
      mtBrut: 3927.51,
      mtBrutDispo: 1291.2,
      mtNet: 3924.62,
      mtBrutWexIl: null,
    });
  });

  it('releases her savings year by year', async () => {
    const plans = await plansOf('10000001');
    const schedule: Record<string, number> = {};
    for (const { positionsSalarieFondsDto: funds } of plans) {
      for (const { dtEcheance, mtBrut } of funds.flatMap(fund => fund.positionSalarieFondsEchDto)) {
        // Dates written year first sort as text, so everything up to and including 2026-03-14
        // lands in one entry. The five entries add up to the same 44000 as the cards.
        const when = dtEcheance <= '2026-03-14' ? 'available' : dtEcheance;
        schedule[when] = total([schedule[when] ?? 0, mtBrut]);
      }
    }
    expect(schedule).toEqual({
      available: 4710.55,
      '2027-06-01': 4000,
      '2028-06-01': 2704.97,
      '2029-06-01': 4000,
      '2100-01-01': 28584.48,
    });
    // 4210.55 and 500 make up the 4710.55 available above.
    expect(byCard(plans, plan => plan.mtBrutDispo)).toMatchObject({ PEG: 4210.55, ACTIO: 500 });
  });

  it.each([
    ['10000002', 2500],
    ['10000011', 15000],
    ['10000012', 0],
    ['10000013', 8600],
    ['10000014', 6200 + 900],
    ['10000015', 0],
  ])('gives %s %d € in all', async (login, amount) => expect(sum(await plansOf(login))).toBe(amount));
});
