/*
 * Loads what the weekly timetable needs and keeps the user's choices. The choice lists, the course
 * tree and the time slots are requested independently; the lessons follow once the lists have
 * come, with a query built from the current view and choices. Courses are read from the store,
 * while the request for them supplies only its loading and failed state here.
 */
import { useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import type { PickerOption } from '@/common/form';
import { useLoaded } from '@/common/hooks';
import { useTimeSlots } from '@/common/school';
import { courseLevelListQuery } from '@/core/actions/course';
import { classScheduleListQuery } from '@/core/actions/teachClass';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { Wire } from '@/core/types';
import type { ScheduleRow } from '../schedule/scheduleRows';
import { CAMPUS, KINDERGARTEN } from '../timeSlots';
import { BY_COURSE, BY_TEACHER } from './grid';

/**
 * Doubles as a filter: schools of a type without an entry here are left out of the choices.
 */
const KINDS: Record<number, string> = { [CAMPUS]: '校区', [KINDERGARTEN]: '幼儿园' };

const ask = (condition: object) =>
  call(classScheduleListQuery({ pageIndex: 1, pageSize: 999, CourseLevel: '', ...condition }), '调用失败');

type Lists = Record<'teachers' | 'schools' | 'rooms' | 'terms', PickerOption[]>;

const listsOf = (data: Wire = {}): Lists => ({
  teachers: (data.all_teacher_list ?? []).filter(({ label }: PickerOption) => label),
  schools: (data.all_school_list ?? [])
    .filter(({ school }: Wire) => KINDS[school?.Type])
    .map(({ school: { SchoolID, SchoolName, Type } }: Wire) => ({
      value: SchoolID,
      label: `${SchoolName}(${KINDS[Type]})`,
      type: Number(Type),
    })),
  rooms: data.all_room_list ?? [],
  terms: data.all_quarter_list ?? [],
});

export type Choices = Partial<Record<'term' | 'course' | 'school' | 'teacher', PickerOption>>;

/** The choices for a weekly timetable, and its lessons. At first, the first option of each choice is selected. */
export function useTimetableInquiry() {
  const choiceLists = useLoaded(() => ask({ isOnlyConditionList: 1 }));
  const tree = useLoaded(() => call(courseLevelListQuery()));
  const courses = useSelector((state: RootState) => state.course.course_levels);
  const { slots, retrySlots } = useTimeSlots();
  const lists = useMemo(() => listsOf(choiceLists.reply?.data), [choiceLists.reply]);
  const [activeTag, setActiveTag] = useState(BY_COURSE);
  const [chosen, setChosen] = useState<Choices>({});
  // The defaults are derived on each render, not stored, so they appear as soon as a list arrives
  // and give way to what the user picked.
  const { term = lists.terms[0], course = courses[0], school = lists.schools[0], teacher = lists.teachers[0] } = chosen;

  const byTeacher = activeTag === BY_TEACHER;
  // As text, equal queries compare equal although the object is rebuilt on each render. Undefined
  // values are dropped, so without a term there is no QuarterID, while a null TeacherID is sent as
  // null.
  const condition = JSON.stringify({
    isOnlyConditionList: 2,
    CourseSpecialty: activeTag === BY_COURSE ? course?.value : '',
    SchoolIDs: byTeacher ? '' : school?.value,
    TeacherID: byTeacher ? teacher?.value : null,
    QuarterID: term?.value,
  });
  // A course that is already in the store is enough. Otherwise the query waits until the tree is
  // no longer loading, or it would go out without its course.
  const isComplete = choiceLists.reply && (course || !tree.loading);
  const lessons = useLoaded(
    (query: string) => (query ? ask(JSON.parse(query)) : undefined),
    isComplete ? condition : '',
  );

  const failed = [choiceLists, tree, lessons].filter((load) => load.failed);
  return {
    ...lists,
    courses,
    slots,
    activeTag,
    setActiveTag,
    choices: { term, course, school, teacher } as Choices,
    choose: (choice: Choices) => setChosen((others) => ({ ...others, ...choice })),
    lessons: lessons.rows as ScheduleRow[],
    loading: choiceLists.loading || lessons.loading,
    /** Set when a request failed. */
    retry:
      failed.length > 0 || retrySlots
        ? () => {
            // Only the failed loads run again; the others keep what they have.
            for (const load of failed) load.reload();
            retrySlots?.();
          }
        : undefined,
  };
}
