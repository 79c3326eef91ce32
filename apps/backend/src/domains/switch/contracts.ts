import { ARBITRAGE_PATHS, type GestionFinanciere, type SupportPer, type SupportsPer } from '@zuv/models';
import { z } from 'zod';
import { found, Refusal } from '../../http/refusal';
import type { Routes, SaverCall } from '../../http/routes';
import { percent } from '../../http/schemas';
import {
  type Compartment,
  compartmentRecord,
  compartmentsOf,
  heldToday,
  horizonOf,
  NO_PROFILE,
} from '../../records/compartments';
import { freePositions, placeOrder } from '../../records/operations';
import { type FundId, fundSheet } from '../../savers/funds';
import { isProfile, profileLabel, PROFILES } from '../../savers/glide-paths';
import { held } from '../../savers/holdings';
import { cents, cut, total } from '../../savers/money';
import { type Line, line, type Order, type Sale, sumOf } from '../../savers/orders';
import { MANAGEMENTS, type SubPlan } from '../../savers/plans';
import { portfolioOf } from '../../savers/portfolio';
import { openFunds } from './holdings';
import { managedLines, refuseBarred } from './order';

/** What a compartment gets when it takes a kind of management that it never had. */
const NEW_PARTS: Record<SubPlan['mode'], Pick<SubPlan, 'funds' | 'managed'>> = {
  LIBRE: { funds: ['F09', 'F04', 'F02', 'F06', 'F14'] },
  PILOTE: { funds: ['F06', 'F03', 'F04'], managed: { profile: 'EQUILIBRE', years: 15 } },
  INTEGRAL: { funds: ['F09'] },
};

const SUPPORTS = z.array(z.object({ codeSupport: z.string(), pourcentageSupport: percent }));
const BODY = z.object({
  codeCompartiment: z.string(),
  codeInvestissement: z.enum(['LS', 'DR', 'GE']),
  codeProfilInvestissement: z.string().nullish(),
  codeTypeArbitrage: z.enum(['ARB', 'PAR', 'GES']),
  supportsDesinvestissement: SUPPORTS,
  supportsReinvestissement: SUPPORTS,
});

type ContractCall = SaverCall & { params: { idContrat: string; numAffilie: string } };

/** The switch inside one compartment of a retirement contract. */
export function contractSwitch(routes: Routes): void {
  routes.get(ARBITRAGE_PATHS.gestionsFinancieres, call => ({
    gestionsFinancieres: modesOf(call, compartmentOf(call, call.params.codeCompartiment)),
  }));

  // The grids of "DR" have their own route, which the plans' pages use too.
  routes.get(ARBITRAGE_PATHS.grillePilotee, call => {
    const compartment = compartmentOf(call, call.params.codeCompartiment);
    if (call.params.codeInvestissement !== 'GE') throw new Refusal(404);
    const holdings = partFor(compartment, 'INTEGRAL').funds.map(fund => held(fund, 1));
    return { ...compartmentRecord(call, compartment), arbitrageHorizon: heldToday(call, { holdings }) };
  });

  routes.get(ARBITRAGE_PATHS.stocks, (call): SupportsPer => {
    const stocks = stocksOf(call, compartmentOf(call, call.params.codeCompartiment));
    const supports = [...new Set(stocks.map(({ fund }) => fund))].map(fund => ({
      ...support(fund, call.today),
      montantSupport: sumOf(stocks.filter(one => one.fund === fund)),
    }));
    return { arbitrageLibre: { supports } };
  });

  routes.get(ARBITRAGE_PATHS.supportsEligibles, (call): SupportsPer => {
    const { funds } = partFor(compartmentOf(call, call.params.codeCompartiment), 'LIBRE');
    const sold = call.query.optional('supports')?.split(',') ?? [];
    const offered = openFunds(funds, call.today).filter(fund => !sold.includes(fund));
    return { arbitrageLibre: { supports: offered.map(fund => support(fund, call.today)) } };
  });

  routes.post(ARBITRAGE_PATHS.arbitragesPer, call => {
    const { idOpeInd } = placeOrder(call, 'ARBITRAGE', () => readOrder(call));
    return { idOpeInd, idContrat: call.params.idContrat };
  });
}

function compartmentOf(call: ContractCall, code: string): Compartment {
  const { idContrat, numAffilie } = call.params;
  return found(compartmentsOf(call, idContrat, numAffilie).find(({ lead }) => lead.part.pocket === code));
}

function partFor({ parts, lead }: Compartment, mode: SubPlan['mode']): SubPlan {
  const { id, plan, pocket } = lead.part;
  return (
    parts.find(({ part }) => part.mode === mode)?.part ?? {
      id: `${id}-${mode}`,
      plan,
      pocket,
      mode,
      ...NEW_PARTS[mode],
    }
  );
}

/** All that the compartment can sell. */
function stocksOf(call: SaverCall, { parts }: Compartment): Sale[] {
  return freePositions(call)
    .filter(({ part }) => parts.some(one => one.part.id === part.id))
    .flatMap(({ part, holdings }) => holdings.map(({ fund, amount }) => line(part, fund, amount)));
}

function support(fund: FundId, today: string): SupportPer {
  const { libelle, SRRI } = fundSheet(fund, today, '');
  return { codeSupport: fund, libelleSupport: libelle, srri: SRRI };
}

/** One support can be moved alone only where the saver chooses the supports already. */
const typesOf = ({ lead }: Compartment) => [
  ...(lead.part.mode === 'LIBRE'
    ? [{ codeTypeArbitrage: 'ARB', libelleTypeArbitrage: 'Déplacer un fonds' }]
    : []),
  { codeTypeArbitrage: 'PAR', libelleTypeArbitrage: 'Répartir à nouveau toute mon épargne' },
];

/** Where nothing is left to sell, no management can be chosen. */
function modesOf(call: SaverCall, compartment: Compartment): GestionFinanciere[] {
  if (!sumOf(stocksOf(call, compartment))) return [];
  const profilInvestissements = PROFILES.map(profile => ({
    codeProfilInvestissement: profile,
    libelleProfilInvestissement: profileLabel(profile),
  }));
  return [
    {
      codeInvestissement: 'LS',
      libelleInvestissement: MANAGEMENTS.LIBRE,
      listeTypeArbitragePossible: { typeArbitragePossibles: typesOf(compartment) },
    },
    {
      codeInvestissement: 'DR',
      libelleInvestissement: MANAGEMENTS.PILOTE,
      listeProfilInvestissement: { profilInvestissements },
    },
    {
      codeInvestissement: 'GE',
      libelleInvestissement: MANAGEMENTS.INTEGRAL,
      codeProfilInvestissement: NO_PROFILE,
    },
  ];
}

function readOrder(call: ContractCall): Order {
  const body = call.body.read(BODY);
  const {
    codeInvestissement: mode,
    codeTypeArbitrage: type,
    codeProfilInvestissement: profile = null,
  } = body;
  const compartment = compartmentOf(call, body.codeCompartiment);
  const { arbitrageEnCours, flagChgModeGestion } = compartmentRecord(call, compartment);
  refuseBarred(call, compartment.lead.part);
  if (arbitrageEnCours) throw new Refusal(409, 'Un changement est déjà en cours sur ce compartiment.');
  if (flagChgModeGestion !== 'O') throw new Refusal(422, 'Ce compartiment ne peut pas être modifié.');
  const isOffered =
    mode === 'LS' ? typesOf(compartment).some(one => one.codeTypeArbitrage === type) : type === 'GES';
  if (!isOffered) throw new Refusal(422);

  const sells = salesOf(stocksOf(call, compartment), type, body.supportsDesinvestissement);
  const order = { type: 'ARB', by: 'LIBRE', byShares: true, sells } as const;
  if (mode !== 'DR') {
    const part = partFor(compartment, mode === 'LS' ? 'LIBRE' : 'INTEGRAL');
    const offered = openFunds(part.funds, call.today).filter(
      fund => type !== 'ARB' || fund !== sells[0]?.fund,
    );
    return { ...order, buys: purchasesOf(part, offered, sumOf(sells), body.supportsReinvestissement) };
  }

  if (!isProfile(profile) || body.supportsReinvestissement.length) throw new Refusal(422);
  const part = partFor(compartment, 'PILOTE');
  const lines = managedLines(call, part, sumOf(sells));
  const shares = cut(
    100,
    lines.map(({ amount }) => amount),
  );
  const choice = { profile, horizon: horizonOf(call, compartment) };
  return {
    ...order,
    buys: lines.map((one, i) => ({ ...one, share: shares[i] })),
    onBook: () => portfolioOf(call).choices.set(part.id, choice),
  };
}

/** "ARB" sells a share of one support; the other types sell everything, and name none. */
function salesOf(stocks: readonly Sale[], type: string, named: z.infer<typeof SUPPORTS>): Sale[] {
  const [source] = named;
  const share = source?.pourcentageSupport ?? 100;
  const sold = stocks.filter(({ fund }) => !source || fund === source.codeSupport);
  if (named.length !== (type === 'ARB' ? 1 : 0) || (source && !(share && sold.length))) {
    throw new Refusal(422, 'Ce support ne peut pas être vendu.');
  }
  const sales = sold.map(sale => ({ ...sale, amount: cents((sale.amount * share) / 100), share }));
  if (!sumOf(sales)) throw new Refusal(409, 'Il n’y a rien à déplacer dans ce compartiment.');
  return sales;
}

function purchasesOf(
  part: SubPlan,
  offered: FundId[],
  amount: number,
  named: z.infer<typeof SUPPORTS>,
): Line[] {
  const shares = named.map(({ pourcentageSupport }) => pourcentageSupport);
  if (total(shares) !== 100) throw new Refusal(422, 'La répartition doit faire 100\u00a0%.');
  const amounts = cut(amount, shares);
  return named.map(({ codeSupport }, i) => {
    const fund = offered.find(one => one === codeSupport);
    if (!fund) throw new Refusal(422, 'Ce support n’est pas proposé.');
    return line(part, fund, amounts[i] ?? 0, { share: shares[i] });
  });
}
