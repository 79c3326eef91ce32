import { DateTime } from 'luxon';
import { EDITIONS } from './editions';
import { Fields, isRecord } from '../http/fields';
import { Refusal } from '../http/refusal';

export interface Delay {
  path: string;
  ms: number;
}

export interface Failure {
  method?: string;
  path: string;
  /** 0 cuts the connection. */
  status: number;
  body?: unknown;
  /** How many requests still fail; without it all do. */
  times?: number;
}

/** What a test or a developer turns in one run. */
export interface Switches {
  edition: string;
  /** Null: the real day. */
  today: string | null;
  /** Fields laid over the configuration. */
  config: Record<string, unknown>;
  /** Values laid over the organisation parameters. */
  parametres: Record<string, string>;
  delays: Delay[];
  failures: Failure[];
  /** "held": the card provider tells the saver that he has paid, and the back end only once it is "sent" again. */
  cardNotices: 'held' | 'sent';
}

export function startSwitches(): Switches {
  return {
    edition: 'xiq',
    today: null,
    config: {},
    parametres: {},
    delays: [],
    failures: [],
    cardNotices: 'sent',
  };
}

/** Reads the switches of a request; one that is unknown or unreadable would otherwise fail without a word. */
export function readSwitches(body: unknown): Partial<Switches> & { session?: 'expired' } {
  if (!isRecord(body)) throw new Refusal(400);
  return Object.fromEntries(
    Object.entries(body).map(([name, value]) => {
      const read = Object.hasOwn(READERS, name) ? READERS[name] : undefined;
      if (!read) throw new Refusal(400, `« ${name} » n’est pas un réglage.`);
      const result = read(value);
      if (result === undefined) throw new Refusal(400, `La valeur de « ${name} » est illisible.`);
      return [name, result];
    }),
  );
}

const READERS: Record<string, (value: unknown) => unknown> = {
  cardNotices: value => (value === 'held' || value === 'sent' ? value : undefined),
  edition: value => EDITIONS.find(({ tcc }) => tcc === value)?.tcc,
  today: value =>
    value === null || (typeof value === 'string' && DateTime.fromFormat(value, 'yyyy-MM-dd').isValid)
      ? value
      : undefined,
  config: value => (isRecord(value) ? value : undefined),
  parametres: value =>
    isRecord(value) && Object.values(value).every(text => typeof text === 'string') ? value : undefined,
  session: value => (value === 'expired' ? value : undefined),
  delays: value =>
    listOf(value, delay => ({ path: delay.text('path'), ms: Math.min(delay.number('ms') ?? 0, 600_000) })),
  failures: value =>
    listOf(value, (failure, all) => ({
      ...(failure.has('method') && { method: failure.text('method').toUpperCase() }),
      path: failure.text('path'),
      status: failure.number('status') ?? 500,
      ...(failure.has('body') && { body: all['body'] }),
      ...(failure.has('times') && { times: failure.number('times') ?? 1 }),
    })),
};

function listOf<T>(value: unknown, read: (item: Fields, all: Record<string, unknown>) => T): T[] | undefined {
  return Array.isArray(value) && value.every(isRecord)
    ? value.map(item => read(new Fields(item), item))
    : undefined;
}

/** A path of a switch may end in "*". */
export function pathMatches(pattern: string, path: string): boolean {
  return pattern.endsWith('*') ? path.startsWith(pattern.slice(0, -1)) : path === pattern;
}
