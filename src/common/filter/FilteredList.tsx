import { type ReactElement, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture, QKColors, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { BarButton, ScreenBar } from '../header';
import { type PagedList, PagedListView, usePagedList } from '../list';
import type { ListLook } from '../list/ListView';
import type { PageSource } from '../list/readPage';
import { useHeader } from '../navigation';
import type { FilterCondition } from './condition';
import { QKFilterLayer } from './QKFilterLayer';
import type { FilterSwitches } from './switches';

interface Options<Row, Search> {
  /** What the list asks for when it opens. */
  first: Search;
  load: (search: Search, page: number) => PageSource<Row>;
  pageSize?: number;
  keyOf?: (row: Row) => string | number | null | undefined;
}

export interface FilteredRows<Row, Search> extends PagedList<Row> {
  search: Search;
  /** Starts over with another search, or with the same one again. */
  ask: (search: Search) => void;
}

/** A paged list together with what it is searched by. */
export function useFilteredList<Row, Search>({ first, load, ...options }: Options<Row, Search>) {
  const [{ search, times }, setAsked] = useState({ search: first, times: 0 });
  const list = usePagedList<Row>({ ...options, load: (page) => load(search, page), query: times });
  const ask = (next: Search) => setAsked({ search: next, times: times + 1 });
  return { ...list, search, ask } as FilteredRows<Row, Search>;
}

interface Props<Row, Search> extends ListLook {
  list: FilteredRows<Row, Search>;
  children: (row: Row, index: number) => ReactElement | null;
  /** The sections of the filter drawer. */
  filter: FilterSwitches;
  /** What the list asks for after "确定" in the drawer. */
  searchOf: (report: FilterCondition, search: Search) => Search;
  /** For routes without a header; without a title the buttons go into the navigator's. */
  title?: string;
  /** Buttons beside the filter's. */
  right?: ReactNode;
  /** Above the rows, such as tabs; it stays when they scroll. */
  top?: ReactNode;
}

const HeaderButtons = ({ children }: { children: ReactNode }) => {
  useHeader({ headerRight: () => <View style={styles.buttons}>{children}</View> });
  return null;
};

/**
 * A list with a filter drawer:
 *
 *     const payments = useFilteredList({ first: { pageSize: 15 }, load: (search, pageIndex) => list({ ...search, pageIndex }) });
 *     <FilteredList list={payments} filter={{ is_realname: true }} searchOf={(report, search) => ({ ...search, ... })}>
 */
export function FilteredList<Row, Search extends object>(props: Props<Row, Search>) {
  const { list, children, filter, searchOf, title, right, top, ...look } = props;
  const [open, setOpen] = useState(false);
  const [report, setReport] = useState<FilterCondition>();
  const buttons = (
    <>
      <BarButton title={QKI18n.get('筛选')} onPress={() => setOpen(true)}>
        <Picture name="icons.ico_filter" size={22} style={styles.icon} />
      </BarButton>
      {right}
    </>
  );
  return (
    <View style={styles.page}>
      {title === undefined ? <HeaderButtons>{buttons}</HeaderButtons> : <ScreenBar title={title} right={buttons} />}
      {top}
      <PagedListView {...look} list={list}>
        {children}
      </PagedListView>
      {open && (
        <QKFilterLayer
          {...filter}
          // The drawer looks for its sender among the search's keywords.
          condition={report ? { ...report, Keyword: report.drSender } : list.search}
          onCallback={(chosen) => {
            setOpen(false);
            if (!chosen) return;
            setReport(chosen);
            list.ask(searchOf(chosen, list.search));
          }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  buttons: { flexDirection: 'row' },
  icon: { tintColor: tone.brand },
});
