import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { toastShort } from '@/common/dialog';
import { useLatest } from '@/common/hooks';
import { FailedFooter, LoadedFooter, useEndNear, usePagedList } from '@/common/list';
import { space, tone } from '@/common/theme';
import { callConfirmed } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import type { Wire } from '@/core/types';
import { SalesCards, TotalsPanel } from './cards';
import { DATE_HEADER_HEIGHT, type DateProps, isSameRange, SalesDateHeader, SalesDateRangeBar } from './dateBars';
import type { DateRange, SalesFilter } from './operations';
import type { Report } from './reports';
import { SnappingScroll } from './SnappingScroll';

const PAGE_SIZE = 10;
const NO_TOTALS = {};

interface Props {
  report: Report;
  search: { query: DateRange & SalesFilter; times: number };
  dates: DateProps;
}

/**
 * The results of a search below the dates: the totals, then a card for each group. New pages arrive while the user is
 * scrolling, so each must render as little as possible: the parts are memoised, and the screen around them doesn't
 * re-render.
 */
export function SalesFigures({ report, search, dates }: Props) {
  const [total, setTotal] = useState<Wire>();
  const [showQuickFilter, setShowQuickFilter] = useState(false);

  const latest = useLatest();
  const list = usePagedList<Wire>({
    pageSize: PAGE_SIZE,
    readOnly: true,
    query: search,
    load: async (PageIndex): Promise<Outcome> => {
      const request = callConfirmed(report.list({ PageIndex, PageSize: PAGE_SIZE, ...search.query }));
      const first = PageIndex === 1 ? await latest(request) : undefined;
      if (first?.ok) setTotal(first.data.data_sumInfo ?? NO_TOTALS);
      else if (first) toastShort(first.message);
      const reply = await request;
      return reply.total === 0 ? { ...reply, rows: [] } : reply;
    },
  });
  const starting = list.state === 'loading' || list.superseded;
  const loading = starting || list.next === 'loading';
  const failed = list.state === 'failed' || list.next === 'failed';
  // After a change of the dates, the figures go until the next search, since they are those of other days.
  const isOfDates = isSameRange(dates.range, search.query);
  // Loads the next page one screen ahead, so that the user never reaches the end.
  const scrolling = useEndNear((mayRetry) => isOfDates && list.more(mayRetry), 1);

  return (
    <View style={styles.page}>
      <SnappingScroll
        {...scrolling}
        covered={DATE_HEADER_HEIGHT}
        onScroll={(event) => {
          setShowQuickFilter(event.nativeEvent.contentOffset.y > event.nativeEvent.layoutMeasurement.height);
          scrolling.onScroll(event);
        }}
      >
        {/* Doesn't re-render for every page once its button is scrolled out of view. */}
        <SalesDateRangeBar {...dates} loading={loading && !showQuickFilter} />
        {total && isOfDates ? (
          <>
            <TotalsPanel report={report} total={starting || failed ? NO_TOTALS : total} />
            {!starting && <SalesCards report={report} records={list.rows} />}
            <View style={styles.footer}>
              {loading && <Text style={styles.loading}>加载中...</Text>}
              {failed && <FailedFooter onPress={list.retry} />}
              {!loading && ['end', 'empty'].includes(list.state) && <LoadedFooter text="全部都在这里啦~" />}
            </View>
          </>
        ) : (
          // In a browser the scroll view's content is a plain block, in which a text without this frame wouldn't wrap.
          <View style={styles.hintFrame}>
            <Text style={styles.hint}>请选择日期范围进行统计，或自定义所需要的日期范围。</Text>
          </View>
        )}
      </SnappingScroll>
      {showQuickFilter && <SalesDateHeader {...dates} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  hintFrame: { padding: space.xl * 2 },
  hint: { fontSize: 14, lineHeight: 22, textAlign: 'center', color: tone.placeholder },
  footer: { height: 72, justifyContent: 'center' },
  loading: { fontSize: 12, textAlign: 'center', color: tone.placeholder },
});
