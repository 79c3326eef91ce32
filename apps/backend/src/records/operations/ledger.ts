import type { Operation } from '@zuv/models';
import { earlier, workingDayAfter, yearOf } from '@zuv/utils/days';
import { send } from '../../access/messages';
import { pdf } from '../../files/pdf';
import { found, Refusal } from '../../http/refusal';
import { type OfSaver, ofRun, ofSaver } from '../../run/memory';
import type { Run } from '../../run/run';
import { MINUTE } from '../../run/tickets';
import { inWords, moment } from '../../savers/calendar';
import { afterRetirement, type Position } from '../../savers/holdings';
import { inEuros } from '../../savers/money';
import type { Order, Seed } from '../../savers/orders';
import { personOf } from '../../savers/people';
import { portfolioOf, replacePositions } from '../../savers/portfolio';
import { addDocument } from '../documents';
import { afterBooking, afterSales, movedBy } from './booking';
import { type Entry, isInProgress, type When } from './entry';
import { operationRecord } from './record';

/** An operation as the back end keeps it. Its record is written anew whenever its order changes. */
export interface Kept extends Entry {
  readonly operation: Operation;
  readonly event: string | null;
  readonly holdsBack: boolean;
  /** On the real clock: when a payment by card is given up. */
  readonly payBefore?: number;
}

const TO_PAY = 15 * MINUTE;

const references = ofRun(() => ({ last: 100_000 }));

const kept = ofSaver((of): Kept[] => {
  const { login } = of.saver.individu;
  const seeds = personOf(login)?.operations?.(of.run.today) ?? [];
  return seeds
    .map((seed, index) => seeded(of, seed, seed.id ?? `OI-${Number(login.slice(-3)) * 1000 + index + 1}`))
    .sort(newestFirst);
});

const newestFirst = (one: When, other: When) => other.moment.localeCompare(one.moment);

function seeded(of: OfSaver, seed: Seed, id: string): Kept {
  const { today } = of.run;
  const { statut = 'CPTA', event = `EV-${id}`, holdsBack = true } = seed;
  const day = earlier(today, { days: seed.daysAgo });
  const booked = workingDayAfter(day, 4);
  const came = { day, moment: moment(day, seed.at ?? '09:30') };
  const order = { ...seed, statut };
  const entry: Entry = {
    id,
    ...came,
    came,
    begins: isInProgress({ order }) ? today : day,
    order,
    ...(statut === 'CPTA' && { bookedOn: booked < today ? booked : today }),
  };
  return { ...entry, operation: written(of, entry), event, holdsBack };
}

/** The saver's history, newest first. */
export function ledgerOf(of: OfSaver): readonly Kept[] {
  const all = kept(of);
  for (const one of all) if (isUnpaid(one) && (one.payBefore ?? Infinity) <= Date.now()) cancel(of, one);
  return all;
}

export function operationsFor(of: OfSaver): Operation[] {
  return ledgerOf(of).map(({ operation }) => operation);
}

/** One of the saver's own operations; any other is unknown to him. */
export function keptOf(of: OfSaver, id: string): Kept {
  return found(ledgerOf(of).find(one => one.id === id));
}

export function operationOf(of: OfSaver, id: string): Operation {
  return keptOf(of, id).operation;
}

/** What an order would become; nothing is recorded. */
export function simulateOperation(of: OfSaver, order: Order, id = 'SIMULATION'): Operation {
  return { ...operationRecord(of.saver, entryOf(of, order, id)), operationAnnulable: false };
}

/**
 * Records an order: it gets its reference, its event and its mail, and what it sells is held back. A payment by
 * card waits, without a mail, for `payOperation`; one that still waited is overtaken.
 */
export function recordOperation(of: OfSaver, order: Order): Operation {
  const entry = entryOf(of, order, `OI-${++references(of).last}`);
  const operation = written(of, entry);
  for (const other of ledgerOf(of).filter(isUnpaid)) cancel(of, other);
  const event = `EV-${entry.id}`;
  kept(of).unshift({
    ...entry,
    operation,
    event,
    holdsBack: true,
    payBefore: Date.now() + TO_PAY,
  });
  if (isInProgress(entry)) acknowledge(of, operation);
  return operation;
}

const nowIn = ({ today, now }: Run): When => ({ day: today, moment: now });

function entryOf({ run }: OfSaver, order: Order, id: string): Entry {
  const byCard = order.payments?.some(({ type }) => type === 'CBQIN');
  const statut = order.statut ?? (byCard ? 'EN_COURS' : 'FIN_SAISIE');
  const now = nowIn(run);
  return { id, ...now, came: now, begins: now.day, order: { ...order, statut } };
}

/**
 * Changes an order: a form is answered, or opened again and back where it was; a request is attached. `more` and `collective` are laid
 * over what it had. When it no longer waits for the saver, he gets his mail.
 */
export function reviseOperation(of: OfSaver, id: string, changes: Partial<Order>): Operation {
  const one = keptOf(of, id);
  const waited = one.order.statut === 'EN_COURS';
  const waits = (changes.statut ?? one.order.statut) === 'EN_COURS';
  if (waited !== waits) {
    Object.assign(one, waits ? one.came : nowIn(of.run));
    kept(of).sort(newestFirst);
  }
  revise(of, one, changes);
  if (waited && isInProgress(one)) acknowledge(of, one.operation);
  return one.operation;
}

/** The card provider has taken the money. */
export function payOperation(of: OfSaver, id: string): Operation {
  const { order } = unpaid(of, id);
  const operation = reviseOperation(of, id, { statut: 'VALIDE' });
  order.onPay?.();
  return operation;
}

/** The card was refused, or the saver gave up. */
export function abandonOperation(of: OfSaver, id: string): void {
  cancel(of, unpaid(of, id));
}

export function isUnpaid({ order }: Entry): boolean {
  return order.statut === 'EN_COURS' && !!order.payments?.some(({ type }) => type === 'CBQIN');
}

function unpaid(of: OfSaver, id: string): Kept {
  const one = keptOf(of, id);
  if (!isUnpaid(one)) throw new Refusal(409, 'Ce versement n’attend plus de paiement.');
  return one;
}

/** At the saver's wish. */
export function cancelOperation(of: OfSaver, id: string): void {
  const one = keptOf(of, id);
  if (!one.operation.operationAnnulable)
    throw new Refusal(409, 'Il est trop tard pour annuler cette opération.');
  cancel(of, one);
}

function cancel(of: OfSaver, one: Kept): void {
  revise(of, one, { statut: 'ANNULE' });
  one.order.onCancel?.();
}

/** What the back office does some days later: the holdings change by exactly the operation's lines. */
export function bookOperation(of: OfSaver, id: string): Operation {
  const one = keptOf(of, id);
  if (!isInProgress(one)) throw new Refusal(409, 'Seule une opération en cours peut être comptabilisée.');
  const positions = afterBooking(portfolioOf(of).positions, movedBy(one.order), of.run.today);
  if (!positions) throw new Refusal(409, 'Cette opération vend plus que ce qui est détenu.');
  const { flagRetraiteJustifiee } = of.saver.individu;
  replacePositions(of, flagRetraiteJustifiee ? positions.map(afterRetirement) : positions);
  one.bookedOn = of.run.today;
  revise(of, one, { statut: 'CPTA' });
  one.order.onBook?.();
  return one.operation;
}

function revise(of: OfSaver, one: Kept, changes: Partial<Order>): void {
  const { order: before } = one;
  const order = {
    ...before,
    ...changes,
    more: { ...before.more, ...changes.more },
    collective: { ...before.collective, ...changes.collective },
  };
  const operation = written(of, { ...one, order });
  Object.assign(one, { order, operation });
}

/** The record, with its notices ready to be read. */
function written(of: OfSaver, entry: Entry): Operation {
  const operation = operationRecord(of.saver, entry);
  for (const { idRu } of operation.avis) addDocument(of, () => notice(operation), idRu);
  return operation;
}

function notice({ idOpeInd, dateComptabilisation, montantBrut, instructions }: Operation) {
  return pdf('Avis d’opération', [
    `Référence : ${idOpeInd}`,
    `Comptabilisée le ${inWords(dateComptabilisation ?? '', { year: true })}`,
    `Montant brut : ${inEuros(montantBrut ?? 0)}`,
    '',
    ...instructions.map(
      line => `${line.libelleDispositifMetier}, ${line.nomFonds} : ${inEuros(line.montantNet ?? 0)}`,
    ),
  ]);
}

function acknowledge({ run, saver }: OfSaver, { idOpeInd, montantBrut }: Operation): void {
  const to = saver.reachedAt.email;
  if (!to) return;
  const amount = montantBrut ? ` de ${inEuros(montantBrut)}` : '';
  send(run, saver, {
    canal: 'MAIL',
    to,
    texte: `Votre demande${amount} est enregistrée sous la référence ${idOpeInd}.`,
  });
}

/** The operations in progress whose sales nothing else may sell again, with what they move. */
export function holdingBack(of: OfSaver): Kept[] {
  return ledgerOf(of)
    .filter(one => one.holdsBack && isInProgress(one))
    .map(one => ({ ...one, order: movedBy(one.order) }))
    .filter(({ order }) => order.sells?.length);
}

/** What the saver holds, less what those operations are going to sell. */
export function freePositions(of: OfSaver): readonly Position[] {
  return holdingBack(of).reduceRight(
    (positions, { order }) => afterSales(positions, order, of.run.today)[0],
    portfolioOf(of).positions,
  );
}

/** The orders of a year that stand: neither cancelled nor waiting for the saver. */
export function ordersOf(of: OfSaver, year = yearOf(of.run.today)): Order[] {
  return ledgerOf(of)
    .filter(one => yearOf(one.day) === year && (isInProgress(one) || one.bookedOn))
    .map(({ order }) => order);
}
