import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { Page } from '@/common/controls';
import { toastShort } from '@/common/dialog';
import { BarButton, ScreenBar, SwipeTabs } from '@/common/header';
import type { ScreenProps } from '@/common/navigation';
import { zixun_ChannelList, zixun_MX_ChannelList } from '@/core/actions/news';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { isPrincipal } from '@/core/utils/people';
import { InformationChannelList } from './InformationChannelList';
import { FAVOURITES, FOLLOWED, infopagingSearch, isHeadquartersFeed } from './records';

/** The news of headquarters or of the member school, with one page for each channel. */
export function NewsFeed({ navigation, params }: ScreenProps<'zixun_index'>) {
  const isZB = params?.isZB;
  const fromHeadquarters = isHeadquartersFeed(isZB);
  const hasBoth = useSelector((state: RootState) => isPrincipal(state.user.userInfo));
  const channels = useSelector(
    ({ zixun }: RootState) => zixun[fromHeadquarters ? 'Zixun_ChannelList' : 'Zixun_MX_ChannelList'].data_list,
  );
  useEffect(() => {
    const request = fromHeadquarters ? zixun_ChannelList({ isZB: 1 }) : zixun_MX_ChannelList({ isZB: 0 });
    call(request).then(({ ok, message }) => ok || toastShort(message));
  }, [fromHeadquarters]);

  const tabs = [
    { label: ' 收藏', key: FAVOURITES, tags: undefined },
    { label: '关注', key: FOLLOWED, tags: undefined },
    ...channels.map(({ InfoChannelName, InfoChannelID, tags }) => ({
      label: InfoChannelName,
      key: InfoChannelID,
      tags,
    })),
  ];
  const search = () =>
    navigation.navigate('zixun_search', { selectedChannel: FAVOURITES, pagingSearch: infopagingSearch, isZB });

  return (
    <Page white>
      <ScreenBar
        title={hasBoth ? (fromHeadquarters ? '总部资讯' : '本校资讯') : '澄屿资讯'}
        right={<BarButton title="搜索" icon="icons.search" onPress={search} />}
      />
      <SwipeTabs tabs={tabs} first={1}>
        {({ key, tags }, _index, isShown) => (
          <InformationChannelList key={key} selectedChannel={key} tags={tags} isZB={isZB} isShown={isShown} />
        )}
      </SwipeTabs>
    </Page>
  );
}
