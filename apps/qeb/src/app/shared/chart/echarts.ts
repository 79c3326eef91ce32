import { LineChart, PieChart } from 'echarts/charts';
import { GridComponent, MarkAreaComponent, TooltipComponent } from 'echarts/components';
import { type EChartsType, init, use } from 'echarts/core';
import { SVGRenderer } from 'echarts/renderers';

use([GridComponent, LineChart, MarkAreaComponent, PieChart, SVGRenderer, TooltipComponent]);

/** An empty chart in the look of the page: options need to say only what is their own. */
export function createChart(place: HTMLElement): EChartsType {
  const style = getComputedStyle(place);
  const ink = style.getPropertyValue('--qeb-ink');
  const hairline = { lineStyle: { color: style.getPropertyValue('--qeb-line') } };
  const axis = {
    axisLine: hairline,
    axisTick: hairline,
    splitLine: hairline,
    axisLabel: { color: style.getPropertyValue('--qeb-ink-3'), fontSize: 13 },
  };
  const theme = {
    textStyle: { fontFamily: style.fontFamily },
    categoryAxis: axis,
    timeAxis: { ...axis, splitLine: { show: false } },
    valueAxis: { ...axis, axisLine: { show: false }, axisTick: { show: false } },
    tooltip: {
      confine: true,
      transitionDuration: 0,
      padding: [8, 12],
      borderWidth: 0,
      backgroundColor: ink,
      textStyle: { color: '#fff', fontSize: 14 },
      axisPointer: { lineStyle: { color: ink, type: 'solid' } },
    },
  };
  return init(place, theme, { renderer: 'svg' });
}
