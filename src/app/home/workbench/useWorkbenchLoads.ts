import { useEffect, useEffectEvent, useState } from 'react';
import { Toast } from '@/common/dialog';
import { getAuthCourseListByOrg } from '@/core/actions/course';
import { notice_SchoolUserList, notice_UserList_zb } from '@/core/actions/notice';
import { getSystemMsgByType, LinkInfo_list, setUnReadExStatus } from '@/core/actions/other';
import { loginByJXC } from '@/core/actions/user';
import { ajax } from '@/core/ajax';
import { call, operation, run } from '@/core/operation';
import type { UserState } from '@/core/store/user';
import { QKI18n } from '@/core/text';
import { refreshUnreadMail } from '@/core/unread';
import { select } from '@/core/utils/values';
import { onBackground, onForeground } from '@/platform/appState';
import type { DashboardPermission, WorkbenchView } from './blocks';

const dashboardPermission = operation<[], DashboardPermission>({ path: '/DR/GetJNPremisiton' });

interface Loaded extends Pick<WorkbenchView, 'authorisedCourses' | 'isSurveyOpen'> {
  permission?: DashboardPermission;
}

/** How long the menus wait for data that decides on their tiles, since these would move afterwards. */
const MOMENT_MS = 300;
const nothingYet: Loaded = { isSurveyOpen: false };

/** The data of the last visit, to start with it the next time. */
let lastVisit = { token: '', loaded: nothingYet };
const lastOf = (token: string) => (lastVisit.token === token ? lastVisit.loaded : nothingYet);

/** Loads staff lists for pickers on other screens, the unread work logs, and the link of the workbench. */
function fillStore() {
  call(notice_SchoolUserList());
  call(notice_UserList_zb({ realName: '', PageIndex: 1, PageSize: 9999 }));
  call(getSystemMsgByType(3));
  call(LinkInfo_list({ type: 1 }));
}

/**
 * Loads what the workbench shows besides the menus, and what other screens need, on each mount, and again when
 * `recoveries` grows.
 */
export function useWorkbenchLoads(user: UserState, is: { headquarters: boolean; school: boolean }, recoveries: number) {
  const { userInfo, jxcLoginToken, jxcUserType } = user;
  const token = userInfo?.token ?? '';
  const [loaded, setLoaded] = useState(() => lastOf(token));
  const [isLate, setLate] = useState(false);

  const load = useEffectEvent(() => {
    const keep = (found: Partial<Loaded>) => {
      lastVisit = { token, loaded: { ...lastOf(token), ...found } };
      setLoaded(lastVisit.loaded);
    };
    if (userInfo && !is.headquarters && !(jxcLoginToken && jxcUserType)) run(loginByJXC(userInfo.uid));
    call(dashboardPermission()).then(({ ok, data }) => ok && keep({ permission: data ?? {} }));
    const moment = setTimeout(() => setLate(true), MOMENT_MS);
    if (is.school) {
      call(getAuthCourseListByOrg(), QKI18n.get('loginFailed')).then(({ ok, message, rows }) => {
        if (!ok) Toast.info(message);
        keep({ authorisedCourses: ok ? select(rows, 'CourseSpecialty') : (lastOf(token).authorisedCourses ?? []) });
      });
    }
    call(setUnReadExStatus());
    refreshUnreadMail();
    fillStore();
    ajax
      .get('survey.json', (survey) => keep({ isSurveyOpen: Boolean(survey?.open) }))
      .catch(() => keep({ isSurveyOpen: false }));

    const countApprovals = () => void call(setUnReadExStatus());
    const ends = [onForeground(countApprovals), onBackground(countApprovals), () => clearTimeout(moment)];
    return () => {
      for (const end of ends) end();
    };
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: after a recovery, what had failed is loaded
  useEffect(() => load(), [recoveries]);
  const isComplete = loaded.permission && (loaded.authorisedCourses || !is.school);
  return { loaded, isReady: Boolean(isComplete) || isLate };
}
