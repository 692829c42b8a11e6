import { operation } from '@/core/operation';
import type { PageSearch } from '@/core/store/lists';

/** Lessons with the counts of what was recorded in them. */
export const lessonRecordList = operation({
  path: 'Course/TeachClassScheduleListNew',
  body: (search: PageSearch) => search,
});

/** `Description` holds the lesson's pictures as JSON. */
export const apiSavePerformance = operation({
  path: 'Course/SaveScheduleDescription',
  writes: true,
  body: (lesson: { TeachScheduleID: string; Description: string }) => lesson,
});

export const apiTeacherCommentRecord = operation({
  path: 'XueTang/GetTeachStudentRecordByScheduleId',
  mustExist: true,
  body: (scheduleId: string) => ({ scheduleId }),
});

/** The server saves a teacher's comment in the fields of a parent's evaluation. */
export interface SentComment {
  teachRecordID?: string;
  evalContent?: string;
  evalTeacherScore?: number;
  evalCoursewareScore?: number;
  evalNetworkScore?: number;
  /** Pictures as JSON. */
  options?: string;
}

export const apiSaveComment = operation({
  path: 'XueTang/PostParentEval',
  writes: true,
  body: (comment: SentComment) => comment,
});

interface SentCommunication {
  TeacherID?: string;
  InfoContent: string;
  RecordDate: string;
  Fmather?: string;
  /** Pictures as JSON. */
  CommonImg: string;
  StudentID?: string;
  /** Absent: a new record. */
  RecordID?: string;
}

export const saveCommunication = operation({
  path: '/TeachJN/InsertUpCommunicationRecord',
  writes: true,
  body: (record: SentCommunication) => record,
});

export const deleteCommunication = operation({
  path: '/TeachJN/DeleteRecord',
  writes: true,
  body: (recordId: string) => ({ recordId }),
});
