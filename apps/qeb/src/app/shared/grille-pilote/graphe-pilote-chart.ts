import type { GraphePilote } from '../../core/providers/dispositifs/dispositifs.provider';
import type { Chart } from '../chart/chart';
import { formatNumber } from '../pipes/format-number';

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
): Chart {
  const share = (value: number) => `${formatNumber(value, texts.locale, 0)}\u00a0%`;
  const today = Math.max(indexDate, 0);
  const single = singleShares(series);
  const readings = datesList.map((label, period) => ({
    title: single ? undefined : `${label} ${texts.years}`,
    lines: series.map(({ name, data }) => ({ label: name, value: share(data[period] ?? 0) })),
  }));
  const summary = texts.summary(
    (readings[today]?.lines ?? []).map(({ label, value }) => `${label} ${value}`).join(', '),
  );
  return single
    ? { option: buildPieChartOptions(series), readings, summary }
    : { option: buildChartOptions(series, datesList, indexDate), readings, summary };
}

/** What lies behind the saver is shaded, and the period of today stands in bold. */
export function buildChartOptions(
  series: ColoredSeries[],
  datesList: GraphePilote['datesList'],
  indexDate: number,
): Chart['option'] {
  // The library stacks from the ground up: the riskiest group, named first, lies on top.
  const areas = [...series].reverse();
  return {
    grid: { top: 28, right: 16, bottom: 8, left: 4 },
    xAxis: {
      type: 'category',
      position: 'top',
      boundaryGap: false,
      data: datesList.map(String),
      axisTick: { alignWithLabel: true },
      axisLabel: {
        interval: 0,
        hideOverlap: true,
        formatter: (label, place) => (place === indexDate ? `{today|${label}}` : label),
        rich: { today: { fontWeight: 'bold', fontSize: 13 } },
      },
    },
    yAxis: { type: 'value', max: 100, axisLabel: { formatter: '{value}\u00a0%' } },
    series: areas.map(({ name, data, color }, place) => ({
      type: 'line',
      name,
      data,
      stack: 'parts',
      symbol: 'none',
      color,
      lineStyle: { width: 0 },
      areaStyle: { color, opacity: 1 },
      ...(place === areas.length - 1 &&
        indexDate > 0 && {
          markArea: {
            silent: true,
            z: 6,
            itemStyle: { color: 'rgba(211, 211, 211, .5)' },
            data: [[{ xAxis: 0 }, { xAxis: indexDate }]],
          },
        }),
    })),
  };
}

/** Its shares stand in the legend: beside the ring they would have no room on a phone. */
export function buildPieChartOptions(series: ColoredSeries[]): Chart['option'] {
  return {
    tooltip: { show: false },
    series: [
      {
        type: 'pie',
        silent: true,
        radius: [38, 85],
        startAngle: 180,
        label: { show: false },
        data: series.map(({ name, data, color }) => ({ name, value: data[0]!, itemStyle: { color } })),
      },
    ],
  };
}

/** The parts of a single period in percent; nothing where there are several. */
export function singleShares(series: ColoredSeries[]): number[] | null {
  if (series.some(({ data }) => data.length !== 1)) return null;
  const parts = series.map(({ data }) => data[0]!);
  const total = parts.reduce((sum, part) => sum + part, 0);
  return parts.map(part => (total ? (part / total) * 100 : 0));
}
