import { convertJSONDateToJSDateObject } from './dates';

/**
 * Room below the text in the rich-text editors of mail, memos and notices. Taken out again by exact text before the
 * content is sent, so a changed byte would reach every reader.
 */
export const emailPlaceHolder = `<div>${'<br/>'.repeat(28)}</div>`;
export const brPlaceHolder = '<br>'.repeat(20);

/** The UTF-16 code units in decimal, joined by ",": the form in which pages take the profile from their address. */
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

/** The first characters of a text that is longer than it may be, and "...". Without `most` it may be of any length. */
export const shortened = (text: string, most?: number) =>
  most && text.length > most ? `${text.slice(0, most)}...` : text;

const SIZES = ['B', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB'];

export function bytesToSize(n: number | string | null | undefined): string {
  let size = Number(n) || 0;
  let unit = 0;
  for (; size >= 1024 && unit < SIZES.length - 1; unit += 1) size /= 1024;
  return Math.round(size) + SIZES[unit];
}

/** A record's value for a form field: its text, or (`isDate`) its date, where an empty one gives the present time. */
export function dataBind(value: unknown, isDate: true): Date;
export function dataBind(value: unknown, isDate?: false): string;
export function dataBind(value: unknown, isDate = false): Date | string {
  const text = String(value ?? '');
  if (!isDate) return text;
  return text ? convertJSONDateToJSDateObject(text) : new Date();
}
