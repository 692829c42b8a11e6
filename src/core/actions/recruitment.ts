import { operation, withList } from '../operation';
import type { Action, Deferred } from '../store/dispatch';
import type { PageSearch } from '../store/lists';
import type { LeafletTemplate } from '../store/tuiguan';
import type { Wire } from '../types';

interface LeafletPage {
  pageIndex: number;
  pageSize: number;
}

const paged = (path: string) => (page: LeafletPage) =>
  `${path}?PageIndex=${encodeURIComponent(page.pageIndex)}&PageSize=${encodeURIComponent(page.pageSize)}`;

const withId = (path: string) => (id: string) => `${path}?id=${encodeURIComponent(id)}`;

const leaflets =
  (type: string) =>
  (data: Wire): Action => ({
    type,
    data: { data_list: data?.data_list ?? [], data_list_total: data?.data_list_total },
  });

/** The leaflet templates of headquarters. */
export const templateList = operation({
  path: paged('Recruit/SearchTemplateList'),
  action: leaflets('TEMPLATE_LIST'),
});

/** The school's own edited copies. */
export const customList = operation({
  path: paged('Recruit/SearchCustomizedTemplateList'),
  action: leaflets('CustomizedTemplateList'),
});

export const shareList = operation({
  path: paged('Recruit/SearchMyShareCustomizedTemplateList'),
  action: leaflets('ShareTemplateList'),
});

/** Stores a template for the screen that is opened next. */
export const chooseNowTemp =
  (template: LeafletTemplate): Deferred<void> =>
  (dispatch) => {
    dispatch({ type: 'CHOOSE_TEMP', data: { data_list: template } });
  };

export interface LeafletDraft {
  modifyInfoJson: {
    OrgNameText: string;
    Title: string;
    Introduction: string;
    /** "YYYY-MM-DD". */
    DateStart: string;
    DateEnd: string;
    Telephone: string;
    Address: string;
    TemplateID: string;
    CoverImagePath: string;
    /** Only for a copy that exists already. */
    CustomizedID?: string;
  };
  modifyContentListJson: { contentImageList?: Wire[]; [further: string]: Wire }[];
  /** The template's `TemplateKey`. */
  key: string;
}

/** Stores the draft; the reply's `data` holds `url` (its preview) and `id` (the edited copy). */
export const updatePreTemp = operation({
  path: 'recruit/H5RecruitTemplate',
  writes: true,
  body: ({ modifyInfoJson, modifyContentListJson, key }: LeafletDraft) => ({
    modifyInfoJson: JSON.stringify(modifyInfoJson),
    modifyContentListJson: JSON.stringify(
      modifyContentListJson.map(({ contentImageList: _pictures, ...content }) => content),
    ),
    key,
  }),
});

/** `publishStatus`: 1 save, 2 publish. */
export const saveTemp = operation({
  path: 'Recruit/SaveCustomizedTemplate',
  writes: true,
  body: ({ publishStatus, id }: { publishStatus: 1 | 2; id: string }) => ({ publishStatus, id }),
});

export const publishTemp = operation({ path: withId('Recruit/PublishCustomizedTemplate'), writes: true });

export const updateTempStatus = operation({
  path: 'Recruit/UpdateStatusCustomizedTemplate',
  writes: true,
  body: (id: string, status: number) => ({ id, status }),
});

export const deleTemplete = operation({ path: withId('Recruit/DeleteCustomizedTemplate'), writes: true });
export const shareTemp = operation({ path: withId('Recruit/ShareCustomizedTemplate'), writes: true });
export const reCreatePoster = operation({ path: withId('Recruit/ShareCustomizedImage'), writes: true });

/** Consult records: people who asked about courses and have not signed up yet. */
export const RecruitSignupList = operation({
  path: 'Recruit/RecruitSignupList',
  body: (search: PageSearch) => search,
});

/** The terms, campuses, staff, classrooms and courses that filters and forms offer. */
export const RecruitSignupCondition = operation({ path: 'Recruit/RecruitSignupCondition' });

export const RecruitSignupSave = operation({
  path: 'Recruit/PostRecruitSignup',
  writes: true,
  body: (consult: object) => consult,
});

export const RecruitSignupDelete = operation({
  path: 'Recruit/DeleteRecruitSignup',
  writes: true,
  body: (consult: { signupId: string }) => consult,
});

/** Checks whether there is a consult record of that person: the reply's `data.data_info`. */
export const SignupCheck = operation({
  path: 'Recruit/CheckRecruitSignup',
  body: (person: { schoolId: string; name: string; phone: string }) => person,
});

export const SignupVisitList = operation({
  path: 'Recruit/SignupVisitList',
  body: (consult: { signupId: string }) => consult,
});

export const SignupVisitUpdate = operation({
  path: 'Recruit/SaveSignupVisit',
  writes: true,
  body: (visit: object) => visit,
});

export const SignupVisitDelete = operation({
  path: 'Recruit/DeleteSignupVisit',
  writes: true,
  body: (visit: { visitId: string }) => visit,
});

/** The trial lessons of a consult record. */
export const SignupAuditionedList = operation({
  path: 'Recruit/SignupAuditionedClassStudentList',
  body: (consult: { signupId: string }) => consult,
});

/** The picture's address is the reply's `data.data.imagePath`. */
export const signup_QrCode = operation({ path: '/Other/getOrgQR', mustExist: true });

export const consultStatistics = operation({
  path: 'Recruit/SearchRecruitSignupStatistics',
  mustExist: true,
  body: (startDate: string, endDate: string, searchType: number) => ({ startDate, endDate, searchType }),
});

export const admissionsStatistics = operation({
  path: 'Recruit/SearchRecruitKPIStatistics',
  mustExist: true,
  body: (quarterID: string) => ({ quarterID }),
});

interface PaymentStatisticsSearch {
  QuarterID: string;
  QuarterName: string;
  CourseSpecialty?: string;
}

export const studentPayByShool = operation({
  path: 'NewDataCenter/tj_StudentDataListBySchool',
  mustExist: true,
  body: ({ QuarterID, QuarterName }: PaymentStatisticsSearch) => ({ QuarterID, QuarterName }),
});

export const studentPayByCourse = operation({
  path: 'NewDataCenter/tj_StudentDataListByCourse',
  mustExist: true,
  body: ({ CourseSpecialty, QuarterID, QuarterName }: PaymentStatisticsSearch) => ({
    CourseSpecialty,
    QuarterID,
    QuarterName,
  }),
});

export const getTermList = operation({ path: 'Teach/TeachQuarterKeyValueList', action: withList('TERM_LIST') });
