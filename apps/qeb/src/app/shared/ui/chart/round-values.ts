import type { Axis } from './chart';

const STEPS = [1, 1.5, 2, 2.5, 5, 10];

/** Up to five round values from `floor` on, the last of them not below `top`. */
export function roundValues(floor: number, top: number): number[] {
  const unit = 10 ** Math.floor(Math.log10(Math.max(top - floor, 1) / 4));
  const valuesBy = (step: number) => {
    const values = [Math.ceil(floor / step) * step];
    while (values.at(-1)! < top) values.push(values.at(-1)! + step);
    return values;
  };
  return STEPS.map(step => valuesBy(step * unit)).find(({ length }) => length <= 5) ?? [floor, top];
}

/** A vertical axis that begins and ends on round values, and holds all of `values`. */
export function roundAxis(values: readonly number[], text: (value: number) => string): Axis {
  const [floor, top] = [Math.min(...values), Math.max(...values)];
  const marks = roundValues(floor, Math.max(top, floor + 1));
  // Only an axis of one mark has no step of its own.
  const step = marks.length > 1 ? marks[1]! - marks[0]! : 1;
  if (marks[0]! > floor) marks.unshift(marks[0]! - step);
  return { from: marks[0]!, to: marks.at(-1)!, marks: marks.map(at => ({ at, text: text(at) })) };
}
