import type { GraphePilote } from '../../../core/dispositifs/dispositifs.model';
import type { Chart, Ring } from '../../ui/chart/chart';
import { formatNumber } from '../../pipes/format-number';

export interface ColoredSeries {
  name: string;
  /** One percentage a period. */
  data: number[];
  color: string;
}

export interface GraphePiloteTexts {
  locale: string;
  /** Follows the years of a period: "10 ans avant l'échéance". */
  years: string;
  /** The whole chart in one sentence, around the shares of today. */
  summary: (shares: string) => string;
}

type RiskClass = 'high' | 'avg' | 'low';

const COLORS: Record<RiskClass, string> = {
  high: '170, 75, 160',
  avg: '164, 223, 242',
  low: '186, 190, 205',
};
const HIGH_IN_BLUE = '14, 129, 160';

/** The class of risk that a group of funds has among the others of its path. */
export function getColorType(ssri: number, highest: number, lowest: number): RiskClass {
  if (ssri === lowest) return 'low';
  if (highest < 5) return ssri === highest ? 'high' : 'avg';
  return ssri < 5 ? 'avg' : 'high';
}

/** One hue a class; inside a class the riskiest group is the palest. */
export function colorSeries(series: GraphePilote['series'], theme: string | undefined): ColoredSeries[] {
  const risks = series.map(({ ssri }) => Number(ssri));
  const classes = risks.map(ssri => getColorType(ssri, Math.max(...risks), Math.min(...risks)));
  const count = (some: RiskClass[], one: RiskClass) => some.filter(other => other === one).length;
  return series.map(({ name, taux }, place) => {
    const own = classes[place]!;
    const base = own === 'high' && theme === 'blue' ? HIGH_IN_BLUE : COLORS[own];
    const opacity = count(classes.slice(0, place + 1), own) / count(classes, own);
    return { name, data: taux, color: `rgba(${base}, ${opacity.toFixed(2)})` };
  });
}

/** A path over several periods as areas that fill the height, a single period as a ring. */
export function buildGraphePiloteChart(
  series: ColoredSeries[],
  { datesList, indexDate }: Pick<GraphePilote, 'datesList' | 'indexDate'>,
  texts: GraphePiloteTexts,
): Chart | Ring {
  const partsOf = (period: number) =>
    series.map(({ name, data }) => ({
      label: name,
      value: `${formatNumber(data[period] ?? 0, texts.locale, 0)}\u00a0%`,
    }));
  const today = partsOf(Math.max(indexDate, 0));
  const summary = texts.summary(today.map(({ label, value }) => `${label} ${value}`).join(', '));
  const shares = singleShares(series);
  if (shares)
    return { summary, shares: shares.map((share, place) => ({ share, color: series[place]!.color })) };
  return {
    ...buildChartOptions(series, datesList, indexDate),
    summary,
    read: period => ({ title: `${datesList[period]} ${texts.years}`, lines: partsOf(period) }),
  };
}

/** What lies behind the saver is shaded, and the period of today stands in bold. */
export function buildChartOptions(
  series: ColoredSeries[],
  datesList: GraphePilote['datesList'],
  indexDate: number,
): Omit<Chart, 'summary' | 'read'> {
  const places = datesList.map((_label, period) => period);
  // More names than that would cover each other on a phone. They are counted from today's, which always stands there.
  const step = Math.ceil(places.length / 7);
  const isNamed = (period: number) => (period - Math.max(indexDate, 0)) % step === 0;
  let ground = places.map(() => 0);
  return {
    x: {
      from: 0,
      to: places.length - 1,
      above: true,
      marks: places
        .filter(isNamed)
        .map(at => ({ at, text: String(datesList[at]), strong: at === indexDate })),
    },
    y: { from: 0, to: 100, marks: [0, 20, 40, 60, 80, 100].map(at => ({ at, text: `${at}\u00a0%` })) },
    places,
    // From the ground up: the riskiest group, named first, lies on top.
    areas: [...series].reverse().map(({ color, data }) => {
      const lower = ground;
      ground = lower.map((height, period) => height + (data[period] ?? 0));
      return { color, lower, upper: ground };
    }),
    past: indexDate > 0 ? indexDate : undefined,
  };
}

/** The parts of a single period in percent; nothing where there are several. */
export function singleShares(series: ColoredSeries[]): number[] | null {
  if (series.some(({ data }) => data.length !== 1)) return null;
  const parts = series.map(({ data }) => data[0]!);
  const total = parts.reduce((sum, part) => sum + part, 0);
  return parts.map(part => (total ? (part / total) * 100 : 0));
}
