import type { Wire } from '@/core/types';
import { lastWeekOrMonthDate } from '@/core/utils/periods';
import { joinIds, sameValue } from '@/core/utils/values';
import { isAmong, type PickerOption } from '../form/options';

/** An option. Courses have their levels as `children`, department groups their `Region`. */
export type OptionItem = PickerOption;

type Code = string | number;

/** The values of the filter drawer. Screens pass them in again, whole or as part of a search, to reopen it. */
export interface FilterCondition {
  // The chosen options, for the drawer
  selected_schools: OptionItem[];
  selected_teachers: OptionItem[];
  selected_visitResults: OptionItem[];
  selected_quarters: OptionItem[];
  selected_log_area: OptionItem[];
  drGroup: OptionItem[];
  /** These three are {} if nothing is chosen. */
  selected_course_specialty: OptionItem;
  selected_course_level: OptionItem;
  selected_log_type: OptionItem;
  // Their values, for the server
  SchoolIDs: Code[];
  TeacherIDs: Code[];
  VisitResultIDs: Code[];
  QuarterIDs: Code[];
  CourseSpecialty?: Code;
  CourseLevel?: Code;

  /** -1: none; 0: the last week; 1: the last month; 2: `BeginDate` to `EndDate`. Dates are "yyyy-MM-dd". */
  timeIndex: number;
  BeginDate?: string;
  EndDate?: string;

  FilterName?: string;
  FilterContent?: string;
  TeacherName?: string;
  realname?: string;
  mobile?: string;
  drSender?: string;
  PayType?: Code;
  LearnStatus?: Code;
  IsInClass?: Code;
  IsPay?: Code;
  CommunicationTarget?: string;

  // Member schools
  RegionPath?: string;
  OrganizationName?: string;
  MasterRealName?: string;
  MasterMobile?: string;
  CourseName?: Code[];
  Level?: Code;
  Status?: Code;

  // Inventory: stock, issue and return, other outbound documents
  jxcCategory1?: OptionItem;
  jxcCategory2?: OptionItem;
  jxcCategory3?: OptionItem;
  jxcProductName: string;
  jxcProductSource?: Code;
  jxcWh?: OptionItem;
  jxcIONum?: string;
  jxcIOSchool?: OptionItem;
  jxcIOCourse?: OptionItem;
  jxcIOCourseLevel?: OptionItem;
  jxcIOBeginDate?: string;
  jxcIOEndDate?: string;
  jxcIOClassName?: string;
  jxcIOStudentName?: string;
  jxcIOStudentMobile?: string;
  jxcORNum?: string;
  jxcORWh?: OptionItem;
  jxcORReturnType?: OptionItem;
  jxcOROrderType?: OptionItem;
  jxcORUserId?: OptionItem;
  jxcORTeacherId?: OptionItem;
  jxcORBeginDate?: string;
  jxcOREndDate?: string;
}

/** The state of the drawer: the condition without the values that are derived from the options. */
export type Draft = Omit<
  FilterCondition,
  'SchoolIDs' | 'TeacherIDs' | 'VisitResultIDs' | 'QuarterIDs' | 'CourseSpecialty' | 'CourseLevel'
>;
export type DraftKey = keyof Draft;

/** What the drawer can open with: an earlier report, or a search with some of its fields. */
export type Preset = Partial<FilterCondition> & { [other: string]: Wire };

interface Lists {
  levels?: readonly OptionItem[];
  schoolStatusList?: readonly OptionItem[];
}

interface Field {
  /** Returns the initial value, given the condition of the screen. */
  preset: (condition: Preset, key: DraftKey, lists: Lists) => unknown;
  /** The value after "重置". */
  empty?: unknown;
}

const same = (condition: Preset, key: DraftKey) => condition[key] ?? undefined;
const known = (list: 'levels' | 'schoolStatusList') => (condition: Preset, key: DraftKey, lists: Lists) =>
  lists[list]?.find((option) => isAmong(option, condition[key]))?.value;
const ofPeriod = (condition: Preset, key: DraftKey) =>
  Number(condition.timeIndex) === 2 ? same(condition, key) : undefined;

const several: Field = {
  preset: (condition, key) => (Array.isArray(condition[key]) ? [...condition[key]] : []),
  empty: [],
};
const one: Field = { preset: (condition, key) => condition[key] ?? {}, empty: {} };
const text: Field = { preset: same, empty: '' };
const plain: Field = { preset: same };

/** All fields of the drawer, whether shown or not. */
const fields: Record<DraftKey, Field> = {
  selected_schools: several,
  selected_teachers: several,
  selected_visitResults: several,
  selected_quarters: several,
  selected_log_area: several,
  drGroup: several,
  selected_course_specialty: one,
  selected_course_level: one,
  selected_log_type: one,
  timeIndex: { preset: ({ timeIndex }) => (Number(timeIndex) >= 0 ? Number(timeIndex) : -1), empty: -1 },
  BeginDate: { preset: ofPeriod },
  EndDate: { preset: ofPeriod },
  FilterName: text,
  FilterContent: text,
  TeacherName: text,
  realname: text,
  mobile: { preset: (condition) => condition.mobile ?? condition.ContactTelephone ?? undefined, empty: '' },
  // Screens store the sender as `Keyword` of their search.
  drSender: { preset: (condition) => condition.Keyword ?? undefined },
  PayType: plain,
  LearnStatus: plain,
  IsInClass: plain,
  IsPay: plain,
  CommunicationTarget: plain,
  RegionPath: plain,
  OrganizationName: plain,
  MasterRealName: plain,
  MasterMobile: plain,
  CourseName: {
    preset: (condition) => (Array.isArray(condition.CourseName) ? [...condition.CourseName] : undefined),
    empty: [],
  },
  Level: { preset: known('levels') },
  Status: { preset: known('schoolStatusList') },
  jxcCategory1: plain,
  jxcCategory2: plain,
  jxcCategory3: plain,
  jxcProductName: { preset: (condition) => condition.jxcProductName ?? '', empty: '' },
  jxcProductSource: plain,
  jxcWh: plain,
  jxcIONum: plain,
  jxcIOSchool: plain,
  jxcIOCourse: plain,
  jxcIOCourseLevel: plain,
  jxcIOBeginDate: plain,
  jxcIOEndDate: plain,
  jxcIOClassName: plain,
  jxcIOStudentName: plain,
  jxcIOStudentMobile: plain,
  jxcORNum: plain,
  jxcORWh: plain,
  jxcORReturnType: plain,
  jxcOROrderType: plain,
  jxcORUserId: plain,
  jxcORTeacherId: plain,
  jxcORBeginDate: plain,
  jxcOREndDate: plain,
};

const eachField = (value: (field: Field, key: DraftKey) => unknown) =>
  Object.fromEntries(
    Object.entries(fields).map(([key, field]) => [key, value(field, key as DraftKey)]),
  ) as unknown as Draft;

export const draftFrom = (condition: Preset | undefined, lists: Lists = {}): Draft =>
  eachField((field, key) => field.preset(condition ?? {}, key, lists));

export const emptyDraft = (): Draft => eachField(({ empty }) => empty);

const values = (options: readonly OptionItem[]) => options.map(({ value }) => value!);

/** A period without one of its dates filters nothing. */
const bothOrNone = (begin?: string, end?: string): [string?, string?] =>
  begin && end ? [begin, end] : [undefined, undefined];

/** The period, counted from today. Undefined if one of two dates is missing. */
function periodOf({ timeIndex, BeginDate, EndDate }: Draft): [string?, string?] | undefined {
  if (timeIndex < 0) return [undefined, undefined];
  if (timeIndex !== 2) return lastWeekOrMonthDate(undefined, timeIndex === 1 ? 'month' : 'week');
  return BeginDate && EndDate ? [BeginDate, EndDate] : undefined;
}

/** What the user must correct before "确定", if anything. */
export function problemOf(draft: Draft): string | undefined {
  const period = periodOf(draft);
  if (!period) return '请选择开始和截止时间';
  const pairs = [period, [draft.jxcIOBeginDate, draft.jxcIOEndDate], [draft.jxcORBeginDate, draft.jxcOREndDate]];
  return pairs.some(([begin, end]) => begin && end && end < begin) ? '开始日期应在截至日期之前' : undefined;
}

/** The report for "确定", or undefined if one of two dates is missing. */
export function conditionOf(draft: Draft): FilterCondition | undefined {
  const period = periodOf(draft);
  if (!period) return undefined;
  const [jxcIOBeginDate, jxcIOEndDate] = bothOrNone(draft.jxcIOBeginDate, draft.jxcIOEndDate);
  const [jxcORBeginDate, jxcOREndDate] = bothOrNone(draft.jxcORBeginDate, draft.jxcOREndDate);
  return {
    ...draft,
    BeginDate: period[0],
    EndDate: period[1],
    SchoolIDs: values(draft.selected_schools),
    TeacherIDs: values(draft.selected_teachers),
    VisitResultIDs: values(draft.selected_visitResults),
    QuarterIDs: values(draft.selected_quarters),
    CourseSpecialty: draft.selected_course_specialty.value,
    CourseLevel: draft.selected_course_level.value,
    jxcIOBeginDate,
    jxcIOEndDate,
    jxcORBeginDate,
    jxcOREndDate,
  };
}

/** The codes of "全部". */
const codesOfAll: Record<string, Code> = { LearnStatus: -1, PayType: 0 };

/** Whether the report excludes anything. */
export const narrows = ({ timeIndex, ...chosen }: FilterCondition) =>
  timeIndex >= 0 ||
  Object.entries(chosen).some(([field, value]) =>
    typeof value === 'object'
      ? Object.keys(value).length > 0
      : (value ?? '') !== '' && !sameValue(value, codesOfAll[field]),
  );

/** Campuses, terms, course and level: as ids for the main server, and as options for the next opening of the drawer. */
export const classSearchOf = (filter: FilterCondition) => ({
  SchoolIDs: joinIds(filter.SchoolIDs),
  QuarterIDs: joinIds(filter.QuarterIDs),
  CourseSpecialty: filter.CourseSpecialty,
  CourseLevel: filter.CourseLevel,
  selected_schools: filter.selected_schools,
  selected_quarters: filter.selected_quarters,
  selected_course_specialty: filter.selected_course_specialty,
  selected_course_level: filter.selected_course_level,
});
