import type { PickerOption } from '@/common/form';
import type { TimeDuration } from '@/core/actions/teachClass';
import type { CourseLevel } from '@/core/store/course';
import { sameValue } from '@/core/utils/values';
import type { ScheduleRow } from '../schedule/scheduleRows';
import { CAMPUS, KINDERGARTEN, slotsOf } from '../timeSlots';

export const BY_COURSE = 0;
export const BY_SCHOOL = 1;
export const BY_TEACHER = 2;

const WEEKDAYS: Record<number, string[]> = {
  [CAMPUS]: ['周六', '周日'],
  [KINDERGARTEN]: ['周一', '周二', '周三', '周四', '周五'],
};

/** One classroom or school on one weekday. */
export interface GridColumn {
  weekday: string;
  /** The column's index within its weekday. */
  place: number;
  title?: string;
  /** The lessons of each time slot. */
  cells: ScheduleRow[][];
}

export interface Grid {
  slots: TimeDuration[];
  columns: GridColumn[];
  /** How many columns each weekday has. */
  places: number;
}

interface Source {
  /** The kind of school. Without a known one the grid is empty. */
  kind?: number;
  activeTag: number;
  slots: TimeDuration[];
  /** The classrooms, or in the view by teacher the schools. */
  places: PickerOption[];
  lessons: ScheduleRow[];
}

/** A term's lessons as one week: a lesson that repeats every week appears once. */
export function gridOf({ kind = 0, activeTag, slots: allSlots, places, lessons }: Source): Grid {
  const byTeacher = activeTag === BY_TEACHER;
  const sameAs = (row: ScheduleRow) => (byTeacher ? row.room_id : row.class_schedule?.TeacherID);
  const weekdays = WEEKDAYS[kind] ?? [];
  const slots = weekdays.length > 0 ? slotsOf(allSlots, kind) : [];
  const shown: PickerOption[] = places.length > 0 ? places : [{}];
  const columns = weekdays.flatMap((weekday) =>
    shown.map(({ label }, place): GridColumn => ({ weekday, place, title: label, cells: slots.map(() => []) })),
  );
  const placeOf = new Map(places.map(({ value }, place) => [String(value), place]));
  for (const row of lessons) {
    const day = weekdays.indexOf(row.weekStr ?? '');
    const place = placeOf.get(String(byTeacher ? row.school_id : row.room_id));
    if (day < 0 || place === undefined) continue;
    columns[day * shown.length + place]?.cells.forEach((cell, slot) => {
      const fits = slots[slot]?.TimeStart === row.BeginTimeStr && slots[slot]?.TimeEnd === row.EndTimeStr;
      if (fits && !cell.some((other) => sameAs(other) === sameAs(row))) cell.push(row);
    });
  }
  return { slots, columns, places: shown.length };
}

export const roomsOf = (rooms: PickerOption[], school?: PickerOption) =>
  rooms.filter(({ schoolId }) => sameValue(schoolId, school?.value));

/** The schools of a kind; of a teacher those that are named in the text `school_ids`, in upper or lower case. */
export function schoolsOf(schools: PickerOption[], kind: number, teacher?: PickerOption) {
  const ids = String(teacher?.school_ids).toLowerCase();
  return schools.filter(({ type, value }) => type === kind && (!teacher || ids.includes(String(value).toLowerCase())));
}

export const levelName = (courses: CourseLevel[], { course_id, level_value }: ScheduleRow) =>
  (level_value &&
    courses
      .find(({ value }) => value === course_id)
      ?.children?.flatMap((group) => group.children ?? [])
      .find(({ value }) => value === level_value)?.allLabel) ||
  '';
