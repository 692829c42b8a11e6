/*
 * Lists the sent notices page by page and gives access to search, writing and details.
 * `usePagedList` fetches and holds the rows, and `PagedListView` draws them. One `reload` function
 * serves both the form for a new notice and the detail screen, which gets it as a route parameter
 * and calls it after an edit. That is how a change made on another screen reaches this list.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { Tap } from '@/common/controls';
import { BarButton } from '@/common/header';
import { PagedListView, usePagedList } from '@/common/list';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { notice_list } from '@/core/actions/notice';
import { QKI18n } from '@/core/text';
import { look } from '../parts/look';
import { NoticeForm } from './NoticeForm';
import { type Notice, PAGE_SIZE } from './notice';
import { CreatorLine } from './PersonAndDate';

export function SentNotices({ navigation }: ScreenProps<'noticeManage_index'>) {
  const [writing, setWriting] = useState(false);
  const list = usePagedList<Notice>({
    load: (pageIndex) => notice_list({ pageIndex, pageSize: PAGE_SIZE, keyword: '', Status: 2 }),
    keyOf: (notice) => notice.NoticeID,
    // The rows don't need to be current, because a notice is loaded again before it can be edited.
    readOnly: true,
  });
  // Starts again from the first page. `void` drops the promise, so the function fits the `() =>
  // void` type of the route parameter.
  const reload = () => void list.reloadFirst();
  useHeader({
    headerRight: () => (
      <>
        <BarButton title="搜索" icon="icons.search" onPress={() => navigation.navigate('notice_search')} />
        <BarButton title="新增" icon="icons.add" onPress={() => setWriting(true)} />
      </>
    ),
  });
  // The pager shows only when there is more than one page: with a `PAGE_SIZE` of 15, a total of 15
  // has none and 16 has one. A total that isn't known yet counts as 0.
  return (
    <>
      <PagedListView
        list={list}
        pager={(list.total ?? 0) > PAGE_SIZE}
        emptyTips="暂无通知消息"
        contentContainerStyle={look.cards}
      >
        {(notice) => (
          <Tap
            row
            style={look.card}
            onPress={() => navigation.navigate('noticeManage_detail', { noticeID: notice.NoticeID, reload })}
          >
            <View style={look.line}>
              <Text style={[look.title, look.fills]} numberOfLines={1}>
                {notice.Title}
              </Text>
              <Text
                style={look.quiet}
              >{`${QKI18n.get('read')}：${notice.ReceiveReadSum ?? 0}/${notice.ReceiveSum ?? 0}`}</Text>
            </View>
            <CreatorLine notice={notice} colon="：" />
          </Tap>
        )}
      </PagedListView>
      {writing && <NoticeForm onChanged={reload} onClose={() => setWriting(false)} />}
    </>
  );
}
