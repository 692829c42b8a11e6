import type { PictureName } from '@/common/theme';
import type { RoleContext, UserInfo, UserState } from '@/core/store/user';
import { HEADQUARTERS, isHeadquartersStaff } from '@/core/utils/people';
import { sameValue } from '@/core/utils/values';

export type TabKey = 'news' | 'zixun' | 'class' | 'message' | 'workbench' | 'me';

export interface Tab {
  key: TabKey;
  title: string;
  icon: PictureName;
  activeIcon: PictureName;
}

const tab = (key: TabKey, title: string, picture: 'news' | 'vnq' | 'class' | 'zixun' | 'workbench' | 'me'): Tab => ({
  key,
  title,
  icon: `tab.tab_${picture}_normal`,
  activeIcon: `tab.tab_${picture}_active`,
});

/** The tabs of this user, as they stand in the bar. Two pictures carry the name of another tab. */
export const tabsFor = (userInfo?: UserInfo | null): Tab[] => [
  tab('news', '资讯', 'news'),
  tab('zixun', '视频', 'vnq'),
  ...(userInfo?.enable_teaching ? [tab('class', '课表', 'class')] : []),
  ...(isHeadquartersStaff(userInfo) ? [tab('message', '消息', 'zixun')] : []),
  tab('workbench', 'workbench', 'workbench'),
  tab('me', 'my', 'me'),
];

/**
 * Notices received and to audit, work logs, the user's applications, those to approve, feedback to the committee: all
 * wait in the workbench. Comments on the user's work logs wait in the personal tab.
 */
const waitingIn = { workbench: [1, 2, 3, 5, 6, 7], me: [4] };

/** How many unread messages wait behind the tabs; `unread` is counted by message type. */
export function tabCounts(
  { userInfo, currentOrgID }: Pick<UserState, 'userInfo' | 'currentOrgID'>,
  unread: number[],
): Partial<Record<TabKey, number>> {
  const home = userInfo?.organization_id;
  // The counts are those of the user's own organisation.
  if (!home || !(sameValue(home, HEADQUARTERS) || sameValue(home, currentOrgID))) return {};
  const sum = (types: number[]) => types.reduce((total, type) => total + (Number(unread[type]) || 0), 0);
  return { workbench: sum(waitingIn.workbench), me: sum(waitingIn.me) };
}

/** The organisation in which the user works at the moment. */
export function currentRole({ userInfo, currentOrgID }: Pick<UserState, 'userInfo' | 'currentOrgID'>) {
  const contexts: RoleContext[] = userInfo?.role_contexts ?? [];
  return contexts.length === 1 ? contexts[0] : contexts.find((context) => sameValue(context.orgID, currentOrgID));
}

export const roleName = (role?: RoleContext) => role?.orgShortName || role?.orgName || '';
