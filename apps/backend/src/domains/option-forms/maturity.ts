import type { BulletinEcheance, InstructionOperation, SyntheseAmed } from '@zuv/models';
import { z } from 'zod';
import type { SaverCall } from '../../http/routes';
import { percent, written } from '../../http/schemas';
import { freePositions, type Kept, simulateOperation } from '../../records/operations';
import { afterSales } from '../../records/operations/booking';
import { cut, total } from '../../savers/money';
import { type Line, type MaturityOptions, type Order, sumOf } from '../../savers/orders';
import { demand, wayOut } from './choice';

const CHOICE = z.object({
  instructions: z.array(z.object({ idInstruction: z.string(), pourcentage: written(percent) })),
  pourcentageDefaut: percent,
});

const optionsOf = ({ order }: Kept): MaturityOptions =>
  order.options ?? { byDefault: 'MAINT_DISPO', collect: true };
const targetId = ({ id }: Kept, index: number) => `${id}-C${index + 1}`;
const collectionId = ({ id }: Kept) => `${id}-R`;

/** An open maturity as its journey reads it: with what it offers, and an empty line for each option. */
export function withOptions(call: SaverCall, form: Kept): BulletinEcheance {
  const { operation, order } = form;
  const { byDefault, collect = false, targets = [] } = optionsOf(form);
  const lines = simulateOperation(call, { ...order, buys: targets, byShares: true }, form.id).instructions;
  const offered = lines
    .filter(({ indicateurArbitrage }) => indicateurArbitrage === 'Cible')
    .map((one, index) => ({ ...one, idInstruction: targetId(form, index) }));
  const collection: InstructionOperation[] = lines
    .slice(0, collect || byDefault === 'REMB' ? 1 : 0)
    .map(source => ({
      ...source,
      idInstruction: collectionId(form),
      type: 'RACH_TIT',
      indicateurArbitrage: null,
    }));
  return {
    ...operation,
    instructions: [...operation.instructions, ...offered, ...collection],
    operationCollective: { ...operation.operationCollective!, optionDefautEcheanceLegale: byDefault },
    specifiqueEcheanceLegale: {
      ...operation.specifiqueEcheanceLegale,
      montantSource: sumOf(order.sells),
      asArbitrage: targets.some(({ relocked }) => !relocked),
      asReblocage: targets.some(({ relocked }) => relocked),
      asRachat: collect,
    },
  };
}

/** The shares of the options, 100 in all, as euros. */
export function maturityChoice(call: SaverCall, form: Kept): Partial<Order> {
  const { type, sells = [] } = form.order;
  demand(type === 'ECHLEG', 'Ce bulletin n’est pas celui d’une échéance.');
  const [, taken] = afterSales(freePositions(call), form.order, call.today);
  demand(sumOf(taken.releases), 'Cette épargne a déjà été retirée ou placée ailleurs.');
  const { instructions, pourcentageDefaut } = call.body.read(CHOICE);
  const { byDefault, collect, targets = [] } = optionsOf(form);
  const shares = [...instructions.map(({ pourcentage }) => pourcentage), pourcentageDefaut];
  demand(total(shares) === 100, 'Les pourcentages doivent faire 100.');
  demand(!pourcentageDefaut || byDefault === 'MAINT_DISPO', 'Cette somme ne peut pas rester disponible.');

  const amounts = cut(sumOf(sells), shares);
  const placed = instructions.flatMap(({ idInstruction }, index): Line[] => {
    if (idInstruction === collectionId(form)) {
      demand(collect || byDefault === 'REMB', 'Cette somme ne peut pas être perçue.');
      return [];
    }
    const target = targets.find((_, place) => targetId(form, place) === idInstruction);
    demand(target, 'Cette ligne n’est pas proposée.');
    return [{ ...target, amount: amounts[index] ?? 0 }];
  });
  const left = cut(
    amounts.at(-1) ?? 0,
    sells.map(({ amount }) => amount),
  );
  const staying = sells.map(({ part, fund }, index): Line => ({
    part,
    fund,
    amount: left[index] ?? 0,
    stays: true,
  }));
  return { buys: [...placed, ...staying].filter(({ amount }) => amount), payments: [{ type: wayOut(call) }] };
}

export function summaryOf({ today }: SaverCall, { id, order, operation }: Kept): SyntheseAmed {
  return {
    referenceOp: id,
    dateSaisie: today,
    dateLimiteRetourBO: order.deadline ?? today,
    montantRachat: operation.montantBrutRegle ?? 0,
    montantMaintien: sumOf(order.buys?.filter(({ stays }) => stays)),
    montantReblocage: operation.montantBrutReinvesti ?? 0,
    montantArbitrage: operation.montantBrutArbitre ?? 0,
  };
}
