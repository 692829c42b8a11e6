import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface HomeRoutes {
  Home: Wire;
  EditInputText: Wire;
  setting: Wire;
  myInformation: Wire;
  myAvatar: Wire;
  ChangeUserName: Wire;
  aboutUs: Wire;
  ChangeUserPwd: Wire;
  Privacy: Wire;
  feedbackEdit: Wire;
  feedbackDetail: Wire;
  committeeFeedbackList: Wire;
  committeeList: Wire;
  help_home: Wire;
  help_list: Wire;
  help_detail: Wire;
  help_search: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends HomeRoutes {}
}

export const homeRoutes = routes<HomeRoutes>({
  Home: { header: 'none' },
  EditInputText: { header: 'standard', swipe: true },
  setting: { header: 'standard', swipe: true, title: { key: 'Setting' } },
  myInformation: { header: 'standard', swipe: true, title: { key: '个人信息' } },
  myAvatar: { header: 'defaultWeight', swipe: true, title: { key: '我的头像' } },
  ChangeUserName: { header: 'padded', swipe: true },
  aboutUs: { header: 'borderless', swipe: true, title: { key: '关于我们' } },
  ChangeUserPwd: { header: 'padded', swipe: true },
  Privacy: { header: 'padded', swipe: true, title: '' },
  feedbackEdit: { header: 'standard', swipe: true, title: { key: '意见反馈' } },
  feedbackDetail: { header: 'standard', swipe: true, title: { key: '反馈详情' } },
  committeeFeedbackList: { header: 'standard', swipe: true, title: { key: '决策委员会' } },
  committeeList: { header: 'standard', swipe: false, title: { key: '成员设置' } },
  help_home: { header: 'standard', swipe: true, title: { key: '帮助中心' } },
  help_list: { header: 'standard', swipe: true },
  help_detail: { header: 'standard', swipe: true, title: { key: '问题详情' } },
  help_search: { header: 'none' },
});
