/*
 * Turns one order into a flat, numbered list of instruction records. Sales, purchases and the
 * matching lines handed in by the caller are tagged with a role and joined, and each then becomes
 * one record. The role, together with the order's status and thresholds, decides which side a line
 * is on, whether its figures are known and which value dates it shows. The conversion from amount
 * to units is shared, so that other sums of units round in the same way.
 */
import type { InstructionOperation } from '@zuv/models';
import { later, workingDayAfter } from '@zuv/utils/days';
import { fundSheet } from '../../savers/funds';
import { instrumentsOf } from '../../savers/instruments';
import { rounded } from '../../savers/money';
import { isBonus, type Line, type Order, type Sale } from '../../savers/orders';
import type { Pocket } from '../../savers/plans';
import { subPlanNames } from '../../savers/positions';
import { byBooking, type Entry } from './entry';

/** The number that the law gives each pocket of a retirement contract. */
const COMPARTMENTS: Record<Pocket, string | null> = {
  VVDF: 'C1',
  VVNDF: 'C1 bis',
  ES: 'C2',
  CO: 'C3',
  HES: null,
};

type Role = 'sale' | 'purchase' | 'matching';

/** The lines of an operation: sales first, those that wait for a price before the others. */
export function instructionsOf(entry: Entry, matching: readonly Line[]): InstructionOperation[] {
  const { sells = [], buys = [] } = entry.order;
  const as = (role: Role, lines: readonly Sale[]) => lines.map(line => ({ role, line }));
  // The order of this list sets the identifiers: for operation X with sales A (no threshold) and B
  // (threshold) and one purchase, B is X-1, A is X-2 and the purchase X-3.
  return [
    ...as('sale', [...sells.filter(one => one.threshold), ...sells.filter(one => !one.threshold)]),
    ...as('purchase', buys),
    ...as('matching', matching),
  ].map(({ role, line }, index) => instruction(entry, role, line, index + 1));
}

export function unitsOf({ units, amount, fund }: Line, day: string): number {
  // Units given on the line win, even when they are 0; otherwise 100 at a value of 30 gives
  // 3.3333.
  return units ?? rounded(amount / fundSheet(fund, day, '').vl, 4);
}

function instruction(entry: Entry, role: Role, line: Sale, number: number): InstructionOperation {
  const { id, day, order } = entry;
  const { part, threshold } = line;
  const fund = fundSheet(line.fund, day, '');
  const names = subPlanNames(part);
  const isSale = role === 'sale';
  const side = sideOf(order, role);
  // Decided for each line: once the sales alone are executed, purchases and matching lines of the
  // same order are still pending.
  const done = order.statut === 'CPTA' || order.executed === 'all' || (order.executed === 'sales' && isSale);
  // A sale waits for its own threshold only, while any other line waits as long as one sale of the
  // order has a threshold not yet reached.
  const waits = (isSale ? [line] : (order.sells ?? [])).some(
    (sale: Sale) => sale.threshold && !sale.threshold.reached,
  );
  // A form is carried out after its deadline. A target is bought when the money of the sales has arrived.
  const valued = byBooking(
    entry,
    workingDayAfter(order.deadline ?? (done ? day : entry.begins), !isSale && order.sells?.length ? 3 : 1),
  );
  const instrument = instrumentsOf(line.fund).find(one => one.id === threshold?.instrument);
  const currency = instrument?.devise;
  // A 'VPP' instrument is dropped here, so the fund itself becomes the underlying and no label is
  // written. Its currency was read before, and still counts.
  const share = instrument?.type === 'VPP' ? undefined : instrument;
  // An order given in shares has no amount until it is done. Units are stricter for purchases,
  // which show them only once done.
  const hasFigures = done || !order.byShares;
  return {
    idInstruction: `${id}-${number}`,
    idOpeInd: id,
    statut: order.statut,
    type: line.relocked ? 'REINV' : line.stays ? 'MAINT' : side ? 'ARB' : order.type,
    indicateurArbitrage: side,
    casDeGestion: order.by,
    origineAvoirs: originOf(order, role),
    dateCreation: day,
    idFonds: line.fund,
    codeFonds: line.fund,
    nomFonds: fund.libelle,
    natureFonds: fund.nature,
    periodVLFonds: fund.periodiciteVlFonds,
    idDispositif: part.id,
    codeDispositif: names.codeDispositif,
    typeDispositif: part.plan.type,
    nomDispositif: names.libelleDispositif,
    libelleDispositifMetier: part.plan.label,
    naturePoche: part.pocket,
    libelleCompartiment: part.plan.contract ? COMPARTMENTS[part.pocket] : null,
    modeDeGestion: part.mode === 'PILOTE' ? 'Piloté' : 'Libre',
    natureDeGestion: null,
    typeGestionnaire: part.plan.insured ? 'ASSURANCE' : 'TCCP',
    dateVlExecution: waits && !done ? null : valued,
    dateVlReel: done ? valued : null,
    vlReel: done ? fund.vl : null,
    montantNet: hasFigures ? line.amount : null,
    nombreDeParts: done || (isSale && hasFigures) ? unitsOf(line, day) : null,
    pourcentage: line.share ?? null,
    sensDeclenchement: threshold?.direction ?? null,
    valeurSeuil: threshold?.value ?? null,
    ...(currency && currency !== 'EUR' && { deviseSeuil: currency }),
    idSousJacent: threshold ? (share?.id ?? line.fund) : null,
    ...(share && { libelleSousJacent: share.libelle }),
    datePeremption: threshold ? (threshold.until ?? later(day, { months: 6 })) : null,
    ...line.more,
  };
}

function sideOf({ type }: Order, role: Role): string | null {
  // A null side also matters to the type of the instruction: without one, a line that is neither
  // relocked nor staying keeps the order's own type instead of 'ARB'.
  if (!['ARB', 'ECHLEG', 'OST', 'TRSF'].includes(type)) return null;
  return role === 'sale' ? 'Source' : 'Cible';
}

function originOf(order: Order, role: Role): string | null {
  // Tested first, because a matching line keeps this origin whatever the type of its order.
  if (role === 'matching') return 'ABD';
  if (order.type !== 'SOUS') return null;
  if (isBonus(order)) return order.by;
  return order.by.startsWith('COTIS') ? 'CO' : 'VV';
}
