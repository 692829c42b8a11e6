import type { Wire } from '../types';
import { upsert } from './lists';
import { slice } from './slice';

/** A course as lists give it. Other records refer to it by `courseSpecialty`. */
export interface Course {
  courseId: string;
  courseSpecialty: string;
  courseName: string;
  shortName?: string;
  /** 1 授权课程, any other value 开放课程. */
  courseType: number | string;
  /** 1 in use. */
  status: number | string;
  /** The public description, as HTML. */
  courseInfo?: string;
  courseImagePath?: string;
}

/** A node of the tree of courses and their levels: a course, a group of levels, or a level. */
export interface CourseLevel {
  /** The code of the course at the top, of the level below. */
  value: string;
  label: string;
  /** The level's full name. */
  allLabel?: string;
  /** Of a group of levels: the code of its course. */
  parent?: string;
  children?: CourseLevel[];
  classNum?: number;
  studentNum?: number;
  teacherNum?: number;
}

interface CourseState {
  courses: Course[];
  course_levels: CourseLevel[];
  /** Courses and their levels. */
  course_Two_levels: CourseLevel[];
  /** The first page of the sign-up payments, shown at once when their list opens again. */
  last_query_list: Wire[];
}

const initial: CourseState = { courses: [], course_levels: [], course_Two_levels: [], last_query_list: [] };

export const course = slice<CourseState>(initial, {
  ORGANISATION_SWITCHED: () => initial,
  LOADED_COURSES: (state, { data }) => ({ ...state, courses: data.data_list }),
  SAVED_COURSE: (state, { data }) => {
    // A new course has no id yet, and would match a row without one.
    if (!data.CourseID) return state;
    return { ...state, courses: upsert<Wire>(state.courses, data, (row) => row.CourseID, { append: false }) };
  },
  LOADED_COURSE_LEVELS: (state, { data }) => ({ ...state, course_levels: data.data_list }),
  LOADED_COURSE_Two_LEVELS: (state, { data }) => ({ ...state, course_Two_levels: data.data_list }),
  PAY_LIST: (state, { data_list }) => ({ ...state, last_query_list: data_list }),
});
