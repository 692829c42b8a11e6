/*
 * Shows one trend response as a line chart, by month also as a bar chart, and as a table that
 * grows while the user scrolls. A chosen period replaces `params`, from which `useLoaded` makes
 * the request; `trendOf` then turns the rows into points for the charts and rows for the table.
 * The whole table is in memory by then, so scrolling only raises the number of rendered rows and
 * sends no request.
 */
import { useMemo, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ChartView } from '@/common/chart';
import { Page } from '@/common/controls';
import { ScreenBar } from '@/common/header';
import { useLoaded } from '@/common/hooks';
import { FailedFooter, LoadedFooter, LoadingFooter, useEndNear } from '@/common/list';
import { type Column, DataTable } from '@/common/table';
import { QKColors, space, tone } from '@/common/theme';
import { callConfirmed } from '@/core/operation';
import { type TrendQuery, trendAnalysis } from './operations';
import { PeriodCard } from './PeriodCard';
import { AMOUNTS, TREND_PERIODS, type TrendPoint, trendOf, trendQuery } from './trend';
import { barOption, lineOption } from './trendChartOptions';

/**
 * Both the number of rows at first and the number added each time the end comes near.
 */
const ROWS_A_SCROLL = 10;

/**
 * The amounts of a row have no names, only places: column `place` reads `amounts[place]`, so both
 * must follow the order of `AMOUNTS`.
 */
const columns: Column<TrendPoint>[] = [
  { title: '日期', width: 1.6, cell: (row) => row.ticket },
  ...AMOUNTS.map(({ name }, place) => ({ title: name, width: 1, cell: (row: TrendPoint) => row.amounts[place] })),
];

interface SwitchProps {
  title: string;
  dateType: number;
  /** Also called for the selected period. */
  setDateParameter: (query: TrendQuery) => void;
}

/**
 * Tabs count from 0 and `dateType` from 1: tab 2 leads to `dateType` 3, and 3 - 1 marks tab 2 as
 * chosen. This holds only while `TREND_PERIODS` is ordered by `dateType` without gaps.
 */
const TrendPeriodSwitch = ({ title, dateType, setDateParameter }: SwitchProps) => (
  <PeriodCard
    title={title}
    tabs={TREND_PERIODS.map(({ label }) => label)}
    chosen={dateType - 1}
    onChoose={(tab) => setDateParameter(trendQuery(tab))}
  />
);

/** The development of sales by day, week or month, as line chart, bar chart and table. */
export function TrendAnalysis() {
  const [params, setParams] = useState(() => trendQuery(0));
  const { reply, rows, loading, failed, reload } = useLoaded((query) => callConfirmed(trendAnalysis(query)), params);
  const { table, points } = useMemo(() => trendOf(rows, params.dateType), [rows, params]);

  // A new response starts with its first ten rows.
  const [grown, setGrown] = useState({ reply, rows: ROWS_A_SCROLL });
  // The count is valid only for the reply it was made for. If 30 rows were shown and a new reply
  // arrives, the comparison fails and this same render is back at 10, without an effect to reset
  // the state.
  const shown = grown.reply === reply ? grown.rows : ROWS_A_SCROLL;
  // Also true for an empty table (10 >= 0), so that the footer then depends on `failed` and
  // `loading` alone.
  const loadCompleted = shown >= table.length;
  // With 25 rows the count goes 10, 20, 30 and then stops; `slice` accepts an end beyond the last
  // row.
  const showMore = () => loadCompleted || setGrown({ reply, rows: shown + ROWS_A_SCROLL });
  const scrolling = useEndNear(showMore, 0.05);

  return (
    <Page white bar={<ScreenBar title="销售趋势分析" />}>
      <ScrollView {...scrolling}>
        <TrendPeriodSwitch title="统计频率" dateType={params.dateType} setDateParameter={setParams} />
        <View>
          <ChartView label="销售趋势折线图" option={lineOption(points)} height={300} />
          {loading && <Text style={styles.loading}>正在加载数据...</Text>}
        </View>
        {params.dateType === 3 && <ChartView label="销售趋势柱状图" option={barOption(points)} height={350} />}
        <Text style={styles.unit}>单位：万元</Text>
        <DataTable columns={columns} rows={table.slice(0, shown)} />
        <View style={styles.footer}>
          {!loadCompleted && <LoadingFooter text="加载中~" />}
          {loadCompleted && failed && <FailedFooter onPress={reload} />}
          {loadCompleted && !failed && !loading && <LoadedFooter text="全部都在这里啦~" />}
        </View>
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  loading: { position: 'absolute', top: space.xs, alignSelf: 'center', fontSize: 13, color: tone.placeholder },
  unit: {
    marginTop: space.l,
    padding: space.m,
    borderTopWidth: space.s,
    borderTopColor: QKColors.bodybj,
    fontSize: 12,
    textAlign: 'right',
    color: tone.placeholder,
  },
  footer: { height: 72, justifyContent: 'center' },
});
