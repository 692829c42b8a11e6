/*
 * Builds the options of the line chart and the bar chart from the same points. `frame` supplies
 * the shared legend, axes and zoom, and each chart adds its own tooltip and series. The legend
 * finds a series by its name, so both take the names from `AMOUNTS`; values belong to a date by
 * position alone, so both must come from the same `points` in the same order.
 */
import type { ChartOption } from '@/common/chart';
import { chartColors, QKColors, QKWHs } from '@/common/theme';
import { AMOUNTS, type TrendPoint } from './trend';

/** How many periods a chart shows at first. It starts at the newest ones; the others appear by dragging. */
const SHOWN = 15;

/**
 * `boundaryGap` gives each period a band of its own, which bars need; without it, the line starts
 * right at the axis.
 */
function frame(points: TrendPoint[], itemWidth: number, boundaryGap: boolean): ChartOption {
  // In per cent of the points: with 20 of them, (20 - 15) / 20 gives a start of 25, which leaves
  // the newest 15 visible. The condition avoids a negative start for fewer points and a division
  // by zero for none.
  const zoom = { start: points.length > SHOWN ? ((points.length - SHOWN) / points.length) * 100 : 0, end: 100 };
  return {
    backgroundColor: QKColors.whiteBackground,
    color: chartColors.sales,
    legend: {
      left: 'center',
      bottom: 4,
      itemWidth,
      itemHeight: 8,
      // Keeps the legend on one line: a second one would overlap the dates.
      itemGap: QKWHs.width_window < 360 ? 10 : 20,
      padding: 0,
      data: AMOUNTS.map(({ name }) => name),
    },
    grid: { left: 10, right: 10, top: '12%', bottom: 32, outerBoundsMode: 'same', outerBoundsContain: 'axisLabel' },
    xAxis: {
      type: 'category',
      data: points.map(({ ticket }) => ticket),
      boundaryGap,
      axisLabel: { interval: 0, rotate: 70, fontSize: 12, margin: 15 },
      axisLine: { show: true },
      axisTick: { show: true },
      splitLine: { show: false },
    },
    yAxis: {
      type: 'value',
      name: '单位：万元',
      nameTextStyle: { align: 'left' },
      splitNumber: 2,
      axisTick: { show: false },
      axisLine: { show: false },
      splitLine: { lineStyle: { type: 'dashed' } },
    },
    dataZoom: [
      { type: 'inside', preventDefaultMouseMove: false, ...zoom },
      // Without a height of 0, its handles would still be drawn over the legend.
      { type: 'slider', height: 0, show: false, ...zoom },
    ],
  };
}

/**
 * Turns the points around: from one entry per period with all amounts to one series per amount
 * with all periods.
 */
const series = (points: TrendPoint[]) =>
  AMOUNTS.map(({ name }, place) => ({ name, data: points.map(({ amounts }) => amounts[place]) }));

/**
 * The pointer's line has a width of 0, so only its label on the axis appears. Symbols are hidden
 * until a point is highlighted.
 */
export const lineOption = (points: TrendPoint[]): ChartOption => ({
  ...frame(points, 6, false),
  tooltip: {
    trigger: 'axis',
    confine: true,
    backgroundColor: QKColors.whiteBackground,
    axisPointer: { label: { show: true }, lineStyle: { width: 0 } },
  },
  series: series(points).map((each) => ({
    ...each,
    type: 'line',
    smooth: true,
    symbol: 'circle',
    symbolSize: 5,
    showSymbol: false,
    emphasis: { focus: 'series' },
  })),
});

/**
 * Four bars of 15% fill 60% of a period's band; the rest is left for the gaps. A fifth amount
 * would need narrower bars.
 */
export const barOption = (points: TrendPoint[]): ChartOption => ({
  ...frame(points, 15, true),
  tooltip: { trigger: 'axis', confine: true, axisPointer: { type: 'shadow' } },
  series: series(points).map((each) => ({ ...each, type: 'bar', barWidth: '15%', itemStyle: { borderRadius: 12 } })),
});
