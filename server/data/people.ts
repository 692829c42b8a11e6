/*
 * Builds the table of users from a written list of staff and a number of students per school. Both
 * go through `user`, which fills in defaults that the caller can override. The organisation key
 * and the loginname together seed the `uid`, so a person in two organisations has two records,
 * linked by the loginname alone. Records are generated one after the other and share one map of
 * phone numbers, so their order decides who gets which number. The functions at the end search the
 * finished rows.
 */
import { day, guid, table, twoDigits } from '../kit';
import { portrait } from '../pages/pictures';
import { departmentID, departments } from './departments';
import { studentNames } from './names';
import { HEADQUARTERS, organisations, schoolID } from './organisations';
import { campusID, schools } from './schools';

/**
 * One person in one organisation. A person in several organisations has a record for each, with the same `loginname`.
 */
export interface User {
  uid: string;
  loginname: string;
  realname: string;
  name: string;
  chinese_name: string;
  nick_name: string;
  /** 1 male, 2 female. */
  gender: number;
  birthday: string;
  /**
   * `phone_full` with its middle four digits replaced by asterisks, such as 138****0001.
   */
  phone: string;
  phone_full: string;
  email: string;
  icon: string;
  icon_large: string;
  organization_id: string;
  /** Empty for students. */
  department_id: string;
  /** 3 headquarters; 5 principal, 4 teacher, 7 consultant, 2 other staff of a member school; 1 student and parents. */
  user_type: number;
  /** The job title, as shown to colleagues. */
  position: string;
  /**
   * True for `user_type` 4 in the generated rows.
   */
  enable_teaching: boolean;
  courseTeamIDs: string[];
  /** 1 employed, 0 has left. */
  Status: number;
  EntryDate: string;
  /** The campus where the person works or learns. */
  campusID: string;
  /** Fields that only the forms for staff management show. */
  details: StaffDetails;
}

/** A file that was uploaded for a person: its path, and 1 picture or 2 video. */
export interface PersonFile {
  path: string;
  FileType: number;
}

/**
 * Every field is optional: students start with an empty object, and generated staff have four of
 * the fields.
 */
export interface StaffDetails {
  IDCard?: string;
  Education?: string;
  BankCardNum?: string;
  Description?: string;
  DutyDescribe?: string;
  PartTimeDepartmentID?: string[];
  CompanyInfo?: string;
  AdminsCompanyInfo?: string;
  StopRemark?: string;
  pictures?: PersonFile[];
  videos?: PersonFile[];
  certificates?: PersonFile[];
}

type Person = [
  loginname: string,
  realname: string,
  gender: 1 | 2,
  user_type: number,
  position: string,
  /** Only for headquarters: at member schools the department depends on the type of user. */
  department?: string,
];

/**
 * Keyed by `user_type`. Types 1 and 3 have no entry, so `departmentAt` is meant for staff of
 * member schools; headquarters staff name their department in `people`.
 */
const schoolDepartments: Record<number, string> = { 2: 'support', 4: 'teaching', 5: 'office', 7: 'market' };
/** The department for a type of user at a member school. */
export const departmentAt = (school: string, user_type: number) =>
  departmentID(`${school}/${schoolDepartments[user_type]}`);

/**
 * The position in a list feeds the birthday and the entry date, so a new row in the middle changes
 * both for everyone after it. A loginname that appears under several keys, such as `hq`, is one
 * person with several records.
 */
const people: Record<string, Person[]> = {
  hq: [
    ['admin', '林知远', 1, 3, '系统管理员', 'it'],
    ['hq', '沈若溪', 2, 3, '教研员', 'research'],
    ['hq.gu', '顾清和', 1, 3, '总经理', 'office'],
    ['hq.xu', '许安然', 2, 3, '教研部主任', 'research'],
    ['hq.lu', '陆景行', 1, 3, '珠心算教研员', 'abacus'],
    ['hq.bai', '白露', 2, 3, '练字教研员', 'writing'],
    ['hq.song', '宋怀瑾', 1, 3, '运营部主任', 'operations'],
    ['hq.jiang', '江予白', 1, 3, '盟校督导', 'supervision'],
    ['hq.fang', '方以宁', 2, 3, '盟校督导', 'supervision'],
    ['hq.meng', '孟繁星', 2, 3, '财务主管', 'finance'],
    ['hq.aliya', '阿丽亚·买买提依明江', 2, 3, '人事专员', 'people'],
    ['hq.qin', '秦书砚', 1, 3, '信息部工程师', 'it'],
  ],
  xixi: [
    ['principal', '周明远', 1, 5, '校长'],
    ['teacher', '陈思涵', 2, 4, '珠心算教师'],
    ['consultant', '何雨桐', 2, 7, '课程顾问'],
    ['store', '马建国', 1, 2, '库管员'],
    ['first', '叶初晴', 2, 4, '练字教师'],
    ['choose', '唐小满', 2, 4, '绘画教师'],
    ['hq', '沈若溪', 2, 4, '兼职督学'],
    ['xixi.wu', '吴子墨', 1, 4, '练字教师'],
    ['xixi.zheng', '郑书瑶', 2, 4, '英语教师'],
    ['xixi.ouyang', '欧阳浩然', 1, 4, '全脑训练教师'],
    ['xixi.sun', '孙佳怡', 2, 7, '前台'],
  ],
  jinguan: [
    ['jinguan', '罗锦程', 1, 5, '校长'],
    ['hq', '沈若溪', 2, 4, '兼职督学'],
    ['choose', '唐小满', 2, 4, '绘画教师'],
    ['jinguan.deng', '邓蜀葵', 2, 4, '珠心算教师'],
    ['jinguan.ran', '冉星河', 1, 4, '绘画教师'],
    ['jinguan.zhuoma', '次仁卓玛', 2, 7, '课程顾问'],
  ],
  haifeng: [
    ['haifeng', '于海澜', 2, 5, '校长'],
    ['haifeng.qu', '曲思源', 1, 4, '珠心算教师'],
    ['haifeng.jiang', '姜念慈', 2, 4, '注意力教师'],
    ['haifeng.lan', '兰英杰', 1, 2, '库管员'],
  ],
  bingcheng: [['closed', '赵冰', 1, 5, '校长']],
};

/** The campuses of the students, school by school. */
const enrolled: [org: string, campuses: string[], count: number][] = [
  ['xixi', ['wensan', 'jiangcun', 'chengxi'], 36],
  ['jinguan', ['chunxi', 'jiuyan'], 14],
  ['haifeng', ['laoshan'], 10],
];

/**
 * Each organisation in `people` except `hq` needs an entry here. The values must be keys of
 * campuses in schools.ts, because `campusID` turns a key into an id without looking the campus up.
 */
const staffCampus: Record<string, string> = {
  xixi: 'wensan',
  jinguan: 'chunxi',
  haifeng: 'laoshan',
  bingcheng: 'zhongyang',
};

/** Phone numbers by account, so that a person has the same number in every organisation. */
const phones = new Map<string, string>();
/**
 * The first request for a loginname takes the next number and later requests return the same one.
 * The 31 staff accounts and at most 60 student accounts fit into the two digits at the end.
 */
const phoneOf = (loginname: string) => {
  if (!phones.has(loginname)) phones.set(loginname, `138000000${twoDigits(phones.size + 1)}`);
  return phones.get(loginname) as string;
};

/**
 * `more` is spread last, so it wins over every default. Students pass only a birthday and a campus
 * and keep the rest, including `user_type` 1 and the position 学员.
 */
function user(org: string, loginname: string, realname: string, gender: number, more: Partial<User>): User {
  const phone = phoneOf(loginname);
  const icon = portrait(realname, gender, more.user_type === 1);
  return {
    uid: guid(`user/${org}/${loginname}`),
    loginname,
    realname,
    name: realname,
    chinese_name: realname,
    nick_name: '',
    gender,
    birthday: '',
    phone: `${phone.slice(0, 3)}****${phone.slice(7)}`,
    phone_full: phone,
    email: `${loginname}@ardentis.example`,
    icon,
    icon_large: icon,
    organization_id: org === 'hq' ? HEADQUARTERS : schoolID(org),
    department_id: '',
    user_type: 1,
    position: '学员',
    enable_teaching: false,
    courseTeamIDs: [],
    Status: 1,
    EntryDate: day(-400),
    campusID: '',
    details: {},
    ...more,
  };
}

/**
 * The remainders keep dates valid: days stay within 1 to 28, which exist in every month. The
 * eleventh person in a list (index 10) is born on 1992-11-15. Entry dates move 83 days closer per
 * row, so they stay in the past for lists of up to 15 people.
 */
const staff = () =>
  Object.entries(people).flatMap(([org, members]) =>
    members.map(([loginname, realname, gender, user_type, position, department], index) =>
      user(org, loginname, realname, gender, {
        user_type,
        position,
        birthday: `${1980 + ((index * 3) % 18)}-${twoDigits((index % 12) + 1)}-${twoDigits(((index * 7) % 28) + 1)}`,
        department_id: department ? departmentID(`hq/${department}`) : departmentAt(schoolID(org), user_type),
        enable_teaching: user_type === 4,
        EntryDate: day(-1200 + index * 83),
        campusID: org === 'hq' ? '' : campusID(staffCampus[org]),
        details: {
          Education: '本科',
          DutyDescribe: `负责${position}相关工作`,
          Description: '',
          CompanyInfo: '澄屿教育科技有限公司',
        },
      }),
    ),
  );

const students = () => {
  // One iterator serves all the schools, so each continues where the last one stopped: 崂山's
  // students begin with the 51st name, after 36 and 14 others. `studentNames` must therefore hold
  // at least 60 entries.
  const names = studentNames.values();
  return enrolled.flatMap(([org, campuses, count]) =>
    Array.from({ length: count }, (_, index) => {
      const { name, gender } = names.next().value as (typeof studentNames)[number];
      // The child with the first name in the list gets the login `parent`. The others are numbered
      // within their school, and the prefix keeps those numbers apart. Birthdays make the students
      // turn 6 to 12 this year.
      return user(org, name === studentNames[0].name ? 'parent' : `${org}.student${index + 1}`, name, gender, {
        birthday: `${new Date().getFullYear() - 6 - (index % 7)}-${twoDigits((index % 12) + 1)}-${twoDigits(((index * 11) % 28) + 1)}`,
        campusID: campusID(campuses[index % campuses.length]),
      });
    }),
  );
};

/**
 * Staff come first, so they take the lowest phone numbers and new students don't change them.
 */
export const users = table<User>('uid', () => [...staff(), ...students()]);

export const isStaff = (someone: User) => someone.user_type !== 1;
/**
 * Expects the id of the organisation, not its key in `people`. Both member staff and headquarters
 * staff qualify, whatever their `Status`.
 */
export const staffOf = (org: string) =>
  users.rows.filter((someone) => someone.organization_id === org && isStaff(someone));
export const principalsOf = (org: string) => staffOf(org).filter((someone) => someone.user_type === 5);
/**
 * Takes the first match. For `hq` that is the headquarters record and for `choose` the one at 西溪's
 * `xixi`, because `people` lists those organisations first.
 */
export const userByLogin = (loginname: string) => users.rows.find((someone) => someone.loginname === loginname) as User;

users.refersTo({ organization_id: organisations, department_id: departments, campusID: schools });
