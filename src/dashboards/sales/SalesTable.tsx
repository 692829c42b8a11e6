import { useDeferredValue, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Page } from '@/common/controls';
import { toastShort } from '@/common/dialog';
import { BarButton, ScreenBar } from '@/common/header';
import { useLatest, useLoaded } from '@/common/hooks';
import { FailedFooter, LoadedFooter, LoadingFooter, usePagedList } from '@/common/list';
import { Picture, space, tone } from '@/common/theme';
import type { Wire } from '@/core/types';
import { SalesCard, TotalsPanel } from './cards';
import { DATE_HEADER_HEIGHT, lastDays, SalesDateHeader, SalesDateRangeBar } from './dateBars';
import { callReport, dictionaryData, type SalesFilter } from './operations';
import type { Report } from './reports';
import { SalesFilterDrawer } from './SalesFilterDrawer';
import { SnappingScroll } from './SnappingScroll';
import { useEndNear } from './useEndNear';

const PAGE_SIZE = 10;
const NO_CARDS: Wire[] = [];

/** The sales of a date range, grouped as the report says: the totals, then a card for each group. */
export function SalesTable({ report }: { report: Report }) {
  const [range, setRange] = useState(() => lastDays(1));
  const [filter, setFilter] = useState<SalesFilter>({});
  // Dates and filter change without a search; all pages of a search ask with what held when it began.
  const [search, setSearch] = useState({ query: range, times: 0 });
  const [total, setTotal] = useState<Wire>();
  const [showFilter, setShowFilter] = useState(false);
  const [showQuickFilter, setShowQuickFilter] = useState(false);

  const dictionary = useLoaded(() => callReport(dictionaryData()));
  const latest = useLatest();
  const list = usePagedList<Wire>({
    pageSize: PAGE_SIZE,
    query: search,
    load: async (PageIndex) => {
      const request = callReport(report.list({ PageIndex, PageSize: PAGE_SIZE, ...search.query }));
      const first = PageIndex === 1 ? await latest(request) : undefined;
      if (first?.ok) setTotal(first.data.data_sumInfo ?? {});
      else if (first) toastShort(first.message);
      const reply = await request;
      return reply.total === 0 ? { ...reply, rows: [] } : reply;
    },
  });
  const starting = list.state === 'loading' || list.refreshing;
  const loading = starting || list.next === 'loading';
  const failed = list.state === 'failed' || list.next === 'failed';
  // New cards are drawn between the frames of a running swipe, not all in one.
  const cards = useDeferredValue(starting ? NO_CARDS : list.rows);

  const onSearch = (dates = range) => {
    setRange(dates);
    if (dates.endDate < dates.startDate) return toastShort('开始日期应在截至日期之前');
    if (failed && total) setTotal({});
    setSearch(({ times }) => ({ query: { ...dates, ...filter }, times: times + 1 }));
  };
  // The next page is asked for a swipe ahead, so that the swipe finds its cards.
  const scrolling = useEndNear(() => cards === list.rows && list.more(), 1);

  const dates = { range, setDateParameter: setRange, onSearch };
  const filtered = report.filters.some((field) => filter[field] != null);
  const filterButton = (
    <BarButton title={filtered ? '筛选（已设置）' : '筛选'} onPress={() => setShowFilter(true)}>
      <Picture name={filtered ? 'order.FilterActive' : 'order.Filter'} size={22} style={styles.icon} />
    </BarButton>
  );
  return (
    <Page bar={<ScreenBar title={report.title} right={filterButton} />}>
      <View style={styles.page}>
        <SnappingScroll
          {...scrolling}
          covered={DATE_HEADER_HEIGHT}
          onScroll={(event) => {
            setShowQuickFilter(event.nativeEvent.contentOffset.y > event.nativeEvent.layoutMeasurement.height);
            scrolling.onScroll(event);
          }}
        >
          <SalesDateRangeBar {...dates} loading={loading} />
          {total ? (
            <>
              <TotalsPanel report={report} total={failed ? {} : total} />
              <View role="list">
                {!starting &&
                  // biome-ignore lint/suspicious/noArrayIndexKey: groups have no id and never move
                  cards.map((record, index) => <SalesCard key={index} report={report} record={record} />)}
              </View>
              <View style={styles.footer}>
                {loading && <LoadingFooter text="加载中..." />}
                {failed && <FailedFooter text="点击重新加载" onPress={list.retry} />}
                {!loading && ['end', 'empty'].includes(list.state) && <LoadedFooter text="全部都在这里啦~" />}
              </View>
            </>
          ) : (
            <Text style={styles.hint}>请选择日期范围进行统计，或自定义所需要的日期范围。</Text>
          )}
        </SnappingScroll>
        {showQuickFilter && <SalesDateHeader {...dates} />}
      </View>
      {showFilter && (
        <SalesFilterDrawer
          fields={report.filters}
          dictionary={dictionary.reply?.data?.data_list}
          filter={filter}
          onChange={setFilter}
          onClose={() => setShowFilter(false)}
          onDoFilter={() => {
            setShowFilter(false);
            onSearch();
          }}
        />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  icon: { tintColor: tone.brand },
  hint: { padding: space.xl * 2, fontSize: 14, lineHeight: 22, textAlign: 'center', color: tone.placeholder },
  footer: { height: 72, justifyContent: 'center' },
});
