import { operation } from '@/core/operation';
import type { PageSearch } from '@/core/store/lists';
import type { ListData } from '@/core/types';

export const deleteSignupPay = operation({
  path: '/SignPay/DeleteSignupPay',
  writes: true,
  body: (payment: { payInfoId?: string; teachClassID?: string; studentID?: string }) => payment,
});

/** Deletes an entry without a payment. A paid one is deleted by `pay_DeleteRegisterStudent`. */
export const deleteSpotStudent = operation({
  path: 'sso/DeleteSpotStudent',
  writes: true,
  body: (spotId: string) => ({ spotId }),
});

export interface MakeUpRecord {
  TeachRecordID: string;
  studentInfo?: { id: string; realName?: string; gender_name?: string; mobile?: string };
  TeachClassScheduleInfo?: {
    TeachScheduleID: string;
    SchoolName?: string;
    CourseLevelName?: string;
    TeachClassName?: string;
    ClassDate?: string;
    Times?: string;
  };
  /** 1 on leave, 3 absent, 4 made up. */
  Status: number;
  CheckinDate?: string;
}

export const makeUpLessonsList = operation<[search: PageSearch], ListData<MakeUpRecord>>({
  path: '/SSO/MakeUpLessonsList',
  body: (search) => search,
});

export interface MissedLesson {
  schedule_id: string;
  weekStr: string;
  BeginDateStr: string;
  BeginTimeStr: string;
  EndTimeStr: string;
  /** The lesson's number within its class. */
  TeachScheduleNo: number;
}

/** The lessons of a class that the student can make up. */
export const missedLessons = operation<[member: { TeachClassID: string; StudentId: string }], ListData<MissedLesson>>({
  path: '/Course/TeachClassScheduleListNew',
  body: (member) => ({
    ...member,
    IsContainConflict: true,
    pageIndex: 1,
    pageSize: 9999,
    isOnlyExistData: true,
  }),
});

interface Membership {
  teachClassInfo?: { teach_class?: { TeachClassID: string; TeachClassName: string } };
}

export const classesOfStudent = operation<[studentID: string], { data?: { teachclassList?: Membership[] } }>({
  path: '/sso/pc_StudentArchivesInfo',
  mustExist: true,
  body: (studentID) => ({ studentID }),
});

interface MakeUp {
  StudentId: string;
  TeacherID: string;
  /** "yyyy-MM-dd". */
  date: string;
}

export const setLessonsStudent = operation({
  path: '/SSO/SetLessonsStudent',
  writes: true,
  body: (makeUp: MakeUp & { TeachRecordID: string; SchedulId: string }) => makeUp,
});

export const makeLessons = operation({
  path: '/SSO/MakeLessons',
  writes: true,
  body: (makeUp: MakeUp & { SchedulIds: string[] }) => makeUp,
});
