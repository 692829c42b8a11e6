import type { UploadedFile } from '@/core/media';
import type { ScheduleRow } from '../schedule/scheduleRows';

/** A lesson with what its teacher records about it. */
export interface TeacherScheduleLesson extends ScheduleRow {
  schedule_id: string;
  /** The lesson's number within its class, from 1. */
  TeachScheduleNo?: number;
  course_name?: string;
  /** False or 0: the roll call is read-only. */
  isEdit?: boolean | number;
  /** The lesson's `ClassPhoto`s as JSON. */
  Description?: string;
}

export const UNMARKED = 0;
export const ON_LEAVE = 1;
export const PRESENT = 2;
export const ABSENT = 3;
export const MADE_UP = 4;

export const statusNames: Record<number, string> = { [PRESENT]: '上课', [ON_LEAVE]: '请假', [ABSENT]: '缺勤' };

/** A student of one lesson. */
export interface ScheduleStudent {
  StudentID: string;
  RealName?: string;
  /** Class hours left in this course. */
  SurplusCourseNum?: number;
  StudentStatus?: number;
  /** The id under which a comment is saved. */
  TeachRecordID?: string;
}

export const statusOf = ({ StudentStatus }: ScheduleStudent) => Number(StudentStatus ?? UNMARKED);

/** A picture of a lesson or of a comment. */
export interface ClassPhoto {
  fullUrl: string;
  thumb?: string;
  /** Featured; absent until the user first toggles it. */
  essence?: boolean;
}

/** The options for uploading pictures to a lesson's records. */
export const lessonUploads = {
  target: { functionType: 'DRFiles' },
  several: true,
  done: '上传完成',
  toPhoto: ({ fullUrl, thumb_fullUrl }: UploadedFile): ClassPhoto => ({ fullUrl, thumb: thumb_fullUrl }),
};

/** Toggles whether the picture at that index is featured. */
export const setActivePhoto = (photos: ClassPhoto[], at: number) =>
  photos.map((photo, index) => (index === at ? { ...photo, essence: !photo.essence } : photo));

export const timeOf = ({ BeginDateStr = '', BeginTimeStr = '', EndTimeStr = '' }: TeacherScheduleLesson) =>
  `${BeginDateStr} ${BeginTimeStr}-${EndTimeStr}`;

export const placeOf = ({ school_name, quarter_name, course_name }: TeacherScheduleLesson) =>
  [school_name, quarter_name, course_name].filter(Boolean).join('/');
