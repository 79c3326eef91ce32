import { type CibleWexil, type FondsWexil, PROFILS_RISQUE, type ProjectionWexil } from '@zuv/models';
import { type Day, later } from '@zuv/utils/days';
import { Refusal } from '../../http/refusal';
import { type FundId, fundSheet } from '../../savers/funds';
import type { Position } from '../../savers/holdings';
import { cents, rounded } from '../../savers/money';
import { longestHorizon } from '../lists';
import { breakdownOf } from './breakdowns';

/** What the saver wants. */
export interface Wish {
  project: string;
  profile: string;
  date: Day;
}

/** For shares, a mix and cash: the first of these funds that a plan offers. */
const ROLES: readonly (readonly FundId[])[] = [
  ['F01', 'F05'],
  ['F07', 'F02'],
  ['F11', 'F04'],
];

/** A line for each profile, the safest first; `shares` follow the roles. */
const GRID = [
  { shares: [5, 25, 70], fee: 0.35, rendement: 0.02, volatilite: 0.02 },
  { shares: [20, 35, 45], fee: 0.6, rendement: 0.03, volatilite: 0.05 },
  { shares: [40, 35, 25], fee: 0.8, rendement: 0.04, volatilite: 0.08 },
  { shares: [60, 30, 10], fee: 1, rendement: 0.05, volatilite: 0.11 },
  { shares: [80, 20, 0], fee: 1.2, rendement: 0.06, volatilite: 0.14 },
];

/** A project that is nearer takes the line below its profile's. */
const SHORT_YEARS = 2;

type Held = CibleWexil['wexIlPosition'][number] & { idFonds: FundId };
type Wanted = CibleWexil['wexIlCible'][number] & { idFonds: FundId };

export function targetOf(
  position: Position,
  { project, profile, date }: Wish,
  today: Day,
): Omit<CibleWexil, 'wexIlPosition' | 'wexIlCible'> & { wexIlPosition: Held[]; wexIlCible: Wanted[] } {
  const { id, plan, funds } = position.part;
  if (!plan.managedAllocation) throw new Refusal(422, 'Ce service n’est pas proposé sur ce plan.');
  if (!project.startsWith(plan.family) || !longestHorizon(project)) {
    throw new Refusal(422, 'Ce projet n’est pas proposé sur ce plan.');
  }
  const own = PROFILS_RISQUE.indexOf(profile);
  const rank = own > 0 && date < later(today, { years: SHORT_YEARS }) ? own - 1 : own;
  const line = GRID[rank];
  if (!line) throw new Refusal(422, 'Ce profil n’existe pas.');
  const { shares, fee, ...figures } = line;
  return {
    repartitionCible: [{ idLigne: `${id}-${rank + 1}`, ...figures }],
    fraisGestionProrate: fee,
    wexIlPosition: heldFunds(position, today),
    wexIlCible: ROLES.flatMap((candidates, role) => {
      const fund = candidates.find(one => funds.includes(one));
      if (!fund) throw new Refusal(422, 'Les fonds de ce plan ne permettent pas ce service.');
      const pourcentage = shares[role];
      return pourcentage ? [{ ...described(fund, today), pourcentage }] : [];
    }),
  };
}

/** The diversifiable amount lies in the funds that came last. */
function heldFunds({ holdings, allocated = 0 }: Position, today: Day): Held[] {
  let left = allocated;
  return holdings.toReversed().flatMap(({ fund, amount }) => {
    const mtBrut = Math.min(amount, left);
    left = cents(left - mtBrut);
    const nbParts = rounded(mtBrut / fundSheet(fund, today, '').vl, 4);
    return mtBrut ? [{ ...described(fund, today), mtBrut, nbParts }] : [];
  });
}

function described(idFonds: FundId, today: Day): FondsWexil & { idFonds: FundId } {
  const { libelleFonds, SRRI } = fundSheet(idFonds, today, '');
  return { idFonds, libelleFonds, SRRI, repartitionFondsWexIl: breakdownOf(idFonds) };
}

/** The median, then what 5, 30, 70 and 95 % of outcomes stay below. */
const QUANTILES = [0, -1.645, -0.524, 0.524, 1.645];

/** A log-normal walk, month by month. */
export function projection(
  amount: number,
  months: number,
  yearly: number,
  volatility: number,
): ProjectionWexil {
  const drift = Math.log(1 + yearly) - volatility ** 2 / 2;
  return {
    serie: QUANTILES.map(z => ({
      data: Array.from({ length: months + 1 }, (_, month) =>
        cents(amount * Math.exp((drift * month) / 12 + z * volatility * Math.sqrt(month / 12))),
      ),
    })),
  };
}
