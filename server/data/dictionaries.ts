/*
 * Holds the choices that forms offer, as lists by group name and as district trees by country.
 * `titleOf` and `codeOf` translate between a choice's value and its title. Most values are counted
 * from the position in a list, so the order of the entries is part of the data.
 */
import { twoDigits } from '../kit';

/** One choice of a form. */
const entry = (title: string, value: string, code?: string) => ({ title, value, state: 1, ...(code && { code }) });
/**
 * Values are strings that start at "1": in DicLevel, 三级 is "3". A title inserted in the middle
 * shifts the values of all that follow, so new ones go at the end.
 */
const numbered = (...titles: string[]) => titles.map((title, index) => entry(title, String(index + 1)));

/** The server's code lists by group name. */
export const dictionaries: Record<string, ReturnType<typeof entry>[]> = {
  Grade: numbered(
    '幼儿园小班',
    '幼儿园中班',
    '幼儿园大班',
    '一年级',
    '二年级',
    '三年级',
    '四年级',
    '五年级',
    '六年级',
    '初中',
  ),
  Kinship: numbered('父亲', '母亲', '爷爷', '奶奶', '外公', '外婆', '其他监护人'),
  Position: numbered(
    '总经理',
    '系统管理员',
    '教研部主任',
    '教研员',
    '运营部主任',
    '盟校督导',
    '财务主管',
    '人事专员',
    '信息部工程师',
    '珠心算教研员',
    '练字教研员',
  ),
  SchoolPosition: numbered('校长', '教学主任', '教师', '课程顾问', '前台', '库管员', '会计'),
  DicLevel: numbered('一级', '二级', '三级', '四级'),
  Countrys: [entry('中国', '1', '86'), entry('新加坡', '2', '65'), entry('加拿大', '3', '1')],
  VisitResult: numbered('安排试听', '继续跟进', '下期跟进', '报名成功', '无效咨询'),
};

/**
 * The value may be a number or a string, so 3 and "3" find the same title. An unknown value gives
 * '', but the group must exist, or the lookup throws.
 */
export const titleOf = (group: string, value: unknown) =>
  dictionaries[group].find((each) => each.value === String(value))?.title ?? '';
/**
 * The title must match exactly; otherwise the result is ''.
 */
export const codeOf = (group: string, title: string) =>
  dictionaries[group].find((each) => each.title === title)?.value ?? '';

interface District {
  /**
   * Six digits, two for each level, counted from the position in the tree. With `first` 11, 浙江省 is
   * "120000", 杭州市 "120100" and 西湖区 "120101". The starting numbers 11, 51 and 61 keep the
   * countries' values apart.
   */
  value: string;
  label: string;
  /**
   * Absent on the lowest level.
   */
  children?: District[];
}

/** `{ 浙江省: { 杭州市: '西湖区 上城区' } }` as the tree that the district pickers show. */
const districtTree = (names: Record<string, Record<string, string>>, first: number): District[] =>
  Object.entries(names).map(([province, cities], p) => ({
    value: `${first + p}0000`,
    label: province,
    children: Object.entries(cities).map(([city, districts], c) => ({
      value: `${first + p}${twoDigits(c + 1)}00`,
      label: city,
      children: districts.split(' ').map((label, d) => ({
        value: `${first + p}${twoDigits(c + 1)}${twoDigits(d + 1)}`,
        label,
      })),
    })),
  }));

/** District trees by the country's value. */
export const districts: Record<string, District[]> = {
  1: districtTree(
    {
      北京市: { 市辖区: '东城区 西城区 朝阳区 海淀区 丰台区 通州区' },
      浙江省: { 杭州市: '西湖区 上城区 滨江区 余杭区 临平区', 宁波市: '海曙区 鄞州区 江北区' },
      四川省: { 成都市: '锦江区 青羊区 武侯区 成华区', 凉山彝族自治州: '西昌市 木里藏族自治县 盐源县' },
      山东省: { 青岛市: '市南区 崂山区 李沧区', 临沂市: '兰山区 罗庄区 河东区' },
      黑龙江省: { 哈尔滨市: '道里区 南岗区 松北区' },
      辽宁省: { 大连市: '中山区 西岗区 沙河口区 甘井子区' },
    },
    11,
  ),
  2: districtTree({ 新加坡: { 新加坡: '乌节 淡滨尼 裕廊东' } }, 51),
  3: districtTree({ 安大略省: { 多伦多: '北约克 士嘉堡 怡陶碧谷' } }, 61),
};
