import { deviceLocale } from '@/platform/locale';
import { buildNumber, version } from '../../version.json';
import { STORE_INSTANCE } from './store/instance';

// Addresses that aren't set in the environment are those of the development back end.
const DEVELOPMENT_SERVER = 'http://localhost:8790/';
const serverURL = process.env.EXPO_PUBLIC_SERVER_URL || `${DEVELOPMENT_SERVER}API-1.0/`;
// The main server's web pages are next to its API.
const siteURL = serverURL.replace(/API-1\.0\/$/, '');

/** The settings of this build. They don't change while the app runs; README.md lists those that come from outside. */
export const env = {
  appName: '澄屿教育',
  appVersion: version,
  JPUSHID: process.env.EXPO_PUBLIC_PUSH_KEY || 'f3e9a07c52db1e64a80c9d27',
  wxAppID: process.env.EXPO_PUBLIC_WX_APP_ID || 'wx0000000000000000',
  wxAppPaths: process.env.EXPO_PUBLIC_WX_APP_PATHS || `${siteURL}app/`,
  analyticsKey: process.env.EXPO_PUBLIC_ANALYTICS_KEY || '3c7d1e9a04b6f2580e3d9c71a2f64b0d8e5a1c39',
  analyticsURL: process.env.EXPO_PUBLIC_ANALYTICS_URL || 'https://localhost:8791',
  analyticsSalt: process.env.EXPO_PUBLIC_ANALYTICS_SALT || '000000000000',
  apiDebug: true,
  showDetailError: false,
  testEnabled: false,
  serverURL,
  orderDashboard: process.env.EXPO_PUBLIC_ORDER_DASHBOARD_URL || `${siteURL}dashboard/`,
  jijinhuiH5Url: process.env.EXPO_PUBLIC_CHARITY_URL || `${siteURL}charity/`,
  jxcUrl: process.env.EXPO_PUBLIC_JXC_URL || `${DEVELOPMENT_SERVER}jxc`,
  jxcImageUrl: process.env.EXPO_PUBLIC_JXC_IMAGE_URL || `${siteURL}pictures/`,
  paymentQRCode: `${serverURL}h5/qr.png`,
  shareURL: process.env.EXPO_PUBLIC_SHARE_URL || siteURL,
  studyPlayerUrl: process.env.EXPO_PUBLIC_STUDY_PLAYER_URL || `${siteURL}player.html`,
  pcSiteUrl: process.env.EXPO_PUBLIC_PC_SITE_URL || siteURL,
  jpush_pro: '',
  version: buildNumber,
  microAppUrl: process.env.EXPO_PUBLIC_MICRO_APP_URL || `${DEVELOPMENT_SERVER}micro-app/`,
  privacyURL: process.env.EXPO_PUBLIC_PRIVACY_URL || `${siteURL}privacy`,
  supportPhone: process.env.EXPO_PUBLIC_SUPPORT_PHONE || '400-000-0000',
  aboutText: process.env.EXPO_PUBLIC_ABOUT_TEXT || '总部与盟校的日常工作平台',
  icpNumber: process.env.EXPO_PUBLIC_ICP_NUMBER || 'ICP备00000000号',
  sharePicture: process.env.EXPO_PUBLIC_SHARE_PICTURE || `${siteURL}pictures/books/share.png`,
  /** Goes with the shared page of a member school. */
  schoolSharePicture: process.env.EXPO_PUBLIC_SCHOOL_SHARE_PICTURE || `${siteURL}pictures/school/share.png`,
  iosAppStore: process.env.EXPO_PUBLIC_IOS_APP_STORE || `${siteURL}app/`,
  /** Tables have no room for the brand of the speech course: they show its short word. */
  courseBrand: process.env.EXPO_PUBLIC_COURSE_BRAND || '晨声演说课',
  courseBrandShort: process.env.EXPO_PUBLIC_COURSE_BRAND_SHORT || '口才',
  leafletPlaceholder: process.env.EXPO_PUBLIC_LEAFLET_PLACEHOLDER || `${siteURL}pictures/books/leaflet.png`,
  defaultPageSize: 15,
  fileSelfDir: '.vn/',
  fileShareDir: '',
  courseDownloadDir: 'courses/',
  teachKJDownloadDir: 'teachkjs/',
  tempDownloadDir: 'temps/',
  initialPassword: process.env.EXPO_PUBLIC_INITIAL_PASSWORD || '502731',
};

const user = () => STORE_INSTANCE?.getState().user;

export const getUserId = () => user()?.userInfo?.uid || '';
export const getOrgId = () => user()?.currentOrgID || '';

/** The `token` header. During a forced password change, when nobody is logged in yet, it is `loginToken`. */
export function getToken(): string | null {
  const state = user();
  if (!state?.isLoggedIn && state?.loginToken) return state.loginToken;
  const token = state?.userInfo?.token ?? '';
  return (state?.userInfo && state.currentOrgID ? `${token},${state.currentOrgID}` : token) || null;
}

/**
 * Remembers the user and the organisation. The returned function tells whether both are still the same; if not, the
 * response to a request is stale and must not get into the store. Requests made while logged out are never stale.
 */
export function rememberLogin(): () => boolean {
  const [wasLoggedIn, userId, orgId] = [user()?.isLoggedIn, getUserId(), getOrgId()];
  return () => !wasLoggedIn || (userId === getUserId() && orgId === getOrgId());
}

/**
 * The promise never settles if the user logs out or switches organisation first, so that no continuation runs for the
 * next user: it would show them its messages and send further requests in their name.
 */
export function forThisLogin<Result>(request: Promise<Result>): Promise<Result> {
  const isSameLogin = rememberLogin();
  return request.finally(() => isSameLogin() || new Promise(() => {}));
}

export const getJXCUserType = () => user()?.jxcUserType || '';
export const getJXCUserId = () => user()?.jxcUserId || '';
export const getJXCLeagueId = () => user()?.jxcLeagueId || '';
export const getJXCToken = () => user()?.jxcLoginToken || '';

export function needSwitchUserContext() {
  const state = user();
  return (state?.userInfo?.role_contexts?.length ?? 0) > 1 && !state?.currentOrgID;
}

export const getLocale = () => user()?.locale || deviceLocale();
