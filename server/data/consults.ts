/*
 * Generates the families that asked about courses, 56 for each organisation that has both staff
 * and courses, and the visits that followed. A consult's position within its organisation selects
 * its story in `STORIES`, and the visits work out the same position again, so the two tables must
 * keep the same order and block size. Trial lessons and the resulting student are not stored but
 * found by filtering visits and matching students.
 */
import { day, guid, table } from '../kit';
import { courseBy, coursesOf } from './courses';
import { studentNames } from './names';
import { organisations } from './organisations';
import { staffOf, users } from './people';
import { schools } from './schools';
import { accountOf, students } from './students';

/** A family that asked about courses. */
export interface Consult {
  id: string;
  StudentName: string;
  Sex: number;
  BirthDay: string;
  Telephone: string;
  EmergencyTelephone: string;
  ContactPerson: string;
  ContactAddress: string;
  Remark: string;
  SchoolID: string;
  /** 1 介绍, 2 宣传, 3 微信, 4 活动, 5 其他. */
  PurposeSource: number;
  /** Course codes joined by ",". */
  PurposeCourse: string;
  /**
   * The staff member in charge of the consult, who also becomes the VisitUserID of its seeded
   * visits.
   */
  ShareUserID: string;
  SignupDate: string;
  organization_id: string;
}

export interface Visit {
  id: string;
  SignupID: string;
  VisitContent: string;
  /** 1 安排试听, 2 继续跟进, 3 下期跟进, 4 报名成功, 5 无效咨询. */
  VisitResult: number;
  CourseName: string;
  VisitUserID: string;
  CreatedTime: string;
}

/** The results of a consult's visits, from first to last. The consults use these in turn. */
const STORIES = [[], [2], [1, 4], [1], [2, 3], [5], [2, 1, 4]];
/**
 * Indexed by VisitResult - 1, so the order must follow the result codes: result 4 takes the fourth
 * text.
 */
const SAID = [
  '家长想先体验一次，已约好周六上午的课，提前一天再电话提醒。',
  '妈妈关心上课时间会不会和学校的托管冲突，已把课表发到微信，周末再联系。',
  '这学期已经报了游泳和钢琴，时间排不开，下学期招生时再联系。',
  '孩子试听后很喜欢，家长已到校办理报名。',
  '一家人即将搬去外地，暂时不考虑。',
];
const REMARKS = ['', '孩子比较内向，希望多一些上台的机会', '', '姐姐是老学员，可以享受介绍优惠'];

const storyOf = (index: number) => STORIES[index % STORIES.length];
/**
 * Consults grow older with their index: 0 and 1 are from today, 10 is from 7 days ago and 55 from
 * 38.
 */
const daysAgo = (index: number) => Math.floor(index * 0.7);
/**
 * Also the block size by which `visits` recovers a consult's index, so every organisation must
 * have exactly this many consults or none.
 */
const CONSULTS_A_SCHOOL = 56;

function seedOf(organization_id: string): Consult[] {
  const campuses = schools.rows.filter((school) => school.organization_id === organization_id && school.Type === 1);
  const staff = staffOf(organization_id).filter(({ user_type }) => [4, 7].includes(user_type));
  const pupils = students.rows.filter((student) => student.organization_id === organization_id);
  const offered = coursesOf(organization_id);
  // Without staff or courses the list stays empty, because the modulo by a length of 0 below would
  // find no entry.
  return Array.from({ length: staff.length && offered.length ? CONSULTS_A_SCHOOL : 0 }, (_, index) => {
    // 7 and 55 share no factor, so 55 consecutive indexes pick 55 different entries, starting with
    // 11, 18, 25.
    const given = studentNames[(index * 7 + 11) % 55];
    // Families that signed up also have a child among the school's students.
    const pupil = storyOf(index).includes(4) && pupils[index] ? accountOf(pupils[index]) : undefined;
    // An invented name joins the first character of one entry to the rest of another: index 0 uses
    // entries 0 and 11. The gender comes from the entry that gives the rest. For a pupil, name and
    // telephone are copied from the account, since `studentOf` compares both.
    const StudentName = pupil?.realname ?? studentNames[index % 55].name[0] + given.name.slice(1);
    // The two course positions coincide when index is a multiple of 3, and the Set then leaves a
    // single code. Invented birthdays lie 1900 to 3899 days back, and every ninth one is blank.
    return {
      id: guid(`consult/${organization_id}/${index}`),
      StudentName,
      Sex: pupil?.gender ?? given.gender,
      BirthDay: pupil?.birthday ?? (index % 9 === 4 ? '' : day(-1900 - ((index * 173) % 2000))),
      Telephone: pupil?.phone_full ?? String(13_757_100_200 + index * 137),
      EmergencyTelephone: '',
      ContactPerson: StudentName[0] + (index % 3 ? '女士' : '先生'),
      ContactAddress: '',
      Remark: REMARKS[index % REMARKS.length],
      SchoolID: campuses[[0, 1, 0, 2, 1][index % 5] % campuses.length].SchoolID,
      PurposeSource: ((index * 3) % 5) + 1,
      PurposeCourse: [...new Set([index, index + (index % 3)].map((at) => offered[at % offered.length]))].join(),
      ShareUserID: staff[(index % 11) % staff.length].uid,
      SignupDate: day(-daysAgo(index)),
      organization_id,
    };
  });
}

export const consults = table<Consult>('id', () =>
  [...new Set(schools.rows.map((school) => school.organization_id))].flatMap(seedOf),
);

export const visits = table<Visit>('id', () =>
  consults.rows.flatMap((consult, place) => {
    // Works because each organisation's consults are one unbroken block: place 60 is index 4 of
    // the second block.
    const index = place % CONSULTS_A_SCHOOL;
    // Consult 6 has the story [2, 1, 4] and is 4 days old, so its visits fall on days -4, -3 and
    // -2, at 07:20, 08:20 and 09:20. The hour is a 0 plus one digit, which limits a story to three
    // visits. Reversing puts the newest first, the order that `visitsOf` passes on.
    return storyOf(index)
      .map((VisitResult, turn) => ({
        id: guid(`visit/${consult.id}/${turn}`),
        SignupID: consult.id,
        VisitContent: SAID[VisitResult - 1],
        VisitResult,
        CourseName: courseBy(consult.PurposeCourse.split(',')[0])?.courseName ?? '',
        VisitUserID: consult.ShareUserID,
        CreatedTime: day(Math.min(0, turn - daysAgo(index)), `0${7 + turn}:20:00`),
      }))
      .reverse();
  }),
);

/** The newest first. */
export const visitsOf = (consult: Consult) => visits.rows.filter((visit) => visit.SignupID === consult.id);

/** Trial lessons aren't stored: each is a visit that arranged one. */
export const trialsOf = (consult: Consult) => visitsOf(consult).filter((visit) => visit.VisitResult === 1);

/** The student that the consult led to, if any. */
export const studentOf = ({ StudentName, Telephone, organization_id }: Consult) =>
  students.rows.find(
    (student) =>
      student.organization_id === organization_id &&
      student.ContactTelephone === Telephone &&
      accountOf(student).realname === StudentName,
  );

consults.refersTo({ SchoolID: schools, ShareUserID: users, organization_id: organisations });
visits.refersTo({ SignupID: consults, VisitUserID: users });
