import type { Axis } from '../../ui/chart/chart';
import { buildChartDataAndOption, chartFloor, firstPeriod, type Series } from './history-chart';

it.each([
  ['2026-04-01', '2026-05-15', undefined],
  ['2026-01-01', '2026-05-15', 3],
  ['2025-09-01', '2026-05-15', 6],
  ['2025-05-16', '2026-05-15', 6],
  ['2025-05-15', '2026-05-15', 12],
  // three months before 31 May is "31 February", the third of March
  ['2026-03-03', '2026-05-31', 3],
  ['2026-03-04', '2026-05-31', undefined],
])('a plan begun on %s shows, on %s, %s months', (oldest, today, months) => {
  expect(firstPeriod(oldest, today)).toBe(months);
});

it.each([
  [[9598.05, 12846.86], 8638],
  [[0.5, 1], 0],
  [[-20, 5], 0],
])('the amounts %j begin at %i', (amounts, floor) => {
  expect(chartFloor(amounts.map((amount, day) => [day, amount]))).toBe(floor);
});

describe('the chart of a history', () => {
  const texts = { locale: 'fr-FR', date: 'Date :', montant: 'Montant :' };
  const day = (text: string) => Date.parse(text);
  const build = (series: Series, unit: number) =>
    buildChartDataAndOption(series, 'rgb(14, 129, 160)', unit, texts);
  const names = ({ marks }: Axis) => marks.map(({ text }) => text);

  it('marks quarters and round amounts', () => {
    const { x, y } = build(
      [
        [day('2025-03-14'), 9598.05],
        [day('2026-01-01'), 12846.86],
      ],
      3,
    );
    expect(x.marks[0]?.at).toBe(day('2025-04-01'));
    expect(names(x)).toEqual(['04/2025', '07/2025', '10/2025', '01/2026']);
    expect(y).toMatchObject({ from: 8638, to: 13000 });
    expect(names(y)).toEqual([9, 10, 11, 12, 13].map(thousands => `${thousands}\u00a0000\u00a0€`));
  });

  it.each([
    ['2026-03-14', ['04/2025', '06/2025', '08/2025', '10/2025', '12/2025', '02/2026']],
    ['2035-03-14', ['04/2025', '10/2026', '04/2028', '10/2029', '04/2031', '10/2032', '04/2034']],
  ])('names as many months until %s as a phone has room for', (last, months) => {
    const { x } = build(
      [
        [day('2025-03-14'), 10],
        [day(last), 10],
      ],
      1,
    );
    expect(names(x)).toEqual(months);
  });

  it('is read day by day', () => {
    expect(build([[day('2025-11-28'), 12437.1]], 1).read(0)).toEqual({
      lines: [
        { label: 'Date :', value: '28/11/2025' },
        { label: 'Montant :', value: '12\u00a0437,10\u00a0€' },
      ],
    });
  });
});
