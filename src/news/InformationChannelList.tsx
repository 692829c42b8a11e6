import { ScrollView, StyleSheet } from 'react-native';
import { MARGIN, REFRESH_TITLE } from '@/common/articles';
import { EmptyView, PagedListView } from '@/common/list';
import { useNavigation } from '@/common/navigation';
import { QKColors, space } from '@/common/theme';
import { NewsRow } from './NewsRow';
import { type ChannelKey, FAVOURITES, type FeedSelector, FOLLOWED } from './records';
import { TagChip } from './TagChip';
import { useChannel } from './useChannel';

interface Props {
  selectedChannel: ChannelKey;
  tags?: { label: string }[];
  isZB: FeedSelector;
  /** The user sees this channel, not another one beside it. */
  isShown: boolean;
}

export const NoNews = () => <EmptyView first_title="莫捉急哈~" second_title="小姐姐暂未发布资讯哦～" inList />;

const NoFavourites = () => (
  <EmptyView first_title="您还没有收藏过任何资讯~" second_title="收藏的资讯都会出现在这里" inList />
);

/** One channel of the news: its tags above its items. */
export function InformationChannelList({ selectedChannel, tags = [], isZB, isShown }: Props) {
  const navigation = useNavigation();
  const list = useChannel(selectedChannel, isZB, isShown);
  // Favourites and followed items show the tags of their items.
  const gathers = selectedChannel === FAVOURITES || selectedChannel === FOLLOWED;
  const labels = new Set(gathers ? list.rows.flatMap((item) => item.tagNames ?? []) : tags.map((tag) => tag.label));

  const chips = () =>
    labels.size === 0 ? null : (
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.bar}
        contentContainerStyle={styles.chips}
      >
        {[...labels].map((tagName) => (
          <TagChip
            key={tagName}
            label={tagName}
            onPress={() => navigation.navigate('zixun_list_by_tag', { tagName, isZB })}
          />
        ))}
      </ScrollView>
    );

  return (
    <PagedListView
      list={list}
      wideRows
      onScroll={list.onScroll}
      refreshTitle={REFRESH_TITLE}
      renderHeader={chips}
      renderEmptyView={() => (selectedChannel === FAVOURITES ? <NoFavourites /> : <NoNews />)}
    >
      {(item) => <NewsRow item={item} onPress={() => navigation.navigate('zixun_detail', { detail: item })} />}
    </PagedListView>
  );
}

const styles = StyleSheet.create({
  bar: { height: 44, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: QKColors.splitlineColor },
  chips: { alignItems: 'center', gap: space.s, paddingHorizontal: MARGIN },
});
