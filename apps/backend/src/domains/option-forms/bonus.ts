import { z } from 'zod';
import type { SaverCall } from '../../http/routes';
import { euros } from '../../http/schemas';
import type { Kept } from '../../records/operations';
import { CHEQUE_FEE, COMPANIES } from '../../savers/companies';
import { closedFund, fundSheet } from '../../savers/funds';
import { isMatched, matchingOf } from '../../savers/matching';
import { inEuros, total } from '../../savers/money';
import { fee, isBonus, levies, type Line, line, type Order, sumOf } from '../../savers/orders';
import type { CompanyId } from '../../savers/plans';
import { fundsIn, portfolioOf } from '../../savers/portfolio';
import { demand, wayOut } from './choice';

const INSTRUCTION = z.object({ idDispositif: z.string(), idFonds: z.string().nullish(), valeur: euros });
const CHOICE = z.object({
  valType: z.literal('montant').optional(),
  reglement: euros.nullish(),
  instructions: z.array(INSTRUCTION),
});

/** What is paid out and what goes into which fund: together, the net amount to the cent. */
export function bonusChoice(call: SaverCall, { order, operation }: Kept): Partial<Order> {
  demand(isBonus(order), 'Ce bulletin n’est pas celui d’une prime.');
  const { reglement, instructions } = call.body.read(CHOICE);
  const company = operation.idEnt as CompanyId;
  const buys = instructions.filter(({ valeur }) => valeur > 0).map(one => purchase(call, company, one));
  const [paidOut, invested, net] = [reglement ?? 0, sumOf(buys), operation.montantNetLegal ?? 0];
  demand(total([paidOut, invested]) === net, `Les parts perçue et placée doivent faire ${inEuros(net)}.`);

  const rate = (order.by === 'RSP' && order.collective?.tauxInvestissementMinimumRSP) || 0;
  demand(
    Math.round(invested * 10_000) >= Math.round(net * 100) * rate,
    `Placez au moins ${rate} % de votre prime.`,
  );
  const plans = buys.map(({ part }) => part.plan);
  buys.forEach(({ amount, part }) => {
    const least = Math.min(part.plan.minimum ?? 0, net);
    demand(amount >= least, `Chaque fonds de ce plan reçoit au moins ${inEuros(least)}.`);
  });
  demand(
    !COMPANIES[company].habilitationEntreprise?.flagExclusiviteCcbPerco ||
      !plans.some(({ type }) => type === 'RSP') ||
      !plans.some(({ type }) => type.startsWith('PER')),
    'Choisissez entre la réserve de participation et un plan de retraite.',
  );

  const gross = isMatched(order.by) ? matchingOf(call, buys) : [];
  const matching = buys
    .map((one, index) => ({ ...one, amount: gross[index] ?? 0 }))
    .filter(({ amount }) => amount);
  const type = order.paidByCompany || order.by === 'PPV' ? 'ENTPAY' : wayOut(call);
  const chequeFee = fee('FRAIS_CHEQUE', type === 'CHQOUT' ? Math.min(CHEQUE_FEE, paidOut) : 0);
  return { buys, matching, payments: [{ type }], fees: [...levies(order.amount ?? 0), chequeFee] };
}

/** A managed part names no fund: its money enters through the first one. */
function purchase(call: SaverCall, company: CompanyId, instruction: z.infer<typeof INSTRUCTION>): Line {
  const { idDispositif, idFonds, valeur } = instruction;
  const { positions, choices } = portfolioOf(call);
  const part = positions.find(one => one.part.id === idDispositif)?.part;
  const fund = part && fundsIn(call, part).find(id => id === idFonds || (part.managed && !idFonds));
  if (
    !part?.bonus ||
    part.plan.company !== company ||
    !fund ||
    fundSheet(fund, call.today, '').fondsVerrouille
  )
    throw closedFund(idFonds ?? '');
  demand(!part.managed || choices.has(part.id), 'Choisissez d’abord votre profil de gestion pilotée.');
  return line(part, fund, valeur);
}
