import { convertJSONDateToJSDateObject } from './dates';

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
