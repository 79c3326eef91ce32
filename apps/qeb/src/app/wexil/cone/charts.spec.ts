import { drawChart } from '../../shared/ui/chart/draw-chart';
import { buildConeChart, buildPerformanceChart, type ConeChartTexts } from './charts';

const TEXTS: ConeChartTexts = {
  locale: 'en-GB',
  translate: {
    transform: (key, values) =>
      Object.values(values ?? { key })
        .join(' ')
        .replaceAll('\u00a0', ''),
  },
};

/** Series n gains n euros a month. */
const cone = (duree: number, months: number[]) =>
  buildConeChart(
    {
      duree,
      anneesCone: duree + 2,
      mtBrutWexil: 100,
      dataRendement: months.map((last, n) => ({
        data: Array.from({ length: last + 1 }, (_, month) => 100 + n * month),
      })),
    },
    '2026-03-14',
    TEXTS,
  );

describe('the scenario cone', () => {
  it('is read from the year of the horizon, whose mark may stand between two years', () => {
    const chart = cone(1.5, [42, 42, 42, 42, 42]);
    expect([chart.places, drawChart(chart).mark?.at, chart.start]).toEqual([[0, 1, 2, 3], 0.5, 2]);
    expect(chart.read(1).title).toBe('March 2027');
    expect(chart.read(1).lines.map(({ value }) => value.replace(/\s?€/g, ''))).toEqual([
      '136 148',
      '124 136',
      '112 124',
      '100.00',
    ]);
  });

  it('ends a band with its shorter series, and keeps the amount invested', () => {
    const chart = cone(1, [0, 36, 36, 36, 12]);
    expect(chart.read(2).lines[0]?.value).toBe('-');
    expect(chart.lines?.map(({ values }) => values.length)).toEqual([2, 4, 4, 4, 4]);
    expect(JSON.stringify(drawChart(chart))).not.toContain('NaN');
  });

  it('names few of many years', () => {
    expect(cone(40, [0, 504, 504, 504, 504]).x.marks.length).toBeLessThanOrEqual(7);
  });

  it('is not drawn without all four boundaries', () => {
    expect(() => cone(1, [36, 36, 36, 36])).toThrow('lacks a series');
  });
});

it.each([
  [0.06, 'M4000 10000V0h2000V10000z'],
  [-0.031, 'M4000 0V7750h2000V0z'],
])('a performance of %f is a column from 0', (perfGlobale, path) => {
  const chart = buildPerformanceChart({ perfGlobale, dtDebut: '', dtFin: '' }, TEXTS);
  expect(drawChart(chart).columns[0]?.path).toBe(path);
});
