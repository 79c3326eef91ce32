/*
 * JavaScript objects list whole-number keys first, and "constructor" must form a group instead of
 * finding an inherited member.
 */
import { groupBy } from './group-by';

it('groups in order of appearance, whole numbers first', () => {
  const list = ['B', 'A', 'B', '10', '9', 'constructor'].map((code, rank) => ({ code, rank }));
  const groups = groupBy(list, 'code');
  expect(Object.keys(groups)).toEqual(['9', '10', 'B', 'A', 'constructor']);
  expect(groups['B']?.map(({ rank }) => rank)).toEqual([0, 2]);
});
