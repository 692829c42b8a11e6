import type { Wire } from '../types';
import { getCurrentTimeStamp } from '../utils/dates';
import { sameValue, split } from '../utils/values';
import type { Action } from './dispatch';
import { mergePage, withLatest } from './lists';
import { slice } from './slice';
import type { StudentTeachRecord, TeachOverview, TeachRecord } from './teachRecords';

interface Loaded<Row> {
  json_version?: string;
  data_list: Row[];
  data_version?: number | string;
}
type Paged<Row> = Loaded<Row> & { pageIndex: number };

interface TeachState {
  /** The student's lessons, the latest of them, and the growth records. */
  allStudentTeachRecords: Paged<TeachRecord>;
  lastedStudentTeachRecords: Loaded<TeachRecord>;
  growthRecords: Paged<TeachRecord>;
  studentTeachRecordSumInfo: {
    data_version: number | string;
    sumInfo: { StartDate?: string; TotalCourseSpecialty?: number; TotalCoursePeriods?: number };
  };
  /** Lessons that were opened, and those whose courseware was downloaded. */
  studentTeachRecordDetails: Loaded<TeachRecord>;
  teacherTeachRecordDetails: Loaded<TeachOverview>;
  /** What `schedule_info` held of lessons that are no longer saved, and only this device knows. */
  lastViewTimes: Pick<TeachOverview['schedule_info'], 'teach_schedule_id' | 'lastViewTime'>[];
  teacherTeachRecordDownloads: Loaded<TeachRecord>;
  /** The teacher's lessons. */
  allTeacherTeachRecords: Paged<TeachRecord> & { sumInfo: { TotalSchedules: number; TotalCoursePeriods: number } };
  lastedTeacherTeachRecords: Loaded<TeachRecord> & { progressInfo?: Record<string, number> };
  /** The teacher's timetable of one term. What can be done with a lesson depends on when it was loaded. */
  TeacherScheduleList: Loaded<Wire> & { loadedAt?: number };
  /** The members of class chats, by class. */
  class_member_info_list?: ClassGroupMembers[];
}

interface ClassGroupMembers {
  /** The id of the class, which is also that of its chat. */
  id: string;
  member_list?: { uid: string; icon?: string; realname?: string; chinese_name?: string; name?: string }[];
  teacher_info?: { uid: string };
}

const loaded = { json_version: '1.0', data_list: [], data_version: 0 };
const opened = { data_list: [], data_version: '0' };

const initial: TeachState = {
  allStudentTeachRecords: { pageIndex: 0, ...loaded },
  lastedStudentTeachRecords: loaded,
  growthRecords: { pageIndex: 0, data_list: [] },
  studentTeachRecordSumInfo: { data_version: '0', sumInfo: {} },
  studentTeachRecordDetails: opened,
  allTeacherTeachRecords: { pageIndex: 0, ...loaded, sumInfo: { TotalSchedules: 0, TotalCoursePeriods: 0 } },
  lastedTeacherTeachRecords: {
    ...loaded,
    progressInfo: {
      totalSchedules: 0,
      completedSchedules: 0,
      completedPeriods: 0,
      totalComments: 0,
      totalStudents: 0,
    },
  },
  teacherTeachRecordDetails: opened,
  lastViewTimes: [],
  teacherTeachRecordDownloads: opened,
  TeacherScheduleList: { data_list: [], data_version: 0 },
};

function nextPage<Row>(stored: Paged<Row>, page: Wire, key: 'teach_schedule_id' | 'teach_record_id'): Paged<Row> {
  const { pageIndex, data_list } = mergePage(stored, page, { keyOf: (row) => row[key], ignoreOld: true });
  return { pageIndex, data_list };
}

const marked = <Row>(data_list: Row[]): Loaded<Row> => ({ data_list, data_version: new Date().getMilliseconds() });

const lessonOf = (overview: TeachOverview) => overview.schedule_info.teach_schedule_id;

function keepOverview(state: TeachState, { data }: Action): TeachState {
  const stored = state.teacherTeachRecordDetails.data_list;
  const before = stored.find((overview) => sameValue(lessonOf(overview), lessonOf(data)));
  const left = state.lastViewTimes.find(({ teach_schedule_id }) => sameValue(teach_schedule_id, lessonOf(data)));
  const { lastViewTime } = before?.schedule_info ?? left ?? data.schedule_info;
  const overview = { student_teach_records: [], ...data, schedule_info: { ...data.schedule_info, lastViewTime } };
  return { ...state, teacherTeachRecordDetails: marked(withLatest<TeachOverview>(stored, overview, lessonOf)) };
}

/** Changes the overview of the lesson that the action names. */
const inOverview =
  (change: (overview: TeachOverview, data: Wire) => Partial<TeachOverview>) =>
  (state: TeachState, { data }: Action): TeachState => ({
    ...state,
    teacherTeachRecordDetails: marked(
      state.teacherTeachRecordDetails.data_list.map((overview) =>
        sameValue(lessonOf(overview), data.teachScheduleID) ? { ...overview, ...change(overview, data) } : overview,
      ),
    ),
  });

/** Changes the comment on one student of that lesson. */
const inComment = (change: (record: StudentTeachRecord, data: Wire) => Partial<StudentTeachRecord>) =>
  inOverview((overview, data) => ({
    student_teach_records: overview.student_teach_records.map((record) =>
      sameValue(record.teach_record_id, data.teachRecordId)
        ? { ...record, ...change(record, data), teacher_khdp_status: 1, order_no_khdp: getCurrentTimeStamp() }
        : record,
    ),
  }));

function changedAttachments({ attachments_khdp = [] }: StudentTeachRecord, { deleteIndex, attachmentInfo }: Wire) {
  if (deleteIndex === -1) {
    // A reload during the upload may have brought it already.
    return [...attachments_khdp.filter((item) => item.detail_id !== attachmentInfo.detail_id), attachmentInfo];
  }
  return attachments_khdp.filter((_, index) => index !== deleteIndex);
}

function evaluate(record: TeachRecord, evaluation: Wire): TeachRecord {
  if (!sameValue(record.teach_record_id, evaluation.teachRecordId)) return record;
  return {
    ...record,
    parent_evaluate_content: evaluation.evalContent,
    parent_evaluate_teacherScore: evaluation.evalTeacherScore,
    parent_evaluate_coursewareScore: evaluation.evalCoursewareScore,
    parent_evaluate_networkScore: evaluation.evalNetworkScore,
    parent_evaluate_options: split(evaluation.options),
  };
}

function completeTask(record: TeachRecord, taskRecord: Wire): TeachRecord {
  if (!sameValue(record.teach_record_id, taskRecord.teach_record_id)) return record;
  const tasks = record.tasks?.map((task) =>
    sameValue(task.taskId, taskRecord.TeachScheduleTaskID) ? { ...task, taskRecord } : task,
  );
  return { ...record, tasks };
}

export const teach = slice<TeachState>(initial, {
  ORGANISATION_SWITCHED: () => initial,
  LOADED_STUDENT_TEACHRECORDS_ALL: (state, { data }) => ({
    ...state,
    allStudentTeachRecords: nextPage(state.allStudentTeachRecords, data, 'teach_schedule_id'),
  }),
  LOADED_STUDENT_GROWTHRECORDS: (state, { data }) => ({
    ...state,
    growthRecords: nextPage(state.growthRecords, data, 'teach_record_id'),
  }),
  LOADED_TEACHER_TEACHRECORDS_ALL: (state, { data }) => ({
    ...state,
    allTeacherTeachRecords: {
      ...nextPage(state.allTeacherTeachRecords, data, 'teach_schedule_id'),
      sumInfo: data.sumInfo ?? state.allTeacherTeachRecords.sumInfo,
    },
  }),
  LOADED_STUDENT_TEACHRECORDS_LASTED: (state, { data }) => ({ ...state, lastedStudentTeachRecords: data }),
  LOADED_TEACHER_TEACHRECORDS_LASTED: (state, { data }) => ({ ...state, lastedTeacherTeachRecords: data }),
  LOADED_STUDENT_TEACHRECORD_SUMINFO: (state, { data }) => ({ ...state, studentTeachRecordSumInfo: data }),
  GET_GETTEACHERSCHEDULE: (state, { data_list, loadedAt }) => ({
    ...state,
    TeacherScheduleList: { data_list, loadedAt },
  }),
  LOADED_STUDENT_TEACHRECORD_DETAIL: (state, { data }) => ({
    ...state,
    studentTeachRecordDetails: marked(
      withLatest<TeachRecord>(state.studentTeachRecordDetails.data_list, data, (record) => record.teach_record_id),
    ),
  }),
  POST_STUDENTPARENT_EVAL_CONTENT: (state, { data }) => ({
    ...state,
    studentTeachRecordDetails: marked(
      state.studentTeachRecordDetails.data_list.map((record) => evaluate(record, data)),
    ),
  }),
  POST_STUDENT_COMPLETE_HOMEWORKTASK: (state, { data }) => ({
    ...state,
    studentTeachRecordDetails: marked(
      state.studentTeachRecordDetails.data_list.map((record) => completeTask(record, data)),
    ),
  }),
  LOADED_TEACHER_TEACHOVERVIEW: keepOverview,
  POST_TEACHER_VIEW_PARENT_EVAL: inOverview(({ schedule_info }, { lastViewTime }) => ({
    schedule_info: { ...schedule_info, lastViewTime: lastViewTime + 1 },
  })),
  POST_TEACHER_UPDATE_SCHEDULE_CONTENT: inOverview(({ schedule_info }, { contentType, content }) =>
    ['objectives', 'exercises'].includes(contentType)
      ? { schedule_info: { ...schedule_info, [contentType]: content } }
      : {},
  ),
  POST_TEACHER_EVAL_CONTENT: inComment((_record, { evalContent }) => ({ teacher_evaluate_content: evalContent })),
  POST_TEACHER_ATTACHMENT_CHANGE: inComment((record, data) => ({ attachments_khdp: changedAttachments(record, data) })),
  DOWNLOAD_TEACHER_SCHEDULE_KZKJ: (state, { data: { teachScheduleInfo } }) => {
    const downloads = state.teacherTeachRecordDownloads.data_list;
    const known = downloads.some((one) => sameValue(one.teach_schedule_id, teachScheduleInfo.teach_schedule_id));
    return { ...state, teacherTeachRecordDownloads: marked(known ? downloads : [...downloads, teachScheduleInfo]) };
  },
  LOADED_CLASS_MEMBERS: (state, { data }) => ({
    ...state,
    class_member_info_list: withLatest<Wire>(state.class_member_info_list ?? [], data.data_info, (info) => info.id),
  }),
});
