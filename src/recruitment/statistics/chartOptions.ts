import type { ChartOption } from '@/common/chart';
import { chartColors, QKColors, QKWHs } from '@/common/theme';
import type { Wire } from '@/core/types';
import { shortened } from '@/core/utils/strings';

export interface Slice {
  name: string;
  value: number;
}

interface Ring {
  slices: Slice[];
  /** In per cent of the width. The legend moves further left if it doesn't fit. */
  legendLeft: number;
  legendTop: number;
  color?: string[];
}

const MARKER = 14;
/** Fits "课时欠费补交 123人 12.34%" on one line. If the text wrapped, the legend's last line would be cut in half. */
const LEGEND_WIDTH = 182;
const RADIUS = 76;

/** A ring chart with a legend that shows all figures on its right. On a narrow phone the ring is smaller. */
function ringOption({ slices, legendLeft, legendTop, color = chartColors.slices }: Ring): ChartOption {
  const left = Math.floor(Math.min((QKWHs.width_window * legendLeft) / 100, QKWHs.width_window - LEGEND_WIDTH));
  const radius = Math.min(RADIUS, left / 2 - 6);
  return {
    color,
    legend: {
      type: 'scroll',
      orient: 'vertical',
      left,
      top: legendTop,
      bottom: 0,
      padding: [2, 0],
      icon: 'rect',
      itemWidth: MARKER,
      itemHeight: MARKER,
      itemGap: 13,
      formatter: '{name}',
      pageFormatter: '{current}/{total}',
      pageIconColor: QKColors.AppMainColor,
      selectedMode: false,
      textStyle: {
        width: Math.floor(QKWHs.width_window - left - MARKER - 12),
        overflow: 'break',
        color: QKColors.default_color,
      },
    },
    series: [
      {
        type: 'pie',
        radius: [radius / 1.9, radius],
        center: [left / 2, '45%'],
        silent: true,
        stillShowZeroSum: true,
        label: { show: false },
        data: slices,
      },
    ],
  };
}

/** Each row's share of the sum of all completion rates. The ring is grey when there are no rows. */
export function targetRing(rows: Wire[]): ChartOption {
  const place = { legendLeft: 55, legendTop: 0 };
  if (!rows.length)
    return ringOption({ ...place, slices: [{ name: '未有数据', value: 0 }], color: [chartColors.none] });
  const slices = rows.map(({ SourceName = '', RealTotal = 0, Total_rate = 0 }) => {
    const name = shortened(SourceName, 4);
    return { name: `${name} ${RealTotal}人 ${Total_rate}%`, value: Number(Total_rate) };
  });
  return ringOption({ ...place, slices });
}

const chart1 = (slices: Slice[]) => ringOption({ slices, legendLeft: 53, legendTop: 17 });

const chart2 = (newStudents: number, oldStudents: number): ChartOption => ({
  grid: { left: '12%', top: '20%', bottom: '12%', right: '8%' },
  xAxis: { type: 'category', data: ['新生', '老生'], axisTick: { show: false } },
  yAxis: { type: 'value', splitNumber: 2, minInterval: 1, splitLine: { lineStyle: { type: 'dashed' } } },
  series: [
    {
      type: 'pictorialBar',
      symbol: 'path://M0,10 L10,10 C5.5,10 5.5,5 5,0 C4.5,5 4.5,10 0,10 z',
      barCategoryGap: '0%',
      silent: true,
      label: { show: true, position: 'top', distance: 15, fontSize: 20, fontWeight: 'bold' },
      itemStyle: {
        color: {
          type: 'linear',
          x: 0,
          y: 0,
          x2: 0,
          y2: 1,
          colorStops: chartColors.peak.map((color, offset) => ({ color, offset })),
        },
      },
      data: [newStudents, oldStudents],
    },
  ],
});

const chart3 = (back: number, enrolled: number): ChartOption => ({
  color: [chartColors.none, chartColors.enrolled],
  title: {
    text: String(back),
    subtext: '转退人次',
    left: 'center',
    top: '35%',
    itemGap: 4,
    textStyle: { fontSize: 26 },
    subtextStyle: { fontSize: 14 },
  },
  series: [
    {
      type: 'pie',
      radius: ['60%', '80%'],
      clockwise: false,
      startAngle: -45,
      silent: true,
      label: { show: false },
      itemStyle: { borderColor: QKColors.whiteBackground, borderWidth: 2 },
      data: [back, enrolled],
    },
  ],
});

export const chartOptions = { signUp: { chart1, chart2, chart3 } };
