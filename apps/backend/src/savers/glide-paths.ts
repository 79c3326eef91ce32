import type { GrillePilotage } from '@zuv/models';
import type { Day } from '@zuv/utils/days';
import { monthsSince } from './calendar';

export type Profile = 'PRUDENT' | 'EQUILIBRE' | 'DYNAMIQUE';

/** How a managed part is steered. Without a horizon its shares stay the same: "Gestion profilée". */
export interface ManagedChoice {
  profile: Profile;
  horizon: Day | null;
}

interface Risk {
  name: string;
  ssri: number;
}
const STOCKS: Risk = { name: 'Actions', ssri: 6 };
const BONDS: Risk = { name: 'Obligations', ssri: 3 };
const CASH: Risk = { name: 'Monétaire', ssri: 1 };

/** Years before the horizon at which the shares change. */
const YEARS_LEFT = [15, 10, 5, 1];
/** Percentages of stocks, bonds and cash; a row for each of the years above. */
const SHARES: Record<Profile, { label: string; steady: number[]; towardsHorizon: number[][] }> = {
  PRUDENT: {
    label: 'Prudent',
    steady: [20, 45, 35],
    towardsHorizon: [
      [50, 40, 10],
      [35, 45, 20],
      [15, 45, 40],
      [0, 25, 75],
    ],
  },
  EQUILIBRE: {
    label: 'Équilibre',
    steady: [50, 35, 15],
    towardsHorizon: [
      [80, 15, 5],
      [60, 30, 10],
      [30, 40, 30],
      [10, 30, 60],
    ],
  },
  DYNAMIQUE: {
    label: 'Dynamique',
    steady: [80, 15, 5],
    towardsHorizon: [
      [95, 5, 0],
      [80, 15, 5],
      [50, 35, 15],
      [20, 40, 40],
    ],
  },
};

export const PROFILES = Object.keys(SHARES) as Profile[];

export function isProfile(code: string | null): code is Profile {
  return code !== null && Object.hasOwn(SHARES, code);
}

export function profileLabel(profile: Profile): string {
  return SHARES[profile].label;
}

export function glidePath({ profile, horizon }: ManagedChoice, today: Day): GrillePilotage {
  const { steady, towardsHorizon } = SHARES[profile];
  const years = horizon ? YEARS_LEFT : [1];
  const rows = horizon ? towardsHorizon : [steady];
  return {
    profilRisque: profile,
    dateHorizon: horizon,
    flag: horizon ? period(-monthsSince(horizon, today) / 12) : 1,
    dates: years.map(unite => ({ unite })),
    series: [STOCKS, BONDS, CASH].map((risk, column) => ({
      ...risk,
      taux: rows.map(row => row[column] ?? 0),
    })),
  };
}

/** A period lasts until its number of years is left: 9.8 years are part of the period "10". */
function period(yearsLeft: number): number {
  return YEARS_LEFT.findLast(years => years >= yearsLeft) ?? 15;
}
