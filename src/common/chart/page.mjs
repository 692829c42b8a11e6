// Runs inside the chart page, not in the app. It is sent option objects as JSON and answers "ready", "drawn" or "failed".
import { BarChart, LineChart, PictorialBarChart, PieChart } from 'echarts/charts';
import {
  DataZoomComponent,
  GridComponent,
  LegendComponent,
  TitleComponent,
  TooltipComponent,
} from 'echarts/components';
import { init, use } from 'echarts/core';
import { SVGRenderer } from 'echarts/renderers';

use([BarChart, LineChart, PictorialBarChart, PieChart, SVGRenderer]);
use([DataZoomComponent, GridComponent, LegendComponent, TitleComponent, TooltipComponent]);

const tell = (word) =>
  window.ReactNativeWebView ? window.ReactNativeWebView.postMessage(word) : window.parent.postMessage(word, '*');

let chart;
window.draw = (json) => {
  try {
    const option = JSON.parse(json);
    // Dragging sideways pans a zoomable chart; every other drag scrolls the screen around it.
    document.body.style.touchAction = option.dataZoom ? 'pan-y' : 'auto';
    chart ??= init(document.body, undefined, { renderer: 'svg' });
    chart.setOption(option, { notMerge: true });
    tell('drawn');
  } catch (error) {
    console.error(error);
    tell('failed');
  }
};

window.addEventListener('message', ({ source, data }) => source === window.parent && window.draw(data));
window.addEventListener('resize', () => chart?.resize());
// The wheel scrolls the screen; a pinch on a touch pad arrives as a wheel event with the control key.
for (const type of ['wheel', 'mousewheel']) {
  window.addEventListener(type, (event) => event.ctrlKey || event.stopPropagation(), true);
}
tell('ready');
