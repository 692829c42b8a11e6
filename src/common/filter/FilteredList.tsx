import { type ReactElement, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture, type PictureName, QKColors, tone } from '@/common/theme';
import { BarButton, ScreenBar } from '../header';
import { PagedListView, SearchResultBar, usePagedList } from '../list';
import type { ListLook } from '../list/ListView';
import type { PageSource } from '../list/readPage';
import type { FollowableList, RowIdentity } from '../list/usePagedList';
import { useHeader } from '../navigation';
import { CellRow } from './cells';
import { type FilterCondition, narrows } from './condition';
import { QKFilterLayer } from './QKFilterLayer';
import type { FilterSwitches } from './switches';

interface Searching<Row, Search> {
  /** The first search. */
  first: Search;
  load: (search: Search, page: number) => PageSource<Row>;
  pageSize?: number;
  /** Rows to show until the first page is loaded. */
  initial?: Row[];
  /** False: loads nothing until it turns true. */
  enabled?: boolean;
  /** Other values that `load` depends on, such as a tab. If they change, the list starts over with the same search. */
  query?: unknown;
}

export interface FilteredRows<Row, Search> extends FollowableList<Row> {
  search: Search;
  /** The last choice in the filter drawer, to open it with again. */
  report?: FilterCondition;
  /** Starts over with another search, or with the same one. */
  startSearch: (search: Search, report?: FilterCondition) => void;
  /** Starts over with the given search, or the first one, and an empty filter. */
  clear: (search?: Search) => void;
  /** The filter drawer excludes something. */
  isFiltered: boolean;
  filterOpen: boolean;
  /** Opens or closes the filter drawer. */
  showFilter: (open?: boolean) => void;
}

/** A paged list with its search and filter. */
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
  /** The sections of the filter drawer. Absent: no drawer. */
  filter?: FilterSwitches;
  /** Returns the search after "确定" in the drawer. By default, the whole report is merged into the present search. */
  searchOf?: (report: FilterCondition, search: Search) => Search;
  /** False: no filter button, since the screen calls `list.showFilter()`. */
  filterButton?: boolean;
  /** For routes without a header. Without a title, any buttons are added to the header of the route. */
  title?: string;
  /** Buttons before and after the filter button. */
  before?: ReactNode;
  right?: ReactNode;
  /** Shown above the rows, such as tabs. Doesn't scroll. */
  top?: ReactNode;
  /** `SearchCell`s and `ChoiceCell`s, side by side below `top`. */
  cells?: ReactNode;
  /** If given, shows the bar "搜索结果：共N条", whose "清除结果" calls it. */
  onClear?: () => void;
}

const HeaderButtons = ({ children }: { children: ReactNode }) => {
  useHeader({ headerRight: () => <View style={styles.buttons}>{children}</View> });
  return null;
};

interface FilterButtonProps {
  /** A filter is active. */
  marked?: boolean;
  title?: string;
  icon?: PictureName;
  onPress: () => void;
}

export const FilterButton = ({ marked, title = '筛选', icon = 'icons.ico_filter', onPress }: FilterButtonProps) => (
  <BarButton title={title} onPress={onPress}>
    <Picture name={icon} size={22} style={styles.icon} />
    {marked && <View style={styles.dot} />}
  </BarButton>
);

/**
 * A list with search and filter: a drawer, cells above the rows, or both.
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
      {onClear && <SearchResultBar of={list} onClear={() => onClear()} />}
      <PagedListView {...look} list={list}>
        {children}
      </PagedListView>
      {filter && list.filterOpen && (
        <QKFilterLayer
          {...filter}
          // The drawer expects the sender in `Keyword`.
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
