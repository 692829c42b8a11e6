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

/** The tabs of this user, in order. Two of their pictures are named after other tabs. */
export const tabsFor = (userInfo?: UserInfo | null): Tab[] => [
  tab('news', '资讯', 'news'),
  tab('zixun', '视频', 'vnq'),
  ...(userInfo?.enable_teaching ? [tab('class', '课表', 'class')] : []),
  ...(isHeadquartersStaff(userInfo) ? [tab('message', '消息', 'zixun')] : []),
  tab('workbench', 'workbench', 'workbench'),
  tab('me', 'my', 'me'),
];

/**
 * The message types that are counted on each tab. workbench: received notices, notices to audit, work logs, the user's
 * applications, applications to approve, feedback to the committee; me: comments on the user's work logs.
 */
const waitingIn = { workbench: [1, 2, 3, 5, 6, 7], me: [4] };

/** The number of unread messages for the tabs. `unread` has the numbers by message type. */
export function tabCounts(
  { userInfo, currentOrgID }: Pick<UserState, 'userInfo' | 'currentOrgID'>,
  unread: number[],
): Partial<Record<TabKey, number>> {
  const home = userInfo?.organization_id;
  // The numbers are only valid for the user's own organisation.
  if (!home || !(sameValue(home, HEADQUARTERS) || sameValue(home, currentOrgID))) return {};
  const sum = (types: number[]) => types.reduce((total, type) => total + (Number(unread[type]) || 0), 0);
  return { workbench: sum(waitingIn.workbench), me: sum(waitingIn.me) };
}

/** The organisation that the user is logged in to at present. */
export function currentRole({ userInfo, currentOrgID }: Pick<UserState, 'userInfo' | 'currentOrgID'>) {
  const contexts: RoleContext[] = userInfo?.role_contexts ?? [];
  return contexts.length === 1 ? contexts[0] : contexts.find((context) => sameValue(context.orgID, currentOrgID));
}

export const roleName = (role?: RoleContext) => role?.orgShortName || role?.orgName || '';
