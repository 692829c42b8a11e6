/*
 * Lists, saves and deletes the records of talks about students. Whoever may see a record can read
 * it, but only the teacher stored on it can change or delete it.
 */
import type { Wire } from '@/core/types';
import { communicationItem, communications } from '../data/communications';
import { visibleTo } from '../data/schools';
import { students } from '../data/students';
import { day, matching, type Operations, ok, page, refuse } from '../kit';

/** The fields of the request, with the fields of the record that they search. */
const SEARCHED = {
  Teacher: 'Teacher',
  StudentName: 'StudentName',
  Telephone: 'TelePhone',
  Famer: 'Fmather',
  InfoContent: 'InfoContent',
};

export const operations: Operations = {
  'TeachJN/StudentCommunicationPageList': (body: Wire, me) => {
    // Dates are compared as text. Without an EndDate each date is compared with itself and passes.
    // The filters produce a new array, so sorting leaves the table's order alone.
    let rows = visibleTo(communications.rows, me)
      .filter(({ StudentID }) => !body.StudentID || StudentID === body.StudentID)
      .filter(({ RecordDate }) => RecordDate >= (body.StartDate || '') && RecordDate <= (body.EndDate || RecordDate))
      .sort((a, b) => b.RecordDate.localeCompare(a.RecordDate))
      .map((record) => communicationItem(record, me));
    // The search has to follow communicationItem, as saved records hold ids and no names. Each
    // round narrows the last, so all the fields asked for must match.
    for (const [asked, field] of Object.entries(SEARCHED)) rows = matching(rows, body[asked], field);
    return page(rows, body);
  },
  'TeachJN/InsertUpCommunicationRecord': (body: Wire, me) => {
    const { RecordID, StudentID, RecordDate, Fmather = '', InfoContent, CommonImg } = body;
    const student = students.get(StudentID);
    if (!student) return refuse('请选择学生');
    if (RecordDate > day()) return refuse('沟通时间不能晚于今天');
    // An unknown RecordID is refused as well, because its teacher is undefined.
    if (RecordID && communications.get(RecordID)?.TeacherID !== me.uid) return refuse('只能修改自己的沟通记录');
    const record = { RecordID, StudentID, RecordDate, Fmather, InfoContent, CommonImg };
    communications.save({ ...record, TeacherID: me.uid, organization_id: student.organization_id });
    return ok();
  },
  'TeachJN/DeleteRecord': ({ recordId }, me) => {
    if (communications.get(recordId)?.TeacherID !== me.uid) return refuse('只能删除自己的沟通记录');
    communications.remove(recordId);
    return ok();
  },
};
