import { z } from 'zod';
import type { SaverCall } from '../../http/routes';
import { days, euros } from '../../http/schemas';
import type { Kept } from '../../records/operations';
import { closedFund, fundSheet } from '../../savers/funds';
import { cents, cut, inEuros, total } from '../../savers/money';
import { type Line, line, type Order } from '../../savers/orders';
import { type CompanyId, OFFERS, takesDays } from '../../savers/plans';
import { portfolioOf } from '../../savers/portfolio';
import { demand } from './choice';

const INSTRUCTION = z.object({
  idDispositif: z.string(),
  idFonds: z.string().nullish(),
  valeur: euros,
  origineAvoirs: z.string().nullish(),
});
const CHOICE = z.object({
  valType: z.enum(['montant', 'pourcentage']).default('montant'),
  cetNbJoursSaisi: days.default(0),
  cetNbJoursAbdSaisi: days.nullish(),
  instructions: z.array(INSTRUCTION),
});

/** What a form of leave days forgets when it is opened again. */
export const NO_DAYS = { cetNbJoursSaisi: null, cetNbJoursAbdSaisi: null };

/** How many days go into which funds. The lines of matched days repeat the others, and are not counted. */
export function daysChoice(call: SaverCall, { order, operation }: Kept): Partial<Order> {
  const { valType, cetNbJoursSaisi, cetNbJoursAbdSaisi, instructions } = call.body.read(CHOICE);
  const [offered, matched] = [operation.cetNbJoursTransferables ?? 0, cetNbJoursAbdSaisi ?? 0];
  const transferred = total([cetNbJoursSaisi, matched]);
  demand(transferred > 0, 'Indiquez le nombre de jours à transférer.');
  demand(
    cetNbJoursSaisi <= offered && matched <= (operation.cetNbJoursTransferablesAbd ?? 0),
    'Vous ne pouvez pas transférer autant de jours.',
  );

  const targets = instructions
    .filter(({ valeur }) => valeur > 0)
    .map(one => ({ ...one, target: target(call, operation.idEnt as CompanyId, one) }))
    .filter(({ origineAvoirs }) => origineAvoirs !== 'ABD');
  const values = targets.map(({ valeur }) => valeur);
  const worth = offered ? cents(((order.daysValue ?? 0) * transferred) / offered) : 0;
  const inPercent = valType === 'pourcentage';
  if (inPercent) demand(total(values) === 100, 'Les pourcentages doivent faire 100.');
  else {
    demand(worth, 'Ces jours se répartissent en pourcentages.');
    demand(total(values) === worth, `Les montants doivent faire ${inEuros(worth)}.`);
  }

  const amounts = inPercent ? cut(worth, values) : values;
  return {
    buys: targets.map(({ target, valeur }, index) => ({
      ...target,
      amount: amounts[index] ?? 0,
      ...(inPercent && { share: valeur }),
    })),
    byShares: !worth,
    more: { cetNbJoursSaisi, cetNbJoursAbdSaisi: matched || null },
  };
}

/** A managed part names no fund: its money enters through the first one. */
function target(
  call: SaverCall,
  company: CompanyId,
  { idDispositif, idFonds }: z.infer<typeof INSTRUCTION>,
): Line {
  const part = OFFERS[company].filter(takesDays).find(({ id }) => id === idDispositif);
  const fund = part?.funds.find(id => (part.managed ? !idFonds : id === idFonds));
  if (!part || !fund || fundSheet(fund, call.today, '').fondsVerrouille) throw closedFund(idFonds ?? '');
  demand(
    !part.managed?.unset || portfolioOf(call).choices.has(part.id),
    'Choisissez d’abord votre profil de gestion pilotée.',
  );
  return line(part, fund, 0);
}
