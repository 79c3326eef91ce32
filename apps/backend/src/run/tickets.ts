import { randomUUID } from 'node:crypto';
import { Refusal } from '../http/refusal';

export const MINUTE = 60_000;

/** Random single-use tokens, each mapped to a value until it expires. */
export class Tickets<T> {
  private readonly issued = new Map<string, { value: T; until: number; used: boolean }>();

  issue(value: T, lasts: number): string {
    const ticket = randomUUID();
    this.issued.set(ticket, { value, until: Date.now() + lasts, used: false });
    return ticket;
  }

  /** 404 when it was never issued, 410 when it has expired or served already. */
  look(ticket: string): T {
    const entry = this.issued.get(ticket);
    if (!entry) throw new Refusal(404);
    if (entry.used || entry.until <= Date.now()) throw new Refusal(410);
    return entry.value;
  }

  redeem(ticket: string): T {
    const value = this.look(ticket);
    this.end(ticket);
    return value;
  }

  end(ticket: string): void {
    const entry = this.issued.get(ticket);
    if (entry) entry.used = true;
  }
}
