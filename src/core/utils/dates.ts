import { QKI18n } from '../text';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const WEEKDAYS = '日一二三四五六';
const MINIMUM = -62135596800000; // what servers send for no date

/** An invalid date, for where a `Date` is required and there is none. It is formatted as "". */
export const noDate = () => new Date(Number.NaN);

export const twoDigits = (n: number) => String(n).padStart(2, '0');
const quarterOf = (date: Date) => Math.floor(date.getMonth() / 3) + 1;

type WallTime = [year: number, month: number, day: number, hour: number, minute: number, second: number];

function wallTime(text: string): WallTime | undefined {
  const found = /^\s*(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?:[ T]+(\d{1,2}):(\d{1,2})(?::(\d{1,2})(?:\.\d+)?)?)?\s*$/.exec(
    text,
  );
  if (!found) return undefined;
  const [year, month, day, hour, minute, second] = found.slice(1).map((part) => Number(part ?? 0));
  return [year, month - 1, day, hour, minute, second];
}

/** When clocks in China were an hour ahead. Without these summers, people who were born in them lose a day. */
const SUMMERS = [
  ['1940-06-01T00', '1940-10-12T23'],
  ['1941-03-15T00', '1941-11-01T23'],
  ['1942-01-31T00', '1945-09-01T23'],
  ['1946-05-15T00', '1946-09-30T23'],
  ['1947-04-15T00', '1947-10-31T23'],
  ['1948-05-01T00', '1948-09-30T23'],
  ['1949-05-01T00', '1949-05-27T23'],
  ['1986-05-04T02', '1986-09-14T01'],
  ['1987-04-12T02', '1987-09-13T01'],
  ['1988-04-17T02', '1988-09-11T01'],
  ['1989-04-16T02', '1989-09-17T01'],
  ['1990-04-15T02', '1990-09-16T01'],
  ['1991-04-14T02', '1991-09-15T01'],
];

/**
 * The time that clocks in China show at a moment, wherever the phone is. Written as the servers write their other dates:
 * "yyyy-MM-dd hh:mm:ss", or the day alone at midnight. Undefined for the minimum date. Fast, for long lists.
 */
export function chinaTime(milliseconds: number): string | undefined {
  // Beyond that, there are no dates.
  if (milliseconds === MINIMUM || Math.abs(milliseconds) > 8e15) return undefined;
  const clock = (ahead = 0) => new Date(milliseconds + 8 * HOUR + ahead).toISOString();
  const now = clock();
  const isSummer = now < '1992' && SUMMERS.some(([start, end]) => start <= now && now < end);
  const [day, time] = (isSummer ? clock(HOUR) : now).split(/[T.]/);
  return time === '00:00:00' ? day : `${day} ${time}`;
}

const momentIn = (text: string | null | undefined) => /^\s*\/Date\((-?\d+)/.exec(text ?? '')?.[1];

/**
 * Parses the dates that servers send: "yyyy-MM-dd hh:mm:ss" (also without the seconds or the time) and
 * "/Date(milliseconds)/". The date has the wall time of China, as a local time. Undefined for an empty or invalid text,
 * and for the minimum date, which means none.
 */
export function serverDate(text: string | null | undefined): Date | undefined {
  if (!text || text.startsWith('0001-01-01')) return undefined;
  const moment = momentIn(text);
  if (moment) return serverDate(chinaTime(Number(moment)));
  const wall = wallTime(text);
  const date = wall ? new Date(...wall) : new Date(text);
  return Number.isNaN(date.getTime()) ? undefined : date;
}

/** As `serverDate`, for a text in UTC: the date is the exact moment. */
export function serverDateUTC(text: string | null | undefined): Date | undefined {
  const moment = momentIn(text);
  if (moment && Number(moment) !== MINIMUM) return new Date(Number(moment));
  const wall = wallTime(text ?? '');
  return wall ? new Date(Date.UTC(...wall)) : serverDate(text);
}

/** As `serverDate`, but returns an invalid date instead of undefined. */
export const convertJSONDateToJSDateObject = (text: string | null | undefined): Date => serverDate(text) ?? noDate();

/** A date from milliseconds or a date text; "" when there is none. */
export function toDate(x: number | string | null | undefined): Date | '' {
  if (!x) return '';
  return typeof x === 'number' ? new Date(x) : convertJSONDateToJSDateObject(x);
}

type DateLike = Date | string;
const asDate = (date: DateLike) => (typeof date === 'string' ? convertJSONDateToJSDateObject(date) : date);

type Token = [letters: RegExp, value: string | ((letters: string) => string)];

function fillPattern(date: Date | null | undefined, pattern: string, tokens: (date: Date) => Token[]): string {
  if (!date || Number.isNaN(date.getTime())) return '';
  return tokens(date).reduce((text, [letters, value]) => text.replace(letters, value as string), pattern);
}

/**
 * A date by a pattern such as "yyyy-MM-dd hh:mm:ss" (24 hours; "q" is the quarter, "S" the milliseconds). Every value
 * has two digits at least, also for a lone "M". No date gives "".
 */
export const dateFormat = (date: Date | null | undefined, pattern: string): string =>
  fillPattern(date, pattern, (d) => [
    [pattern.includes('y') ? /y+/ : /Y+/, (letters) => String(d.getFullYear()).slice(-letters.length)],
    [/M+/g, twoDigits(d.getMonth() + 1)],
    [/[dD]+/g, twoDigits(d.getDate())],
    [/[hH]+/g, twoDigits(d.getHours())],
    [/m+/g, twoDigits(d.getMinutes())],
    [/s+/g, twoDigits(d.getSeconds())],
    [/[qQ]+/g, twoDigits(quarterOf(d))],
    [/S+/g, twoDigits(d.getMilliseconds())],
  ]);

/** Unlike `dateFormat`, a lone letter has no leading zero: "M月d日 周w" gives 3月9日 周六. "iii" is the milliseconds. */
export const format = (date: Date | null | undefined, pattern = 'yyyy-MM-dd hh:mm:ss'): string =>
  fillPattern(date, pattern, (d) => [
    [/yyyy|YYYY/, String(d.getFullYear())],
    [/yy|YY/, twoDigits(d.getFullYear() % 100)],
    [/MM/, twoDigits(d.getMonth() + 1)],
    [/M/g, String(d.getMonth() + 1)],
    [/[wW]/g, WEEKDAYS[d.getDay()]],
    [/dd|DD/, twoDigits(d.getDate())],
    [/[dD]/g, String(d.getDate())],
    [/hh|HH/, twoDigits(d.getHours())],
    [/[hH]/g, String(d.getHours())],
    [/mm/, twoDigits(d.getMinutes())],
    [/m/g, String(d.getMinutes())],
    [/ss|SS/, twoDigits(d.getSeconds())],
    [/[sS]/g, String(d.getSeconds())],
    [/iii/g, String(d.getMilliseconds()).padStart(3, '0')],
  ]);

const DATE = 'yyyy-MM-dd';

/** A day as forms hold it and servers take it: "yyyy-MM-dd". */
export const dayText = (date: Date | null | undefined): string => dateFormat(date, DATE);

export const today = () => dayText(new Date());

/** A server date as "yyyy-MM-dd hh:mm", or the date alone. */
export const showDate = (text: string | null | undefined, isDay = false): string =>
  dateFormat(serverDate(text), isDay ? DATE : `${DATE} hh:mm`);

/** The time of a message as lists show it: how long ago, else the short date. */
export function formatMsgTime(text: string | null | undefined): string {
  const date = serverDate(text);
  if (!date) return '';
  const now = new Date();
  const age = now.getTime() - date.getTime();
  if (age <= MINUTE) return QKI18n.get('just');
  if (age <= HOUR) return Math.round(age / MINUTE) + QKI18n.get('minutesago');
  if (dateFormat(date, 'yyyy-MM') === dateFormat(now, 'yyyy-MM')) {
    const daysAgo = now.getDate() - date.getDate();
    if (daysAgo === 0) return Math.round(age / HOUR) + QKI18n.get('hoursago');
    if (daysAgo === 1) return QKI18n.get('yesterday');
    if (daysAgo === 2) return QKI18n.get('beforeyesterday');
  }
  return dateFormat(date, date.getFullYear() === now.getFullYear() ? 'MM/dd' : 'yyyy/MM/dd');
}

/** How long ago (a date or its milliseconds), always in Chinese. "" after a year: the caller then shows the date. */
export function showTimeAgo(time: Date | number): string {
  const date = new Date(time);
  const age = Date.now() - date.getTime();
  if (age < 0) return dateFormat(date, 'MM-dd hh:mm');
  if (!(age <= 12 * 30 * DAY)) return '';
  const units: [number, string][] = [
    [30 * DAY, '月前'],
    [7 * DAY, '周前'],
    [DAY, '天前'],
    [HOUR, '小时前'],
    [MINUTE, '分钟前'],
  ];
  const unit = units.find(([length]) => age >= length);
  return unit ? Math.floor(age / unit[0]) + unit[1] : '刚刚';
}

/** The day ("09日", mode 1) or the month ("3月", mode 2) of "yyyy-MM-dd" or "MM-dd", as timetables label them. */
export function showDateInfo(text: string, mode: 1 | 2): string {
  const parts = text.split('-');
  const [month, day] = parts.length > 2 ? parts.slice(1) : parts;
  if (mode === 1) return `${day ?? ''}日`;
  return mode === 2 && /^(0[1-9]|1[0-2])$/.test(month) ? `${Number(month)}月` : '';
}

/** Seconds since 1970, with a fraction: the form of every time stamp that the app stores. */
export const getCurrentTimeStamp = (): number => Date.now() / 1000;

// Calendar days, not multiples of 24 hours, because of daylight saving time.
const shiftDays = (date: Date, days: number) => new Date(date.getFullYear(), date.getMonth(), date.getDate() + days);

export const addDate = (date: DateLike, days: number | string = 1): string =>
  dateFormat(shiftDays(asDate(date), days === '' ? 1 : Number(days)), DATE);

/** The same day some months later or earlier; the last day where the month is too short. */
export function addMonths(day: DateLike, months: number): string {
  const date = asDate(day);
  const lastDay = new Date(date.getFullYear(), date.getMonth() + months + 1, 0).getDate();
  return dateFormat(new Date(date.getFullYear(), date.getMonth() + months, Math.min(date.getDate(), lastDay)), DATE);
}

/** Today plus some days, as "2024-03-09" or "2024年3月9日". */
export const dateCalc = (days: number, chinese = false): string =>
  format(shiftDays(new Date(), days), chinese ? 'yyyy年M月d日' : DATE);

/** 0 (Sunday) to 6 as "星期日" to "星期六". */
export const converWeek = (n: number | string): string => (WEEKDAYS[Number(n)] ? `星期${WEEKDAYS[Number(n)]}` : '');

export const dateToWeek = (text: string): string => (text ? converWeek(asDate(text).getDay()) : '');

/** The week of the month, counted as the reports of the main server count it. */
export const getMonthWeek = (text: string): number => {
  const date = asDate(text);
  return Math.round((date.getDate() + 6 - date.getDay()) / 7);
};

export const getQuarter = (text: string): string => `第${'一二三四'[quarterOf(asDate(text)) - 1]}季度`;

/** The days of the date's month. */
export function getCurrMonthDays(date: DateLike) {
  const month = asDate(date);
  const lastDay = new Date(month.getFullYear(), month.getMonth() + 1, 0).getDate();
  const allDay = Array.from({ length: lastDay }, (_, i) => dateFormat(month, 'yyyy-MM-') + twoDigits(i + 1));
  return { firstDay: 1, lastDay, allDay };
}
