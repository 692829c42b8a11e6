import { courseBy, coursesOf, levelsOf } from '../data/courses';
import { staffOf } from '../data/people';
import { placesOf } from '../data/schools';
import type { Operations } from '../kit';

/** Item categories by the id of their parent; "0" is the top level. */
const categories: Record<string, string[][]> = {
  0: [
    ['10', '教材'],
    ['20', '教具'],
    ['30', '办公用品'],
  ],
  10: [
    ['1001', '珠心算教材'],
    ['1002', '练字教材'],
  ],
  20: [['2001', '算盘']],
  1001: [
    ['100101', '启蒙级'],
    ['100102', '进阶级'],
  ],
};

/** The options for the filters of the inventory screens. */
export const inventory: Operations = {
  '/product-item/yy_classify/get_yy_classify_list': ({ parentId = '0' }) =>
    (categories[parentId] ?? []).map(([categoryCode, categoryName]) => ({ categoryCode, categoryName })),
  '/inventory/teacher/get_teacher': (_body, me) =>
    staffOf(me.organization_id).map((user) => ({ userId: user.uid, name: user.realname })),
  '/inventory/course/get_course': (_body, me) =>
    coursesOf(me.organization_id).map((courseSpecialty) => ({
      courseSpecialty,
      courseName: courseBy(courseSpecialty)?.courseName,
    })),
  '/inventory/course/get_course_level': ({ courseSpecialty }) =>
    levelsOf(courseSpecialty).map((level) => ({ courseLevel: level.value, courseLevelName: level.label })),
  '/inventory/school/getLeagueSchoolListByLeagueId': (_body, me) =>
    placesOf(me).map((school) => ({ schoolID: school.SchoolID, schoolName: school.SchoolName })),
};
