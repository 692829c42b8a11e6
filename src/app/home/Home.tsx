import { useCallback, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { ScreenProps } from '@/common/navigation';
import { fetchAhead, QKColors } from '@/common/theme';
import { my_NoticeInfo, my_WaitAuditedNoticeInfo } from '@/core/actions/notice';
import { checkIsCommittee, getSystemMsgStat } from '@/core/actions/other';
import { getUserMenus } from '@/core/actions/user';
import { setJpushBadge } from '@/core/media';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { refreshHomeMessage } from '@/core/unread';
import { Fetched } from '../Fetched';
import { AppUpdate } from './AppUpdate';
import { useContacts } from './contacts';
import { MessageTab } from './MessageTab';
import { MeTab } from './MeTab';
import { NewsTab } from './NewsTab';
import { recordStart } from './startEvent';
import { TabBar } from './TabBar';
import { type TabKey, tabCounts, tabsFor } from './tabs';
import { VideoTab } from './VideoTab';
import { getMenuIcon } from './workbench/menuRegistry';
import { Workbench } from './workbench/Workbench';

/** Everything of the user's, for the notice screens that read these lists. */
const allNotices = { pageIndex: 1, pageSize: 999, Title: '', Status: 1 };

const loadTimetable = async () => (await import('./timetable/TimetableTab')).TimetableTab;

/** What everybody sees after the login: a bar of tabs and the screen of one of them. */
export function Home({ navigation }: ScreenProps<'Home'>) {
  const user = useSelector((state: RootState) => state.user);
  const unread = useSelector((state: RootState) => state.other.unread_stat);
  const menus = useSelector((state: RootState) => state.menu.items);
  const [chosen, setChosen] = useState<TabKey>('zixun');
  const [menuReply, setMenuReply] = useState<{ ok: boolean; message: string }>();

  const { userInfo, currentOrgID } = user;
  const tabs = useMemo(() => tabsFor(userInfo), [userInfo]);
  const counts = useMemo(() => tabCounts({ userInfo, currentOrgID }, unread), [userInfo, currentOrgID, unread]);
  // A refreshed profile can take the shown tab away.
  const selected = tabs.some(({ key }) => key === chosen) ? chosen : 'zixun';
  useContacts(selected, userInfo);

  const loadMenus = useCallback(async () => {
    setMenuReply(undefined);
    setMenuReply(await call(getUserMenus()));
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when Home opens
  useEffect(() => {
    call(my_NoticeInfo(allNotices));
    call(my_WaitAuditedNoticeInfo(allNotices));
    recordStart(user);
    // After a login there are none yet: most people go to the workbench next.
    if (menus.length === 0) loadMenus();
    // The tab that is fetched apart is there before it is pressed.
    if (userInfo?.enable_teaching) loadTimetable().catch(() => undefined);
  }, []);

  useEffect(() => {
    fetchAhead(menus.flatMap((group) => [group, ...(group.child ?? [])]).map((entry) => getMenuIcon(entry).icon));
  }, [menus]);

  const press = useCallback(
    (key: TabKey) => {
      if (key === 'workbench') {
        loadMenus();
        call(checkIsCommittee());
      }
      // The message tab loads its record whenever it appears.
      if (key === 'message' && key === selected) refreshHomeMessage();
      call(getSystemMsgStat(setJpushBadge));
      setChosen(key);
    },
    [selected, loadMenus],
  );

  return (
    <View style={styles.page}>
      <View style={styles.tab}>
        {selected === 'news' && <NewsTab navigation={navigation} />}
        {selected === 'zixun' && <VideoTab navigation={navigation} />}
        {selected === 'class' && <Fetched load={loadTimetable} props={{ navigation }} />}
        {selected === 'message' && <MessageTab navigation={navigation} />}
        {selected === 'workbench' && (
          <Workbench navigation={navigation} menuReply={menuReply} onRetryMenus={loadMenus} />
        )}
        {selected === 'me' && <MeTab navigation={navigation} />}
      </View>
      <TabBar tabs={tabs} selected={selected} counts={counts} onPress={press} />
      <AppUpdate />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
  tab: { flex: 1 },
});
