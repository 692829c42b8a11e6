/*
 * Checks how server dates are read, shown and counted, mostly as tables of input and expected
 * result. Before each test the clock is frozen at 15 May 2024, 20:00 local time, and the message
 * times, ages and `dateCalc` results are counted from that moment. Server dates are compared with
 * local dates that carry the wall time of China, except for texts ending in Z, which are exact
 * moments.
 */
import { setTextLocale } from '../text';
import {
  addDate,
  chinaTime,
  convertJSONDateToJSDateObject,
  converWeek,
  dateCalc,
  dateFormat,
  dateToWeek,
  format,
  formatMsgTime,
  getCurrMonthDays,
  getMonthWeek,
  getQuarter,
  serverDate,
  showDate,
  showDateInfo,
  showTimeAgo,
  toDate,
} from './dates';

/**
 * Month, day, minute, second and milliseconds are single digits, so that missing or extra padding
 * shows; hour 14 proves the 24-hour clock.
 */
const saturday = new Date(2024, 2, 9, 14, 7, 5, 6);

beforeEach(() => jest.useFakeTimers({ now: new Date(2024, 4, 15, 20, 0, 0) }));
afterEach(() => {
  jest.useRealTimers();
  // The language outlasts a test, and most expected texts are Chinese.
  setTextLocale('zh');
});

const local = (year: number, month: number, day: number, ...time: number[]) =>
  new Date(year, month, day, time[0] ?? 0, time[1] ?? 0, time[2] ?? 0);

// 1710000000000 is 16:00 UTC on 9 March, thus midnight of the 10th in China; the "+0800" is not
// read.
test.each([
  ['2024-03-09 07:05:02', local(2024, 2, 9, 7, 5, 2)],
  ['2024-03-09 07:05', local(2024, 2, 9, 7, 5)],
  ['2024-03-09T07:05:02.123', local(2024, 2, 9, 7, 5, 2)],
  ['2024-03-09', local(2024, 2, 9)],
  ['/Date(1710000000000+0800)/', local(2024, 2, 10)],
  ['/Date(-86400000)/', local(1969, 11, 31, 8)],
  ['2024-03-09T07:05:02.000Z', new Date(Date.UTC(2024, 2, 9, 7, 5, 2))],
  ['/Date(-62135596800000)/', undefined],
  ['0001-01-01T00:00:00', undefined],
  ['暂无', undefined],
  ['', undefined],
  [null, undefined],
])('the server date %p is read', (text, date) => {
  expect(serverDate(text)).toEqual(date);
});

// Steps of 23 hours reach each hour of the day in turn, and 22,000 of them run from 1935 into
// 1992, past the last summer. The replacement is needed because `chinaTime` leaves out midnight.
test('moments are shown as clocks in China showed them, also in the summers of 1940 to 1991', () => {
  const china = new Intl.DateTimeFormat('sv', { timeZone: 'Asia/Shanghai', dateStyle: 'short', timeStyle: 'medium' });
  const shown = (moment: number) => china.format(moment).replace(' 00:00:00', '');
  const moments = Array.from({ length: 22_000 }, (_, at) => Date.UTC(1935, 0, 1, 23 * at));
  expect(moments.map(chinaTime)).toEqual(moments.map(shown));
});

test('no date is shown as nothing', () => {
  expect(dateFormat(convertJSONDateToJSDateObject('暂无'), 'yyyy-MM-dd')).toBe('');
  expect(showDate('/Date(-62135596800000)/')).toBe('');
  expect(showDate(null)).toBe('');
  expect(toDate(0)).toBe('');
});

test('server dates are shown with or without the time', () => {
  const text = '/Date(1709964425006)/';
  expect(showDate(text)).toBe('2024-03-09 14:07');
  expect(showDate(text, true)).toBe('2024-03-09');
});

// `dateFormat` pads even a lone letter and knows "q" but not "W" or "iii"; `format` is the
// reverse.
test.each([
  ['yyyy-MM-dd hh:mm:ss', '2024-03-09 14:07:05', '2024-03-09 14:07:05'],
  ['YYYYMMDD', '20240309', '20240309'],
  ['yy/M/d h:m', '24/03/09 14:07', '24/3/9 14:7'],
  ['yyyy年M月d日 周W', '2024年03月09日 周W', '2024年3月9日 周六'],
  ['q', '01', 'q'],
  ['iii', 'iii', '006'],
])('the pattern %s gives %s, by single letters %s', (pattern, twoDigits, plain) => {
  expect(dateFormat(saturday, pattern)).toBe(twoDigits);
  expect(format(saturday, pattern)).toBe(plain);
});

// Minutes are rounded: 61 seconds give 1, 90 give 2. Days are counted by the calendar, so 45 hours
// ago is still 前天.
test.each([
  ['2024-05-15 20:00:30', '刚刚'],
  ['2024-05-15 19:59:00', '刚刚'],
  ['2024-05-15 19:58:59', '1分钟前'],
  ['2024-05-15 19:58:30', '2分钟前'],
  ['2024-05-15 19:00:20', '60分钟前'],
  ['2024-05-15 10:00:00', '10小时前'],
  ['2024-05-14 18:00:00', '昨天'],
  ['2024-05-13 23:00:00', '前天'],
  ['2024-05-12 23:00:00', '05/12'],
  ['2024-04-14 20:00:00', '04/14'],
  ['2023-05-15 10:00:00', '2023/05/15'],
  ['', ''],
])('a message of %s shows "%s"', (text, shown) => {
  expect(formatMsgTime(text)).toBe(shown);
});

// The message is only 14 hours old, but the day count is used only within one month.
test('yesterday never crosses a month', () => {
  jest.setSystemTime(new Date(2024, 4, 1, 8));
  expect(formatMsgTime('2024-04-30 18:00:00')).toBe('04/30');
});

test('message times follow the language', () => {
  setTextLocale('en');
  expect(formatMsgTime('2024-05-14 18:00:00')).toBe('yesterday');
});

/**
 * Ages are rounded down here, unlike in `formatMsgTime`: 119,999 ms stay 1 minute. Exactly 360
 * days still counts, and a future time shows its date.
 */
const DAY = 86_400_000;
test.each([
  [59_999, '刚刚'],
  [119_999, '1分钟前'],
  [DAY - 1, '23小时前'],
  [6.9 * DAY, '6天前'],
  [29 * DAY, '4周前'],
  [360 * DAY, '12月前'],
  [361 * DAY, ''],
  [-DAY, '05-16 20:00'],
])('%d ms ago reads "%s"', (age, text) => {
  expect(showTimeAgo(Date.now() - age)).toBe(text);
});

test('timetable labels', () => {
  expect(showDateInfo('2024-03-09', 2) + showDateInfo('03-09', 1)).toBe('3月09日');
  expect(showDateInfo('13-09', 2)).toBe('');
});

// An empty number of days counts as 1. Day 15 - 15 = 0 rolls back to 30 April.
test('dates move by calendar days', () => {
  expect(addDate('2024-02-28', 2)).toBe('2024-03-01');
  expect(addDate('2024-02-28', '')).toBe('2024-02-29');
  expect(addDate(saturday, 0)).toBe('2024-03-09');
  expect(dateCalc(-15)).toBe('2024-04-30');
  expect(dateCalc(17, true)).toBe('2024年6月1日');
});

// 14 March 2024 is a Thursday: (14 + 6 - 4) / 7 is 2.29, rounded to week 2.
test('weeks, quarters and the days of a month', () => {
  expect(converWeek(0)).toBe('星期日');
  expect(dateToWeek('2024-03-09')).toBe('星期六');
  expect(dateToWeek('')).toBe('');
  expect(getMonthWeek('2024-03-14')).toBe(2);
  expect(getQuarter('2024-10-01')).toBe('第四季度');
  const february = getCurrMonthDays('2023-02-14');
  expect(february).toMatchObject({ firstDay: 1, lastDay: 28 });
  expect([february.allDay[0], february.allDay.at(-1)]).toEqual(['2023-02-01', '2023-02-28']);
});
