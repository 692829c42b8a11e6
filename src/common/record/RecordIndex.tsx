/*
 * Shows a paged list of records and opens the overlays and the detail route that work on them. The
 * search condition in `searched` drives `usePagedList`; each loaded page also passes through
 * `takeFrom`, which supplies the option lists for cards, search and forms. A tap leads to the form
 * or the detail, and both report back through the same `viewCallback`, which reloads the list
 * after a change and closes the overlay.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { anytime } from '@/common/controls';
import { BarButton } from '@/common/header';
import { PagedListView, SearchResultBar, usePagedList } from '@/common/list';
import { useHeader, useNavigation } from '@/common/navigation';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { type RecordKind, type Report, wordsOf } from './kind';
import { RecordCard } from './RecordCard';
import { RecordForm } from './RecordForm';
import { RecordSearch } from './RecordSearch';
import { useLists } from './useLists';

/** The list screen of a kind of record, with search, and buttons to add and open records. */
export function RecordIndex<Row, Values extends object>({ of: kind }: { of: RecordKind<Row, Values> }) {
  const { query = { Status: -1 }, pageSize = 15, search, canAdd = true, keeps } = kind;
  const words = wordsOf(kind);
  const navigation = useNavigation();
  // `times` rises with each search, so repeating the same condition still gives the list a
  // different query.
  const [searched, setSearched] = useState({ condition: query, found: false, times: 0 });
  // Holds at most one overlay: the search, or the form for `row`, where an empty row means a new
  // record.
  const [open, setOpen] = useState<'search' | { row: Partial<Row> }>();
  const { listsNow, loaded, ownCame, takeFrom } = useLists(kind);

  const list = usePagedList<Row>({
    query: searched,
    pageSize,
    keyOf: kind.idOf,
    // Page index and size come last, so a condition can't override them. The option lists are
    // taken before `keeps` drops rows; the total isn't adjusted, so a page may show fewer rows
    // than `pageSize`.
    load: async (pageIndex) => {
      if (kind.ownListsFirst) await ownCame.current;
      const page = await call(kind.load({ ...searched.condition, pageIndex, pageSize }), QKI18n.get(words.notLoaded));
      if (page.ok) takeFrom(page.data);
      return keeps ? { ...page, rows: page.rows.filter(keeps) } : page;
    },
  });
  const lists = listsNow(list.state === 'failed' ? list.retry : undefined);
  const searchFor = (condition: object, found: boolean) => setSearched({ condition, found, times: searched.times + 1 });

  // A report without `is_changed`, as after a cancel, closes the overlay without a request.
  const viewCallback: Report = (result) => {
    if (result?.is_changed) void (kind.changeShowsPage1 ? list.reloadFirst() : list.reload());
    setOpen(undefined);
  };
  const show = (row: Row) => {
    if (!kind.detail || kind.isNew?.(row)) setOpen({ row });
    else navigation.open(kind.detail, { currentDataModel: row, viewCallback, followed: list.followed, ...loaded });
  };
  // True if the tap leads to a detail that can cope with an outdated row. Other taps are not
  // wrapped in `anytime`, since a form would start from that row.
  const isReadFirst = (row: Row) => kind.detail && !kind.isNew?.(row) && !kind.ownDetail;

  // Ends after a failed first load too, because the state is then no longer 'loading'.
  const waits = kind.iconsWait && list.page === 0 && list.state === 'loading';
  const icon = (title: string, name: 'icons.search' | 'icons.add', onPress: () => void) => (
    <BarButton title={QKI18n.get(title)} disabled={waits} onPress={onPress}>
      <Picture name={name} size={22} style={styles.icon} />
    </BarButton>
  );
  useHeader({
    headerRight: () => (
      <View style={styles.icons}>
        {search && icon('Search', 'icons.search', () => setOpen('search'))}
        {canAdd && icon('Create', 'icons.add', () => setOpen({ row: {} }))}
      </View>
    ),
  });

  // The pager needs more than one page: with a size of 15, a total of 15 hides it and 16 shows it.
  // An empty `notFound` text falls back to `empty`.
  return (
    <View style={styles.screen}>
      {searched.found && <SearchResultBar of={list} onClear={() => searchFor(kind.cleared ?? query, false)} />}
      <PagedListView
        list={list}
        pager={(list.total ?? 0) > pageSize}
        emptyTips={QKI18n.get((searched.found && words.notFound) || words.empty)}
        contentContainerStyle={styles.rows}
        separator={() => <View style={styles.gap} />}
      >
        {(row) => (
          <RecordCard
            card={kind.card(row, lists)}
            onPress={isReadFirst(row) ? anytime(() => show(row)) : () => show(row)}
            onEdit={kind.editsInList ? () => setOpen({ row }) : undefined}
          />
        )}
      </PagedListView>
      {open === 'search' && search && (
        <RecordSearch
          of={search}
          lists={lists}
          viewCallback={viewCallback}
          search={(criteria) => {
            // Builds on the present condition: searching '室' turns { Status: -1 } into { Status:
            // -1, name: '室' }. Emptied fields arrive as undefined and overwrite their earlier
            // values.
            searchFor({ ...searched.condition, ...criteria }, true);
            setOpen(undefined);
          }}
        />
      )}
      {typeof open === 'object' && <RecordForm of={kind} row={open.row} lists={lists} viewCallback={viewCallback} />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: QKColors.bodybj },
  icons: { flexDirection: 'row', paddingRight: space.xs },
  icon: { tintColor: tone.brand },
  rows: { padding: space.m },
  gap: { height: space.m },
});
