import { REFRESH_TITLE } from '@/common/articles';
import { Page } from '@/common/controls';
import { toastShort } from '@/common/dialog';
import { ScreenBar } from '@/common/header';
import { PagedListView, usePagedList } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import {
  zixun_InfoAllChannelList,
  zixun_InformationList,
  zixun_MX_InfoAllChannelList,
  zixun_MX_InformationList,
} from '@/core/actions/news';
import { call } from '@/core/operation';
import { NoNews } from './InformationChannelList';
import { NewsRow } from './NewsRow';
import { type Information, isHeadquartersFeed, PAGE_SIZE } from './records';

/** The news with a certain tag. */
export function NewsByTag({
  navigation,
  params: { tagName, isZB },
}: ScreenProps<'zixun_list_by_tag' | 'TeacherStudy_list_by_tag'>) {
  const [listItems, listChannels] = isHeadquartersFeed(isZB)
    ? [zixun_InformationList, zixun_InfoAllChannelList]
    : [zixun_MX_InformationList, zixun_MX_InfoAllChannelList];
  const list = usePagedList<Information>({
    load: (pageIndex) => {
      const pagingSearch = { pageIndex, pageSize: PAGE_SIZE, keyword: '', status: -1 };
      // The server expects the paging parameters in `pagingSearch` for the first page, at the top level for others.
      return listItems({ ...(pageIndex === 1 ? { pagingSearch } : pagingSearch), isZb: isZB, channelIds: [], tagName });
    },
    keyOf: (item) => item.id,
    readOnly: true,
  });
  // Pull to refresh only reloads the channels of the previous screen; the rows here stay.
  const refreshFeed = async () => {
    const { ok, message } = await call(listChannels());
    if (!ok) toastShort(message);
    return ok;
  };

  return (
    <Page white bar={<ScreenBar title={tagName} />}>
      <PagedListView
        list={list.rows.length > 0 ? { ...list, pullToRefresh: refreshFeed } : list}
        wideRows
        refreshTitle={REFRESH_TITLE}
        allLoadedText="已显示全部资讯内容"
        renderEmptyView={() => <NoNews />}
      >
        {(item) => (
          <NewsRow item={item} onPress={() => navigation.navigate('zixun_detail', { detail: item, isHideTag: true })} />
        )}
      </PagedListView>
    </Page>
  );
}
