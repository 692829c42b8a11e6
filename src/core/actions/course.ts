import { operation, withList, withNothing, withSent } from '../operation';
import type { PageSearch } from '../store/lists';
import type { ListData } from '../types';
import { joinIds } from '../utils/values';

/** A course as it is saved; `CourseID` is "" for a new one. */
interface SavedCourse {
  CourseID: string;
  CourseSpecialty: string;
  CourseName: string;
  ShortName: string;
  /** "1" 授权课程, "2" 开放课程. */
  CourseType: string;
  /** "1" in use, "0" stopped. */
  Status: string;
}

/** A course team as it is saved. */
export interface CourseTeam {
  /** Absent for a new team. */
  CourseTeamID?: string;
  CourseTeamName: string;
  TeamLeader: string;
  CourseSpecialty: string;
  /** The members' user ids, each followed by ",". */
  strTeacherIds: string;
  isChangeTeacher: true;
}

/** The class-hour standard of one course level in one term; amounts in yuan. */
export interface QuarterHour {
  CourseSpecialty: string;
  CourseSpecialtyLevel: string;
  CourseNum: number;
  Tuitionfee: number;
  MaterialAmount: number;
  PerAmount: number;
  AllAmount: number;
}

export const courseListQuery = operation({
  path: 'course/allCourseList',
  body: () => ({}),
  action: withList('LOADED_COURSES'),
});

export const courseSave = operation({
  path: 'course/saveCourse',
  writes: true,
  body: (course: SavedCourse) => course,
  action: withSent('SAVED_COURSE'),
});

export const courseDelete = operation({
  path: 'course/deleteCourse',
  writes: true,
  body: (id: string) => ({ id }),
  action: withNothing('DELETED_COURSE'),
});

export const courseLevelListQuery = operation({
  path: 'course/getCourseLevel',
  body: () => ({}),
  action: withList('LOADED_COURSE_LEVELS'),
});

export const courseLevelTwoListQuery = operation({
  path: 'course/getTwoCourseLevel',
  body: () => ({}),
  action: withList('LOADED_COURSE_Two_LEVELS'),
});

/** A course's name and its code. */
interface CoursePair {
  Item1: string;
  Item2: string;
}

/** Not stored: this flat list must not replace the tree in the store. */
export const courseLevelTwoListQuery2 = operation<[], ListData<CoursePair>>({
  path: 'course/getTwoCourseLevel2',
  body: () => ({}),
});

export const courseTeamListQuery = operation({
  path: 'course/TeachCourseTeamList',
  body: () => ({}),
  action: withList('LOADED_COURSE_TEAMS'),
});

export const courseTeamSave = operation({
  path: 'course/saveTeachCourseTeam',
  writes: true,
  body: (team: CourseTeam) => ({ team }),
  action: withSent('SAVED_COURSE_TEAM'),
});

export const courseTeamDelete = operation({
  path: 'course/deleteCourseTeam',
  writes: true,
  body: (id: string) => ({ id }),
  action: withNothing('DELETED_COURSE_TEAM'),
});

/** Which courses the member schools may teach. */
export const courseAuthListQuery = operation({
  path: 'course/OrganizationAuthCourseList',
  body: (options: PageSearch) => ({ options }),
  action: withList('LOADED_AUTH_COURSES'),
});

const authorisation = (organizationId: string, courseSpecialtys: string[]) => ({
  organizationId,
  courseSpecialtys: joinIds(courseSpecialtys, { trailing: true }),
});

export const courseAuthSave = operation({
  path: 'course/saveOrganizationAuthCourses',
  writes: true,
  body: authorisation,
  action: (_data, organizationId, codes) => ({
    type: 'SAVED_AUTH_COURSE',
    data: authorisation(organizationId, codes),
  }),
});

export const getAuthCourseListByOrg = operation({ path: 'course/AuthCourseListByOrg' });

interface StandardSearch {
  /** The school, as sent by the payment forms. */
  ShcoolID?: string;
  QuarterID?: string;
  quarterId?: string;
}

export const getStudyHours = operation<[search: StandardSearch], QuarterHour[]>({
  path: 'SSOStudentClassHour/GetListQuarterHour',
  body: (search) => search,
});
