import type { Day } from '@zuv/utils/days';
import type { ZodType } from 'zod';
import { Refusal } from './refusal';
import { euros } from './schemas';
import { readDay } from '../savers/calendar';

/** The fields of a query or of a JSON body, read with their kind: what is missing or of another kind is a 400. */
export class Fields {
  /** Everything, as it came. */
  readonly all: Readonly<Record<string, unknown>>;

  constructor(values: unknown) {
    this.all = isRecord(values) ? values : {};
  }

  /** A text with something in it. */
  text(name: string): string {
    return this.optional(name) || incomplete(name);
  }

  /** Null when missing; an empty text stays one. */
  optional(name: string): string | null {
    const value = this.value(name);
    if (value === null || value === undefined) return null;
    if (typeof value === 'string') return value;
    if (typeof value === 'number' || typeof value === 'boolean') return String(value);
    return incomplete(name);
  }

  /** Null when missing or empty. */
  number(name: string): number | null {
    const text = this.optional(name)?.trim();
    if (!text) return null;
    const value = Number(text);
    return Number.isFinite(value) ? value : incomplete(name);
  }

  /** Euros: a 422 when negative or finer than a cent. Whether 0 will do is the route's rule. */
  amount(name: string): number {
    return checked(euros, this.number(name) ?? incomplete(name));
  }

  /** All fields at once, for an order with lines: a 422 for a value that a `refine` refuses, else a 400. */
  read<T>(schema: ZodType<T>): T {
    return checked(schema, this.all);
  }

  /** "dd/MM/yyyy", or "MM/yyyy" for the first of a month; null when missing or empty. */
  day(name: string): Day | null {
    const text = this.optional(name);
    return text ? (readDay(text) ?? incomplete(name)) : null;
  }

  flag(name: string): boolean {
    return this.optional(name) === 'true';
  }

  /** A comma-joined list of a query, or a list of texts in a body; empty when missing. */
  list(name: string): string[] {
    const value = this.value(name);
    if (Array.isArray(value)) return value.map(String);
    return (this.optional(name) ?? '').split(',').filter(item => item !== '');
  }

  /** One record inside a body. */
  record(name: string): Fields {
    return new Fields(this.value(name));
  }

  /** A list of records inside a body. */
  records(name: string): Fields[] {
    const value = this.value(name);
    return Array.isArray(value) ? value.map(item => new Fields(item)) : incomplete(name);
  }

  has(name: string): boolean {
    return this.value(name) !== undefined;
  }

  private value(name: string): unknown {
    return Object.hasOwn(this.all, name) ? this.all[name] : undefined;
  }
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

function checked<T>(schema: ZodType<T>, value: unknown): T {
  const result = schema.safeParse(value);
  if (result.success) return result.data;
  const { issues } = result.error;
  const unreadable = issues.find(({ code }) => code !== 'custom');
  if (unreadable) incomplete(unreadable.path.join('.'));
  throw new Refusal(422, issues[0]?.message);
}

function incomplete(name: string): never {
  throw new Refusal(400, `Le champ « ${name} » est manquant ou illisible.`);
}
