import { operation } from '../operation';
import type { PageSearch } from '../store/lists';
import { sameValue } from '../utils/values';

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

export const pay_SearchTeachClassPayList = operation({
  path: 'SignPay/SearchTeachClassPayList',
  body: (search: PageSearch) => search,
});

export const pay_SearchTeachClassStudentPayList = operation({
  path: 'SignPay/SearchTeachClassStudentPayList',
  body: (search: { teachClassID: string }) => search,
});

interface ClassSearch {
  schoolID?: string;
  quarterID?: string;
  courseSpecialty?: string;
  courseLevel?: string;
}

/** Each condition is sent only when it was chosen. */
export const pay_GetTeachClassList = operation({
  path: 'SignPay/SearchTeachClass',
  body: (search: ClassSearch) => search,
});

/** The terms that contain a day ("YYYY-MM-DD"); the first is the current one. */
export const pay_GetCrossQuarterList = operation({
  path: 'Dropdown/SimpleQuarterList',
  body: (day: { date: string }) => day,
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

export const pay_GetActivityList = operation({
  path: '/SSO/GetActiveByDate',
  body: (search: { beginDate: string; endDate: string; schoolId: string }) => search,
});

/** The picture's address is the reply's `data.data.imagePath`. */
export const pay_QrCode = operation({ path: '/Other/getCurrentOrgQR' });

/** People who signed up on the spot. */
export const pay_RegisterStudentList = operation({
  path: '/SSO/SpotStudentList',
  body: (search: PageSearch) => search,
});

export const pay_DeleteRegisterStudent = operation({
  path: '/SSO/DeleteSpotStudent',
  writes: true,
  body: (student: { spotId: string }) => student,
});

/** The first page stays in the store, so that the list shows something at once when it opens again. */
export const pay_SignupPayStudentList = operation({
  path: 'SignPay/SignupPayStudentList2',
  body: (search: PageSearch) => search,
  action: (data, search) =>
    sameValue(search.pageIndex, 1) ? { type: 'PAY_LIST', data_list: data?.data_list ?? [] } : undefined,
});
