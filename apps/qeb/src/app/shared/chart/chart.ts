import type { LineSeriesOption, PieSeriesOption } from 'echarts/charts';
import type {
  GridComponentOption,
  MarkAreaComponentOption,
  TooltipComponentOption,
} from 'echarts/components';
import type { ComposeOption } from 'echarts/core';

/** What can be drawn; `echarts.ts` brings the parts of the library that it needs. */
export type ChartOption = ComposeOption<
  LineSeriesOption | PieSeriesOption | GridComponentOption | MarkAreaComponentOption | TooltipComponentOption
>;

/** What stands at one place of the horizontal axis, as it is read with pointer, finger or arrow keys. */
export interface ChartReading {
  title?: string;
  lines: { label: string; value: string }[];
}

/** A chart as plain data: pure functions build it, and specs read it without the library. */
export interface Chart {
  option: ChartOption;
  /** One for each place, in the order of the data. */
  readings: ChartReading[];
  /** The whole chart in one sentence. */
  summary: string;
}
