/*
 * Defines the courses, their levels, the organisations that may run them and the hours at which
 * lessons can take place. Outside the course table a course is known by its code, such as "C01",
 * and not by its courseId; `courseBy` leads from the code back to the course. `coursesOf` gives
 * headquarters every course and any other organisation just the codes in its authorisations.
 */
import { day, guid, table } from '../kit';
import { picture } from '../pages/pictures';
import { HEADQUARTERS, organisations, schoolID } from './organisations';

export interface Course {
  courseId: string;
  /**
   * The code that authorisations, levels and consults store to point to this course.
   */
  courseSpecialty: string;
  courseName: string;
  /**
   * Empty for courses whose name has no shorter form in `rows`.
   */
  shortName: string;
  /** 1 authorised, 2 open. */
  courseType: number;
  status: number;
  /** HTML. */
  courseInfo: string;
  courseImagePath: string;
}

type Row = [
  code: string,
  name: string,
  short: string,
  drawing: 'abacus' | 'brush' | 'palette' | 'books' | 'stage',
  info: string,
];

const rows: Row[] = [
  ['C01', '珠心算', '', 'abacus', '从实拨到心算，培养专注力与数感，适合 5 至 12 岁。'],
  ['C02', '口才与主持', '口才', 'stage', '从敢说到会说，每学期一次舞台展演。'],
  ['C03', '练字', '', 'brush', '硬笔与软笔并重，一笔一画写好中国字。'],
  ['C04', '绘画', '', 'palette', '观察、想象与表达，作品定期展出。'],
  ['C05', '4M全脑训练', '全脑', 'books', '记忆、思维、阅读与专注的综合训练。'],
  ['C06', '璟珀森英语', '英语', 'books', '分级阅读与情境对话，小班教学。'],
  ['C07', '注意力', '', 'palette', '视觉、听觉与动觉注意力训练。'],
];

/**
 * The id is derived from the code, so changing a code also changes the courseId.
 */
export const courses = table<Course>('courseId', () =>
  rows.map(([code, courseName, shortName, drawing, info]) => ({
    courseId: guid(`course/${code}`),
    courseSpecialty: code,
    courseName,
    shortName,
    courseType: code === 'C07' ? 2 : 1,
    status: 1,
    courseInfo: `<p>${info}</p>`,
    courseImagePath: picture(drawing, code),
  })),
);

/**
 * Takes any value and compares strictly, so a missing or unknown code gives undefined.
 */
export const courseBy = (code: unknown) => courses.rows.find((course) => course.courseSpecialty === code);

export interface Level {
  value: string;
  label: string;
  /**
   * The course name and the label together, as in "珠心算 启蒙一级". An unknown course shows its code
   * instead.
   */
  allLabel: string;
  group: string;
}

/**
 * The position gives the last digit of a level's code, so 进阶三级 of C01 is "C0103", and moving a
 * stage changes the codes. The first two characters of each title become the group, here 进阶.
 */
const STAGES = ['启蒙一级', '启蒙二级', '进阶三级', '进阶四级'];

/** The levels of a course: codes such as "C0103", unique over all courses. */
export const levelsOf = (code: string): Level[] =>
  STAGES.map((label, index) => ({
    value: `${code}0${index + 1}`,
    label,
    allLabel: `${courseBy(code)?.courseName ?? code} ${label}`,
    group: label.slice(0, 2),
  }));

/** The course that an organisation may run. */
export interface Authorisation {
  id: string;
  organization_id: string;
  CourseSpecialty: string;
  CreatedUserRealName: string;
  CreatedDateStr: string;
}

/**
 * The keys are the short names that `schoolID` turns into organisation ids, and the values are
 * codes from `rows`.
 */
const allowed: Record<string, string[]> = {
  xixi: ['C01', 'C03', 'C04', 'C05', 'C06'],
  jinguan: ['C01', 'C04'],
  haifeng: ['C01', 'C07'],
};

export const authorisations = table<Authorisation>('id', () =>
  Object.entries(allowed).flatMap(([org, codes]) =>
    codes.map((CourseSpecialty) => ({
      id: guid(`authorisation/${org}/${CourseSpecialty}`),
      organization_id: schoolID(org),
      CourseSpecialty,
      CreatedUserRealName: '宋怀瑾',
      CreatedDateStr: day(-420, '10:30:00'),
    })),
  ),
);

/**
 * An organisation without authorisations gets an empty list, which `seedOf` in the consults relies
 * on to create none for it.
 */
export const coursesOf = (org: string) =>
  org === HEADQUARTERS
    ? courses.rows.map((course) => course.courseSpecialty)
    : authorisations.rows.filter((each) => each.organization_id === org).map((each) => each.CourseSpecialty);

/** When lessons can take place: `TimeType` 1 in campuses, 2 in kindergartens. */
export interface TimeSlot {
  TimeId: string;
  TimeStart: string;
  TimeEnd: string;
  TimeName: string;
  TimeType: number;
  organization_id: string;
}

const SLOTS: [number, string, string][] = [
  [1, '08:30', '10:00'],
  [1, '10:10', '11:40'],
  [1, '14:00', '15:30'],
  [1, '15:40', '17:10'],
  [1, '18:30', '20:00'],
  [2, '09:00', '09:40'],
  [2, '15:30', '16:10'],
];

/**
 * Every organisation except headquarters gets its own copy of the seven slots. Their ids contain
 * the position in `SLOTS`, so a new slot belongs at the end if the existing ids are to stay.
 */
export const timeSlots = table<TimeSlot>('TimeId', () =>
  organisations.rows
    .filter((org) => org.orgID !== HEADQUARTERS)
    .flatMap((org) =>
      SLOTS.map(([TimeType, TimeStart, TimeEnd], index) => ({
        TimeId: guid(`slot/${org.orgID}/${index}`),
        TimeStart,
        TimeEnd,
        TimeName: '',
        TimeType,
        organization_id: org.orgID,
      })),
    ),
);

authorisations.refersTo({ organization_id: organisations });
timeSlots.refersTo({ organization_id: organisations });
