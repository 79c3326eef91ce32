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
  const chart = (series: Series, unit: number) => {
    const { option, readings } = buildChartDataAndOption(series, 'rgb(14, 129, 160)', unit, texts);
    const [x, y] = [option.xAxis, option.yAxis] as { axisLabel: { customValues: number[] } }[];
    const days = x!.axisLabel.customValues.map(mark => new Date(mark).toISOString().slice(0, 10));
    return { option, readings, days, lines: y!.axisLabel.customValues };
  };

  it('marks quarters and round amounts', () => {
    const { days, lines, option } = chart(
      [
        [day('2025-03-14'), 9598.05],
        [day('2026-01-01'), 12846.86],
      ],
      3,
    );
    expect(days).toEqual(['2025-04-01', '2025-07-01', '2025-10-01', '2026-01-01']);
    expect(lines).toEqual([9000, 10000, 11000, 12000, 13000]);
    const { formatter } = (option.yAxis as { axisLabel: { formatter: (value: number) => string } }).axisLabel;
    expect(formatter(13000)).toBe('13\u00a0000\u00a0€');
  });

  it('names every second mark of a long one', () => {
    const { days } = chart(
      [
        [day('2025-03-14'), 10],
        [day('2026-03-14'), 10],
      ],
      1,
    );
    expect(days).toHaveLength(6);
    expect(days.slice(0, 2)).toEqual(['2025-04-01', '2025-06-01']);
  });

  it('is read day by day', () => {
    expect(chart([[day('2025-11-28'), 12437.1]], 1).readings).toEqual([
      {
        lines: [
          { label: 'Date :', value: '28/11/2025' },
          { label: 'Montant :', value: '12\u00a0437,10\u00a0€' },
        ],
      },
    ]);
  });
});
