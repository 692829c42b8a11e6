import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useSelector } from 'react-redux';
import { toastAfterwards } from '@/common/dialog';
import { useLatest, useNewDay, useOnOpen } from '@/common/hooks';
import type { PagedList } from '@/common/list';
import { useIsSeen } from '@/common/navigation';
import { informationListQuery, type NewsSearch } from '@/core/actions/news';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { Action, Dispatch } from '@/core/store/dispatch';
import { lastPageOf } from '@/core/store/zixun';
import { sameValue } from '@/core/utils/values';
import {
  type ChannelKey,
  type FeedSelector,
  type Information,
  infopagingSearch,
  isHeadquartersFeed,
  PAGE_SIZE,
} from './records';

type Progress = Pick<PagedList<Information>, 'refreshing' | 'next' | 'message'>;
const idle: Progress = { refreshing: false, message: '' };

const keyOf = (item: Information) => item.id;

/** Less than a row: new rows above those on the screen move nothing that is being read. */
const AT_TOP = 40;

/**
 * The list of a channel. Unlike other lists its rows are in the store, so that those of the last visit are shown
 * immediately and updated comment counts appear. It looks for newer items whenever the user comes to the channel
 * (`isShown`) or back from an item, which may have been added to the favourites. Pass `onScroll` to the list view.
 */
export function useChannel(channel: ChannelKey, isZB: FeedSelector, isShown: boolean) {
  const entry = useSelector(({ zixun }: RootState) =>
    zixun[
      isHeadquartersFeed(isZB) ? 'Zixun_AllChannelInformationList' : 'Zixun_MX_AllChannelInformationList'
    ].data_list.find(({ channelID }) => sameValue(channelID, channel)),
  );
  const held = entry?.infoList.length ?? 0;
  const total = entry?.data_list_total ?? 0;
  // An item that moved to the next page while the user was reading is stored twice.
  const rows = useMemo(() => [...new Map(entry?.infoList.map((item) => [item.id, item])).values()], [entry]);
  const complete = held >= total;
  const lastPage = lastPageOf(entry);

  const [progress, setProgress] = useState({ ...idle, refreshing: total === 0 });
  const latest = useLatest();
  /** Only while the user sees that something is loading. */
  const busy = useRef(false);
  /** Numbers the requests for the first page: a response that comes after that of a later one is ignored. */
  const firstPages = useRef({ sent: 0, came: 0 }).current;
  /** What came while the user was reading further down. It replaces the rows once the user is back at the top. */
  const newer = useRef<() => void>(undefined);
  const isAtTop = useRef(true);
  const load = async (search: NewsSearch, { isQuiet = false, failsQuietly = false } = {}) => {
    const isFirst = search.pageIndex === 1;
    busy.current = !isQuiet;
    if (isFirst) firstPages.sent += 1;
    const ticket = firstPages.sent;
    if (!isQuiet) setProgress(isFirst ? { ...idle, refreshing: true } : { ...idle, next: 'loading' });
    const query = informationListQuery({ ...search, channelIds: [channel] });
    const request = call((dispatch) => {
      const store = (page: Action) => {
        const show = () => dispatch(page);
        if (!isFirst) return show();
        if (ticket < firstPages.came) return;
        firstPages.came = ticket;
        newer.current = isAtTop.current ? undefined : show;
        if (isAtTop.current) show();
      };
      return query(store as Dispatch);
    });
    const reply = await latest(request);
    if (!reply) return false;
    busy.current = false;
    setProgress(reply.ok ? { ...idle } : { ...idle, message: reply.message, next: isFirst ? undefined : 'failed' });
    // An empty list shows the failure itself.
    if (!reply.ok && held > 0 && !failsQuietly) toastAfterwards(reply.message, () => !busy.current, isFirst);
    return reply.ok;
  };
  const page = (pageIndex: number) => load({ pageIndex, pageSize: PAGE_SIZE, status: -1, isZb: isZB });
  const nextPage = () => page(lastPage + 1);

  const lookForNewer = (failsQuietly = false) => {
    const isQuiet = held > 0 || !(progress.refreshing || progress.message);
    if (!busy.current) void load({ ...infopagingSearch, isZB }, { isQuiet, failsQuietly });
  };
  // Channels without rows are loaded ahead.
  useOnOpen(() => {
    if (total === 0) lookForNewer();
  });
  const isSeen = useIsSeen();
  const wasCovered = useRef(false);
  const arrive = useEffectEvent(() => {
    // Back from an item, the user hasn't asked for this: its failure shows no toast.
    if (isShown && isSeen) lookForNewer(wasCovered.current);
    wasCovered.current = !isSeen;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: both are read by `arrive`
  useEffect(() => arrive(), [isShown, isSeen]);
  useNewDay(() => isShown && lookForNewer(true));

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    isAtTop.current = nativeEvent.contentOffset.y < AT_TOP;
    if (!isAtTop.current) return;
    newer.current?.();
    newer.current = undefined;
  };

  const emptyState = progress.refreshing ? 'loading' : progress.message ? 'failed' : 'empty';
  return {
    ...progress,
    refreshing: progress.refreshing && held > 0,
    state: held === 0 ? emptyState : complete ? 'end' : 'more',
    rows: rows as Information[],
    total,
    page: lastPage,
    pageSize: PAGE_SIZE,
    scrollReset: 0,
    superseded: false,
    outdated: false,
    keyOf,
    reload: () => page(1),
    pullToRefresh: () => page(1),
    reloadFirst: () => page(1),
    showPage: () => page(1),
    more: async (mayRetry?: boolean) =>
      !complete && held > 0 && !busy.current && (mayRetry || progress.next !== 'failed') && nextPage(),
    retry: () => (progress.next === 'failed' ? nextPage() : page(1)),
    change: () => {},
    onScroll,
  } satisfies PagedList<Information> & { onScroll: unknown };
}
