/*
 * Defines which filter fields the issue, return and class lists offer and how the entered values
 * become query parameters. Each exported object pairs the switches with a matching queryOf, and
 * screens spread it into InventoryList as a whole. A switch and its query field belong together,
 * so change both at once.
 */
import type { FilterCondition, FilterSwitches } from '@/common/filter';

const shared: FilterSwitches = {
  is_filter_jxc_io_course: true,
  is_filter_jxc_io_class_name: true,
  is_filter_jxc_io_student_name: true,
  is_filter_jxc_io_student_mobile: true,
};

/**
 * Choice fields are objects whose value is sent, hence the optional access; a field that isn't
 * filled in gives undefined.
 */
const sharedQuery = (filter: FilterCondition) => ({
  courseId: filter.jxcIOCourse?.value,
  teachClassName: filter.jxcIOClassName,
  studentName: filter.jxcIOStudentName,
  phone: filter.jxcIOStudentMobile,
});

/** The filter for issues and returns. */
export const documentFilter = {
  filter: { ...shared, is_filter_jxc_io_num: true, is_filter_jxc_io_date: true },
  queryOf: (filter: FilterCondition) => ({
    ...sharedQuery(filter),
    orderId: filter.jxcIONum,
    orderTimeStart: filter.jxcIOBeginDate,
    orderTimeEnd: filter.jxcIOEndDate,
  }),
};

/** The filter for classes that can get material. */
export const classFilter = {
  filter: { ...shared, is_filter_jxc_io_school: true, is_filter_jxc_io_course_lvl: true },
  queryOf: (filter: FilterCondition) => ({
    ...sharedQuery(filter),
    schoolId: filter.jxcIOSchool?.value,
    courseLevel: filter.jxcIOCourseLevel?.value,
  }),
};
