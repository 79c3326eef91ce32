import type { HistoriquePositions } from '@zuv/models';
import { frenchDay, laterRunningOver } from '@zuv/utils';
import type { Chart } from '../../ui/chart/chart';
import { roundValues } from '../../ui/chart/round-values';
import { formatDate } from '../../pipes/format-date';
import { formatNumber } from '../../pipes/format-number';

/** Milliseconds and euros, oldest first. */
export type Series = [time: number, montant: number][];

export interface HistoryChartTexts {
  locale: string;
  /** Before the day and before the amount that are read. */
  date: string;
  montant: string;
}

/** Months of history to show at first, by its oldest day; nothing while it is too short to tell anything. */
export function firstPeriod(oldest: string, today: string): 3 | 6 | 12 | undefined {
  const begunBy = (months: number) => oldest <= laterRunningOver(today, -months);
  if (!begunBy(3)) return undefined;
  if (!begunBy(6)) return 3;
  return begunBy(12) ? 12 : 6;
}

export function oldestDay({ listegrapheHistoriqueMvDetailDto }: HistoriquePositions): string | undefined {
  const oldest = listegrapheHistoriqueMvDetailDto?.[0];
  return oldest && frenchDay(oldest.date);
}

export function toSeries({ listegrapheHistoriqueMvDetailDto }: HistoriquePositions): Series {
  return (listegrapheHistoriqueMvDetailDto ?? []).map(({ date, montant }) => [
    Date.parse(frenchDay(date)),
    montant,
  ]);
}

/** Months from one mark of the time axis to the next, for a history of so many months. */
export function chooseUnit(duree: number): 1 | 3 | 6 {
  if (duree <= 12) return 1;
  return duree <= 36 ? 3 : 6;
}

/** Where the amounts begin: a little below the smallest, so that a small change isn't drawn as a fall to nothing. */
export function chartFloor(series: Series): number {
  return Math.max(0, Math.floor(Math.min(...series.map(([, montant]) => montant)) * 0.9));
}

/** The value of a plan through time. */
export function buildChartDataAndOption(
  series: Series,
  graphColor: string,
  unit: number,
  texts: HistoryChartTexts,
): Omit<Chart, 'summary'> {
  const places = series.map(([time]) => time);
  const amounts = series.map(([, montant]) => montant);
  const date = (time: number, form: string) =>
    formatDate(new Date(time).toISOString().slice(0, 10), form, texts.locale) ?? '';
  const amount = (value: number, decimals: number) => `${formatNumber(value, texts.locale, decimals)}\u00a0€`;
  const months = monthMarks(series, unit);
  // More names than that would cover each other on a phone.
  const step = Math.ceil(months.length / 7);
  const floor = chartFloor(series);
  const lines = roundValues(floor, Math.max(...amounts));
  return {
    x: {
      from: places[0]!,
      to: places.at(-1)!,
      marks: months
        .filter((_month, place) => place % step === 0)
        .map(at => ({ at, text: date(at, 'MM/yyyy') })),
    },
    y: { from: floor, to: lines.at(-1)!, marks: lines.map(at => ({ at, text: amount(at, 0) })) },
    places,
    areas: [{ color: graphColor, upper: amounts, outlined: true }],
    read: place => ({
      lines: [
        { label: texts.date, value: date(places[place]!, 'dd/MM/yyyy') },
        { label: texts.montant, value: amount(amounts[place]!, 2) },
      ],
    }),
  };
}

/** The first of each month, quarter or half-year of a series. */
function monthMarks(series: Series, unit: number): number[] {
  const [first = 0, last = 0] = [series[0]?.[0], series.at(-1)?.[0]];
  const start = new Date(first);
  const marks = [];
  let month = Math.floor(start.getUTCMonth() / unit) * unit;
  for (let mark = first; mark <= last; month += unit) {
    mark = Date.UTC(start.getUTCFullYear(), month);
    if (mark >= first && mark <= last) marks.push(mark);
  }
  return marks;
}
