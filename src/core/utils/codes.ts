import { QKI18n } from '../text';
import { sameValue } from './values';

type Code = string | number | null | undefined;

interface CodeOption<V extends string | number = string> {
  label: string;
  value: V;
}

/** A set of codes and their texts, as options for a picker and for looking up the title of a code. */
function codeList<V extends string | number>(entries: readonly (readonly [code: V, text: string])[]) {
  const option = ([value, text]: readonly [V, string]): CodeOption<V> => ({ label: QKI18n.get(text), value });
  return {
    /** All codes, or the named ones in the order named. */
    options: (...codes: V[]): CodeOption<V>[] =>
      codes.length
        ? codes.flatMap((code) => entries.filter(([value]) => value === code).map(option))
        : entries.map(option),
    /** `other` is returned for an unknown code. */
    title: (code: Code, other = ''): string => {
      const entry = entries.find(([value]) => sameValue(value, code));
      return entry ? QKI18n.get(entry[1]) : other;
    },
  };
}

const logSummaries = [
  ['6', '会议总结'],
  ['7', '活动总结'],
  ['8', '师训总结'],
  ['9', '走访总结'],
] as const;

const logTypes = codeList([
  ['1', '日报'],
  ['2', '周总结'],
  ['3', '月总结'],
  ['4', '季度总结'],
  ['5', '年终总结'],
  ...logSummaries,
]);

const logHeadings = codeList([
  ['1', '今日工作'],
  ['2', '本周工作'],
  ['3', '本月工作'],
  ['4', '本季度工作'],
  ['5', '本年工作'],
  ...logSummaries,
]);

/** Work-log types. */
export const getLogTypeList = () => logTypes.options();

/** The heading of a work log's content, by its type. */
export const getLogTypeNameList = () => logHeadings.options();
export const getLogTypeTitle = (code: Code) => logHeadings.title(code);

/** Work-log types of headquarters. */
export const getZBDrLogType: CodeOption[] = [
  { label: '日报', value: '1' },
  { label: '周报', value: '2' },
  { label: '月报', value: '3' },
];

const payTypes = codeList([
  ['1', '正常'],
  ['2', 'M'],
  ['3', '连报'],
  ['4', '预交'],
  ['5', '仅交资料费'],
  ['6', '正常'],
  ['7', '补交'],
  ['8', '统结'],
  ['9', '转班'],
  ['10', '转课时'],
  ['11', '课时'],
  ['12', '课时'],
  ['13', '课时欠费补交'],
]);

/** Pay types to search by. 11 and 12 only occur in old records. */
export const getPayTypeList = () => payTypes.options('1', '2', '3', '4', '5', '6', '7', '8', '9', '10', '13');
export const getPayTypeTitle = (code: Code) => payTypes.title(code);

/** Pay types offered when signing up. `onlyCourseNumPay`: pays owed course hours, nothing else. */
export const getPayTypeData = (): (CodeOption & { onlyCourseNumPay?: boolean })[] =>
  payTypes
    .options('6', '2', '4', '5', '13')
    .map((option) => (option.value === '13' ? { ...option, onlyCourseNumPay: true } : option));

const payModes = codeList([
  ['1', '现金'],
  ['2', '微信'],
  ['3', '支付宝'],
  ['4', '银行卡'],
  ['5', '抵扣'],
]);

/** Payment modes to choose from: a deduction (5) is made by the server. */
export const getPayModeList = () => payModes.options('1', '2', '3', '4');
export const getPayWayTitle = (code: Code) => payModes.title(code);

const visitResults = codeList([
  [1, '安排试听'],
  [2, '继续跟进'],
  [3, '下期跟进'],
  [4, '报名成功'],
  [5, '无效咨询'],
]);

/** Results of a follow-up visit. */
export const getVisitList = () => visitResults.options();
export const getVisitTitle = (code: Code) => visitResults.title(code);

const teachStatus = codeList([
  [0, '待签到'],
  [1, '请假'],
  [2, '已签到'],
  [3, '缺勤'],
  [4, '已补课'],
]);

/** A student's attendance at a lesson. */
export const getTeachStatusName = (code: Code) => teachStatus.title(code);

const orgLevels = codeList([
  [1, '一级'],
  [2, '二级'],
  [3, '三级'],
  [4, '四级'],
]);

export const getOrgLevelText = (level: Code) => orgLevels.title(level, '盟校');

/** Calendar entry types. */
export const scheduleType: CodeOption[] = [
  { label: '会议', value: '1' },
  { label: '出差', value: '2' },
  { label: '澜汀', value: '3' },
  { label: '其它', value: '4' },
];

/** Run states of a member school. */
export const schoolRunStatus: CodeOption[] = [
  { label: '运作中', value: '1' },
  { label: '已取缔', value: '2' },
  { label: '已终止', value: '3' },
  { label: '已转让', value: '4' },
];

/** Run states of a course that a member school joined. 0 and 3 read alike. */
export const courseRunStatus: CodeOption[] = [{ label: '已终止', value: '0' }, ...schoolRunStatus];

/** The label of the option with that code; nothing for a code that the list doesn't know. */
export const labelOfCode = <Label>(options: readonly { value?: Code; label?: Label }[], code: Code) =>
  options.find(({ value }) => sameValue(value, code))?.label;

/** 1 is male; every other code is shown as female. */
export const sexName = (code: Code) => (sameValue(code, 1) ? '男' : '女');

/** An entry of the servers' dictionaries; some operations capitalise its keys. */
interface TitledEntry {
  value?: Code;
  Value?: Code;
  title?: string;
  Title?: string;
}

const filled = (code: Code) => code != null && code !== '';

/**
 * The title of a dictionary entry; if there is none, `fallback` or the value itself. An empty value becomes "0", for
 * which screens show "暂无".
 */
export function getDictionaryTitle(entries: readonly TitledEntry[] | null | undefined, value: Code, fallback?: string) {
  const code = value === '' ? '0' : value;
  const entry = entries?.find((one) => filled(code) && sameValue(filled(one.value) ? one.value : one.Value, code));
  if (entry) return entry.title || entry.Title || '';
  return fallback ?? (code == null || code === 'null' ? '' : String(code));
}
