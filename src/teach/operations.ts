/*
 * Defines the requests with which a teacher's comment and its attachments are saved, removed or
 * copied. Saving the text and removing an item also yield an action that brings the store in line
 * after the response. Adding an item has only the action here, built by `attachmentAdded`. Actions
 * find the student's record by the ids from `whose`.
 */
import { operation } from '@/core/operation';
import type { Action } from '@/core/store/dispatch';
import { STORE_INSTANCE } from '@/core/store/instance';
import type { StudentTeachRecord, TeachRecordDetail } from '@/core/store/teachRecords';
import { sameValue } from '@/core/utils/values';

const whose = (student: StudentTeachRecord) => ({
  teachScheduleID: student.teach_schedule_id,
  teachRecordId: student.teach_record_id,
});

export const postTeacherEval = operation({
  path: 'xuetang/PostTeacherEval',
  writes: true,
  body: (student: StudentTeachRecord, evalContent: string) => ({ teachRecordID: student.teach_record_id, evalContent }),
  action: (_data, student, evalContent) => ({
    type: 'POST_TEACHER_EVAL_CONTENT',
    data: { ...whose(student), evalContent },
  }),
});

/**
 * The same action type serves adding and removing: an item with index -1 adds, null with an index
 * from 0 removes.
 */
export const attachmentAdded = (student: StudentTeachRecord, attachmentInfo: TeachRecordDetail): Action => ({
  type: 'POST_TEACHER_ATTACHMENT_CHANGE',
  data: { ...whose(student), attachmentInfo, deleteIndex: -1 },
});

export const removeTeachRecordDetail = operation({
  path: 'xuetang/RemoveTeachRecordDetail',
  writes: true,
  // The student isn't sent, but has to be passed because `action` receives the same arguments.
  body: (_student: StudentTeachRecord, detailID: string) => ({ detailID }),
  // The index is only looked up after the response, because another item may have been removed meanwhile.
  action: (_data, student, detailID) => {
    // If the first of three items goes while the third is being removed, the third's index has
    // dropped from 2 to 1 by now.
    const deleteIndex = STORE_INSTANCE?.getState()
      .teach.teacherTeachRecordDetails.data_list.flatMap((overview) => overview.student_teach_records ?? [])
      .find((record) => sameValue(record.teach_record_id, student.teach_record_id))
      ?.attachments_khdp?.findIndex((item) => item.detail_id === detailID);
    // Undefined means that the store, the record or its attachments weren't found, -1 that the
    // item is no longer among them. Either way there is nothing to take out.
    if (deleteIndex === undefined || deleteIndex < 0) return undefined;
    return { type: 'POST_TEACHER_ATTACHMENT_CHANGE', data: { ...whose(student), attachmentInfo: null, deleteIndex } };
  },
});

/** Copies a student's pictures and videos to other students, without the text. */
export const shareAttachments = operation({
  path: 'xuetang/PostTeacherEvalAttachmentShare',
  writes: true,
  body: (sourceTeachRecordID: string, targetTeachRecordIDs: string[]) => ({
    sourceTeachRecordID,
    targetTeachRecordIDs,
  }),
});
