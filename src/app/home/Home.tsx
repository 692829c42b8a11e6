import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { useLatest, useOnOpen } from '@/common/hooks';
import { Fetched, fetchComponent } from '@/common/later';
import type { ScreenProps } from '@/common/navigation';
import { fetchAhead, type PictureName } from '@/common/theme';
import { my_NoticeInfo, my_WaitAuditedNoticeInfo } from '@/core/actions/notice';
import { checkIsCommittee, getSystemMsgStat } from '@/core/actions/other';
import { getUserMenus } from '@/core/actions/user';
import { setJpushBadge } from '@/core/media';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import { refreshHomeMessage } from '@/core/unread';
import { onForeground } from '@/platform/appState';
import { whenIdle } from '@/platform/idle';
import { AppUpdate } from './AppUpdate';
import { useContacts } from './contacts';
import { early, FIRST_TAB, HomeFrame } from './HomeFrame';
import { MessageTab } from './MessageTab';
import { MeTab } from './MeTab';
import { NewsTab } from './NewsTab';
import { recordStart } from './startEvent';
import { type TabKey, tabsFor } from './tabs';
import { VideoTab } from './VideoTab';
import { getMenuIcon } from './workbench/menuRegistry';
import { Workbench } from './workbench/Workbench';

/** All notices of the user, for the notice screens that read these lists. */
const allNotices = { pageIndex: 1, pageSize: 999, Title: '', Status: 1 };

const barIcons: PictureName[] = ['icons.android_return', 'icons.add', 'icons.search', 'icons.edit', 'icons.extra'];
/** The first tick in a form would leave a gap until its picture is fetched. */
const ticks: PictureName[] = ['icons.ico_checkedBox', 'teach.ico_choice'];

const loadTimetable = async () => (await import('./timetable/TimetableTab')).TimetableTab;

/** The first screen after the login: a tab bar and the content of the selected tab. */
export function Home({ navigation }: ScreenProps<'Home'>) {
  const user = useSelector((state: RootState) => state.user);
  const menus = useSelector((state: RootState) => state.menu.items);
  const [chosen, setChosen] = useState(early.tab ?? FIRST_TAB);
  const [menuReply, setMenuReply] = useState<{ ok: boolean; message: string }>();

  const { userInfo } = user;
  // The selected tab may be missing in a refreshed profile.
  const selected = tabsFor(userInfo).some(({ key }) => key === chosen) ? chosen : FIRST_TAB;
  useContacts(selected, userInfo);

  const latest = useLatest();
  const hasFailed = useRef(false);
  const [recoveries, setRecoveries] = useState(0);
  const loadMenus = useCallback(async () => {
    setMenuReply(undefined);
    const reply = await latest(call(getUserMenus()));
    if (!reply) return;
    setMenuReply(reply);
    if (reply.ok && hasFailed.current) setRecoveries((count) => count + 1);
    hasFailed.current = !reply.ok;
  }, [latest]);

  // After a start without a network, the menus come once it is back.
  const netType = useSelector((state: RootState) => state.netInfo.netType);
  const loadFailedMenus = useEffectEvent(() => hasFailed.current && loadMenus());
  useEffect(() => {
    if (netType !== 'none') loadFailedMenus();
    return onForeground(loadFailedMenus);
  }, [netType]);

  useOnOpen(() => {
    call(my_NoticeInfo(allNotices));
    call(my_WaitAuditedNoticeInfo(allNotices));
    recordStart(user);
    if (early.tab) press(early.tab);
    // After a login, there are no menus yet. Preload them, since most people go to the workbench next.
    if (menus.length === 0 && early.tab !== 'workbench') loadMenus();
    early.tab = undefined;
    // Preloads pictures of headers and forms, and the timetable tab, which has its own chunk.
    fetchAhead([...barIcons, ...ticks]);
    if (userInfo?.enable_teaching) whenIdle(() => fetchComponent(loadTimetable).catch(() => undefined));
  });

  useEffect(() => {
    fetchAhead(menus.flatMap((group) => [group, ...(group.child ?? [])]).map((entry) => getMenuIcon(entry).icon));
  }, [menus]);

  const press = useCallback(
    (key: TabKey) => {
      if (key === 'workbench') {
        loadMenus();
        call(checkIsCommittee());
      }
      // The message tab loads its data on mount, so this is only for a tap while it is shown.
      if (key === 'message' && key === selected) refreshHomeMessage();
      call(getSystemMsgStat(setJpushBadge));
      setChosen(key);
    },
    [selected, loadMenus],
  );

  return (
    <HomeFrame selected={selected} onPress={press}>
      {selected === 'news' && <NewsTab navigation={navigation} />}
      {selected === 'zixun' && <VideoTab navigation={navigation} />}
      {selected === 'class' && <Fetched load={loadTimetable} props={{ navigation }} />}
      {selected === 'message' && <MessageTab navigation={navigation} />}
      {selected === 'workbench' && (
        <Workbench navigation={navigation} menuReply={menuReply} onRetryMenus={loadMenus} recoveries={recoveries} />
      )}
      {selected === 'me' && <MeTab navigation={navigation} />}
      <AppUpdate />
    </HomeFrame>
  );
}
