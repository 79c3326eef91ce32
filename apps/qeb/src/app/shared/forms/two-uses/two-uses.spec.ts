import { calculFormVal } from './two-uses';

it.each([
  ['collected', 250, 1000, [750, 250, 75, 25]],
  ['collected', 1500, 1000, [0, 1000, 0, 100]],
  ['collected', 33.37, 100.1, [66.73, 33.37, 66.66, 33.34]],
  ['current', 1573.57, 1573.57, [1573.57, 0, 100, 0]],
  ['currentPercent', 33.333, 1000, [333.33, 666.67, 33.333, 66.667]],
  ['collectedPercent', 120, 1000, [0, 1000, 0, 100]],
  // 1.005 lies just under the half cent
  ['currentPercent', 50, 2.01, [1, 1.01, 50, 50]],
] as const)('%s %d of %d gives %j', (key, value, montantMax, figures) => {
  const { current, collected, currentPercent, collectedPercent } = calculFormVal(key, value, montantMax);
  expect([current, collected, currentPercent, collectedPercent]).toEqual(figures);
});
