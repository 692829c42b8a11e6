/*
 * Ties the name of each sign-up and payment route to the parameters it is opened with and to its
 * header settings. One type map serves both the route table and the app-wide route types.
 */
import type { FollowedRows } from '@/common/list';
import { routes, screensOf } from '@/common/navigation/types';
import type { LevelChoice } from '@/common/school';
import type { ClassPayItem, PayRecord } from '@/core/actions/payment';
import type { Wire } from '@/core/types';
import type { MemberRecord, SignupRecord } from './payment/requests';

/**
 * Called to make the previous screen reload; without a report nothing was saved. `mayBeSaved`: the response to a new
 * payment was lost.
 */
export type ViewCallback = (report?: { is_changed?: boolean; mayBeSaved?: boolean }) => void;

export interface SignupPayParams {
  /**
   * A `PayInfoID` that passes `isId` makes the form edit that payment; with any other record it
   * adds a new one.
   */
  currentDataModel: SignupRecord;
  /**
   * After a refused new payment the form calls this without a report, and only when it goes away.
   */
  viewCallback?: ViewCallback;
  /**
   * Lets a new payment start with the course in `StudentInfo`; otherwise its course starts empty.
   */
  isNewStudent?: boolean;
  /** The response to an earlier payment was lost: the form asks for confirmation before it sends another. */
  mayBeSavedAlready?: boolean;
  /** The student was chosen in the student list. */
  isFromSearch?: boolean;
  isEditPay?: boolean;
}

export interface SignupRoutes {
  classPayIndex: undefined;
  classPayDetail: { currentDataModel: ClassPayItem; viewCallback?: ViewCallback };
  classPayStudentDetail: Wire;
  studentSignupDetail: {
    currentDataModel: PayRecord;
    viewCallback?: ViewCallback;
    list?: FollowedRows<PayRecord>;
  };
  studentSignupPay: SignupPayParams;
  classPayStudentPay: { currentDataModel: MemberRecord; viewCallback?: ViewCallback };
  studentSignupCourse: undefined;
  studentSignupManage: LevelChoice;
  SignupManagement: undefined;
  OnSitePaymentList: undefined;
  MakeupLesson: undefined;
}

/**
 * Interface merging adds these routes to `AppRoutes`. The path must name the module that declares
 * it, or the names stay unknown there.
 */
declare module '@/common/navigation/types' {
  interface AppRoutes extends SignupRoutes {}
}

/**
 * The import stands in a function, so evaluating this module doesn't itself load the screens.
 */
const of = screensOf(() => import('./screens'));

/**
 * An entry with a standard header also sets `swipe` and a title, given as `text` or as `key`; one
 * with `none` has neither.
 */
export const signupRoutes = routes<SignupRoutes>({
  classPayIndex: { header: 'none', screen: of('ClassPayIndex') },
  classPayDetail: { header: 'standard', swipe: true, title: { text: '班级学员交费' }, screen: of('ClassPayDetail') },
  classPayStudentDetail: { header: 'standard', swipe: true, title: { key: '交费详情' } },
  studentSignupDetail: {
    header: 'standard',
    swipe: true,
    title: { key: '交费详情' },
    screen: of('StudentSignupDetail'),
  },
  studentSignupPay: { header: 'none', screen: of('StudentSignupPay') },
  classPayStudentPay: { header: 'none', screen: of('ClassPayStudentPay') },
  studentSignupCourse: {
    header: 'standard',
    swipe: false,
    title: { key: '报名管理' },
    screen: of('StudentSignupCourse'),
  },
  studentSignupManage: {
    header: 'standard',
    swipe: false,
    title: { key: '报名管理' },
    screen: of('StudentSignupManage'),
  },
  SignupManagement: { header: 'none', screen: of('SignupManagement') },
  OnSitePaymentList: { header: 'none', screen: of('OnSitePaymentList') },
  MakeupLesson: { header: 'none', screen: of('MakeupLesson') },
});
