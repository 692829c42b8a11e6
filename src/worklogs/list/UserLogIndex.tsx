/*
 * The start screen for logs combines the list with the ways to write a new one. List, row drawing
 * and the editor's opening come from `useLogList`; the tabs and the filter only change the search
 * that this list runs. Writing for today opens the editor directly, while a late log first asks
 * the server about the day before. Headquarters gets a menu in the bar in place of the filter
 * button.
 */
import { useSelector } from 'react-redux';
import { toastShort } from '@/common/dialog';
import { FilteredList } from '@/common/filter';
import { BarButton, BarMenu, type MenuItem, TabHeader } from '@/common/header';
import { useLatest, useSingleFlight } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { getSystemMsgByType } from '@/core/actions/other';
import { dr_SearchUserLogList0303, draftLoad } from '@/core/actions/worklogs';
import { call, run } from '@/core/operation';
import type { RootState } from '@/core/store';
import { getZBDrLogType } from '@/core/utils/codes';
import { dateCalc } from '@/core/utils/dates';
import { hasUserLog } from '../operations';
import { LOG_MESSAGES } from '../records';
import { applyLogFilter, myLogs } from './logSearch';
import { useLogList } from './useLogList';

/**
 * `DRType` goes into the search when a tab is chosen, so these numbers are what tells the two
 * lists apart.
 */
const tabs = [
  { title: '我的日志', DRType: 1 },
  { title: '团队日志', DRType: 2 },
];

/**
 * Both levels must match: an entry of the same name below another menu item doesn't count. An item
 * without `child` is treated as having none.
 */
const mayCount = ({ menu }: RootState) =>
  menu.items.some(({ name, child = [] }) => name === '行政办公' && child.some((entry) => entry.name === '日志统计'));

/** The user's own logs, and those sent to the user. */
export function UserLogIndex({ navigation }: ScreenProps<'userLogIndex'>) {
  const hasStatistics = useSelector(mayCount);
  const organization_id = useSelector((state: RootState) => state.user.userInfo?.organization_id);
  const { list, drawRow, edit, atHeadquarters } = useLogList({
    own: true,
    first: myLogs,
    stored: 'data_list_my',
    // The second request is sent only after a page with data, and is not awaited, so the list
    // appears without waiting for it and a failure there doesn't affect the page.
    load: async (body) => {
      const page = await call(dr_SearchUserLogList0303(body));
      if (page.data) void call(getSystemMsgByType(LOG_MESSAGES));
      return page;
    },
  });

  const write = (isWriteUp: boolean) => {
    // The editor reads the local draft when it is mounted.
    run(draftLoad({ organization_id, isWriteUp }));
    // `useLogEditor` takes the empty id as a new log and gives it a fresh one. The empty type
    // becomes 1 there, since `Number(null) || 1` is 1.
    edit({ UserLogID: null, LogType: null, LogContent: null, PlanLogContent: null, isNew: true, isWriteUp });
  };
  const latest = useLatest();
  const [writeUp] = useSingleFlight(async () => {
    const reply = await latest(call(hasUserLog(dateCalc(-1))));
    // Without a reply from `latest` nothing happens: no editor and no message.
    if (!reply) return;
    // The exact text decides. Any other reply with data counts as a log that exists for that day,
    // and a reply without data shows its own message.
    if (reply.data?.message === '还没有提交日志') write(true);
    else toastShort(reply.data ? '昨天已提交日志，不能在补写！' : reply.message);
  });

  const statistics: MenuItem = {
    title: '日志统计',
    icon: 'icons.dr_tj',
    onPress: () => navigation.navigate('userLogStatistics'),
  };
  // Shown only at headquarters, where the filter button is hidden; its search entry opens the same
  // filter.
  const menu: MenuItem[] = [
    ...(hasStatistics ? [statistics] : []),
    { title: '日志搜索', icon: 'icons.dr_sx', onPress: () => list.showFilter() },
    { title: '补写日志', icon: 'icons.dr_bl', onPress: writeUp },
  ];
  return (
    <FilteredList
      title="工作日志"
      list={list}
      filter={{
        is_filter_name: '日志内容',
        is_time: '时间段',
        is_dr_sender: '发送人',
        is_log_type: true,
        logTypes: atHeadquarters ? getZBDrLogType : undefined,
      }}
      searchOf={applyLogFilter}
      filterButton={!atHeadquarters}
      before={atHeadquarters && <BarMenu items={menu} />}
      right={<BarButton title="写日志" icon="icons.add" onPress={() => write(false)} />}
      top={
        <TabHeader
          tabDatas={tabs}
          callback={({ DRType }) => list.startSearch(applyLogFilter(list.report, { ...list.search, DRType }))}
        />
      }
    >
      {drawRow}
    </FilteredList>
  );
}
