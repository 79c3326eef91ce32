/** What stands at one place of the horizontal axis, as it is read with pointer, finger or arrow keys. */
export interface ChartReading {
  title?: string;
  lines: { label: string; value: string }[];
}

/** One direction of a chart, in a unit of its own: milliseconds, euros, percent, periods. */
export interface Axis {
  from: number;
  to: number;
  /** What is written along it. Nothing is left out later: they must have room on a phone. */
  marks: { at: number; text: string; strong?: boolean }[];
}

export interface Area {
  color: string;
  /** Its edges, with one value for each place; without a lower one it stands on the ground. */
  upper: number[];
  lower?: number[];
  /** A line runs along its upper edge, and the colour fades below. */
  outlined?: boolean;
}

/** A line without a fill. One with fewer values than there are places ends early. */
export interface Line {
  color: string;
  values: number[];
  /** Thin without this. */
  dashed?: boolean;
}

/** It stands on 0, and hangs below it for a loss. */
export interface Column {
  color: string;
  value: number;
}

/** A chart as plain data: pure functions build it, and specs read it without a browser. */
export interface Chart {
  /** The whole chart in one sentence. */
  summary: string;
  /** Its marks stand below, aslant like dates; short ones may stand upright, or above. */
  x: Axis & { above?: boolean; upright?: boolean };
  y: Axis;
  /** Where on the horizontal axis there is something to read, in ascending order. */
  places: number[];
  areas: Area[];
  lines?: Line[];
  /** One for each place. Leave half a place free at both ends of the horizontal axis. */
  columns?: Column[];
  /** A named vertical line, also between two places. */
  mark?: { at: number; text: string };
  /** The place where reading begins; the last one without this. */
  start?: number;
  /** A sample for each line of a reading. With it, the reading stands under the chart instead of over it. */
  key?: Pick<Line, 'color' | 'dashed'>[];
  /** Up to where the chart lies behind the saver, and is shaded. */
  past?: number;
  /** Texts are written when they are read: a history has hundreds of places. */
  read: (place: number) => ChartReading;
}

/** Parts of a whole, in percent. */
export interface Ring {
  summary: string;
  shares: { share: number; color: string }[];
}

/** The colour of the plan that the chart stands in. */
export const PLAN_COLOR = 'var(--plan, var(--qeb-accent-ink))';

/** A tint of it. For browsers that mix no colours, styles/tokens.css names a grey of the same depth. */
export const planTint = (percent: 16 | 34 | 55 | 62) =>
  `var(--tint-${percent}, color-mix(in oklab, ${PLAN_COLOR} ${percent}%, var(--qeb-surface)))`;
