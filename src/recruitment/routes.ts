import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface RecruitmentRoutes {
  recruittemplate: Wire;
  recruitsignupManage: Wire;
  recruitEdit: Wire;
  recruitDetail: Wire;
  ILearnedClass: Wire;
  Statistics1: Wire;
  Statistics2: Wire;
  Statistics3: Wire;
  signupStudentDetail: Wire;
  signupVisitEdit: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends RecruitmentRoutes {}
}

export const recruitmentRoutes = routes<RecruitmentRoutes>({
  recruittemplate: { header: 'none', swipe: false },
  recruitsignupManage: { header: 'none', swipe: false },
  recruitEdit: { header: 'standard', swipe: true },
  recruitDetail: { header: 'none' },
  ILearnedClass: { header: 'none' },
  Statistics1: { header: 'standard', swipe: false, title: { key: '咨询情况统计' } },
  Statistics2: { header: 'standard', swipe: false, title: { key: '招生指标统计' } },
  Statistics3: { header: 'standard', swipe: false, title: { key: '在册统计' } },
  signupStudentDetail: { header: 'standard', swipe: false, title: { key: '详细资料' } },
  signupVisitEdit: { header: 'standard', swipe: false, title: { key: '新增回访' } },
});
