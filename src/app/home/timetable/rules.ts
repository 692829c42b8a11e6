import { type DayMarks, dateOf } from '@/common/calendar';
import type { Wire } from '@/core/types';
import { addDate, serverDate } from '@/core/utils/dates';

export interface Term {
  value: string;
  label: string;
  is_current?: Wire;
  /** The order among current terms. */
  orgOrder?: number;
}

/** A lesson of the logged-in teacher. */
export interface TeacherSchedule {
  schedule_id: string;
  BeginTime: string;
  BeginDateStr: string;
  BeginTimeStr: string;
  EndTimeStr: string;
  /** 2 held, 3 missed. */
  scheduleStatus: number;
  TeachScheduleNo: number;
  class_name: string;
  level_name: string;
  school_name: string;
  room_name: string;
  /** 0: the attendance is read-only. */
  isEdit: 0 | 1 | boolean;
  /** Photos of the class performance, as JSON. */
  Description: string;
}

/** The term to show first. */
export const currentTerm = (terms: Term[]): Term | undefined =>
  terms.filter((term) => term.is_current).sort((a, b) => (a.orgOrder ?? 0) - (b.orgOrder ?? 0))[0] ?? terms[0];

/** The days of a week, starting on Sunday. */
export function weekOf(day: string): string[] {
  const weekday = dateOf(day).getDay();
  return Array.from({ length: 7 }, (_, index) => addDate(day, index - weekday));
}

export function marksOf(lessons: TeacherSchedule[], chosen: string): DayMarks {
  const marks: DayMarks = Object.fromEntries(lessons.map((lesson) => [lesson.BeginDateStr, { marked: true }]));
  return { ...marks, [chosen]: { ...marks[chosen], selected: true } };
}

const MINUTE = 60_000;

/** Attendance can be recorded from half an hour before the start, in whole minutes. */
export function isTooEarly({ BeginTime }: TeacherSchedule, now = Date.now()): boolean {
  const start = serverDate(BeginTime)?.getTime();
  return start !== undefined && Math.trunc((start - now) / MINUTE) > 30;
}

/**
 * Whether attendance can be edited, only viewed, or neither. `isEdit` is 0 for future lessons when the list is loaded,
 * although they may become editable while it is shown: so those that were too early at that time count as editable.
 */
export function rollOf(lesson: TeacherSchedule, loadedAt = 0): 'edit' | 'view' | undefined {
  if (isTooEarly(lesson, loadedAt) || lesson.isEdit === true || lesson.isEdit === 1) return 'edit';
  return lesson.isEdit === 0 ? 'view' : undefined;
}
