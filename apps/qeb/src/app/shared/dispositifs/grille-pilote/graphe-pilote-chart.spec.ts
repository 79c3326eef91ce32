import type { Chart, Ring } from '../../ui/chart/chart';
import { buildChartOptions, buildGraphePiloteChart, colorSeries } from './graphe-pilote-chart';

const series = (...risks: number[]) => risks.map(ssri => ({ name: `r${ssri}`, ssri, taux: [60, 40] }));
const HIGH = '170, 75, 160';
const AVG = '164, 223, 242';
const LOW = '186, 190, 205';

it.each([
  [[6, 4, 2], 'pink', [`${HIGH}, 1.00`, `${AVG}, 1.00`, `${LOW}, 1.00`]],
  [[6, 4, 2], 'blue', ['14, 129, 160, 1.00', `${AVG}, 1.00`, `${LOW}, 1.00`]],
  [[4, 3, 3, 1], 'pink', [`${HIGH}, 1.00`, `${AVG}, 0.50`, `${AVG}, 1.00`, `${LOW}, 1.00`]],
  [[3, 3, 3], 'pink', [`${LOW}, 0.33`, `${LOW}, 0.67`, `${LOW}, 1.00`]],
])('risks %j in a %s page have the colours %j', (risks, theme, colors) => {
  expect(colorSeries(series(...risks), theme).map(({ color }) => color)).toEqual(
    colors.map(color => `rgba(${color})`),
  );
});

describe('the chart of a glide path', () => {
  const texts = {
    locale: 'fr-FR',
    years: 'ans avant',
    summary: (shares: string) => `Aujourd’hui : ${shares}`,
  };
  const part = (name: string, ...data: number[]) => ({ name, data, color: 'red' });

  it('shades what lies behind the saver, and is read period by period', () => {
    const parts = [part('Actions', 80, 60, 10), part('Monétaire', 20, 40, 90)];
    const chart = buildGraphePiloteChart(parts, { datesList: ['15+', 10, 1], indexDate: 1 }, texts) as Chart;
    expect(chart.areas).toMatchObject([
      { lower: [0, 0, 0], upper: [20, 40, 90] },
      { lower: [20, 40, 90], upper: [100, 100, 100] },
    ]);
    expect(chart.past).toBe(1);
    expect(chart.read(0)).toEqual({
      title: '15+ ans avant',
      lines: [
        { label: 'Actions', value: '80\u00a0%' },
        { label: 'Monétaire', value: '20\u00a0%' },
      ],
    });
    expect(chart.summary).toBe('Aujourd’hui : Actions 60\u00a0%, Monétaire 40\u00a0%');
  });

  it.each([
    [4, 1, ['0', '*1*', '2', '3']],
    [15, 4, ['1', '*4*', '7', '10', '13']],
    [15, -1, ['0', '3', '6', '9', '12']],
  ])('names some of %i periods, and today’s, %i, always', (count, indexDate, names) => {
    const periods = Array.from({ length: count }, (_, period) => period);
    const { x } = buildChartOptions([part('Actions', ...periods.map(() => 100))], periods, indexDate);
    expect(x.marks.map(({ text, strong }) => (strong ? `*${text}*` : text))).toEqual(names);
  });

  it('is a ring for a single period, whose parts are told in percent', () => {
    const parts = [part('Actions', 1), part('Obligations', 2)];
    const ring = buildGraphePiloteChart(parts, { datesList: ['1+'], indexDate: 0 }, texts) as Ring;
    expect(ring.shares.map(({ share }) => Math.round(share))).toEqual([33, 67]);
  });
});
