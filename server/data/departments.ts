/*
 * Builds the department tree of every organisation, headquarters from its own list and each school
 * from a shared list of four. Rows name their parent by a short key, and `build` puts the place
 * before it, so the same key gives different ids in different organisations. That combined key
 * also decides the kind of directory page.
 */
import { guid, NO_ID, table } from '../kit';
import { picture } from '../pages/pictures';
import { HEADQUARTERS, organisations } from './organisations';

export interface Department {
  DepartmentID: string;
  DepartmentName: string;
  /**
   * NO_ID for a department at the top of the tree.
   */
  ParentID: string;
  /** 1 enabled, 0 disabled. */
  Status: number;
  InsideDepartment: number;
  DeptDescribe: string;
  Region: string;
  DepartmentImage: string;
  organization_id: string;
}

/** "hq/research" is the department "research" of headquarters; for schools the first part is their id. */
export const departmentID = (key: string) => guid(`department/${key}`);

/**
 * `above` is the key of another row in the same list, or '' at the top. A row without Status is
 * enabled.
 */
type Row = [key: string, name: string, above: string, describe: string, Status?: number];

const headquarters: Row[] = [
  ['office', '总经理办公室', '', '统筹公司战略、年度目标与重大事项。'],
  ['research', '教研院', '', '研发课程、教材与教师培训体系。'],
  ['abacus', '珠心算教研组', 'research', '负责珠心算课程的大纲、教具与赛事。'],
  ['writing', '练字与书法教研组', 'research', '负责练字课程的教材与示范课。'],
  ['operations', '运营中心', '', '支持盟校的招生、教务与服务。'],
  ['supervision', '盟校督导部', 'operations', '走访盟校，沟通问题，跟进整改。'],
  ['south', '华南片区督导组', 'supervision', '服务广东、广西、海南的盟校。', 0],
  ['finance', '财务部', '', '负责结算、对账与预算。'],
  ['people', '人事行政部', '', '负责招聘、薪酬、考勤与行政。'],
  ['it', '信息部', '', '维护管理平台与数据安全。'],
];

const school: Row[] = [
  ['office', '校长室', '', '统筹学校日常运营。'],
  ['teaching', '教学部', '', '负责排课、教学与家校沟通。'],
  ['market', '市场部', '', '负责招生咨询与活动。'],
  ['support', '后勤部', '', '负责教材、教具与库存。'],
];

/** The kind of page that a department of headquarters has in the directory. All others are ordinary. */
const kinds: Record<string, number> = { 'hq/office': 1, 'hq/people': 2, 'hq/operations': 3, 'hq/finance': 4 };

/**
 * For "abacus" in "hq" the id comes from "hq/abacus" and the parent from "hq/research". Both pass
 * through `departmentID`, so the order of the rows doesn't matter. A school's place is its orgID,
 * which matches no entry of `kinds` and leaves InsideDepartment at 0.
 */
const build = (organization_id: string, place: string, rows: Row[]): Department[] =>
  rows.map(([key, DepartmentName, above, DeptDescribe, Status = 1]) => ({
    DepartmentID: departmentID(`${place}/${key}`),
    DepartmentName,
    ParentID: above ? departmentID(`${place}/${above}`) : NO_ID,
    Status,
    InsideDepartment: kinds[`${place}/${key}`] ?? 0,
    DeptDescribe,
    Region: '北京',
    DepartmentImage: picture('school', `${place}/${key}`),
    organization_id,
  }));

export const departments = table<Department>('DepartmentID', () =>
  organisations.rows.flatMap(({ orgID }) =>
    orgID === HEADQUARTERS ? build(orgID, 'hq', headquarters) : build(orgID, orgID, school),
  ),
);

// The table refers to itself, so a misspelt `above` shows up as an unresolved ParentID in the data
// test.
departments.refersTo({ ParentID: departments, organization_id: organisations });
