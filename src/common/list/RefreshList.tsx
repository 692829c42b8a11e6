/*
 * Wraps a `FlatList` for a screen that holds both the rows and a `RefreshState`; neither is
 * changed here. A pull asks for the first page through `onHeaderRefresh`, and nearing the end asks
 * for the next one through `onFooterRefresh`. The screen must answer by passing a new state, which
 * picks the footer and stops further requests for the next page.
 */
import { type ReactElement, type Ref, useImperativeHandle, useRef } from 'react';
import { FlatList, type FlatListProps, Pressable, StyleSheet, View } from 'react-native';
import { QKWHs } from '@/common/theme';
import { FailedFooter, FOOTER_HEIGHT, LoadedFooter, LoadingFooter } from './footers';
import { ListStateView } from './ListStateView';
import { PullControl } from './PullControl';
import { useListEnd } from './useEndNear';

/**
 * Set by the screen alone: `EmptyData`, for instance, isn't derived from the length of `data`.
 */
export enum RefreshState {
  Idle = 0,
  HeaderRefreshing = 1,
  FooterRefreshing = 2,
  NoMoreData = 3,
  Failure = 4,
  EmptyData = 5,
}

interface Props<Row> extends Omit<FlatListProps<Row>, 'data' | 'refreshControl'> {
  data: Row[];
  refreshState: RefreshState;
  /**
   * Receives the state that the screen should switch to, here `HeaderRefreshing`.
   */
  onHeaderRefresh: (state: RefreshState) => void;
  onFooterRefresh?: (state: RefreshState) => void;
  footerRefreshingText?: string;
  footerFailureText?: string;
  footerNoMoreDataText?: string;
  /** Ignored: an empty list always says "暂无数据". */
  footerEmptyDataText?: string;
  /**
   * These components take precedence over the texts above.
   */
  footerRefreshingComponent?: ReactElement;
  footerFailureComponent?: ReactElement;
  footerNoMoreDataComponent?: ReactElement;
  footerEmptyDataComponent?: ReactElement;
  ref?: Ref<{ scrollToTop: () => void }>;
}

/** A list whose rows and state are managed by the screen. Prefer `usePagedList` with `PagedListView`. */
export function RefreshList<Row>({ ref, ...props }: Props<Row>) {
  const { data, refreshState, onHeaderRefresh, onFooterRefresh } = props;
  const view = useRef<FlatList<Row>>(null);
  useImperativeHandle(ref, () => ({ scrollToTop: () => view.current?.scrollToOffset({ offset: 0 }) }));

  const busy = refreshState === RefreshState.HeaderRefreshing || refreshState === RefreshState.FooterRefreshing;
  const first = () => onHeaderRefresh?.(RefreshState.HeaderRefreshing);
  const next = () => onFooterRefresh?.(RefreshState.FooterRefreshing);

  // Only `Idle` with rows asks for more. While refreshing, a page is already on its way, and after
  // a failure the next request takes a tap or a pull.
  const end = useListEnd(() => data.length && refreshState === RefreshState.Idle && next(), 0.3);

  // Functions, so that only the footer of the current state is created. `HeaderRefreshing` has
  // none, hence the optional call below.
  const footers: Partial<Record<RefreshState, () => ReactElement>> = {
    // Blank room as high as the loading line, so that the content keeps its length when loading
    // starts.
    [RefreshState.Idle]: () => <View style={styles.room} />,
    [RefreshState.FooterRefreshing]: () =>
      props.footerRefreshingComponent ?? <LoadingFooter text={props.footerRefreshingText ?? '数据加载中…'} />,
    [RefreshState.NoMoreData]: () =>
      props.footerNoMoreDataComponent ?? <LoadedFooter text={props.footerNoMoreDataText ?? '已加载全部数据'} />,
    [RefreshState.Failure]: () => {
      // With rows on the screen the next page is requested again, without any the first.
      const retry = data.length ? next : first;
      if (props.footerFailureComponent) return <Pressable onPress={retry}>{props.footerFailureComponent}</Pressable>;
      return <FailedFooter text={props.footerFailureText} onPress={retry} />;
    },
    [RefreshState.EmptyData]: () => (
      <Pressable onPress={first}>
        {props.footerEmptyDataComponent ?? (
          <View style={styles.empty}>
            <ListStateView loading={false} style={styles.clear} />
          </View>
        )}
      </Pressable>
    ),
  };

  // The order of props matters: a caller's `ListFooterComponent` replaces the footer chosen here,
  // while the props after the spread replace the caller's.
  return (
    <FlatList
      ListFooterComponent={footers[refreshState]?.()}
      {...props}
      {...end.scrolling}
      onLayout={end.onLayout}
      onScroll={(event) => {
        // The caller's handler has to be called by hand, since this one takes its place.
        props.onScroll?.(event);
        end.scrolling.onScroll(event);
      }}
      renderItem={(row) => (
        <>
          {props.renderItem?.(row)}
          {row.index === data.length - 1 && end.mark}
        </>
      )}
      ref={view}
      refreshControl={
        <PullControl
          refreshing={refreshState === RefreshState.HeaderRefreshing}
          onRefresh={() => {
            // A pull while a page is loading is dropped, so that two requests don't overlap.
            if (!busy) first();
          }}
        />
      }
    />
  );
}

const styles = StyleSheet.create({
  room: { height: FOOTER_HEIGHT },
  empty: { height: QKWHs.height_window - 150 },
  clear: { backgroundColor: 'transparent', paddingBottom: 0 },
});
