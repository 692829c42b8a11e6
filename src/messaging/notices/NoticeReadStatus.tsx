import { useState } from 'react';
import { Text, View } from 'react-native';
import { Page } from '@/common/controls';
import { CountTabBar } from '@/common/header';
import { PagedListView, usePagedList } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { notice_ReadInfo } from '@/core/actions/notice';
import { call } from '@/core/operation';
import { fillText, QKI18n } from '@/core/text';
import { look } from '../parts/look';
import { noticeQuery, PAGE_SIZE } from './notice';

interface Reader {
  RealName?: string;
  DepartmentName?: string;
  PositionName?: string;
  MobilePhone?: string;
  ReadDate?: string;
}

const READ = 1;
const UNREAD = 2;

/** The text keys of the totals, by the type of recipients. The types of a member school have none. */
const totalKeys: Record<number, string> = {
  1: 'HeadTotal',
  2: 'HeadTotal',
  3: 'DepartmentTotal',
  4: 'SchoolTotal',
  5: 'SchoolTotal',
  6: 'ParentsTotal',
};

export function NoticeReadStatus({ params: { noticeID } }: ScreenProps<'noticeManage_read'>) {
  const [readStatus, setReadStatus] = useState(UNREAD);
  const tabs = ['Unread', 'Read'].map((key) => ({ label: QKI18n.get(key) }));
  return (
    <Page>
      <CountTabBar tabbarItems={tabs} onChangeIndex={(tab) => setReadStatus(tab === 0 ? UNREAD : READ)} />
      <Readers key={readStatus} noticeID={noticeID} readStatus={readStatus} />
    </Page>
  );
}

function Readers({ noticeID, readStatus }: { noticeID: string; readStatus: number }) {
  const [receiveType, setReceiveType] = useState(0);
  const list = usePagedList<Reader>({
    load: async (page) => {
      const reply = await call(notice_ReadInfo({ noticeID, readStatus, options: noticeQuery(page, PAGE_SIZE) }));
      if (reply.ok) setReceiveType(reply.data?.receiveType);
      return reply;
    },
    readOnly: true,
  });
  const count = list.total ?? list.rows.length;
  const totalKey = count > 0 && totalKeys[receiveType];
  return (
    <PagedListView
      list={list}
      pager={count > PAGE_SIZE}
      emptyTips="此页面没有数据〜"
      contentContainerStyle={look.cards}
      renderHeader={() => (totalKey ? <Text style={look.section}>{fillText(totalKey, { count })}</Text> : null)}
    >
      {(reader) => (
        <View style={[look.card, look.line]}>
          <View style={look.fills}>
            <Text style={look.title}>{reader.RealName}</Text>
            <Text style={look.quiet}>
              {reader.DepartmentName} {reader.PositionName}
            </Text>
          </View>
          <Text selectable style={look.quiet}>
            {readStatus === READ ? reader.ReadDate : reader.MobilePhone}
          </Text>
        </View>
      )}
    </PagedListView>
  );
}
