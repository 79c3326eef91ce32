import type { Axis, Chart } from './chart';

/** Side of the square that is drawn in, before it is stretched over its place: whole numbers are fine enough in it. */
const SIDE = 10_000;
const scaled = (share: number) => Math.round(share * SIDE);

/** How far along an axis a value stands, from 0 to 1. */
const along = ({ from, to }: Axis, value: number) => (value - from) / (to - from || 1);

/** A chart as shares of its width and height, and as paths. */
export function drawChart({ x, y, places, areas, past, lines = [], columns = [], mark }: Chart) {
  const shares = places.map(place => along(x, place));
  const marksOf = (axis: Axis) => axis.marks.map(mark => ({ ...mark, at: along(axis, mark.at) }));
  const points = (heights: number[]) =>
    heights.map((height, place) => `${scaled(shares[place]!)} ${scaled(1 - height)}`);
  const marks = marksOf(y);
  const zero = scaled(1 - along(y, 0));
  // A column takes half of its place, and a fifth of the chart at most.
  const half = scaled(Math.min(0.25 / columns.length, 0.1));
  return {
    places: shares,
    x: marksOf(x),
    y: marks,
    /** Room for the longest text beside the vertical axis. */
    gutter: `${Math.max(...marks.map(({ text }) => text.length))}ch`,
    lines: [0, ...marks.map(({ at }) => at)].map(at => `M0 ${scaled(1 - at)}h${SIDE}`).join(''),
    past: past === undefined ? '' : `M0 0h${scaled(along(x, past))}v${SIDE}H0z`,
    mark: mark && { ...mark, at: along(x, mark.at) },
    strokes: lines.map(({ values, ...look }) => ({
      ...look,
      path: `M${points(values.map(value => along(y, value))).join('L')}`,
    })),
    columns: columns.map(({ color, value }, place) => ({
      color,
      path: `M${scaled(shares[place]!) - half} ${zero}V${scaled(1 - along(y, value))}h${2 * half}V${zero}z`,
    })),
    areas: areas.map(({ color, outlined, upper, lower }) => {
      const heights = upper.map(value => along(y, value));
      const edge = `M${points(heights).join('L')}`;
      const back = lower && points(lower.map(value => along(y, value))).reverse();
      const ground = back ? `L${back.join('L')}` : `V${SIDE}H${scaled(shares[0]!)}`;
      return { color, outlined, heights, edge, fill: `${edge}${ground}z` };
    }),
  };
}
