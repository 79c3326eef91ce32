import { LineChart } from 'echarts/charts';
import { GridComponent, MarkAreaComponent, TooltipComponent } from 'echarts/components';
import { use } from 'echarts/core';
import { SVGRenderer } from 'echarts/renderers';

use([GridComponent, LineChart, MarkAreaComponent, SVGRenderer, TooltipComponent]);

export { init } from 'echarts/core';
