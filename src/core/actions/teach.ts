/*
 * Defines the requests for terms, classrooms, schedules, lesson records, growth records and
 * parents' evaluations. An operation turns its arguments into a request body and, where it has an
 * `action`, turns the reply into a store action; an `action` that returns undefined stores
 * nothing. The lesson record operations are also wrapped in `endingLogin`, which watches for a
 * login that expired in the payload. A trailing `done` argument is a callback for the caller and
 * is not part of the body.
 */
import { endLogin } from '../ajax';
import { getToken } from '../config';
import { type Done, operation, withList, withNothing, withSent } from '../operation';
import type { Action, Deferred } from '../store/dispatch';
import type { PageSearch } from '../store/lists';
import { withSavedMeanwhile } from '../store/savedMeanwhile';
import type { Wire } from '../types';
import { sameValue } from '../utils/values';

/** A term as it is saved; days are "yyyy-MM-dd". */
export interface Quarter {
  YearText: string;
  /** Absent, as `YearOrder`, for a new term. */
  QuarterID?: string;
  /** The term's place within its year, from 1. */
  YearOrder?: number;
  QuarterName: string;
  StartDate: string;
  EndDate: string;
  SignupStartDate: string;
  SignupEndDate: string;
  isSkip: boolean;
  /** Ranges without lessons: first and last day joined by "_", ranges by ",". */
  skipList: string;
  isCopyCourseHour: boolean;
}

export const quarterListQuery = operation({
  path: 'teach/teachQuarterList',
  body: (search: PageSearch) => search,
  action: withList('LOADED_QUARTERS'),
});

export const quarterSave = operation({
  path: 'teach/saveTeachQuarter',
  writes: true,
  // The term is nested under `info`, whereas the list query sends its search keys at the top
  // level.
  body: (info: Quarter) => ({ info }),
  action: withSent('SAVED_QUARTER'),
});

export const quarterDelete = operation({
  path: 'teach/deleteTeachQuarter',
  writes: true,
  body: (id: string) => ({ id }),
  action: withNothing('DELETED_QUARTER'),
});

export const classRoomListQuery = operation({
  path: 'teach/teachClassRoomList',
  body: (search: PageSearch) => search,
  action: withList('LOADED_CLASS_ROOMS'),
});

export const classRoomSave = operation({
  path: 'teach/saveTeachClassRoom',
  writes: true,
  body: (classRoomInfo: object) => ({ classRoomInfo }),
  action: withSent('SAVED_Teacher'),
});

export const classRoomDelete = operation({
  path: 'teach/deleteTeachClassRoom',
  writes: true,
  body: (id: string) => ({ id }),
  action: withNothing('DELETED_CLASSROOM'),
});

export const GetTeacherSchedule = operation({
  path: 'teach/GetTeacherSchedule',
  body: (term: { quarterID: string }) => term,
  // The list sits directly on the action, not under `data` as in most actions here. A missing list
  // becomes an empty one, and `loadedAt` is the time in milliseconds at which the reply is
  // handled, not when the request was sent.
  action: (data) => ({ type: 'GET_GETTEACHERSCHEDULE', data_list: data?.data_list ?? [], loadedAt: Date.now() }),
});

export const GetTeacherScheduleStudentList = operation({
  path: 'teach/GetTeacherScheduleStudentList',
  body: (lesson: { scheduleID: string }) => lesson,
});

/** Saves the roll call of a lesson. */
export const SaveTeacherScheduleStudents = operation({
  path: 'teach/SaveTeacherScheduleStudents',
  writes: true,
  // Without an `action`, saving the roll call leaves the store as it is; a screen that shows the
  // lesson's students has to load them again or update itself.
  body: (rollCall: { StudentRecordList: Wire; TeachScheduleID: string }) => rollCall,
});

/**
 * These operations can also report an expired login with `data: 401` in a normal response, which the request client
 * doesn't check. Logs the user out, unless they have logged in anew since the request.
 */
const endingLogin =
  <Args extends unknown[], Result extends Promise<unknown>>(operate: (...args: Args) => Deferred<Result>) =>
  (...args: Args): Deferred<Result> =>
  (dispatch) => {
    // Read before the request starts, because it has to be the token the request was made with.
    // Read later, it would match the current one even after a new login.
    const token = getToken();
    const request = operate(...args)(dispatch);
    // This handler hangs on a side branch of the promise, so the rejection still reaches the
    // caller through `request`. Returning the result of `catch` instead would turn each failure
    // into a fulfilled promise with no value.
    request.catch((reply) => {
      // The comparison is strict, so just the number 401 counts, and replies flagged `authFailed`
      // are left alone. Example: a request made with `t1` fails after the user has logged in again
      // with `t2`; the tokens differ and the new login stays.
      if (reply?.data === 401 && !reply.authFailed && token === getToken()) endLogin();
    });
    return request;
  };

export const changeTeachStudentTeachRecordStatus = endingLogin(
  operation({
    path: 'xuetang/ChangeTeachStudentRecordStatus',
    writes: true,
    // The arguments are positional and several share a type, so the compiler won't notice swapped
    // ids or a swapped `isAllOn` and `isAllOff`. Keep the order in step with the callers.
    body: (
      recordId: string,
      status: number,
      scheduleId: string,
      studentId: string,
      isAllOn: boolean,
      isAllOff: boolean,
    ) => ({ recordId, status, scheduleId, studentId, isAllOn, isAllOff }),
    action: withNothing('CHANGED_STUDENT_TEACHRECORD'),
  }),
);

export const getTeachStudentTeachRecordByScheduleId = endingLogin(
  operation({
    path: 'xuetang/GetTeachStudentRecordByScheduleId',
    body: (scheduleId: string) => ({ scheduleId }),
    action: withList('LOADED_STUDENT_TEACHRECORD'),
  }),
);

/**
 * To pass `done`, a caller has to fill the three places before it; undefined there selects the
 * defaults.
 */
type RecordsPage = [isArchives?: boolean, pageIndex?: number, pageSize?: number, done?: Done];

/**
 * `||` also replaces 0, so `recordsPage(true, 0, 0)` asks for page 1 with 20 rows. `done` is not
 * picked out here, which keeps it out of the body.
 */
const recordsPage = (...[isArchives, pageIndex, pageSize]: RecordsPage) => ({
  isArchives: isArchives || false,
  pageIndex: pageIndex || 1,
  pageSize: pageSize || 20,
});

/** The student's lessons: all of them page by page with `isArchives`, else the latest. */
export const getStudentTeachRecords = endingLogin(
  operation<RecordsPage>({
    path: 'xuetang/GetStudentTeachRecords',
    body: recordsPage,
    // The page number comes from the arguments, not from the reply, and needs the same default as
    // `recordsPage`; otherwise the rows of page 1 would be stored without a page number.
    action: (data, isArchives, pageIndex) => ({
      type: isArchives ? 'LOADED_STUDENT_TEACHRECORDS_ALL' : 'LOADED_STUDENT_TEACHRECORDS_LASTED',
      data: { pageIndex: pageIndex || 1, data_list: data?.data_list ?? [], data_version: data?.data_version },
    }),
    done: (_isArchives, _pageIndex, _pageSize, done) => done,
  }),
);

/** The teacher's lessons, in the same way. */
export const getTeacherTeachRecords = endingLogin(
  operation<RecordsPage>({
    path: 'xuetang/GetTeacherTeachRecords',
    body: recordsPage,
    action: (data, isArchives, pageIndex) => {
      const data_list = data?.data_list ?? [];
      // The latest lessons keep the other fields of the reply. `data_list` has to follow the
      // spread, so that an empty list replaces a null one from the server.
      if (!isArchives) return { type: 'LOADED_TEACHER_TEACHRECORDS_LASTED', data: { ...data, data_list } };
      // The fallback is needed because destructuring null or undefined throws.
      const { data_version, sumInfo } = data ?? {};
      return {
        type: 'LOADED_TEACHER_TEACHRECORDS_ALL',
        data: { pageIndex: pageIndex || 1, data_list, data_version, sumInfo },
      };
    },
    done: (_isArchives, _pageIndex, _pageSize, done) => done,
  }),
);

export const getStudentGrowthRecords = operation<[pageIndex: number, pageSize: number, done?: Done]>({
  path: 'xuetang/GetStudentGrowthRecords',
  body: (pageIndex, pageSize) => ({ pageIndex, pageSize }),
  // Unlike the lesson lists, this one has no default page: both numbers are required and
  // `pageIndex` is stored exactly as passed.
  action: (data, pageIndex) => ({
    type: 'LOADED_STUDENT_GROWTHRECORDS',
    data: { pageIndex, data_list: data?.data_list ?? [] },
  }),
  done: (_pageIndex, _pageSize, done) => done,
});

/** The summary above the growth records. */
export const getStudentTeachRecordSumInfo = operation({
  path: 'xuetang/GetStudentTeachRecordSumInfo',
  // The condition looks at `sumInfo`, but the whole payload is stored. Without a summary nothing
  // is dispatched, so an earlier one stays.
  action: (data) => (data?.sumInfo ? { type: 'LOADED_STUDENT_TEACHRECORD_SUMINFO', data } : undefined),
});

export const getStudentTeachRecordDetail = operation<[teachRecordId: string, teachScheduleID: string, done?: Done]>({
  path: 'xuetang/GetStudentTeachRecordDetail',
  mustExist: true,
  body: (teachRecordId, teachScheduleID) => ({ teachRecordId, teachScheduleID }),
  // A payload without its id is not stored: `stored` finds records by `teach_record_id`, and one
  // without it could not be found again.
  action: (data) => (data?.teach_record_id ? { type: 'LOADED_STUDENT_TEACHRECORD_DETAIL', data } : undefined),
  stored: ({ teach }, teachRecordId) =>
    teach.studentTeachRecordDetails.data_list.find((record) => sameValue(record.teach_record_id, teachRecordId)),
  done: (_teachRecordId, _teachScheduleID, done) => done,
});

/** A parent's evaluation of a lesson; `options` are the chosen texts, joined with ",". */
export interface ParentEvaluation {
  teachRecordId: string;
  evalContent: string;
  evalTeacherScore: number;
  evalCoursewareScore: number;
  evalNetworkScore: number;
  options?: string;
}

export const postStudentParentEvalContent = operation<[evaluation: ParentEvaluation, done?: Done]>({
  path: 'xuetang/PostParentEval',
  writes: true,
  body: (evaluation) => evaluation,
  action: withSent('POST_STUDENTPARENT_EVAL_CONTENT'),
  done: (_evaluation, done) => done,
});

export const getTeacherTeachOverview = operation<[teachScheduleID: string, done?: Done]>({
  path: 'xuetang/GetTeacherTeachOverview',
  mustExist: true,
  body: (teachScheduleID) => ({ teachScheduleID }),
  action: (data) => (data?.schedule_info ? { type: 'LOADED_TEACHER_TEACHOVERVIEW', data } : undefined),
  // The lookup reads `schedule_info.teach_schedule_id` of each record without a check, so a record
  // lacking `schedule_info` would make it throw. The condition in `action` keeps such payloads
  // out.
  stored: ({ teach }, teachScheduleID) =>
    teach.teacherTeachRecordDetails.data_list.find(({ schedule_info }) =>
      sameValue(schedule_info.teach_schedule_id, teachScheduleID),
    ),
  // A payload without `schedule_info` skips the merge and is returned as it came; `action` then
  // stores nothing for it.
  merge: (data, before, now) => (data.schedule_info ? withSavedMeanwhile(data, before, now) : data),
  done: (_teachScheduleID, done) => done,
});

/** Saves the objectives or the exercises of a lesson. */
export const postTeacherUpdateScheduleInfo = operation({
  path: 'xuetang/UpdateScheduleInfo',
  writes: true,
  body: (teachScheduleID: string, contentType: 'objectives' | 'exercises', content: string) => ({
    teachScheduleID,
    contentType,
    content,
  }),
  // The reply is ignored and the arguments are stored: after saving 'objectives' for lesson `l1`,
  // the store receives exactly the text that was sent, not a version returned by the server.
  action: (_data, teachScheduleID, contentType, content) => ({
    type: 'POST_TEACHER_UPDATE_SCHEDULE_CONTENT',
    data: { teachScheduleID, contentType, content },
  }),
});

export const getClassMembers = operation({
  path: 'xuetang/GetClassMembersByClassId',
  body: (classId: string) => ({ classId }),
  // The class is wrapped in `data_info` for the store, and a payload without an id is dropped.
  action: (data) => (data?.id ? { type: 'LOADED_CLASS_MEMBERS', data: { data_info: data } } : undefined),
});

/** Stores that the teacher has seen the parents' evaluations of a lesson up to `lastViewTime`. */
export const postTeacherViewParentEval = (teachScheduleID: string, lastViewTime: number): Action => ({
  type: 'POST_TEACHER_VIEW_PARENT_EVAL',
  data: { teachScheduleID, lastViewTime },
});
