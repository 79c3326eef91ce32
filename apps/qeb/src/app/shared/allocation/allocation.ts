import { computed, inject, linkedSignal, signal, untracked } from '@angular/core';
import { fromPercents, getArrondisInf, splitAmount, sumAmounts, toPercents } from '@zuv/utils';
import { FundNotices } from '../fonds/fund-notices/fund-notices';
import { AmountTextPipe } from '../forms/amount/amount-text.pipe';
import type { AmountFault, AmountUnit } from '../forms/amount/read-amount';
import type { Message } from '../glossim/message';
import type { StepSummary } from '../journey/step.component';
import { ThemeDispositifPipe } from '../pipes/theme.pipe';
import {
  type AllocationDraft,
  type AllocationLine,
  type AllocationOptions,
  type Entries,
  lineKey,
  type Share,
} from './allocation.model';

/** In percent: the parts of one plan are tints of its colour. */
const TINTS = [100, 75, 55, 38];

interface State extends AllocationDraft {
  /** The amounts that the percentages were rounded from, until the saver changes one. */
  exact?: Entries;
  faults?: Readonly<Record<string, AmountFault>>;
  /** The last entry, before its cap. */
  asked?: { key: string; value: number | null };
}

/**
 * A total spread over lines: the state behind `app-allocation-form`. Create it in a field.
 *
 *     protected readonly split = new Allocation({ total: this.montant, lines: this.lines });
 *
 * An entry is capped as it is typed, though its field shows that only after a pause: what this gives is never too
 * much, however soon the saver goes on.
 */
export class Allocation<L extends AllocationLine = AllocationLine> {
  private readonly amountText = inject(AmountTextPipe);
  private readonly notices = inject(FundNotices);
  private readonly themes = inject(ThemeDispositifPipe);

  /** Unit of the total. */
  readonly base: AmountUnit;
  readonly total = computed(() => this.options.total());
  readonly lines = computed(() => this.options.lines());
  private readonly keys = computed(() => this.lines().map(lineKey), {
    equal: (a, b) => a.join() === b.join(),
  });

  private readonly state = linkedSignal<{ total: number; keys: string[] }, State>({
    source: () => ({ total: this.total(), keys: this.keys() }),
    computation: ({ total, keys }, before) => {
      const goesOn = before?.source.total === total && keys.some(key => before.source.keys.includes(key));
      if (!goesOn) return untracked(() => this.start());
      return {
        unit: before.value.unit,
        entries: byKey(
          keys,
          keys.map(key => before.value.entries[key]),
        ),
      };
    },
  });

  /** Unit of the entries. */
  readonly unit = computed(() => this.state().unit);
  readonly entries = computed(() => this.state().entries);
  readonly asked = computed(() => this.state().asked);
  readonly draft = computed<AllocationDraft>(() => ({ unit: this.unit(), entries: this.entries() }));
  /** The total in the unit of the entries; so are `placed` and `rest`. */
  readonly limit = computed(() => (this.unit() === this.base ? this.total() : 100));
  readonly placed = computed(() => sumAmounts(Object.values(this.entries())));
  readonly rest = computed(() => sumAmounts([this.limit(), -this.placed()]));
  /** The line last entered. */
  readonly active = signal<string | null>(null);

  /** The lines that hold something. Once all is placed, amounts make the total and percentages 100, exactly. */
  readonly shares = computed<Share<L>[]>(() => {
    const { unit, entries, exact } = this.state();
    const { oddCent } = this.options;
    const lines = this.lines().filter(line => (exact ?? entries)[lineKey(line)]);
    const valuesOf = (record: Entries) => lines.map(line => record[lineKey(line)] ?? 0);
    const typed = valuesOf(entries);
    const inPercent = unit === 'pourcentage';
    const amounts = exact ? valuesOf(exact) : inPercent ? fromPercents(typed, this.total(), oddCent) : typed;
    const percents = inPercent ? typed : toPercents(typed, this.total(), oddCent);
    return lines.map((line, i) => ({ line, amount: amounts[i] ?? 0, percent: percents[i] ?? 0 }));
  });
  private readonly shareByKey = computed(
    () => new Map(this.shares().map(share => [lineKey(share.line), share])),
  );

  /** Why the saver can't go on; null when he can. */
  readonly blocker = computed<Message | null>(() => {
    const isWrong =
      Object.keys(this.state().faults ?? {}).length > 0 ||
      this.shares().some(({ line }) => this.errorOf(line));
    const isShort = this.options.partial ? !this.placed() : this.rest() !== 0 || !this.placed();
    if (isWrong) return isShort ? 'shared#allocation.placez_et_corrigez' : 'shared#allocation.corrigez';
    if (!isShort) return null;
    return this.options.partial ? 'shared#allocation.saisissez' : 'shared#allocation.placez';
  });

  /** A fund's notice shows, or is on its way. */
  private isAsking = false;

  constructor(private readonly options: AllocationOptions<L>) {
    this.base = options.unit ?? 'euros';
  }

  /** The card of a step: the total, what is placed and what is left. Call it in a `computed`. */
  summary(label: Message = 'shared#allocation.total', typeDispositif?: string): StepSummary {
    const figure = (value: number, unit: AmountUnit) =>
      unit === 'euros' ? { amount: value } : { value: this.amountText.transform(value, unit) };
    const parts = this.shares().map(({ line, percent }, i) => ({
      amount: percent,
      theme: this.themes.transform(line.typeDispositif ?? typeDispositif),
      tint: line.typeDispositif ? 100 : TINTS[i % TINTS.length],
    }));
    const rest = this.rest();
    return {
      title: 'shared#allocation.titre',
      bar: rest > 0 ? [...parts, { amount: (rest * 100) / this.limit(), theme: 'rest' }] : parts,
      lines: [
        { label, ...figure(this.total(), this.base) },
        { label: 'shared#allocation.place', ...figure(this.placed(), this.unit()) },
      ],
      total: { label: 'shared#allocation.reste', ...figure(rest, this.unit()) },
    };
  }

  shareOf(line: L): Share<L> | undefined {
    return this.shareByKey().get(lineKey(line));
  }

  faultOf(line: L): AmountFault | undefined {
    return this.state().faults?.[lineKey(line)];
  }

  errorOf(line: L): Message | null {
    const fault = this.faultOf(line);
    if (fault) return fault;
    const share = this.shareOf(line);
    if (!share) return null;
    if (line.needsProfil) return 'shared#allocation.profil_manquant';
    if (line.min && share.amount < line.min) {
      const least =
        this.unit() === this.base ? line.min : -getArrondisInf((-line.min * 100) / this.total(), 2);
      const min = this.amountText.transform(least, this.unit());
      return { key: 'shared#allocation.minimum', interpolation: { min } };
    }
    return this.options.check?.(share, this.unit()) ?? null;
  }

  /** The most that a line can hold beside the others, in the unit of the entries. */
  roomOf(line: L): number {
    const left = Math.max(sumAmounts([this.rest(), this.entries()[lineKey(line)]]), 0);
    const max = line.max ?? Infinity;
    return Math.min(left, this.unit() === this.base ? max : getArrondisInf((max * 100) / this.total(), 2));
  }

  /** In the unit of the entries; null empties the line. */
  set(line: L, value: number | null, fault?: AmountFault): void {
    const key = lineKey(line);
    const entry = value === null ? undefined : Math.min(Math.max(value, 0), this.roomOf(line));
    this.state.update(({ unit, entries, faults }) => ({
      unit,
      entries: withEntry(entries, key, entry),
      faults: withEntry(faults ?? {}, key, fault),
      asked: { key, value },
    }));
  }

  addRest(line: L): void {
    this.set(line, this.roomOf(line));
  }

  /** Converts the entries. */
  setUnit(unit: AmountUnit): void {
    if (unit === this.unit()) return;
    const amounts = this.lines().map(line => this.shareOf(line)?.amount);
    this.state.set(this.holding(amounts, unit));
  }

  /** Replaces all entries by amounts in the unit of the total. */
  fill(amountOf: (line: L) => number | null | undefined): void {
    this.state.set(this.holding(this.lines().map(amountOf), this.unit()));
  }

  /**
   * Replaces all entries by the whole total, in proportion to weights and with no line below its minimum; then shows
   * the notices of the funds used.
   */
  async spread(weightOf: (line: L) => number | null | undefined): Promise<void> {
    const lines = this.lines();
    const amounts = splitAmount(this.total(), lines.map(weightOf), {
      oddCent: this.options.oddCent,
      ceilings: lines.map(({ max }) => max ?? this.total()),
      floors: lines.map(({ min }) => min),
    });
    this.state.set(this.holding(amounts, this.unit()));
    for (const { line } of this.shares()) await this.ask(line);
  }

  /**
   * Shows the unread notices of a fund that is entered. The focus that a closing dialog gives back arrives while this
   * still waits, and so opens nothing.
   */
  async ask(line: L): Promise<void> {
    if (!this.isAsking) await this.accept(line);
  }

  /** Shows those of every fund that takes an amount, up to the first that is refused; true once all are accepted. */
  async agree(): Promise<boolean> {
    for (const { line } of this.shares()) if (!(await this.accept(line))) return false;
    return true;
  }

  /** A refused recycling notice leaves the entry; a refused alert empties it where the saver can fill it again. */
  private async accept(line: L): Promise<boolean> {
    const { notices } = this;
    const { fond } = line;
    if (!fond || !this.entries()[lineKey(line)]) return true;
    if (!notices.hasRecyclage(fond) && !notices.hasAlerte(fond)) return true;
    this.isAsking = true;
    const isRead = await notices.recyclage(fond);
    const isAccepted = isRead && (await notices.alerte(fond));
    if (isRead && !isAccepted && !line.locked) this.set(line, null);
    this.isAsking = false;
    return isAccepted;
  }

  private start(): State {
    const { unit = this.base, entries } = this.options.initial?.() ?? {};
    const keys = this.keys();
    const given = byKey(
      keys,
      keys.map(key => entries?.[key]),
    );
    if (Object.keys(given).length || keys.length !== 1) return { unit, entries: given };
    return this.holding([Math.min(this.total(), this.lines()[0]?.max ?? Infinity)], unit);
  }

  private holding(amounts: readonly (number | null | undefined)[], unit: AmountUnit): State {
    const exact = byKey(this.keys(), amounts);
    if (unit === this.base) return { unit, entries: exact };
    return {
      unit,
      exact,
      entries: byKey(this.keys(), toPercents(amounts, this.total(), this.options.oddCent)),
    };
  }
}

function byKey(keys: readonly string[], values: readonly (number | null | undefined)[]): Entries {
  return Object.fromEntries(keys.flatMap((key, i) => (values[i] ? [[key, values[i]]] : [])));
}

function withEntry<T>(
  record: Readonly<Record<string, T>>,
  key: string,
  value: T | undefined,
): Record<string, T> {
  const others = Object.fromEntries(Object.entries(record).filter(([name]) => name !== key));
  return value === undefined ? others : { ...others, [key]: value };
}
