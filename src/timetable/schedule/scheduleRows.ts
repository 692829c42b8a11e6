/*
 * Defines the shape of a lesson row and loads the rows page by page. The answer to a first page
 * also brings classes, rooms and teachers, which are turned into picker options and kept in state
 * while further pages come in. The screens use these options for their forms and to look up a
 * class's student count.
 */
import { useRef, useState } from 'react';
import type { ClassChoice } from '@/common/classes';
import type { PickerOption } from '@/common/form';
import { classScheduleListQuery, type TeachClassInfo } from '@/core/actions/teachClass';
import { call } from '@/core/operation';
import type { PageSearch } from '@/core/store/lists';
import type { Wire } from '@/core/types';

/** A scheduled lesson as the lists give it. */
export interface ScheduleRow {
  class_schedule?: { TeachScheduleID: string; TeachClassID?: string; TeachClassRoomID?: string; TeacherID?: string };
  /** The day and the start time, separated by a space. */
  BeginTime?: string;
  BeginDateStr?: string;
  /** "周一" to "周日". */
  weekStr?: string;
  /** "HH:mm". */
  BeginTimeStr?: string;
  EndTimeStr?: string;
  class_id?: string;
  class_name?: string;
  course_id?: string;
  level_value?: string;
  level_name?: string;
  school_id?: string;
  school_name?: string;
  /** 1 campus, 2 kindergarten. */
  school_type?: number;
  room_id?: string;
  room_name?: string;
  teacher_name?: string;
  teacher_icon?: string;
  quarter_name?: string;
  is_schedule_finish?: boolean;
}

/**
 * Undefined for a row without `class_schedule`.
 */
export const lessonId = (row: ScheduleRow) => row.class_schedule?.TeachScheduleID;

export interface ScheduleOptions {
  all_class_list: ClassChoice[];
  /** `school_id` names the campus. */
  all_room_list: PickerOption[];
  all_teacher_list: PickerOption[];
}

/**
 * Each list falls back to an empty one, so the pickers always get arrays. Teachers without a label
 * are dropped, as they would be blank entries.
 */
const optionsOf = ({ all_class_list = [], all_room_list = [], all_teacher_list }: Wire = {}): ScheduleOptions => ({
  all_class_list: all_class_list.map((info: TeachClassInfo) => ({
    value: info.teach_class?.TeachClassID,
    label: `${info.teach_class?.TeachClassName ?? ''}(${info.school_name ?? ''})`,
    info,
  })),
  all_room_list: all_room_list.map(({ class_room = {}, school }: Wire) => ({
    value: class_room.TeachClassRoomID,
    label: `${class_room.ClassRoomName ?? ''}(${class_room.ClassRoomSize ?? ''})`,
    school_id: school?.SchoolID,
  })),
  all_teacher_list: (all_teacher_list?.Data?.data?.data_list ?? []).filter(({ label }: PickerOption) => label),
});

/** Loads pages of lessons, and keeps the classes, classrooms and teachers that only the first page contains. */
export function useScheduleSource() {
  const [options, setOptions] = useState(() => optionsOf());
  // Number of first pages requested so far. A ref is read at its latest value even by a `load`
  // that began renders ago.
  const firstPages = useRef(0);
  const load = async (condition: PageSearch) => {
    // If two first pages are requested in a row, they get tickets 1 and 2. Should answer 1 arrive
    // late, the counter stands at 2 and its options are ignored. Later pages share the current
    // ticket.
    const ticket = condition.pageIndex === 1 ? ++firstPages.current : firstPages.current;
    const page = await call(classScheduleListQuery(condition), '调用失败');
    if (page.ok && page.data?.all_class_list && ticket === firstPages.current) setOptions(optionsOf(page.data));
    return page;
  };
  // Undefined until the options are loaded, and for a class that isn't among them.
  const studentsOf = ({ class_id }: ScheduleRow) =>
    options.all_class_list.find(({ value }) => value === class_id)?.info.classNum;
  return { load, options, studentsOf };
}
