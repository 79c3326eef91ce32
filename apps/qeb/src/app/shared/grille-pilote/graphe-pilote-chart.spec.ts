import { buildGraphePiloteChart, colorSeries, singleShares } from './graphe-pilote-chart';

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
    const { option, readings, summary } = buildGraphePiloteChart(
      parts,
      { datesList: ['15+', 10, 1], indexDate: 1 },
      texts,
    );
    const areas = option.series as { name: string; markArea?: { data: unknown } }[];
    expect(areas.map(({ name }) => name)).toEqual(['Monétaire', 'Actions']);
    expect(areas.at(-1)?.markArea?.data).toEqual([[{ xAxis: 0 }, { xAxis: 1 }]]);
    expect(readings[0]).toEqual({
      title: '15+ ans avant',
      lines: [
        { label: 'Actions', value: '80\u00a0%' },
        { label: 'Monétaire', value: '20\u00a0%' },
      ],
    });
    expect(summary).toBe('Aujourd’hui : Actions 60\u00a0%, Monétaire 40\u00a0%');
  });

  it('is a ring for a single period, whose parts are told in percent', () => {
    const parts = [part('Actions', 1), part('Obligations', 2)];
    const { option } = buildGraphePiloteChart(parts, { datesList: ['1+'], indexDate: 0 }, texts);
    expect(option.series).toMatchObject([{ type: 'pie', data: [{ value: 1 }, { value: 2 }] }]);
    expect(singleShares(parts)?.map(Math.round)).toEqual([33, 67]);
  });
});
