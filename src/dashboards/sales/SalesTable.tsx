import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Page } from '@/common/controls';
import { toastShort } from '@/common/dialog';
import { BarButton, ScreenBar } from '@/common/header';
import { Picture, tone } from '@/common/theme';
import { lastDays } from './dateBars';
import type { SalesFilter } from './operations';
import type { Report } from './reports';
import { SalesFigures } from './SalesFigures';
import { SalesFilterDrawer } from './SalesFilterDrawer';

/** The sales of a date range, grouped as defined by the report. Holds the dates, the filter and the search. */
export function SalesTable({ report }: { report: Report }) {
  const [range, setRange] = useState(() => lastDays(1));
  const [filter, setFilter] = useState<SalesFilter>({});
  // Changing dates or filter doesn't start a search. All pages of a search use the values from when it started.
  const [search, setSearch] = useState({ query: range, times: 0 });
  const [showFilter, setShowFilter] = useState(false);

  const onSearch = (dates = range) => {
    setRange(dates);
    if (dates.endDate < dates.startDate) return toastShort('开始日期应在截至日期之前');
    setSearch(({ times }) => ({ query: { ...dates, ...filter }, times: times + 1 }));
  };

  const filtered = Object.values(filter).some((value) => value != null);
  const filterButton = (
    <BarButton title={filtered ? '筛选（已设置）' : '筛选'} onPress={() => setShowFilter(true)}>
      <Picture name={filtered ? 'order.FilterActive' : 'order.Filter'} size={22} style={styles.icon} />
    </BarButton>
  );
  return (
    <Page bar={<ScreenBar title={report.title} right={filterButton} />}>
      <SalesFilterDrawer
        open={showFilter}
        switches={report.filters}
        filter={filter}
        onChange={setFilter}
        onClose={() => setShowFilter(false)}
        onDoFilter={() => {
          setShowFilter(false);
          onSearch();
        }}
      />
      <SalesFigures report={report} search={search} dates={{ range, setDateParameter: setRange, onSearch }} />
    </Page>
  );
}

const styles = StyleSheet.create({ icon: { tintColor: tone.brand } });
