import { operation } from '../operation';
import type { PageSearch, PickEntry } from '../store/lists';
import type { ListData } from '../types';
import { sameValue } from '../utils/values';

type Figure = number | string;

/** The amounts of a stored payment. */
export interface RecordedAmounts {
  CourseNum?: Figure;
  ActualAmount?: Figure;
  MaterialAmount?: Figure;
  DiscountAmount?: Figure;
  DisCount?: Figure;
  PerWay?: Figure;
  ActiveIds?: string[];
}

/** The student who signs up. Birthday and address have two names, depending on the screen that opens the form. */
export interface SignupStudent {
  StudentID?: string;
  RealName?: string;
  ContactTelephone?: string;
  Sex?: Figure;
  BirthDay?: string;
  Birthday?: string;
  ContactPerson?: string;
  ContactAddress?: string;
  address?: string;
  SchoolName?: string;
  Kinship?: Figure;
  EmergencyTelephone?: string;
  Grade?: Figure;
  GradeName?: string;
  Remark?: string;
  /** The code and the name of the course that an on-site sign-up asked for. */
  course?: string;
  courseName?: string;
}

/** A row of the sign-up list, paid or not. */
export interface PayRecord extends RecordedAmounts {
  PayInfoID?: string;
  PayType?: Figure;
  /** 1 by term, 2 by hour. */
  ChargeType?: Figure;
  PayNum?: Figure;
  PayMode?: Figure;
  Remark?: string;
  SignPayDate?: string;
  /** 0: something is still unpaid, or hours have yet to be bought. */
  IsRePayCompleted?: Figure | boolean;
  /** 1: it may be changed and deleted. */
  isEdit?: Figure;
  StudentID?: string;
  UserID?: string;
  RealName?: string;
  Sex?: Figure;
  MobilePhone?: string;
  SchoolID?: string;
  /** The same as `SchoolID`. */
  ShcoolID?: string;
  SchoolName?: string;
  QuarterID?: string;
  QuarterName?: string;
  CourseSpecialty?: string;
  CourseName?: string;
  CourseLevel?: string;
  TeachClassID?: string;
  TeachClassName?: string;
  class_status_name?: string;
  TeacherName?: string;
  TeacherIcon?: string;
  IsInClass?: Figure;
}

/** A member of a class, with the last payment for it. */
export interface MemberPayItem extends PayRecord {
  PayTypeValue?: Figure;
  SignupPayDate?: string;
  StudentIcon?: string;
  /** Hours that the student has left of this course. */
  StudentSurCourseNum?: number;
}

/** A class and its progress. */
export interface ClassPayItem {
  TeachClassID: string;
  TeachClassName?: string;
  TeachClassStudentNum?: number;
  class_status_name?: string;
  SchoolName?: string;
  QuarterName?: string;
  CourseLevelName?: string;
  TeacherName?: string;
  TeacherIcon?: string;
  isHasClassHour?: boolean;
  classHourCourseNum?: number;
  consumClassHour?: number;
}

/** Somebody who signed up on the spot. */
export interface SpotStudent {
  spotId: string;
  StudentId?: string;
  StudentName?: string;
  MobilePhone?: string;
  Sex?: number;
  /** The course's name and its code. */
  Course?: string;
  CourseSpecialty?: string;
}

export const pay_SaveSignupPay = operation({
  path: 'SignPay/SaveSignupPay',
  writes: true,
  body: (payment: object) => payment,
});

export const pay_UpdateSignupPay = operation({
  path: 'SignPay/UpdateSignupPay',
  writes: true,
  body: (payment: object) => payment,
});

/** Pays for a member of a class. */
export const pay_SaveTeachClassStudentPay = operation({
  path: 'SignPay/SaveTeachClassStudentPay',
  writes: true,
  body: (payment: object) => payment,
});

export const pay_SearchTeachClassPayList = operation<[search: PageSearch], ListData<ClassPayItem>>({
  path: 'SignPay/SearchTeachClassPayList',
  body: (search) => search,
});

export const pay_SearchTeachClassStudentPayList = operation<
  [search: { teachClassID: string }],
  ListData<MemberPayItem>
>({
  path: 'SignPay/SearchTeachClassStudentPayList',
  body: (search) => search,
});

interface ClassSearch {
  schoolID?: string;
  quarterID?: string;
  courseSpecialty?: string;
  courseLevel?: string;
}

/** Only the chosen conditions are sent. `status` 3: the class has ended. */
export const pay_GetTeachClassList = operation<[search: ClassSearch], ListData<PickEntry & { status: number }>>({
  path: 'SignPay/SearchTeachClass',
  body: (search) => search,
});

/** The terms that contain a day ("YYYY-MM-DD"); the first is the current one. */
export const pay_GetCrossQuarterList = operation<[day: { date: string }], ListData<PickEntry>>({
  path: 'Dropdown/SimpleQuarterList',
  body: (day) => day,
});

/** A discount; `Schools` and `Course` are ids joined with ",". */
export interface DiscountActivity {
  ActiveID: string;
  ActiveName: string;
  ActiveDiscount: number;
  QuarterID: string;
  Schools: string;
  Course: string;
}

interface ActivitySearch {
  beginDate: string;
  endDate: string;
  schoolId: string;
}

export const pay_GetActivityList = operation<[search: ActivitySearch], ListData<DiscountActivity>>({
  path: '/SSO/GetActiveByDate',
  body: (search) => search,
});

export const pay_QrCode = operation<[], { data?: { imagePath?: string } }>({
  path: '/Other/getCurrentOrgQR',
  mustExist: true,
});

/** People who signed up on the spot. */
export const pay_RegisterStudentList = operation<[search: PageSearch], ListData<SpotStudent>>({
  path: '/SSO/SpotStudentList',
  body: (search) => search,
});

export const pay_DeleteRegisterStudent = operation({
  path: '/SSO/DeleteSpotStudent',
  writes: true,
  body: (student: { spotId: string }) => student,
});

/** The first page is stored, and shown at once when the list opens again. */
export const pay_SignupPayStudentList = operation<[search: PageSearch], ListData<PayRecord>>({
  path: 'SignPay/SignupPayStudentList2',
  body: (search) => search,
  action: (data, search) =>
    sameValue(search.pageIndex, 1) ? { type: 'PAY_LIST', data_list: data?.data_list ?? [] } : undefined,
});
