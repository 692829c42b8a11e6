/*
 * Declares what the routes of the home area take as parameters and how their screens are
 * presented. `HomeRoutes` types the table below and is also merged into the app-wide route types,
 * so a changed parameter affects both. The screens are given as functions that import them, so
 * that evaluating the table loads none of them.
 */
import { routes, screensOf } from '@/common/navigation/types';
import type { HelpCategory, HelpItem } from './me/help';

/**
 * `undefined` marks a route that takes no parameters. The help routes take whole objects rather
 * than ids, so the caller must already hold the category or question.
 */
export interface HomeRoutes {
  Home: undefined;
  EditInputText: { title: string; value?: string; type: number };
  setting: undefined;
  myInformation: undefined;
  myAvatar: undefined;
  /** `type`: see `changeUserInfo`; `text`: the stored value; `tip`: the message for an empty field. */
  ChangeUserName: { title: string; type: number; text?: string; placeholder?: string; tip: string };
  aboutUs: undefined;
  ChangeUserPwd: undefined;
  Privacy: undefined;
  feedbackEdit: undefined;
  feedbackDetail: { feedbackId?: string };
  committeeFeedbackList: undefined;
  committeeList: undefined;
  help_home: undefined;
  help_list: { helpInfo: HelpCategory };
  help_detail: { dataModal: HelpItem };
  help_search: undefined;
}

/**
 * Declaration merging: this adds the routes to the existing `AppRoutes` instead of replacing it.
 * The module path must stay the one that declares the interface.
 */
declare module '@/common/navigation/types' {
  interface AppRoutes extends HomeRoutes {}
}

/**
 * The import is wrapped in a function, so passing it here does not yet load the screens of `me`.
 */
const me = screensOf(() => import('./me/screens'));

/**
 * `EditInputText` and `ChangeUserName` have no title here, but take one as a parameter.
 * `committeeList` is the one route that turns `swipe` off explicitly.
 */
export const homeRoutes = routes<HomeRoutes>({
  Home: { header: 'none', screen: () => import('./Home').then((m) => m.Home) },
  EditInputText: { header: 'standard', swipe: true, screen: me('EditInputText') },
  setting: { header: 'standard', swipe: true, title: { key: 'Setting' }, screen: me('Setting') },
  myInformation: { header: 'standard', swipe: true, title: { key: '个人信息' }, screen: me('MyInformation') },
  myAvatar: { header: 'standard', swipe: true, title: { key: '我的头像' }, screen: me('MyAvatar') },
  ChangeUserName: { header: 'standard', swipe: true, screen: me('ChangeUserName') },
  aboutUs: { header: 'borderless', swipe: true, title: { key: '关于我们' }, screen: me('AboutUs') },
  ChangeUserPwd: { header: 'standard', swipe: true, screen: me('ChangeUserPwd') },
  Privacy: { header: 'standard', swipe: true, title: '', screen: me('Privacy') },
  feedbackEdit: { header: 'standard', swipe: true, title: { key: '意见反馈' }, screen: me('FeedbackEdit') },
  feedbackDetail: { header: 'standard', swipe: true, title: { key: '反馈详情' }, screen: me('FeedbackDetail') },
  committeeFeedbackList: {
    header: 'standard',
    swipe: true,
    title: { key: '决策委员会' },
    screen: me('CommitteeFeedbackList'),
  },
  committeeList: { header: 'standard', swipe: false, title: { key: '成员设置' }, screen: me('CommitteeList') },
  help_home: { header: 'standard', swipe: true, title: { key: '帮助中心' }, screen: me('HelpHome') },
  help_list: { header: 'standard', swipe: true, screen: me('HelpList') },
  help_detail: { header: 'standard', swipe: true, title: { key: '问题详情' }, screen: me('HelpDetail') },
  help_search: { header: 'none', screen: me('HelpSearch') },
});
