import { STORE_INSTANCE } from '../store/instance';
import { convertJSONDateToJSDateObject } from './dates';
import { isNeedPhoneValid } from './mobileRule';

/**
 * Blank lines that the editors of earlier versions added below the text of mails, memos and notices. Saved texts can
 * still contain them, and they are found by exact match: don't change them.
 */
export const emailPlaceHolder = `<div>${'<br/>'.repeat(28)}</div>`;
export const brPlaceHolder = '<br>'.repeat(20);

/** The UTF-16 code units in decimal, joined by ",": how web pages expect the profile in their URL. */
export const _encode = (text: string): string =>
  Array.from({ length: text.length }, (_, i) => text.charCodeAt(i)).join();

export const _decode = (codes: string): string =>
  codes ? codes.split(',').reduce((text, code) => text + String.fromCharCode(Number(code)), '') : '';

/** The text after the last "."; the whole name when there is none. */
export const getFileExt = (name: string): string => name.slice(name.lastIndexOf('.') + 1);

/** The address up to its "?". */
export function withoutQuery(address: string) {
  const query = address.indexOf('?');
  return query > 0 ? address.slice(0, query) : address;
}

/** iPhones put these around copied numbers. They can't be seen. */
const MARKS = /[\u200B-\u200F\u202A-\u202E\u2060-\u2069]/g;
/** Two telephone numbers in one line, or one and its extension. */
const SEVERAL = /\d{7}\s+\+?\d{7}|(^|\D)(86)?1[3-9]\d\s?\d{4}\s?\d{4}\s|^0\d{2,3}\s?\d{7,8}\s/;
/** An amount with commas. The one before an extension follows more digits, and stays. */
const WITH_COMMAS = /^-?\d{0,6}([,，]\d*)+(\.\d*)?$/;
/** Where amounts are written as "1,5", phones have no key for a point. Three digits behind a comma are thousands: "25,000". */
const DECIMAL_COMMA = /^(-?\d*)[,，](\d{0,2})$/;
const DASHED_MOBILE = /^(\+?86-?)?1[3-9]\d-\d{4}-\d{0,4}$/;
/**
 * The country code that iPhones copy with a Chinese mobile number. Servers have the number without it, but somebody abroad
 * needs it.
 */
const OWN_COUNTRY = /^\+86(?=1[3-9]\d{9}$)/;
/** Numbers in which blanks mean nothing, also while they are typed. In others, an extension can follow the blank. */
const ONE_NUMBER = new RegExp(
  [
    /-?\d{0,8}(\.\d*)?/, // an amount
    /(\+?86)?1[3-9]\d{0,9}|\+(?!86)\d{0,14}/, // a mobile number
    /[1-9]\d{14,}[Xx]?|0\d{16,}/, // a card or an account
  ]
    .map(({ source }) => `^(${source})$`)
    .join('|'),
);

const withoutCommas = (amount: string) =>
  DECIMAL_COMMA.test(amount) ? amount.replace(DECIMAL_COMMA, '$1.$2') : amount.replace(/[,，]/g, '');

function plainLine(line: string) {
  const text = line.trim().replace(WITH_COMMAS, withoutCommas);
  if (SEVERAL.test(text)) return text;
  const joined = text
    .replace(/\s/g, '')
    .replace(DASHED_MOBILE, (number) => number.replaceAll('-', ''))
    .replace(OWN_COUNTRY, (code) => (isNeedPhoneValid(STORE_INSTANCE?.getState().user?.userInfo) ? '' : code));
  return ONE_NUMBER.test(joined) ? joined : text;
}

/**
 * A number as it was typed or pasted, with nothing but what counts: no blanks or separators, and ordinary digits and
 * points instead of the full-width ones that Chinese keyboards can type. Extensions and several numbers stay apart.
 */
export const plainNumber = (text: string) =>
  text
    .replace(/[０-９．]/g, (digit) => String.fromCharCode(digit.charCodeAt(0) - 0xfee0))
    .replace(MARKS, '')
    .split('\n')
    .map(plainLine)
    .filter(Boolean)
    .join(' ');

/** Rare characters take two units. */
const CHINESE = '[〇\\u3400-\\u9FFF\\uF900-\\uFAFF\\uD840-\\uDFFF]';
const SURNAMES = '欧阳|上官|皇甫|令狐|诸葛|司徒|司马|夏侯|慕容|尉迟|长孙|公孙|东方|端木|宇文|南宫';
const PADDED_BEFORE = new RegExp(`^(${CHINESE}|${SURNAMES})$`);
const ENDS_CHINESE = new RegExp(`${CHINESE}$`);
const STARTS_CHINESE = new RegExp(`^${CHINESE}`);

/**
 * A person's name, or the telephone number that is entered instead, as servers compare it: lists pad short Chinese names,
 * as in "王　芳". Other blanks stay, as in "Anna Lee" or between two names.
 */
export function plainPerson(text: string) {
  // With the blanks between them.
  const words = plainNumber(text).split(/(\s+)/);
  let before = '';
  let name = words[0];
  for (let at = 2; at < words.length; at += 2) {
    const word = words[at];
    // A single character is the end of this name, or the surname of the next: "王　小　明", "王　芳 李　明".
    const isEnd = word.length === 1 && !STARTS_CHINESE.test(words[at + 2] ?? '');
    const isChinese = ENDS_CHINESE.test(name) && STARTS_CHINESE.test(word);
    if (isChinese && (PADDED_BEFORE.test(name) || isEnd)) name += word;
    else {
      before += name + words[at - 1];
      name = word;
    }
  }
  return before + name;
}

/** Cuts a text that is longer than `most` characters and adds "...". */
export const shortened = (text: string, most?: number) =>
  most && text.length > most ? `${text.slice(0, most)}...` : text;

/** A heading with the number of what is below it. Leave that out until it is known: 0 would mean that there is nothing. */
export const withCount = (title: string, count?: number) => (count === undefined ? title : `${title}（${count}）`);

/** Adds lines to a stored text, unless it has them already. */
export const withLine = (stored = '', added = '') =>
  `\n${stored}\n`.includes(`\n${added}\n`) ? stored : [stored, added].filter(Boolean).join('\n');

/** What to say if a stored remark is too long together with the line that is added to it. Nothing if nothing is added. */
export function tooLongWith(stored = '', added = '', most = 200) {
  const joined = withLine(stored, added);
  if (!stored || joined === stored || joined.length <= most) return undefined;
  return `与原有备注合计超过${most}个字符，请删减${Math.min(joined.length - most, added.length)}个字符`;
}

const SIZES = ['B', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB'];

export function bytesToSize(n: number | string | null | undefined): string {
  let size = Number(n) || 0;
  let unit = 0;
  for (; size >= 1024 && unit < SIZES.length - 1; unit += 1) size /= 1024;
  return Math.round(size) + SIZES[unit];
}

/** A record's value for a form field: as text, or with `isDate` as a date. An empty date becomes the current time. */
export function dataBind(value: unknown, isDate: true): Date;
export function dataBind(value: unknown, isDate?: false): string;
export function dataBind(value: unknown, isDate = false): Date | string {
  const text = String(value ?? '');
  if (!isDate) return text;
  return text ? convertJSONDateToJSDateObject(text) : new Date();
}
