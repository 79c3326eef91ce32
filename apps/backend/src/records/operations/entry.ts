import type { Day } from '@zuv/utils/days';
import type { Order } from '../../savers/orders';

/** A place in the history. */
export interface When {
  readonly day: Day;
  readonly moment: string;
}

/** An order with its place in a saver's history: when it was made, or answered where it is a form. */
export interface Entry extends When {
  readonly id: string;
  /** Its place as long as it waits for an answer. */
  readonly came: When;
  /** Its working days count from here: an order that a saver starts with is still to be carried out. */
  readonly begins: Day;
  order: Order & Required<Pick<Order, 'statut'>>;
  bookedOn?: Day;
}

/** Nothing happens after an operation is booked: a planned day moves up to that one. */
export function byBooking({ bookedOn }: Entry, planned: Day): Day {
  return bookedOn && bookedOn < planned ? bookedOn : planned;
}

export const isInProgress = ({ order }: Pick<Entry, 'order'>) =>
  order.statut === 'FIN_SAISIE' || order.statut === 'VALIDE';
