import type { Day } from '@zuv/utils/days';
import type { ZodType } from 'zod';
import { Refusal } from './refusal';
import { DECIMAL, euros } from './schemas';
import { type DayForm, readDay } from '../savers/calendar';

/** The fields of a JSON body, each read with its kind: what is missing or of another kind is a 400. */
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
    const value = this.value(name) ?? null;
    return value === null || typeof value === 'string' ? value : incomplete(name);
  }

  /** Null when missing. */
  number(name: string): number | null {
    const value = this.value(name) ?? null;
    return value === null || typeof value === 'number' ? value : incomplete(name);
  }

  /** Euros: a 422 when negative or finer than a cent. Whether 0 will do is the route's rule. */
  amount(name: string): number {
    return checked(euros, this.number(name) ?? incomplete(name));
  }

  /** `otherwise` when missing; without it, a yes or no must be there. */
  flag(name: string, otherwise?: boolean): boolean {
    const value = this.value(name) ?? otherwise;
    return typeof value === 'boolean' ? value : incomplete(name);
  }

  /** "dd/MM/yyyy", or the first of a month that its row writes "MM/yyyy"; null when missing or empty. */
  day(name: string, form: DayForm = 'dd/MM/yyyy'): Day | null {
    const text = this.optional(name);
    return text ? (readDay(text, form) ?? incomplete(name)) : null;
  }

  /** Texts; empty when missing. */
  list(name: string): string[] {
    const value = this.value(name) ?? [];
    return Array.isArray(value) && value.every(item => typeof item === 'string') ? value : incomplete(name);
  }

  /** One record inside a body; empty when missing. */
  record(name: string): Fields {
    const value = this.value(name) ?? {};
    return isRecord(value) ? new Fields(value) : incomplete(name);
  }

  /** A list of records inside a body. */
  records(name: string): Fields[] {
    const value = this.value(name);
    return Array.isArray(value) && value.every(isRecord)
      ? value.map(item => new Fields(item))
      : incomplete(name);
  }

  /** All fields at once, for an order with lines: a 422 for a value that a `refine` refuses, else a 400. */
  read<T>(schema: ZodType<T>): T {
    return checked(schema, this.all);
  }

  has(name: string): boolean {
    return this.value(name) !== undefined;
  }

  private value(name: string): unknown {
    return Object.hasOwn(this.all, name) ? this.all[name] : undefined;
  }
}

/** The parameters of an address: texts by nature, so that each kind has its spelling. */
export class Query extends Fields {
  override number(name: string): number | null {
    const text = this.optional(name);
    if (!text) return null;
    return DECIMAL.test(text) ? Number(text) : incomplete(name);
  }

  override flag(name: string, otherwise?: boolean): boolean {
    const text = this.optional(name) ?? String(otherwise);
    return text === 'true' || (text === 'false' ? false : incomplete(name));
  }

  /** Joined with commas. */
  override list(name: string): string[] {
    return (this.optional(name) ?? '').split(',').filter(item => item !== '');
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
