import {
  getDictionaryTitle,
  getLogTypeTitle,
  getOrgLevelText,
  getPayModeList,
  getPayTypeData,
  getPayTypeList,
  getPayTypeTitle,
  getPayWayTitle,
  getTeachStatusName,
  getVisitList,
  getVisitTitle,
} from './codes';
import { companyList } from './companies';

test.each([
  [getPayTypeTitle, '13', '课时欠费补交'],
  [getPayTypeTitle, 11, '课时'],
  [getPayTypeTitle, 0, ''],
  [getPayTypeTitle, 14, ''],
  [getPayWayTitle, 5, '抵扣'],
  [getLogTypeTitle, 3, '本月工作'],
  [getVisitTitle, '4', '报名成功'],
  [getVisitTitle, 6, ''],
  [getVisitTitle, null, ''],
  [getTeachStatusName, 0, '待签到'],
  [getTeachStatusName, '', ''],
  [getOrgLevelText, '2', '二级'],
  [getOrgLevelText, 5, '盟校'],
])('%p of %p is "%s"', (title, code, text) => {
  expect(title(code)).toBe(text);
});

test('codes that only old records hold are not offered', () => {
  const values = (options: { value: unknown }[]) => options.map(({ value }) => value);
  expect(values(getPayTypeList())).toEqual(['1', '2', '3', '4', '5', '6', '7', '8', '9', '10', '13']);
  expect(values(getPayTypeData())).toEqual(['6', '2', '4', '5', '13']);
  expect(getPayTypeData().at(-1)).toEqual({ value: '13', label: '课时欠费补交', onlyCourseNumPay: true });
  expect(values(getPayModeList())).toEqual(['1', '2', '3', '4']);
  expect(values(getVisitList())).toEqual([1, 2, 3, 4, 5]);
  expect(new Set(values(companyList())).size).toBe(23);
});

const entries = [
  { value: 1, title: '一年级' },
  { value: '', Value: '2', Title: '二年级' },
];
test.each([
  ['1', undefined, '一年级'],
  [2, undefined, '二年级'],
  ['', undefined, '0'],
  [0, undefined, '0'],
  [0, '未知', '未知'],
  [null, undefined, ''],
  ['null', undefined, ''],
  [9, undefined, '9'],
])('the dictionary title of %p (or else %p) is "%s"', (value, fallback, title) => {
  expect(getDictionaryTitle(entries, value, fallback)).toBe(title);
});
