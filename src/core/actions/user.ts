import { type ApiReply, endLogin, jxcPost, postJsonAsync, promisePostJson } from '../ajax';
import { getToken } from '../config';
import { operation } from '../operation';
import type { Action, Deferred } from '../store/dispatch';
import { STORE_INSTANCE } from '../store/instance';
import { losesOrganisation, type UserInfo } from '../store/user';
import { setTextLocale } from '../text';
import type { Wire } from '../types';

const profile = (data: UserInfo) => ({ token: data.token, id: data.uid, name: data.realname, userInfo: data });
const signedOut = (): Action => ({ type: 'LOGGED_OUT', data: { token: '', id: '', name: '' } });

export const loginWithEmail = operation({
  path: 'user/AdminLogin',
  writes: true,
  body: (userName: string, password: string) => ({ userName, password }),
  action: (data: UserInfo, account, password) => ({
    type: 'LOGGED_IN',
    data: { ...profile(data), my_loginname: data.loginname, login_name: account, password },
  }),
});

/** Stores the token for a forced password change, without logging in. */
export const loginCheck = operation({
  path: 'user/AdminLogin',
  writes: true,
  body: (userName: string, password: string) => ({ userName, password }),
  action: (data: UserInfo) => ({ type: 'LOGIN_CHECK', data: { token: data.token, userInfo: data } }),
});

export const loginCheckOff = (): Deferred<void> => (dispatch) => {
  dispatch({ type: 'LOGIN_CHECK_OFF' });
};

interface MobileLogin {
  mobile: string;
  code: string;
  countryName: string;
  countryValue: string;
  loginname?: string;
}

export const loginByMobileCode = operation({
  path: 'user/MobileLogin',
  writes: true,
  body: (login: MobileLogin) => login,
  action: (data: UserInfo, login) => ({
    type: 'LOGGED_IN',
    // The login screen offers this name the next time.
    data: {
      ...profile(data),
      my_loginname: data.loginname,
      login_name: login.loginname || data.loginname,
      password: '',
    },
  }),
});

export const sendMobileCode = operation({ path: 'user/sendSMS', writes: true, body: (request: object) => request });
export const readImageValidCode = operation({ path: 'ValidateCodeImage', body: (request?: object) => request });

/**
 * Refreshes the profile. Logs the user out if the server refuses, but not if the request fails. Ignores the response if
 * the user has logged out, logged in anew or switched organisation in the meantime.
 */
export const auth = (): Deferred<Promise<ApiReply<UserInfo>>> => (dispatch) => {
  const token = getToken();
  const request = promisePostJson<UserInfo>('user/GetAdminInfo');
  request.then(
    ({ data }) => {
      // Without a `uid` it isn't a profile: keep the stored one.
      if (!data?.uid || token !== getToken()) return;
      const refreshed = { type: 'FETCH_USERINFO', data: profile(data) };
      if (losesOrganisation(STORE_INSTANCE?.getState().user, refreshed))
        endLogin('您的账号已不属于当前机构，请重新登录');
      else dispatch(refreshed);
    },
    (reply) => {
      if (reply?.result === false && !reply.networkRequestFailed && token === getToken()) {
        endLogin(reply.message || undefined);
      }
    },
  );
  return request;
};

/** If `isCurrent` returns false, the response is stale, after another switch or a logout, and is ignored. */
export const switchOrgContext = operation<[orgUserID: string, isCurrent?: () => boolean], UserInfo>({
  path: 'user/OrganizationSwitchByUser',
  writes: true,
  body: (orgUserID) => ({ userID: orgUserID }),
  action: (data, _orgUserID, isCurrent = () => true) =>
    isCurrent()
      ? {
          type: 'LOGGED_IN',
          data: { ...profile(data), my_loginname: data.loginname, login_name: data.loginname },
        }
      : undefined,
});

const inventoryLogin = (data?: Wire): Action => ({
  type: 'JXC_LOGGED_IN',
  data: {
    userId: data?.userId ?? null,
    userType: data?.userType ?? null,
    leagueId: data?.leagueId ?? null,
    token: data?.token ?? null,
  },
});

/** Logs in to the inventory server, for the current organisation. */
export const loginByJXC =
  (uid: string): Deferred<Promise<void>> =>
  (dispatch) =>
    jxcPost('/inventory/teacher/login', { userId: uid }, (reply) => {
      dispatch(inventoryLogin(reply.code === 0 ? reply.data : undefined));
    });

/** The request is sent first, since it needs the token. Its result doesn't matter. */
export const logout = (): Deferred<void> => (dispatch) => {
  postJsonAsync('user/logout');
  dispatch(signedOut());
};

export const getUserMenus = operation({
  path: 'user/GetUserMenus',
  mustExist: true,
  action: (data) => data && { type: 'GET_ALL_MENU', data },
});

/** `type`: 1 full name, 2 gender, 5 Chinese name, 6 birthday as "yyyy-MM-dd", 8 phone, 10 picture. */
export const changeUserInfo = operation({
  path: 'user/changeInfo',
  writes: true,
  body: (type: number, text: string | number) => ({ type, info: text }),
  action: (_data, type, text) => ({ type: 'USER_CHANGED', data: { type, text } }),
});

/** Upload types: 1 a person on a record form, 2 the user's own picture, 8 a department's picture. */
export const uploadPhoto =
  (base64: string, uploadType: number): Deferred<Promise<ApiReply>> =>
  (dispatch) => {
    const request = promisePostJson('user/compressUserImage', { imgDataUrl: base64, uploadType }, true);
    request.then(
      ({ image_url, data }) => {
        if (uploadType !== 2) dispatch({ type: 'UPLOADED_FILES', data });
        // Without an address, the picture wasn't stored: keep showing the old one.
        else if (image_url) dispatch({ type: 'USER_CHANGED', data: { type: 10, text: image_url } });
      },
      () => undefined,
    );
    return request;
  };

export const uploadPhotoImage = operation({
  path: 'user/uploadcompressUserImage',
  writes: true,
  body: (base64: string, uploadType: number) => ({ imgDataUrl: base64, uploadType }),
});

export const userChangePassword = operation({
  path: 'user/changePwd',
  writes: true,
  body: (passwords: { old_password: string; password: string; password1: string }) => passwords,
});

export const userRegisterOrgTeacher = operation({
  path: 'user/RegisterOrgTeacher',
  writes: true,
  body: (account: { username: string; password: string }) => account,
});

export const scanQRCode = operation({
  path: (text: string) => (text.includes('ADMLOCK') ? 'user/ScanLockQRCode' : 'user/ScanQRCode'),
  writes: true,
  body: (text) => ({ code: text }),
  action: (data) => ({ type: 'ScanQRCode', data }),
});

export function chooseLanguage(locale: string): Action {
  setTextLocale(locale);
  return { type: 'CHOOSE_LANGUAGE', locale };
}

export const ViewIntroduction = (appVersion: string): Action => ({
  type: 'VIEW_INTRODUCTION',
  lastedAppVersion: appVersion,
});

export const setPIP =
  (enabled: boolean): Deferred<void> =>
  (dispatch) => {
    dispatch({ type: 'PIP', data: { enabled } });
  };

/** `kind`: 1 the social platform's app, 2 the QQ app. */
export const setWechatQQStatus =
  (kind: number, installed: boolean): Deferred<null> =>
  (dispatch) => {
    if (kind === 1) dispatch({ type: 'TEST_THRID_LOGIN_ENV_WECHAT', data: { wechat: installed } });
    if (kind === 2) dispatch({ type: 'TEST_THRID_LOGIN_ENV_QQ', data: { qq: installed } });
    return null;
  };
