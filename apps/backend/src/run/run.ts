import { DateTime } from 'luxon';
import { edition } from './editions';
import { moment, PARIS } from '../savers/calendar';
import type { Saver, World } from '../savers/saver';
import { createSavers } from '../savers/savers';
import { Sessions } from './session';
import type { Settings } from './settings';
import { type Switches, startSwitches } from './switches';

/** One memory of the back end: its savers, sessions and switches. Tests side by side each have their own. */
export class Run {
  readonly sessions = new Sessions();
  /** Key of the domains' per-run memory: replacing it clears that memory. */
  memory = {};
  private current = startSwitches();
  private savers = new Map<string, Saver>();

  constructor(readonly settings: Settings) {
    this.makeSavers();
  }

  /** The savers' day: it moves with its switch, while sessions and codes keep the real clock. */
  get today(): string {
    return this.current.today ?? DateTime.now().setZone(PARIS).toISODate() ?? '';
  }

  /** This moment on the savers' day, "2026-03-14T18:42:00+01:00". */
  get now(): string {
    return moment(this.today, DateTime.now().setZone(PARIS).toFormat('HH:mm:ss'));
  }

  get world(): World {
    const { password, address } = this.settings;
    return { today: this.today, edition: edition(this.current.edition), password, address };
  }

  get switches(): Readonly<Switches> {
    return this.current;
  }

  /** Amounts, dates and plans are made for one day and one edition: another one makes the savers anew. */
  turn(switches: Partial<Switches>): void {
    const before = this.world;
    this.current = { ...this.current, ...switches };
    if (before.today !== this.today || before.edition !== this.world.edition) this.makeSavers();
  }

  saver(login: string): Saver | undefined {
    return this.savers.get(login);
  }

  everybody(): Saver[] {
    return [...this.savers.values()];
  }

  /** Everything as at the start, or one saver only; nobody concerned stays signed in. */
  reset(login?: string): void {
    this.sessions.endAll(login);
    if (login === undefined) {
      this.current = startSwitches();
      this.memory = {};
    }
    this.makeSavers(login);
  }

  private makeSavers(login?: string): void {
    for (const saver of createSavers(this.world)) {
      if (login === undefined || saver.individu.login === login) this.savers.set(saver.individu.login, saver);
    }
  }
}

const FORGOTTEN_AFTER = 60 * 60_000;

export class Runs {
  private readonly runs = new Map<string, { run: Run; used: number }>();

  constructor(private readonly settings: Settings) {}

  /** A new name starts fresh. */
  get(name = 'main'): Run {
    let entry = this.runs.get(name);
    if (!entry) {
      this.forgetOld();
      entry = { run: new Run(this.settings), used: 0 };
      this.runs.set(name, entry);
    }
    entry.used = Date.now();
    return entry.run;
  }

  private forgetOld(): void {
    for (const [name, { used }] of this.runs) {
      if (name !== 'main' && used < Date.now() - FORGOTTEN_AFTER) this.runs.delete(name);
    }
  }
}
