import {
  memo,
  type ReactElement,
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import {
  FlatList,
  type FlatListProps,
  InteractionManager,
  Keyboard,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';
import { type PictureName, pictureOf, QKColors, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { anytime, dropWaitingPress, StaleGuard } from '../controls/StaleGuard';
import { Tap } from '../controls/Tap';
import { EmptyPicture } from './EmptyView';
import { FailedFooter, FOOTER_HEIGHT, LoadedFooter, LoadingFooter } from './footers';
import { LoadFailure } from './LoadFailure';
import { Outlines } from './Outlines';
import { PagerBar } from './PagerBar';
import { PullControl } from './PullControl';
import { countOf } from './pagedRows';
import { renderKeys } from './pageRows';
import { RowGuard } from './RowGuard';
import { underSearch } from './underSearch';
import { useListEnd } from './useEndNear';
import { loadStateOf, type PagedList } from './usePagedList';

type Passed =
  'contentContainerStyle' | 'onScroll' | 'onScrollBeginDrag' | 'onScrollEndDrag' | 'numColumns' | 'extraData';

export interface ListLook extends Partial<Pick<FlatListProps<unknown>, Passed>> {
  style?: StyleProp<ViewStyle>;
  renderHeader?: () => ReactElement | null;
  /** The rows are as wide as the screen. Otherwise they are cards. */
  wideRows?: boolean;
  /** Rendered between the rows. */
  separator?: () => ReactElement | null;
  /** For an empty list: a text under a picture, or a view of your own. */
  emptyTips?: string;
  emptyPicture?: PictureName;
  renderEmptyView?: () => ReactNode;
  /** Shown under the spinner of a pull to refresh. */
  refreshTitle?: string;
  /** Shown briefly after a pull to refresh. */
  refreshableTitleRefreshEnd?: string;
  allLoadedText?: string;
  pageLoadedStyle?: StyleProp<ViewStyle>;
}

export interface ListHandle {
  onScrollToIndex: (index: number) => void;
  scrollToTop: () => void;
}

interface Props<Row> extends ListLook {
  list: PagedList<Row>;
  renderItem: (row: Row, index: number) => ReactElement | null;
  /** Shows one page at a time, with a bar below to turn pages. */
  pager?: boolean;
  ref?: Ref<ListHandle>;
}

interface CellProps<Row> {
  row: Row;
  index: number;
  draw: Props<Row>['renderItem'];
}

// In a browser, further rows wait for an idle moment, of which there is none while the user scrolls. With a deadline, they
// wait for a timer.
if (Platform.OS === 'web')
  (InteractionManager as unknown as Record<'setDeadline', (ms: number) => void>).setDeadline(8);

/** Memoised, since FlatList renders all its cells again and again while it scrolls. */
const Cell = memo(<Row,>({ row, index, draw }: CellProps<Row>) => draw(row, index)) as <Row>(
  props: CellProps<Row>,
) => ReactElement | null;

/** The next page is requested when fewer than this many screen heights are left below. */
const END_NEAR = 0.5;

/** Renders a paged list: its rows, or that it is loading, empty or failed. */
export function ListView<Row>({ list, renderItem, pager = false, ref, style, ...look }: Props<Row>) {
  const { rows, state, keyOf } = list;
  const keys = renderKeys(rows, keyOf);
  const loadState = loadStateOf(list);
  const { renderHeader, wideRows, separator, refreshableTitleRefreshEnd, allLoadedText, pageLoadedStyle, ...rest } =
    look;
  const { emptyTips, emptyPicture, renderEmptyView, refreshTitle, contentContainerStyle, ...passed } = rest;
  const view = useRef<FlatList<Row>>(null);
  const [pulled, setPulled] = useState(false);
  const [updated, setUpdated] = useState(false);

  useImperativeHandle(ref, () => ({
    onScrollToIndex: (index) => view.current?.scrollToIndex({ index }),
    scrollToTop: () => view.current?.scrollToOffset({ offset: 0 }),
  }));
  useEffect(() => {
    if (!updated) return;
    const timer = setTimeout(() => setUpdated(false), 1200);
    return () => clearTimeout(timer);
  }, [updated]);

  const { scrollReset } = list;
  useEffect(() => {
    if (scrollReset > 0) view.current?.scrollToOffset({ offset: 0, animated: false });
  }, [scrollReset]);

  const pull = async () => {
    setPulled(true);
    const came = await list.pullToRefresh();
    setPulled(false);
    setUpdated(came);
  };

  const end = useListEnd((mayRetry) => pager || list.more(mayRetry), END_NEAR);
  const scrolled = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    look.onScroll?.(event);
    end.scrolling.onScroll(event);
  };

  const emptyView = () => {
    if (state === 'loading') {
      const padded = !!StyleSheet.flatten(contentContainerStyle)?.padding;
      return <Outlines label="正在努力加载数据中..." padded={padded} wide={wideRows} />;
    }
    if (state === 'waiting') return null;
    if (state === 'empty' && renderEmptyView) return renderEmptyView();
    if (state === 'failed') return <LoadFailure message={list.message} onRetry={list.retry} />;
    const tips = emptyTips ?? '暂无数据';
    // Like a tap beside it, one on the picture also closes the keyboard of a search.
    const press = anytime(() => {
      Keyboard.dismiss();
      void pull();
    });
    return (
      <Tap aria-label={`${tips}，点击刷新`} onPress={press}>
        <EmptyPicture source={emptyPicture && pictureOf(emptyPicture)}>
          <Text style={styles.tips}>{tips}</Text>
        </EmptyPicture>
      </Tap>
    );
  };
  const footer = () => {
    if (pager || !rows.length) return null;
    if (list.next === 'loading') return <LoadingFooter />;
    if (list.next === 'failed') return <FailedFooter onPress={list.retry} />;
    if (state === 'end') return <LoadedFooter text={allLoadedText ?? QKI18n.get('LoadEnd')} style={pageLoadedStyle} />;
    return <View style={styles.room} />;
  };

  return (
    <View style={[styles.frame, style]} onLayout={end.onLayout}>
      <FlatList
        ref={view}
        {...(passed as Partial<FlatListProps<Row>>)}
        style={styles.list}
        contentContainerStyle={[styles.content, contentContainerStyle]}
        data={rows}
        keyExtractor={(_, index) => keys[index]!}
        renderItem={({ item, index }) => (
          <>
            <RowGuard row={item}>
              <StaleGuard of={loadState} unkeyed={keyOf?.(item) == null}>
                <Cell row={item} index={index} draw={renderItem} />
              </StaleGuard>
            </RowGuard>
            {index === rows.length - 1 && end.mark}
          </>
        )}
        {...end.scrolling}
        onScroll={scrolled}
        onScrollBeginDrag={(event) => {
          dropWaitingPress();
          look.onScrollBeginDrag?.(event);
        }}
        windowSize={11}
        ListHeaderComponent={renderHeader?.()}
        ItemSeparatorComponent={separator}
        ListEmptyComponent={<View style={styles.empty}>{emptyView()}</View>}
        ListFooterComponent={footer()}
        refreshControl={<PullControl refreshing={pulled || list.refreshing} onRefresh={pull} title={refreshTitle} />}
        onScrollToIndexFailed={({ index, averageItemLength }) => {
          // Rows that far down aren't measured yet: scroll near them first.
          view.current?.scrollToOffset({ offset: index * averageItemLength, animated: false });
          setTimeout(() => view.current?.scrollToIndex({ index }), 50);
        }}
        keyboardShouldPersistTaps="handled"
        {...underSearch}
      />
      {updated && (
        <View style={styles.hint} pointerEvents="none" role="status">
          <Text style={styles.hintText}>{refreshableTitleRefreshEnd ?? '数据已更新'}</Text>
        </View>
      )}
      {pager && countOf(list) !== undefined && (
        <PagerBar
          pageIndex={Math.max(1, list.page)}
          pageSize={list.pageSize}
          data_list_total={list.total ?? rows.length}
          onPageIndexChange={list.showPage}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  list: { flex: 1 },
  // Makes an empty list fill its frame, so that its text is centred.
  content: { flexGrow: 1 },
  empty: { flexGrow: 1, minHeight: 240, alignItems: 'center', justifyContent: 'center' },
  tips: { fontSize: 14, color: tone.placeholder, textAlign: 'center' },
  room: { height: FOOTER_HEIGHT },
  hint: {
    position: 'absolute',
    top: space.s,
    alignSelf: 'center',
    paddingHorizontal: space.m,
    paddingVertical: 6,
    borderRadius: 999,
    backgroundColor: 'rgba(0,0,0,0.7)',
  },
  hintText: { fontSize: 12, color: QKColors.lightText },
});
