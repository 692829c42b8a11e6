/*
 * Generates the lessons of the timetable and online, their preparation, their tasks and one record
 * per student and lesson. `taughtLessons` merges both kinds of lessons, and the plans and records
 * are seeded from that list. How much has been filled in depends on a lesson's age relative to the
 * current time. Ids are derived from the lesson, student or task, so a record can be found again
 * by computing its id.
 */
import type { LessonTask, TeachRecordDetail } from '@/core/store/teachRecords';
import { day, guid, HERE, table } from '../kit';
import { type PictureKind, picture } from '../pages/pictures';
import { classes, lessons, membersOf } from './classes';
import { classRooms, schools } from './schools';
import { students } from './students';

/** A lesson of the timetable, or one that is held online. */
export interface TaughtLesson {
  id: string;
  TeachClassID: string;
  TeacherID: string;
  begin: Date;
  /** The number of class hours; a value below 1 is the number of minutes divided by 100. */
  periods: number;
  online: boolean;
  position: string;
}

const MINUTE = 60_000;
/**
 * Without a zone suffix the text is read as local time.
 */
const at = (date: string, time: string) => new Date(`${date}T${time}:00`);

/** Every class that meets today also has online lessons: two past ones, one running, two to come. */
const onlineLessons = table<TaughtLesson>('id', () => {
  // Rounds the current time down to a multiple of ten minutes, so 10:47 gives 10:40 and the
  // running lesson has already begun.
  const running = new Date(Math.floor(Date.now() / (10 * MINUTE)) * 10 * MINUTE);
  const times: [Date, number][] = [
    [at(day(-9), '19:00'), 0.45],
    [at(day(-2), '19:00'), 0.45],
    [running, 2],
    [at(day(1), '19:00'), 0.45],
    [at(day(5), '19:00'), 1],
  ];
  const today = lessons.rows.filter((lesson) => lesson.date === day());
  // Keeps only the first of today's lessons for each teacher. All online lessons share the same
  // times, so a teacher with two classes would otherwise hold two of them at once.
  return today
    .filter((lesson) => lesson === today.find((first) => first.TeacherID === lesson.TeacherID))
    .flatMap(({ TeachClassID, TeacherID }) =>
      times.map(([begin, periods], index) => {
        const id = guid(`online/${TeachClassID}/${index}`);
        return { id, TeachClassID, TeacherID, begin, periods, online: true, position: '在线课堂' };
      }),
    );
});

/** The earliest first. */
export function taughtLessons(): TaughtLesson[] {
  const inRooms = lessons.rows.map((lesson) => {
    const begin = at(lesson.date, lesson.start);
    const minutes = (at(lesson.date, lesson.end).getTime() - begin.getTime()) / MINUTE;
    const campus = schools.get(classes.get(lesson.TeachClassID)?.SchoolID)?.SchoolName;
    // Under an hour the minutes are divided by 100, so 45 minutes give 0.45. From an hour on, the
    // result is hours with one decimal: 90 minutes give 15 / 10 = 1.5.
    return {
      id: lesson.TeachScheduleID,
      TeachClassID: lesson.TeachClassID,
      TeacherID: lesson.TeacherID,
      begin,
      periods: minutes < 60 ? minutes / 100 : Math.round(minutes / 6) / 10,
      online: false,
      position: [campus, classRooms.get(lesson.TeachClassRoomID)?.ClassRoomName].filter(Boolean).join(' '),
    };
  });
  // Spreading into a new array keeps the sort from reordering the rows of either table.
  return [...inRooms, ...onlineLessons.rows].sort((a, b) => a.begin.getTime() - b.begin.getTime());
}

/**
 * A fraction of days, negative for a lesson that is still to come.
 */
const daysAgo = (lesson: TaughtLesson) => (Date.now() - lesson.begin.getTime()) / (24 * 60 * MINUTE);
const oneOf = <Item>(items: Item[], index: number) => items[index % items.length];

const OBJECTIVES = [
  '1. 复习上节课的内容，纠正常见错误\n2. 掌握本节的新方法，能独立完成例题\n3. 养成坐姿端正、先看后做的习惯',
  '1. 能说出本节三个要点\n2. 限时练习的正确率达到九成',
  '1. 通过小组比赛巩固本单元内容\n2. 敢于上台展示，说清自己的思路',
];
const EXERCISES = [
  '完成练习册本课的两页，每天限时练习十分钟，请家长签字。',
  '把今天学的方法讲给家长听，并订正课堂上的错题。',
];

/** The teacher's preparations. A lesson without an entry isn't prepared. */
export const lessonPlans = table<{ id: string; objectives?: string; exercises?: string }>('id', () =>
  taughtLessons()
    .filter((lesson) => daysAgo(lesson) > (lesson.online ? -3 : -8))
    .map(({ id }, index) => ({ id, objectives: oneOf(OBJECTIVES, index), exercises: oneOf(EXERCISES, index) })),
);

const UNITS: [unitType: number, name: string][] = [
  [0, '本课综合练习'],
  [1, '口诀认读'],
  [1, '口诀速记'],
  [7, '看图说一说'],
  [5, '听题练习'],
];

/**
 * An unprepared lesson has no tasks. Otherwise the courseware comes first, followed by one
 * exercise for each entry of UNITS. A unit's id depends on its name alone and is shared by all
 * lessons, whereas a task's id also contains the lesson.
 */
export function tasksOf({ id }: TaughtLesson): LessonTask[] {
  if (!lessonPlans.get(id)) return [];
  const exercises = UNITS.map(([supportUnitType, taskName], index) => ({
    taskId: guid(`task/${id}/${index}`),
    taskType: 2,
    taskName,
    supportUnitType,
    courseInfo: { id: guid(`unit/${taskName}`) },
  }));
  return [{ taskId: guid(`task/${id}`), taskType: 1, taskName: '课件', resPackageID: guid('package/1') }, ...exercises];
}

/** One student in one lesson. */
export interface LessonRecord {
  teach_record_id: string;
  teach_schedule_id: string;
  StudentID: string;
  /** The number of completed exercises. */
  done: number;
  teacher_evaluate_content: string;
  attachments_khdp: TeachRecordDetail[];
  /**
   * Both order numbers are times in seconds since 1970; 0 means that there is no entry yet.
   */
  order_no_khdp: number;
  order_no_eval: number;
  parent_evaluate_content: string;
  parent_evaluate_teacherScore: number;
  parent_evaluate_coursewareScore: number;
  parent_evaluate_networkScore: number;
  parent_evaluate_options: string[];
}

/**
 * The id is computed from lesson and student, so building a blank record is also the way to find
 * the stored one. The arrays are created anew on each call, which keeps records from sharing them.
 */
const blankRecord = (lesson: TaughtLesson, StudentID: string): LessonRecord => ({
  teach_record_id: guid(`record/${lesson.id}/${StudentID}`),
  teach_schedule_id: lesson.id,
  StudentID,
  done: 0,
  teacher_evaluate_content: '',
  attachments_khdp: [],
  order_no_khdp: 0,
  order_no_eval: 0,
  parent_evaluate_content: '',
  parent_evaluate_teacherScore: 0,
  parent_evaluate_coursewareScore: 0,
  parent_evaluate_networkScore: 0,
  parent_evaluate_options: [],
});

export const attachment = (id: string, type: number, cut_image: string, media_url = ''): TeachRecordDetail => ({
  detail_id: id,
  detail_type: type,
  lecture_info: { id, cut_image, media_info: { media_url } },
});

const COMMENTS = [
  '今天上课很专注，新方法一学就会，限时练习全对。继续保持！',
  '比上周进步明显，能主动举手回答问题。回家后注意订正错题，速度会更快。',
  '课堂展示很大方，思路说得很清楚。练习时再细心一点就更好了。',
];
const ADVICE = ['孩子回家一直说老师讲得有意思，谢谢老师！', '讲解很耐心，希望课后练习再多一些。'];
const SCENES: PictureKind[] = ['abacus', 'stage', 'books', 'palette'];
/** 1 picture, 2 audio, 3 video. */
const ATTACHED = [[1, 1, 3], [1], [], [1, 2], [1, 1, 1, 1]];
/**
 * Indexed by the attachment type, so audio (2) gets the sound file and video (3) the film. A
 * picture has no media address.
 */
const PLAYED = ['', '', `${HERE}/media/demo.wav`, `${HERE}/media/demo.mp4`];

/**
 * Fills a record by fixed arithmetic instead of chance. For place 1 in a lesson that began 1.4
 * days ago at 19:00, `turn` is 1 + 2 * 2 + 19 = 24. That gives 0 completed exercises, the first
 * comment, four pictures (24 % 5 = 4) and a teacher score of 5.
 */
function seededRecord(lesson: TaughtLesson, StudentID: string, place: number): LessonRecord {
  const record = blankRecord(lesson, StudentID);
  const age = daysAgo(lesson);
  // Lessons to come and those of the last 24 hours stay blank.
  if (age < 1) return record;
  const turn = place + 2 * Math.ceil(age) + lesson.begin.getHours();
  // Seconds since 1970, the given hours after the beginning. The 90 seconds per place give the
  // students of one lesson different order numbers.
  const after = (hours: number) => Math.round(lesson.begin.getTime() / 1000 + hours * 3600 + place * 90);
  // Ranges from 0 to 5, so it can't exceed the five exercises in UNITS.
  record.done = turn % 6;
  // For the last days the teacher has commented on only some of the students.
  if (age > 6 || place % 3 === 1) {
    record.teacher_evaluate_content = oneOf(COMMENTS, turn);
    record.order_no_khdp = after(2);
    record.attachments_khdp = oneOf(ATTACHED, turn).map((type, index) => {
      const id = guid(`attachment/${record.teach_record_id}/${index}`);
      return attachment(id, type, picture(oneOf(SCENES, turn + index), `lesson${(turn + index) % 8}`), PLAYED[type]);
    });
  }
  // Doesn't depend on the teacher's comment: in a lesson three days old, the student at place 5
  // has parent feedback (5 % 4 = 1) but no comment (5 % 3 = 2).
  if (age > 10 ? turn % 2 === 0 : place % 4 === 1) {
    record.order_no_eval = after(3);
    record.parent_evaluate_content = oneOf(ADVICE, turn);
    record.parent_evaluate_teacherScore = 5 - (turn % 2);
    // Courseware and network are scored for online lessons only; otherwise both stay 0.
    record.parent_evaluate_coursewareScore = lesson.online ? 5 : 0;
    record.parent_evaluate_networkScore = lesson.online ? 4 : 0;
    record.parent_evaluate_options = ['耐心引导', '积极鼓励', '及时纠错'].slice(turn % 3);
  }
  return record;
}

/**
 * `place` is the student's position in the class list, and it decides which texts and pictures the
 * record gets.
 */
export const lessonRecords = table<LessonRecord>('teach_record_id', () =>
  taughtLessons().flatMap((lesson) =>
    membersOf(lesson.TeachClassID).map(({ StudentID }, place) => seededRecord(lesson, StudentID, place)),
  ),
);

/** Students who joined the class later get a record the first time it is requested. */
export const recordsOf = (lesson: TaughtLesson) =>
  membersOf(lesson.TeachClassID).map(({ StudentID }) => {
    // Serves as the key for the lookup and is stored only if nothing is found, so reading the
    // records can add rows to the table.
    const blank = blankRecord(lesson, StudentID);
    return lessonRecords.get(blank.teach_record_id) ?? lessonRecords.save(blank);
  });

lessonRecords.refersTo({ StudentID: students });
