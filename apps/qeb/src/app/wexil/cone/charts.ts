import type { PerformanceWexil, ProjectionWexil } from '@zuv/models';
import { later } from '@zuv/utils';
import type { TranslatePipe } from '../../shared/glossim/translate.pipe';
import { formatDate } from '../../shared/pipes/format-date';
import { formatNumber } from '../../shared/pipes/format-number';
import { type Chart, PLAN_COLOR, planTint } from '../../shared/ui/chart/chart';
import { roundAxis } from '../../shared/ui/chart/round-values';

export interface ConeData {
  dataRendement: ProjectionWexil['serie'];
  /** The horizon and the length of the projection, in years. */
  duree: number;
  anneesCone: number;
  mtBrutWexil: number;
}

export interface ConeChartTexts {
  locale: string;
  translate: Pick<TranslatePipe, 'transform'>;
}

/** Each lies between the series `low` and the next; the middle one is the darkest. */
const SCENARIOS = [
  { name: 'wexil#cone.favorable', low: 3, color: planTint(34) },
  { name: 'wexil#cone.moyen', low: 2, color: planTint(62) },
  { name: 'wexil#cone.defavorable', low: 1, color: planTint(16) },
];
const INVESTED = { color: 'var(--qeb-ink)', dashed: true };

/** More years than these would cover each other on a phone. */
const MOST_MARKS = 4;

/** What the amount may become, year by year from `today`. It throws where a boundary is missing. */
export function buildConeChart(cone: ConeData, today: string, { locale, translate }: ConeChartTexts): Chart {
  const { dataRendement, duree, anneesCone, mtBrutWexil } = cone;
  const yearly = dataRendement.map(({ data }) => data.filter((_value, month) => month % 12 === 0));
  const boundaries = yearly.slice(1, 5);
  if (boundaries.length < 4 || boundaries.some(({ length }) => !length)) {
    throw new RangeError('The projection lacks a series');
  }
  const places = Array.from({ length: Math.floor(anneesCone) + 1 }, (_, year) => year);
  const seriesOf = (index: number, length = places.length) => yearly[index]!.slice(0, length);
  const bands = SCENARIOS.map(({ low, color }) => {
    const length = Math.min(seriesOf(low).length, seriesOf(low + 1).length);
    return { color, lower: seriesOf(low, length), upper: seriesOf(low + 1, length) };
  });
  const lines = [4, 3, 2, 1].map(index => ({ color: PLAN_COLOR, values: seriesOf(index) }));

  const euros = (value: number, decimals = 0) => `${formatNumber(value, locale, decimals)}\u00a0€`;
  const range = (from?: number, to?: number) =>
    from === undefined || to === undefined
      ? '-'
      : translate.transform('wexil#cone.fourchette', { de: euros(from), a: euros(to) });
  const dateOf = (year: number, form: string) =>
    formatDate(later(today, { years: year }), form, locale) ?? '';
  const start = Math.round(duree);
  const step = Math.ceil(places.length / MOST_MARKS);
  return {
    summary: translate.transform('wexil#cone.resume', {
      date: dateOf(start, 'MMMM yyyy'),
      montant: euros(mtBrutWexil, 2),
      fourchette: range(yearly[1]![start], yearly[4]![start]),
    }),
    x: {
      from: 0,
      to: places.at(-1)!,
      upright: true,
      marks: places.filter(year => year % step === 0).map(at => ({ at, text: dateOf(at, 'yyyy') })),
    },
    y: roundAxis([mtBrutWexil, ...lines.flatMap(({ values }) => values)], value => euros(value)),
    places,
    areas: bands,
    lines: [...lines, { ...INVESTED, values: places.map(() => mtBrutWexil) }],
    mark: { at: duree, text: translate.transform('wexil#echeance') },
    start,
    key: [...SCENARIOS, INVESTED],
    read: year => ({
      title: translate.transform('wexil#cone.lecture', { date: dateOf(year, 'MMMM yyyy') }),
      lines: [
        ...SCENARIOS.map(({ name }, i) => ({
          label: translate.transform(name),
          value: range(bands[i]!.lower[year], bands[i]!.upper[year]),
        })),
        { label: translate.transform('wexil#cone.investi'), value: euros(mtBrutWexil, 2) },
      ],
    }),
  };
}

/** One column: the gain or the loss since the subscription. */
export function buildPerformanceChart(
  { perfGlobale }: PerformanceWexil,
  { locale, translate }: ConeChartTexts,
): Chart {
  const value = perfGlobale * 100;
  const percent = (figure: number, least: number) => `${formatNumber(figure, locale, least, 2)}\u00a0%`;
  const label = translate.transform('wexil#performance.depuis');
  return {
    summary: `${label} ${percent(value, 2)}`,
    x: { from: -0.5, to: 0.5, upright: true, marks: [{ at: 0, text: label }] },
    y: roundAxis([0, value], figure => percent(figure, 0)),
    places: [0],
    areas: [],
    columns: [{ color: PLAN_COLOR, value }],
    read: () => ({ lines: [{ label, value: percent(value, 2) }] }),
  };
}
