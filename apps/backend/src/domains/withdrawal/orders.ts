import type { BaseJuridique, FondsEligible, TypeAvoirs } from '@zuv/models';
import { later, workingDayAfter } from '@zuv/utils/days';
import { getArrondisInf } from '@zuv/utils/numbers';
import { z } from 'zod';
import { Refusal } from '../../http/refusal';
import type { SaverCall } from '../../http/routes';
import { euros } from '../../http/schemas';
import { amountsOf } from '../../records/operations/amounts';
import { operationsFor } from '../../records/operations';
import { CASE_WINDOW } from '../../records/legal-bases';
import { type FundId, fundName, isFundId } from '../../savers/funds';
import { cents, inEuros, total } from '../../savers/money';
import { fee, type Order, type Payment, type Sale, sumOf, tax } from '../../savers/orders';
import { positionOf } from '../../savers/portfolio';
import { caseOf, eligiblePositions, isExceptional, isForHome } from './eligible';

export const CASE = z.object({
  idSousMotif: z.string().optional(),
  dateMotif: z.iso.date().optional(),
  idEnt: z.string().optional(),
});

const INSTRUCTION = z.object({
  idDispositif: z.string(),
  idFonds: z.string(),
  montant: euros,
  avoirs: z.enum(['DISPO', 'INDISPO', 'TOTAL']),
  seuil: z.number().positive().optional(),
  idInstrumentDeclenchement: z.string().optional(),
});
type Instruction = z.infer<typeof INSTRUCTION>;

const WITHDRAWAL = CASE.extend({
  type: z.enum(['TOTAL', 'PARTIEL']),
  instructions: z.array(INSTRUCTION),
  flagReglementTiers: z.boolean().default(false),
});

const SOCIAL_LEVIES = 0.172;
const CHEQUE_FEE = 2.5;
const EXCEPTIONAL_CEILING = 10_000;

/** A sale, with its share of the levies on the fund's gain. */
interface TaxedSale extends Sale {
  levies: number;
}

/** The orders that a request would make: one for each company and kind of savings, the available ones first. */
export function readWithdrawal(call: SaverCall): { orders: Order[]; basis?: BaseJuridique } {
  const request = call.body.read(WITHDRAWAL);
  const basis = caseOf(call.today, request);
  if (request.flagReglementTiers && !isForHome(basis)) {
    throw new Refusal(422, 'Seul l’achat de la résidence principale peut être réglé à un notaire.');
  }
  if (!request.instructions.length) throw new Refusal(422, 'Choisissez au moins un montant à retirer.');

  // A sale waits for its threshold no longer than its case is open.
  const until = basis?.dateMinimaleMotif && request.dateMotif && later(request.dateMotif, CASE_WINDOW);
  const sales = salesOf(call, request, basis).map(sale =>
    until && sale.threshold ? { ...sale, threshold: { ...sale.threshold, until } } : sale,
  );
  const companies = [...new Set(sales.map(({ part }) => part.plan.company))];
  const orders = (['available', 'locked'] as const).flatMap(from =>
    companies.flatMap((company): Order[] => {
      const sells = sales.filter(sale => sale.from === from && sale.part.plan.company === company);
      if (!sells.length) return [];
      if (from === 'available')
        return [{ type: 'RACH_AE', by: request.type, sells, ...settled(call, sells, false) }];
      const { flagReglementTiers } = request;
      const more = {
        codeMotifDeblocage: basis?.codeSousMotif,
        motifDeblocage: basis?.nomSousMotif,
        evenementMotifDto: { flagReglementTiers },
      };
      return [
        { type: 'RACH_HE', by: request.type, sells, more, ...settled(call, sells, flagReglementTiers) },
      ];
    }),
  );
  if (isExceptional(basis?.codeSousMotif)) refuseAboveCeiling(call, orders);
  return { orders, basis };
}

function salesOf(
  call: SaverCall,
  { type, instructions, idEnt }: z.infer<typeof WITHDRAWAL>,
  basis?: BaseJuridique,
): TaxedSale[] {
  const positions = eligiblePositions(call, basis, idEnt);
  // Several lines may name one fund: each takes from what the others have left.
  const left = new Map<FondsEligible, Record<TypeAvoirs, number>>();
  return instructions.flatMap(instruction => {
    const { idDispositif, idFonds, avoirs } = instruction;
    if (instruction.montant <= 0) throw new Refusal(422, 'Un montant à retirer est supérieur à zéro.');
    if (avoirs === 'INDISPO' && !basis) {
      throw new Refusal(422, 'L’épargne indisponible ne se retire que dans un cas de déblocage.');
    }
    const fund = positions
      .find(one => one.idDispositif === idDispositif)
      ?.fonds.find(one => one.idFonds === idFonds);
    if (!fund) {
      const which = isFundId(idFonds) ? `du fonds ${fundName(idFonds)}` : 'de ce fonds';
      throw new Refusal(422, `Rien ne peut être retiré ${which}.`);
    }
    const rest = left.get(fund) ?? { DISPO: fund.mtBrutDispo, INDISPO: fund.mtBrutIndispo };
    // Everything is all units, whatever they were worth when the saver chose.
    const held = { ...rest, TOTAL: cents(rest.DISPO + rest.INDISPO) }[avoirs];
    const montant = type === 'TOTAL' ? held : instruction.montant;
    const available = { DISPO: montant, INDISPO: 0, TOTAL: Math.min(montant, rest.DISPO) }[avoirs];
    const locked = cents(montant - available);
    if (available > rest.DISPO || locked > rest.INDISPO) {
      throw new Refusal(422, `Le montant dépasse ce qui peut être retiré du fonds ${fund.libelleFonds}.`);
    }
    left.set(fund, { DISPO: cents(rest.DISPO - available), INDISPO: cents(rest.INDISPO - locked) });
    return [
      saleOf(call, instruction, fund, available, 'available'),
      saleOf(call, instruction, fund, locked, 'locked'),
    ].filter(({ amount }) => amount > 0);
  });
}

function saleOf(
  call: SaverCall,
  { idDispositif, seuil, idInstrumentDeclenchement }: Instruction,
  eligible: FondsEligible,
  amount: number,
  from: Sale['from'],
): TaxedSale {
  const { fondOrigine: fund, instrumentsDeclenchement } = eligible;
  const instrument = instrumentsDeclenchement.find(({ id }) => id === idInstrumentDeclenchement);
  if (seuil && !instrument) throw new Refusal(422, 'Ce seuil n’est pas proposé pour ce fonds.');
  return {
    part: positionOf(call, idDispositif).part,
    fund: fund.idFonds as FundId,
    amount,
    units: unitsFor(amount, eligible, from),
    from,
    levies: cents((Math.max(fund.mtPMV ?? 0, 0) * amount * SOCIAL_LEVIES) / fund.mtBrut),
    threshold: seuil
      ? {
          direction: instrument?.sensPlancher ? 'PLANCHER' : 'PLAFOND',
          value: seuil,
          instrument: instrument?.type === 'VPP' ? undefined : instrument?.id,
        }
      : undefined,
    more: { derniereVl: fund.vl, dateDenouement: seuil ? null : workingDayAfter(call.today, 3) },
  };
}

/** As the recap counts them: the amount's share of the units, rounded down. */
function unitsFor(amount: number, fund: FondsEligible, from: Sale['from']): number {
  const [held, units] =
    from === 'available' ? [fund.mtBrutDispo, fund.nbPartsDispo] : [fund.mtBrutIndispo, fund.nbPartsIndispo];
  return amount === held ? units : getArrondisInf((amount * units) / held, 4);
}

/** The company pays a blocked current account; the rest goes by transfer, or by cheque to who has no account. */
function settled(
  { saver }: SaverCall,
  sells: TaxedSale[],
  toNotary: boolean,
): Pick<Order, 'fees' | 'payments'> {
  const netOf = (some: TaxedSale[]) => cents(sumOf(some) - total(some.map(({ levies }) => levies)));
  const byCompany = netOf(sells.filter(({ fund }) => fund.includes('CCB')));
  const rest = cents(netOf(sells) - byCompany);
  const byCheque = !toNotary && !saver.individu.ibanDto.some(({ flux }) => flux === 'VIR');
  const { nom: nomBeneficiaire, prenom: prenomBeneficiaire } = saver.individu;
  const direct: Payment = {
    type: byCheque ? 'CHQOUT' : 'VIROUT',
    // The notary's account is read from his bank details, later.
    more: toNotary
      ? { particularite: 'INDIV', iso: null, bban: null }
      : { nomBeneficiaire, prenomBeneficiaire },
  };
  return {
    fees: [
      tax('PS', total(sells.map(({ levies }) => levies))),
      fee('FRAIS_CHEQUE', byCheque ? Math.min(CHEQUE_FEE, rest) : 0),
    ],
    payments: [{ type: 'ENTPAY', amount: byCompany }, direct],
  };
}

function refuseAboveCeiling(call: SaverCall, orders: Order[]): void {
  const released = operationsFor(call)
    .filter(({ codeMotifDeblocage, statut }) => isExceptional(codeMotifDeblocage) && statut !== 'ANNULE')
    .map(({ montantNet, montantNetEstime }) => montantNet ?? montantNetEstime);
  const left = Math.max(cents(EXCEPTIONAL_CEILING - total(released)), 0);
  if (total(orders.map(order => amountsOf(order).net)) > left) {
    throw new Refusal(422, `Le déblocage exceptionnel ne permet plus que ${inEuros(left)} nets.`);
  }
}
