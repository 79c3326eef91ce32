import type { Day } from '../../savers/calendar';
import type { Order } from '../../savers/orders';

/** An order with its place in a saver's history. */
export interface Entry {
  readonly id: string;
  /** The day and the moment it was made. */
  readonly day: Day;
  readonly moment: string;
  order: Order & Required<Pick<Order, 'statut'>>;
  bookedOn?: Day;
}

/** Nothing happens after an operation is booked: a planned day moves up to that one. */
export function byBooking({ bookedOn }: Entry, planned: Day): Day {
  return bookedOn && bookedOn < planned ? bookedOn : planned;
}

export const isInProgress = ({ order }: Entry) => order.statut === 'FIN_SAISIE' || order.statut === 'VALIDE';
