import { type DayMarks, dateOf } from '@/common/calendar';
import type { Wire } from '@/core/types';
import { addDate, serverDate } from '@/core/utils/dates';

export interface Term {
  value: string;
  label: string;
  is_current?: Wire;
  /** Among the current terms the lowest comes first. */
  orgOrder?: number;
}

/** A lesson of the signed-in teacher. */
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
  /** 0: the attendance can only be looked at. */
  isEdit: 0 | 1 | boolean;
  /** Photos of the class performance, as JSON. */
  Description: string;
}

/** The term to start with. */
export const currentTerm = (terms: Term[]): Term | undefined =>
  terms.filter((term) => term.is_current).sort((a, b) => (a.orgOrder ?? 0) - (b.orgOrder ?? 0))[0] ?? terms[0];

/** The week of a day, from Sunday on. */
export function weekOf(day: string): string[] {
  const weekday = dateOf(day).getDay();
  return Array.from({ length: 7 }, (_, index) => addDate(day, index - weekday));
}

export function marksOf(lessons: TeacherSchedule[], chosen: string): DayMarks {
  const marks: DayMarks = Object.fromEntries(lessons.map((lesson) => [lesson.BeginDateStr, { marked: true }]));
  return { ...marks, [chosen]: { ...marks[chosen], selected: true } };
}

const MINUTE = 60_000;

/** A lesson is recorded from half an hour before its start on; whole minutes count. */
export function isTooEarly({ BeginTime }: TeacherSchedule, now = Date.now()): boolean {
  const start = serverDate(BeginTime)?.getTime();
  return start !== undefined && Math.trunc((start - now) / MINUTE) > 30;
}

/**
 * Whether the roll can be taken, or undefined when there is none. The server closes the roll of lessons to come; they
 * open while the list is on the screen, so what counts is how early it was when the list was loaded.
 */
export function rollOf(lesson: TeacherSchedule, loadedAt: number): 'edit' | 'view' | undefined {
  if (isTooEarly(lesson, loadedAt) || lesson.isEdit === true || lesson.isEdit === 1) return 'edit';
  return lesson.isEdit === 0 ? 'view' : undefined;
}
