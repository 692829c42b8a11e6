import type { OptionItem } from './condition';

/** True or 1. */
type Flag = boolean | 0 | 1;
/** A text switches the section on, and is its title. */
type TitleSwitch = string | Flag;
type Options = readonly OptionItem[];

/** The sections of the filter drawer, with their titles and options. */
export interface FilterSwitches {
  /** If given, shows the campuses, with a button for all others. */
  school_list?: Options;
  SchoolName?: string;
  isSingleSelectSchool?: Flag;
  school_type?: number;

  /** If not empty, shows the teachers. */
  teacher_list?: Options;
  /** The title of that section, and of the search that "更多" opens. */
  is_teacher?: string;
  isSignleSelectTeacher?: Flag;
  is_staff?: Flag;

  quarter_list?: Options;
  QuarterName?: string;

  /** Courses with their levels as `children`. */
  course_level_list?: Options;
  CourseName?: string;
  showCourseLevel?: Flag;

  is_time?: TitleSwitch;
  /** Only two dates, without "最近一周" and the like. */
  noTagTime?: Flag;
  is_learnStatus?: Flag;
  is_pay_type?: Flag;
  is_visit?: Flag;

  is_log_type?: Flag;
  is_zb_log_type?: Flag;
  logTypes?: Options;
  is_zb_log_area?: Flag;
  areas?: Options;
  is_dr_group?: Flag;
  /** Each has the value of its area as `Region`. */
  groups?: Options;

  is_filter_name?: TitleSwitch;
  is_filter_content?: TitleSwitch;
  is_teacher_name?: Flag;
  TeacherName?: string;
  is_realname?: Flag;
  StudentName?: string;
  is_mobile?: Flag;
  mobileTitle?: string;
  is_dr_sender?: TitleSwitch;
  /** For a screen that uses one of these fields for something else: whether people's names are entered there. */
  isPerson?: { TeacherName?: boolean; FilterName?: boolean };

  /** Fields for member schools. Needs the following three lists. */
  isFilterOrg?: Flag;
  courseList?: Options;
  levels?: Options;
  schoolStatusList?: Options;

  /** For inventory. The screen provides the warehouses; the other options are loaded from the inventory server. */
  jxcStoreList?: Options;
  is_filter_jxc_category?: Flag;
  is_filter_jxc_product_name?: Flag;
  is_filter_jxc_product_source?: Flag;
  is_filter_jxc_product_store?: Flag;
  is_filter_jxc_io_num?: Flag;
  is_filter_jxc_io_school?: Flag;
  is_filter_jxc_io_course?: Flag;
  is_filter_jxc_io_course_lvl?: Flag;
  is_filter_jxc_io_date?: Flag;
  is_filter_jxc_io_class_name?: Flag;
  is_filter_jxc_io_student_name?: Flag;
  is_filter_jxc_io_student_mobile?: Flag;
  is_filter_jxc_or_num?: Flag;
  is_filter_jxc_or_userid?: Flag;
  is_filter_jxc_or_returntype?: Flag;
  is_filter_jxc_or_ordertype?: Flag;
  is_filter_jxc_or_teacherid?: Flag;
  is_filter_jxc_or_date?: Flag;
  is_filter_jxc_or_store?: Flag;

  /** Ignored: the drawer has its own spacing. */
  is_space?: Flag;
  is_TeacherName?: Flag;
}
