import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

export interface SignupRoutes {
  classPayIndex: Wire;
  classPayDetail: Wire;
  classPayStudentDetail: Wire;
  studentSignupDetail: Wire;
  studentSignupPay: Wire;
  classPayStudentPay: Wire;
  studentSignupCourse: Wire;
  studentSignupManage: Wire;
  SignupManagement: Wire;
  OnSitePaymentList: Wire;
  MakeupLesson: Wire;
}

declare module '@/common/navigation/types' {
  interface AppRoutes extends SignupRoutes {}
}

export const signupRoutes = routes<SignupRoutes>({
  classPayIndex: { header: 'none' },
  classPayDetail: { header: 'standard', swipe: true, title: { text: '班级学员交费' } },
  classPayStudentDetail: { header: 'standard', swipe: true, title: { key: '交费详情' } },
  studentSignupDetail: { header: 'standard', swipe: true, title: { key: '交费详情' } },
  studentSignupPay: { header: 'none' },
  classPayStudentPay: { header: 'none' },
  studentSignupCourse: { header: 'standard', swipe: false, title: { key: '报名管理' } },
  studentSignupManage: { header: 'standard', swipe: false, title: { key: '报名管理' } },
  SignupManagement: { header: 'none' },
  OnSitePaymentList: { header: 'none' },
  MakeupLesson: { header: 'none' },
});
