import { StyleSheet, Text, View } from 'react-native';
import { Cover } from '@/common/articles';
import { Avatar, Card, Tap } from '@/common/controls';
import { PagedListView, usePagedList } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { QKColors, radius, space, tone } from '@/common/theme';
import { zixun_MyInfoEvaluationList } from '@/core/actions/news';
import { formatMsgTime } from '@/core/utils/dates';
import { type Information, PAGE_SIZE } from './records';

interface OwnComment {
  userInfo?: { name?: string; icon?: string };
  Content?: string;
  CreatedDate?: string;
  /** Absent if the item was deleted. */
  information?: Information;
}

/** The user's comments on news, each with its item. */
export function MyComments({ navigation }: ScreenProps<'my_evaluationlist'>) {
  const list = usePagedList<OwnComment>({
    load: (pageIndex) => zixun_MyInfoEvaluationList({ pageIndex, pageSize: PAGE_SIZE, keyword: '', status: -1 }),
    readOnly: true,
  });
  const navToDetail = ({ id, infoType }: Information) =>
    navigation.navigate('NewDetail', { path: `/Information/Manage/app/detail/${id}/0`, infoType });

  return (
    <PagedListView list={list} allLoadedText="已显示全部评论内容">
      {({ userInfo, Content, CreatedDate, information }) => (
        <Card inList style={styles.card}>
          <View style={styles.head}>
            <Avatar name={userInfo?.name} picture={userInfo?.icon} size={36} color={tone.person} />
            <Text style={styles.name} numberOfLines={1}>
              {userInfo?.name}
            </Text>
          </View>
          <Text style={styles.content}>{Content}</Text>
          <Text style={styles.time}>{formatMsgTime(CreatedDate)}</Text>
          {information && (
            <Tap row style={styles.item} onPress={() => navToDetail(information)}>
              {!!information.covers?.length && <Cover address={information.covers[0].coverPath} />}
              <Text style={styles.title} numberOfLines={3}>
                {information.title}
              </Text>
            </Tap>
          )}
        </Card>
      )}
    </PagedListView>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.s },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  name: { flex: 1, fontSize: 16, fontWeight: '600', color: QKColors.default_color },
  content: { fontSize: 15, lineHeight: 23, color: QKColors.default_color },
  time: { fontSize: 12, color: tone.placeholder },
  item: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: radius.m,
    backgroundColor: tone.field,
  },
  title: { flex: 1, paddingHorizontal: space.m, fontSize: 14, lineHeight: 20, color: QKColors.default_color },
});
