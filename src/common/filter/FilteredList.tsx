import { type ReactElement, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture, QKColors, tone } from '@/common/theme';
import { BarButton, ScreenBar } from '../header';
import { type PagedList, PagedListView, SearchResultBar, usePagedList } from '../list';
import type { ListLook } from '../list/ListView';
import type { PageSource } from '../list/readPage';
import type { RowIdentity } from '../list/usePagedList';
import { useHeader } from '../navigation';
import { CellRow } from './cells';
import { type FilterCondition, narrows } from './condition';
import { QKFilterLayer } from './QKFilterLayer';
import type { FilterSwitches } from './switches';

interface Searching<Row, Search> {
  /** What the list asks for when it opens. */
  first: Search;
  load: (search: Search, page: number) => PageSource<Row>;
  pageSize?: number;
  /** Rows to show until the first page is there. */
  initial?: Row[];
  /** False: asks for nothing until it turns true. */
  enabled?: boolean;
  /** What else `load` depends on, such as a tab: another value starts the list over with the same search. */
  query?: unknown;
}

export interface FilteredRows<Row, Search> extends PagedList<Row> {
  search: Search;
  /** What the drawer reported last; it opens with that again. */
  report?: FilterCondition;
  /** Starts over with another search, or with the same one again. */
  startSearch: (search: Search, report?: FilterCondition) => void;
  /** Starts over with the first search, or with that one, and an empty drawer. */
  clear: (search?: Search) => void;
  /** Something is chosen in the drawer. */
  isFiltered: boolean;
  filterOpen: boolean;
  /** Opens the drawer from elsewhere than its button. */
  showFilter: (open?: boolean) => void;
}

/** A paged list together with what it is searched by. */
export function useFilteredList<Row, Search>(
  options: Searching<Row, Search> & RowIdentity<Row>,
): FilteredRows<Row, Search> {
  const { first, load, query, ...paging } = options;
  type Current = { search: Search; report?: FilterCondition; times: number };
  const [{ search, report, times }, setCurrent] = useState<Current>({ search: first, times: 0 });
  const [filterOpen, setFilterOpen] = useState(false);
  const list = usePagedList<Row>({ ...paging, load: (page) => load(search, page), query: [times, query] });
  return {
    ...list,
    search,
    report,
    startSearch: (next, chosen) =>
      setCurrent((last) => ({ search: next, report: chosen ?? last.report, times: last.times + 1 })),
    clear: (next = first) => setCurrent((last) => ({ search: next, times: last.times + 1 })),
    isFiltered: !!report && narrows(report),
    filterOpen,
    showFilter: (open = true) => setFilterOpen(open),
  };
}

interface Props<Row, Search> extends ListLook {
  list: FilteredRows<Row, Search>;
  children: (row: Row, index: number) => ReactElement | null;
  /** The sections of the filter drawer; without them there is no drawer. */
  filter?: FilterSwitches;
  /** What the list asks for after "确定" in the drawer. Absent: the whole report, laid over the search. */
  searchOf?: (report: FilterCondition, search: Search) => Search;
  /** False: the screen opens the drawer itself, with `list.showFilter()`. */
  filterButton?: boolean;
  /** For routes without a header; without a title the buttons, if there are any, go into the navigator's. */
  title?: string;
  /** Buttons before and after the filter's. */
  before?: ReactNode;
  right?: ReactNode;
  /** Above the rows, such as tabs; it stays when they scroll. */
  top?: ReactNode;
  /** `SearchCell`s and `ChoiceCell`s, side by side under `top`. */
  cells?: ReactNode;
  /** Given: the bar "搜索结果：共N条" shows, and "清除结果" calls it. */
  onClear?: () => void;
}

const HeaderButtons = ({ children }: { children: ReactNode }) => {
  useHeader({ headerRight: () => <View style={styles.buttons}>{children}</View> });
  return null;
};

/** `marked`: the list is narrowed at present. */
export const FilterButton = ({ marked, onPress }: { marked?: boolean; onPress: () => void }) => (
  <BarButton title="筛选" onPress={onPress}>
    <Picture name="icons.ico_filter" size={22} style={styles.icon} />
    {marked && <View style={styles.dot} />}
  </BarButton>
);

/** How many rows the search found, once that is known. */
const totalOf = ({ state, total, rows }: PagedList<unknown>) =>
  state === 'loading' || state === 'failed' ? undefined : (total ?? rows.length);

/**
 * A list that is searched: with a filter drawer, with cells above its rows, or with both.
 *
 *     const payments = useFilteredList({ first: { pageSize: 15 }, load: (search, pageIndex) => list({ ...search, pageIndex }) });
 *     <FilteredList list={payments} filter={{ is_realname: true }} searchOf={(report, search) => ({ ...search, ... })}>
 */
export function FilteredList<Row, Search extends object>(props: Props<Row, Search>) {
  const { list, children, filter, searchOf, filterButton = true, title, before, right, ...rest } = props;
  const { top, cells, onClear, ...look } = rest;
  const { report, search } = list;
  const hasButton = !!filter && filterButton;
  const buttons = (hasButton || !!before || !!right) && (
    <>
      {before}
      {hasButton && <FilterButton marked={list.isFiltered} onPress={() => list.showFilter()} />}
      {right}
    </>
  );
  return (
    <View style={styles.page}>
      {title !== undefined && <ScreenBar title={title} right={buttons} />}
      {title === undefined && buttons && <HeaderButtons>{buttons}</HeaderButtons>}
      {top}
      {!!cells && <CellRow>{cells}</CellRow>}
      {onClear && <SearchResultBar total={totalOf(list as PagedList<unknown>)} onClear={() => onClear()} />}
      <PagedListView {...look} list={list}>
        {children}
      </PagedListView>
      {filter && list.filterOpen && (
        <QKFilterLayer
          {...filter}
          // The drawer looks for its sender among the search's keywords.
          condition={report ? { ...report, Keyword: report.drSender } : search}
          onCallback={(chosen) => {
            list.showFilter(false);
            if (chosen) list.startSearch(searchOf ? searchOf(chosen, search) : { ...search, ...chosen }, chosen);
          }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  buttons: { flexDirection: 'row' },
  dot: { position: 'absolute', top: 8, right: 6, width: 7, height: 7, borderRadius: 4, backgroundColor: tone.brand },
  icon: { tintColor: tone.brand },
});
