import { env } from '../config';
import type { Wire } from '../types';
import { sameValue } from '../utils/values';
import type { Action } from './dispatch';
import { slice } from './slice';

/** One organisation of the user. */
export interface RoleContext {
  orgID: string;
  orgName: string;
  orgShortName?: string;
  /** 1 headquarters, any other value a member school. */
  orgType: number;
  /** The user may switch to this organisation. */
  orgPAS?: boolean;
  /** The user's own id within this organisation. */
  orgUserID: string;
  /** Absent or 0 when none is set. */
  orgCountry?: number;
  icon?: string;
}

/** The profile that comes with a login. */
export interface UserInfo {
  uid: string;
  token: string;
  realname: string;
  name?: string;
  chinese_name?: string;
  nick_name?: string;
  loginname: string;
  email?: string;
  phone?: string;
  phone_full?: string;
  icon?: string;
  icon_large?: string;
  /** 1 male, 2 female. */
  gender?: number;
  birthday?: string;
  organization_id: string;
  department_id?: string;
  /** 3 headquarters staff; 2, 4, 5 and 7 member-school staff; 1 students and parents. */
  user_type: number;
  role_contexts?: RoleContext[];
  courseTeamIDs?: string[];
  /** Home shows the timetable tab. */
  enable_teaching?: boolean;
  [further: string]: Wire;
}

export interface UserState {
  isLoggedIn: boolean;
  id: string | null;
  name: string | null;
  userInfo: UserInfo | null;
  currentOrgID: string | null;
  thridLoginEnvInfo: { qq: boolean; wechat: boolean; qk: boolean };
  /** Only authorises a forced password change: "token,organisation". */
  loginToken: string | null;
  jxcUserId: string | null;
  jxcUserType: string | number | null;
  jxcLeagueId: string | null;
  jxcLoginToken: string | null;
  pip: boolean;
  login_name?: string;
  my_loginname?: string;
  locale?: string;
  lastedAppVersion?: string;
}

const noInventoryLogin = { jxcUserId: null, jxcUserType: null, jxcLeagueId: null, jxcLoginToken: null };

const initial: UserState = {
  isLoggedIn: false,
  id: null,
  name: null,
  userInfo: null,
  currentOrgID: null,
  thridLoginEnvInfo: { qq: false, wechat: false, qk: true },
  loginToken: null,
  ...noInventoryLogin,
  pip: false,
};

/** The profile fields that each of the server's change types affects. */
const changedFields: Record<number, string[]> = {
  1: ['realname'],
  2: ['gender'],
  5: ['chinese_name'],
  6: ['birthday'],
  8: ['phone', 'phone_full'],
  10: ['icon', 'icon_large'],
};

function loggedIn(state: UserState, { data }: Action): UserState {
  const { id, name, userInfo, login_name, my_loginname, password } = data;
  const currentOrgID = userInfo.organization_id;
  const sameLogin = sameValue(state.id, id) && sameValue(state.currentOrgID, currentOrgID);
  return {
    ...state,
    // The inventory login of one school must never be used to book stock of another.
    ...(sameLogin ? {} : noInventoryLogin),
    id,
    name,
    userInfo,
    login_name,
    my_loginname,
    currentOrgID,
    loginToken: null,
    // With the initial password, the user must change it first.
    isLoggedIn: password !== env.initialPassword,
  };
}

/** Whether the refreshed profile lacks the current organisation. The root reducer then logs the user out. */
export function losesOrganisation(state: UserState | undefined, action: Action) {
  if (action.type !== 'FETCH_USERINFO' || !state?.currentOrgID) return false;
  const contexts: RoleContext[] | undefined = action.data.userInfo?.role_contexts;
  return Array.isArray(contexts) && !contexts.some((context) => sameValue(context.orgID, state.currentOrgID));
}

/** Identifies the logged-in user and the organisation that they work in; empty while logged out. */
export const loginKeyOf = ({ isLoggedIn, id, currentOrgID }: UserState) => (isLoggedIn ? `${id},${currentOrgID}` : '');

export const user = slice<UserState>(
  initial,
  {
    PIP: (state, { data }) => ({ ...state, pip: Boolean(data.enabled) }),
    JXC_LOGGED_IN: (state, { data }) => ({
      ...state,
      jxcUserId: data.userId,
      jxcUserType: data.userType,
      jxcLeagueId: data.leagueId,
      jxcLoginToken: data.token,
    }),
    LOGGED_IN: loggedIn,
    LOGIN_CHECK: (state, { data }) => ({
      ...state,
      loginToken: `${data.userInfo.token},${data.userInfo.organization_id}`,
    }),
    LOGIN_CHECK_OFF: (state) => ({ ...state, loginToken: null }),
    USER_CHANGED: (state, { data }) => {
      const fields = changedFields[data.type];
      if (!fields || !state.userInfo) return state;
      const changes = Object.fromEntries(fields.map((field) => [field, data.text]));
      return { ...state, userInfo: { ...state.userInfo, ...changes } };
    },
    FETCH_USERINFO: (state, { data }) => ({ ...state, userInfo: data.userInfo }),
    CHOOSE_LANGUAGE: (state, { locale }) => ({ ...state, locale }),
    VIEW_INTRODUCTION: (state, { lastedAppVersion }) => ({ ...state, lastedAppVersion }),
    TEST_THRID_LOGIN_ENV_WECHAT: (state, { data }) => ({
      ...state,
      thridLoginEnvInfo: { ...state.thridLoginEnvInfo, wechat: data.wechat },
    }),
    TEST_THRID_LOGIN_ENV_QQ: (state, { data }) => ({
      ...state,
      thridLoginEnvInfo: { ...state.thridLoginEnvInfo, qq: data.qq },
    }),
  },
  (state) => ({
    ...state,
    ...noInventoryLogin,
    isLoggedIn: false,
    id: '',
    name: '',
    currentOrgID: '',
    userInfo: null,
    loginToken: null,
  }),
);
