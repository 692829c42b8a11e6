/*
 * Creates a demo record of a talk with a student's family for every third class membership, and
 * shapes such a record for the person who reads it. The class supplies the teacher, while the
 * student supplies the parent's name and the organisation. The names of student and teacher and
 * the telephone aren't part of the record: `communicationItem` looks them up by id at each
 * reading.
 */
import type { Wire } from '@/core/types';
import { day, guid, table } from '../kit';
import { picture } from '../pages/pictures';
import { classes, classMembers } from './classes';
import { organisations } from './organisations';
import { users } from './people';
import { students } from './students';

/** A conversation of a staff member with a student's family. */
export interface Communication {
  RecordID: string;
  StudentID: string;
  TeacherID: string;
  RecordDate: string;
  /** The parent they spoke with. */
  Fmather: string;
  InfoContent: string;
  /** The pictures as JSON. */
  CommonImg: string;
  organization_id: string;
}

const TALKS = [
  '孩子最近课堂专注度明显提高，建议在家每天坚持练习十五分钟，家长表示会配合。',
  '家长询问下学期的课程安排和续费优惠，已介绍连报方案，约定周末到校再谈。',
  '上周因感冒请假一次，已约好补课时间。',
  '作业完成得不够认真，与家长商定每晚拍照打卡，两周后再回访。',
  '家长希望孩子参加本月的等级测评，已告知报名方式和需要准备的内容。',
];

/**
 * In the map, `index` counts the memberships that the filter kept. The rows thus fall on days -1,
 * -3, -5 and so on, and rows 0, 4 and 8 carry a picture while rows 1 to 3 hold "[]".
 */
export const communications = table<Communication>('RecordID', () =>
  classMembers.rows
    .filter((_, index) => index % 3 === 0)
    .map(({ StudentID, TeachClassID }, index) => {
      const fullUrl = picture('books', `talk/${index}`);
      return {
        RecordID: guid(`communication/${index}`),
        StudentID,
        TeacherID: classes.get(TeachClassID)?.TeacherID ?? '',
        RecordDate: day(-1 - index * 2),
        Fmather: students.get(StudentID)?.ContactPerson ?? '',
        InfoContent: TALKS[index % TALKS.length],
        CommonImg: JSON.stringify(
          index % 4 ? [] : [{ RelativeUrl: fullUrl, DocType: 'jpg', FileName: '作业.jpg', fullUrl }],
        ),
        organization_id: students.get(StudentID)?.organization_id ?? '',
      };
    }),
);

/** A record as listed for `reader`. Only the person who had the conversation can edit it. */
export const communicationItem = (record: Communication, reader: { uid: string }): Wire => ({
  ...record,
  RecordDateStr: record.RecordDate,
  StudentName: users.get(record.StudentID)?.realname,
  TelePhone: students.get(record.StudentID)?.ContactTelephone,
  Teacher: users.get(record.TeacherID)?.realname,
  IsEditor: record.TeacherID === reader.uid ? 1 : 0,
});

// TeacherID is '' when the class isn't found; the data test takes an empty id as no reference.
communications.refersTo({ StudentID: students, TeacherID: users, organization_id: organisations });
