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

/** A chart as plain data: pure functions build it, and specs read it without a browser. */
export interface Chart {
  /** The whole chart in one sentence. */
  summary: string;
  /** Its marks stand below, aslant like dates, or above, where they are short. */
  x: Axis & { above?: boolean };
  y: Axis;
  /** Where on the horizontal axis there is something to read, in ascending order. */
  places: number[];
  areas: Area[];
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
