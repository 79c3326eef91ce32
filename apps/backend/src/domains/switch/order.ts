import { z } from 'zod';
import { Refusal } from '../../http/refusal';
import type { SaverCall } from '../../http/routes';
import { euros, units } from '../../http/schemas';
import { COMPANIES } from '../../savers/companies';
import { closedFund, type FundId, fundSheet } from '../../savers/funds';
import type { Position } from '../../savers/holdings';
import { instrumentsOf } from '../../savers/instruments';
import { cents, cut, total } from '../../savers/money';
import { type Line, line, type Order, type Sale, sumOf, type Threshold } from '../../savers/orders';
import type { SubPlan } from '../../savers/plans';
import { portfolioOf, positionOf } from '../../savers/portfolio';
import { openFunds, sumUnits, switchableFunds, targetsOf } from './holdings';

const TARGET = z.object({
  idFondsCible: z.string(),
  mtEuro: euros,
  nbParts: units,
  echeances: z.array(z.object({ dateEcheance: z.iso.date(), nbParts: units })),
});
const INSTRUCTION = z.object({
  idSource: z.string(),
  nbParts: units,
  cibles: z.array(z.object({ idDispositifCible: z.string(), fonds: z.array(TARGET) })),
});
const BODY = z.object({
  dispositifs: z.array(z.object({ idSource: z.string(), fonds: z.array(INSTRUCTION).min(1) })).min(1),
  flagAllEcheance: z.boolean(),
  montant: euros.optional(),
  seuil: z
    .object({
      idDispositif: z.string(),
      idFonds: z.string(),
      instrument: z.object({ id: z.string() }),
      seuil: units,
    })
    .optional(),
});
type Body = z.infer<typeof BODY>;

/** One fund's sale, and where it goes. */
interface Move {
  sale: Sale;
  isReduced: boolean;
  /** What the units that may be sold are worth. */
  ceiling: number;
  targets: Line[];
}

/** An opposition, or an address in the United States where the company closes its plans to it. */
export function refuseBarred({ saver: { individu } }: SaverCall, { plan }: SubPlan): void {
  if (individu.oppositionIndividu && !individu.oppositionArbitrageAutorise) {
    throw new Refusal(409, 'Une opposition empêche de changer vos placements.');
  }
  const { flagBlocageDoddFrank } = COMPANIES[plan.company].habilitationEntreprise;
  if (flagBlocageDoddFrank && individu.adressePrincipaleDto?.pays === 'ETATS-UNIS') {
    throw new Refusal(409, 'Ce service n’est pas ouvert aux résidents des États-Unis.');
  }
}

export function readSwitch(call: SaverCall): Order {
  const body = call.body.read(BODY);
  const asked = body.dispositifs.flatMap(({ idSource, fonds }) => {
    const position = positionOf(call, idSource);
    refuseBarred(call, position.part);
    if (!COMPANIES[position.part.plan.company].habilitationEntreprise.flagInternetARB) {
      throw new Refusal(409, 'Votre entreprise ne propose pas ce service en ligne.');
    }
    return fonds.map(instruction => moveOf(call, position, instruction, body));
  });
  if (new Set(asked.map(({ sale }) => `${sale.part.id} ${sale.fund}`)).size < asked.length) {
    throw new Refusal(422, 'Un fonds ne peut être vendu qu’une fois.');
  }
  if (body.seuil && !asked.some(({ sale }) => sale.threshold)) {
    throw new Refusal(422, 'Le seuil porte sur un fonds qui n’est pas vendu.');
  }
  const moves = quoted(asked, body.montant, call.today).filter(({ sale }) => sale.amount > 0);
  if (!moves.length) throw new Refusal(409, 'Il ne reste aucune part à déplacer.');
  return { type: 'ARB', by: 'LIBRE', sells: moves.map(({ sale }) => sale), buys: purchases(call, moves) };
}

function moveOf(
  call: SaverCall,
  position: Position,
  instruction: z.infer<typeof INSTRUCTION>,
  body: Body,
): Move {
  const { part } = position;
  const { idSource, nbParts, cibles } = instruction;
  const fund = switchableFunds(call, position, 'order').find(({ idFonds }) => idFonds === idSource);
  if (!fund || nbParts <= 0 || nbParts > fund.nbPartsTotal) {
    throw new Refusal(422, 'Vous ne détenez pas ce nombre de parts.');
  }
  const threshold = thresholdOf(body, part, idSource);

  const offered = targetsOf(call, part);
  const lines = cibles.flatMap(({ idDispositifCible, fonds }) =>
    fonds.map(one => ({ ...one, idDispositifCible })),
  );
  const targets = lines.map(({ idDispositifCible, idFondsCible, mtEuro }) => {
    const target = offered.find(({ id }) => id === idDispositifCible);
    const bought = target && openFunds(target.funds, call.today).find(id => id === idFondsCible);
    if (target && !bought) throw closedFund(idFondsCible);
    if (!bought || (threshold && bought === idSource && target.mode !== 'PILOTE')) {
      throw new Refusal(422, 'Ce fonds n’est pas proposé pour ce changement.');
    }
    return line(target, bought, mtEuro);
  });
  const unitsIn = (list: readonly { nbParts: number }[]) => sumUnits(list.map(one => one.nbParts));
  const isWhole = (one: (typeof lines)[number]) =>
    body.flagAllEcheance || unitsIn(one.echeances) === one.nbParts;
  if (unitsIn(lines) !== nbParts || !lines.every(one => one.nbParts > 0 && one.mtEuro > 0 && isWhole(one))) {
    throw new Refusal(422, 'La répartition ne correspond pas au nombre de parts vendues.');
  }

  const on = body.flagAllEcheance
    ? undefined
    : lines.flatMap(({ echeances }) => echeances.map(({ dateEcheance }) => dateEcheance));
  const open = fund.echeances.filter(({ dateEcheance }) => on?.includes(dateEcheance) ?? true);
  const available = sumUnits(open.map(({ nbPartsArbitrable }) => nbPartsArbitrable));
  const ceiling = total(open.map(({ mntArbitrable }) => mntArbitrable));
  const sold = Math.min(nbParts, available);
  const amount = available && cents((ceiling * sold) / available);
  const sale = line(part, idSource as FundId, amount, { units: sold, on, threshold });
  return { sale, isReduced: sold < nbParts, ceiling, targets };
}

function thresholdOf({ seuil }: Body, part: SubPlan, fund: string): Threshold | undefined {
  if (seuil?.idDispositif !== part.id || seuil.idFonds !== fund) return undefined;
  const instrument = instrumentsOf(fund).find(({ id }) => id === seuil.instrument.id);
  if (!instrument || !seuil.seuil) throw new Refusal(422, 'Ce seuil n’est pas proposé sur ce fonds.');
  return {
    direction: instrument.sensPlancher ? 'PLANCHER' : 'PLAFOND',
    value: seuil.seuil,
    instrument: instrument.type === 'VPP' ? undefined : instrument.id,
  };
}

/** Rounded units are worth a cent or two beside what was asked: the order keeps the saver's own figure then. */
function quoted(moves: Move[], asked: number | undefined, today: string): Move[] {
  const sales = moves.map(({ sale }) => sale);
  const ceilings = moves.map(({ ceiling }) => ceiling);
  const margin = sales.reduce((sum, { fund }) => sum + fundSheet(fund, today, '').vl / 1e4 + 0.01, 0);
  if (!asked || moves.some(({ isReduced }) => isReduced) || Math.abs(asked - sumOf(sales)) > margin)
    return moves;
  const amounts = cut(asked, ceilings, { ceilings });
  return moves.map((move, i) => ({ ...move, sale: { ...move.sale, amount: amounts[i] ?? 0 } }));
}

/** One line for each fund that is bought, whichever sales pay for it. */
function purchases(call: SaverCall, moves: readonly Move[]): Line[] {
  const all = moves.flatMap(({ targets }) => targets);
  const targets = [...new Map(all.map(one => [`${one.part.id} ${one.fund}`, one])).values()];
  const amounts = cut(
    sumOf(moves.map(({ sale }) => sale)),
    targets.map(({ amount }) => amount),
  );
  return targets
    .flatMap(({ part, fund }, i) =>
      part.mode === 'PILOTE' ? managedLines(call, part, amounts[i] ?? 0) : line(part, fund, amounts[i] ?? 0),
    )
    .filter(({ amount }) => amount > 0);
}

/** A managed part takes money as it is invested today; an empty one, in equal shares. */
export function managedLines(call: SaverCall, part: SubPlan, amount: number): Line[] {
  const holdings = portfolioOf(call).positions.find(one => one.part.id === part.id)?.holdings ?? [];
  const weights = holdings.length ? holdings : part.funds.map(fund => ({ fund, amount: 1 }));
  const amounts = cut(
    amount,
    weights.map(one => one.amount),
  );
  return weights.map(({ fund }, i) => line(part, fund, amounts[i] ?? 0));
}
