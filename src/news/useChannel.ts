import { useMemo, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { toastShort } from '@/common/dialog';
import { useLatest, useOnOpen } from '@/common/hooks';
import type { PagedList } from '@/common/list';
import { informationListQuery, type NewsSearch } from '@/core/actions/news';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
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

/**
 * The list of a channel. Unlike other lists its rows are in the store, so that those of the last visit are shown
 * immediately and updated comment counts appear.
 */
export function useChannel(channel: ChannelKey, isZB: FeedSelector) {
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
  const busy = useRef(false);
  const load = async (search: NewsSearch) => {
    const isFirst = search.pageIndex === 1;
    busy.current = true;
    setProgress(isFirst ? { ...idle, refreshing: true } : { ...idle, next: 'loading' });
    const reply = await latest(call(informationListQuery({ ...search, channelIds: [channel] })));
    if (!reply) return false;
    busy.current = false;
    setProgress(reply.ok ? idle : { ...idle, message: reply.message, next: isFirst ? undefined : 'failed' });
    // An empty list shows the failure itself.
    if (!reply.ok && held > 0) toastShort(reply.message);
    return reply.ok;
  };
  const page = (pageIndex: number) => load({ pageIndex, pageSize: PAGE_SIZE, status: -1, isZb: isZB });
  const nextPage = () => page(lastPage + 1);

  useOnOpen(() => total === 0 && load({ ...infopagingSearch, isZB }));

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
    reloadPage: () => page(1),
    showPage: () => page(1),
    more: async () => !complete && held > 0 && !busy.current && !progress.next && nextPage(),
    retry: () => (progress.next === 'failed' ? nextPage() : page(1)),
    change: () => {},
  } satisfies PagedList<Information>;
}
