import { routes } from '@/common/navigation/types';
import type { Wire } from '@/core/types';

/** Tells the opener that it has to load anew; without a report nothing was saved. */
export type ViewCallback = (report?: { is_changed?: boolean }) => void;

export interface SignupPayParams {
  /** A row of the sign-up list, or `{ StudentInfo }` for a student without one. */
  currentDataModel: Wire;
  viewCallback?: ViewCallback;
  isNewStudent?: boolean;
  /** The student was picked in the student list. */
  isFromSearch?: boolean;
  isEditPay?: boolean;
  /** The class-hour standards of the record's campus and term, where the opener has them. */
  courseHourData?: Wire[];
}

export interface SignupRoutes {
  classPayIndex: Wire;
  classPayDetail: Wire;
  classPayStudentDetail: Wire;
  studentSignupDetail: Wire;
  studentSignupPay: SignupPayParams;
  classPayStudentPay: Wire;
  studentSignupCourse: undefined;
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
