import type { Axis, Chart } from './chart';

/** Side of the square that is drawn in, before it is stretched over its place. */
const SIDE = 1000;

/** How far along an axis a value stands, from 0 to 1. */
const along = ({ from, to }: Axis, value: number) => (value - from) / (to - from || 1);

/** A chart as shares of its width and height, and as paths. */
export function drawChart({ x, y, places, areas, past }: Chart) {
  const shares = places.map(place => along(x, place));
  const marksOf = (axis: Axis) => axis.marks.map(mark => ({ ...mark, at: along(axis, mark.at) }));
  const points = (heights: number[]) =>
    heights.map((height, place) => `${round(shares[place]! * SIDE)} ${round((1 - height) * SIDE)}`);
  const marks = marksOf(y);
  return {
    places: shares,
    x: marksOf(x),
    y: marks,
    /** Room for the longest text beside the vertical axis. */
    gutter: `${Math.max(...marks.map(({ text }) => text.length))}ch`,
    lines: [0, ...marks.map(({ at }) => at)].map(at => `M0 ${round((1 - at) * SIDE)}h${SIDE}`).join(''),
    past: past === undefined ? '' : `M0 0h${round(along(x, past) * SIDE)}v${SIDE}H0z`,
    areas: areas.map(({ color, outlined, upper, lower = places.map(() => y.from) }) => {
      const heights = upper.map(value => along(y, value));
      const edge = points(heights);
      const ground = points(lower.map(value => along(y, value))).reverse();
      return {
        color,
        outlined,
        heights,
        edge: `M${edge.join('L')}`,
        fill: `M${[...edge, ...ground].join('L')}z`,
      };
    }),
  };
}

/** A tenth of the side's thousandth is finer than any screen. */
function round(value: number): number {
  return Math.round(value * 10) / 10;
}
