import type { Axis, Chart } from './chart';

/** Side of the square that is drawn in, before it is stretched over its place: whole numbers are fine enough in it. */
const SIDE = 10_000;
const scaled = (share: number) => Math.round(share * SIDE);

/** How far along an axis a value stands, from 0 to 1. */
const along = ({ from, to }: Axis, value: number) => (value - from) / (to - from || 1);

/** A chart as shares of its width and height, and as paths. */
export function drawChart({ x, y, places, areas, past }: Chart) {
  const shares = places.map(place => along(x, place));
  const marksOf = (axis: Axis) => axis.marks.map(mark => ({ ...mark, at: along(axis, mark.at) }));
  const points = (heights: number[]) =>
    heights.map((height, place) => `${scaled(shares[place]!)} ${scaled(1 - height)}`);
  const marks = marksOf(y);
  return {
    places: shares,
    x: marksOf(x),
    y: marks,
    /** Room for the longest text beside the vertical axis. */
    gutter: `${Math.max(...marks.map(({ text }) => text.length))}ch`,
    lines: [0, ...marks.map(({ at }) => at)].map(at => `M0 ${scaled(1 - at)}h${SIDE}`).join(''),
    past: past === undefined ? '' : `M0 0h${scaled(along(x, past))}v${SIDE}H0z`,
    areas: areas.map(({ color, outlined, upper, lower }) => {
      const heights = upper.map(value => along(y, value));
      const edge = `M${points(heights).join('L')}`;
      const back = lower && points(lower.map(value => along(y, value))).reverse();
      const ground = back ? `L${back.join('L')}` : `V${SIDE}H${scaled(shares[0]!)}`;
      return { color, outlined, heights, edge, fill: `${edge}${ground}z` };
    }),
  };
}
