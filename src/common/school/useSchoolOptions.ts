import { useCallback, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { toastShort } from '@/common/dialog';
import { awaitedList, type PickerOption } from '@/common/form';
import { useLatest } from '@/common/hooks';
import { courseLevelTwoListQuery } from '@/core/actions/course';
import { RecruitSignupCondition } from '@/core/actions/recruitment';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { Course, CourseLevel } from '@/core/store/course';

/** The options for describing and searching classes. Screens pass them on to each other under these names. */
export interface ClassOptions {
  all_quarter_list: PickerOption[];
  /** `type`: 1 campus, 2 kindergarten. */
  all_school_list: PickerOption[];
  all_teacher_list: PickerOption[];
  /** `school_id` is the campus. */
  all_room_list: PickerOption[];
  /** Courses with their levels. */
  all_course_list: CourseLevel[];
}

export interface SchoolOptions extends ClassOptions {
  /** The first five campuses, for the chips of a filter drawer. */
  school_list: PickerOption[];
  /** The courses without levels. Their value is the course code. */
  courses: PickerOption[];
  state: 'loading' | 'ready' | 'failed';
  reload: () => void;
}

type Lists = Omit<SchoolOptions, 'all_course_list' | 'reload'>;

/** Empty lists, for which pickers show whether they are loading or failed. */
const awaited = (retry?: () => void): Lists => ({
  all_quarter_list: awaitedList(retry),
  all_school_list: awaitedList(retry),
  all_teacher_list: awaitedList(retry),
  all_room_list: awaitedList(retry),
  school_list: awaitedList(retry),
  courses: awaitedList(retry),
  state: retry ? 'failed' : 'loading',
});

/** Loads terms, campuses, staff, classrooms and courses. Until then, the lists are empty. A toast shows failures. */
export function useSchoolOptions({ courseTree = true, enabled = true } = {}): SchoolOptions {
  const courses = useSelector((state: RootState) => state.course.course_Two_levels);
  const [lists, setLists] = useState(awaited);
  const [awaitedCourses, setAwaitedCourses] = useState<CourseLevel[]>(awaitedList);
  const latest = useLatest();
  const reload = useCallback(async () => {
    const loadCourses = async () => {
      setAwaitedCourses(awaitedList());
      const { ok } = await call(courseLevelTwoListQuery());
      setAwaitedCourses(ok ? [] : awaitedList(loadCourses));
    };
    if (courseTree) void loadCourses();
    setLists(awaited());
    const reply = await latest(call(RecruitSignupCondition(), 'err'));
    if (!reply) return;
    if (!reply.ok) {
      toastShort(`条件查询出错:${reply.message}`);
      return setLists(awaited(reload));
    }
    const { data } = reply;
    const courses: Course[] = data?.data_list_course ?? [];
    setLists({
      all_quarter_list: data?.data_list_quarter ?? [],
      all_school_list: data?.data_list_school ?? [],
      all_teacher_list: data?.data_list_user ?? [],
      all_room_list: data?.data_list_classroom ?? [],
      school_list: data?.data_list_school?.slice(0, 5) ?? [],
      courses: courses.map((course) => ({ value: course.courseSpecialty, label: course.courseName })),
      state: 'ready',
    });
  }, [courseTree, latest]);
  useEffect(() => {
    if (enabled) void reload();
  }, [reload, enabled]);
  return { ...lists, all_course_list: courses.length ? courses : awaitedCourses, reload };
}

/**
 * The options passed to a screen. If the previous screen had not loaded them yet, they are loaded here: the passed
 * lists would stay empty.
 */
export function useGivenOptions(given: Partial<SchoolOptions>): ClassOptions {
  const isGiven = given.state === 'ready';
  const own = useSchoolOptions({ enabled: !isGiven });
  if (!isGiven) return own;
  // The courses come from the store, perhaps only after the others were passed on.
  const { all_course_list } = own;
  return { ...own, ...given, ...(all_course_list.length > 0 && { all_course_list }) };
}
