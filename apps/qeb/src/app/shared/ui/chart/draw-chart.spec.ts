import { drawChart } from './draw-chart';

it('draws areas one upon the other, in a square that is stretched later', () => {
  const { areas, past, places } = drawChart({
    summary: '',
    x: { from: 10, to: 20, marks: [] },
    y: { from: 100, to: 200, marks: [{ at: 100, text: '100' }] },
    places: [10, 14, 20],
    areas: [
      { color: 'red', upper: [100, 150, 125] },
      { color: 'blue', lower: [100, 150, 125], upper: [200, 200, 200] },
    ],
    past: 14,
    read: () => ({ lines: [] }),
  });
  expect(places).toEqual([0, 0.4, 1]);
  expect(areas.map(({ fill }) => fill)).toEqual([
    'M0 10000L4000 5000L10000 7500V10000H0z',
    'M0 0L4000 0L10000 0L10000 7500L4000 5000L0 10000z',
  ]);
  expect(past).toBe('M0 0h4000v10000H0z');
});
