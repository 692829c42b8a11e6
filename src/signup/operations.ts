import { operation } from '@/core/operation';
import type { PageSearch } from '@/core/store/lists';

export const deleteSignupPay = operation({
  path: '/SignPay/DeleteSignupPay',
  writes: true,
  body: (payment: { payInfoId?: string; teachClassID?: string; studentID?: string }) => payment,
});

/** For an entry that is given up; one that was paid goes by `pay_DeleteRegisterStudent`. */
export const deleteSpotStudent = operation({
  path: 'sso/DeleteSpotStudent',
  writes: true,
  body: (spotId: string) => ({ spotId }),
});

export const makeUpLessonsList = operation({ path: '/SSO/MakeUpLessonsList', body: (search: PageSearch) => search });

/** The lessons of a class that the student can make up. */
export const missedLessons = operation({
  path: '/Course/TeachClassScheduleListNew',
  body: (member: { TeachClassID: string; StudentId: string }) => ({
    ...member,
    IsContainConflict: true,
    pageIndex: 1,
    pageSize: 9999,
    isOnlyExistData: true,
  }),
});

export const classesOfStudent = operation({
  path: '/sso/pc_StudentArchivesInfo',
  body: (studentID: string) => ({ studentID }),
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
