import { type CreneauRendezVous, type RendezVous, SousStatutRdv } from '@zuv/models';
import { frenchDay } from '@zuv/utils';
import type { RendezVousChange } from '../../core/call-back/call-back.service';

/** Half a day. */
export interface Creneau {
  /** "yyyy-MM-dd": the same day wherever the saver is. */
  jour: string;
  /** 0 in the morning, 1 in the afternoon. */
  numCreneau: number;
}

export interface DayRow {
  jour: string;
  /** Morning, then afternoon. */
  cells: (Creneau & { state: 'booked' | 'free' | 'unavailable' })[];
}

export interface CurrentRdv {
  /** Null before a first booking. */
  booked: Creneau | null;
  /** The call centre has taken it over: nothing can be changed. */
  isSentUCCE: boolean;
}

export const isServed = ({ sousStatut }: RendezVous): boolean =>
  Object.values<string>(SousStatutRdv).includes(sousStatut);

export function toCurrentRdv({ jourRdv, numeroCreneau, sousStatut }: RendezVous): CurrentRdv {
  return {
    booked: jourRdv ? { jour: frenchDay(jourRdv), numCreneau: numeroCreneau ?? 0 } : null,
    isSentUCCE: sousStatut === SousStatutRdv.UCCE,
  };
}

export const isSame = (a: Creneau, b: Creneau | null): boolean =>
  a.jour === b?.jour && a.numCreneau === b.numCreneau;

/** One row a day, earliest first. A half-day that the list lacks is unavailable. */
export function toDayRows(offers: readonly CreneauRendezVous[], booked: Creneau | null): DayRow[] {
  const slots = offers
    .filter(({ numCreneau }) => numCreneau === 0 || numCreneau === 1)
    .map(offer => ({ ...offer, jour: frenchDay(offer.dateRdv) }));
  const isFree = (cell: Creneau) =>
    slots.some(slot => isSame(slot, cell) && slot.nbRdvPris < slot.nbRdvPossible);
  return [...new Set(slots.map(({ jour }) => jour))].sort().map(jour => ({
    jour,
    cells: [0, 1].map(numCreneau => {
      const cell = { jour, numCreneau };
      return { ...cell, state: isSame(cell, booked) ? 'booked' : isFree(cell) ? 'free' : 'unavailable' };
    }),
  }));
}

export function toBooking(
  { jour, numCreneau }: Creneau,
  isMove: boolean,
): RendezVousChange['rendezVousData'] {
  return {
    date: jour.split('-').reverse().join('/'),
    numCreneau,
    action: isMove ? 'modifier' : 'enregistrer',
  };
}

/** The topic of the questions about withdrawals, by what the saver has that is still blocked. */
export function faqTypeOf(isMono83: boolean, hasZuvIndispo: boolean, hasRcIndispo: boolean): string {
  if (isMono83) return 'K9RW_REMB_RC';
  return hasZuvIndispo && hasRcIndispo ? 'K9RW_REMB_ZUV_RC' : 'K9RW_REMB_ZUV';
}
