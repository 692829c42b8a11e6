/** Pinyin before a word is chosen. iPhones put this narrow space between its syllables. */
const LETTERS = /^[a-z'\u2006]+$/i;

const withoutBlanks = (text: string) => text.replace(/\s/g, '');

/**
 * Shortens what was added to `before` until the text has at most `most` characters. `unfinished`: what is too long may
 * be the letters of a Chinese word that will fit. In numbers, blanks don't count.
 */
export function limited(text: string, before: string, most: number, isNumber = false) {
  let start = 0;
  while (start < before.length && text[start] === before[start]) start++;
  let end = 0;
  while (end < Math.min(before.length, text.length) - start && text.at(-1 - end) === before.at(-1 - end)) end++;
  const lengthOf = (part: string) => (isNumber ? withoutBlanks(part) : part).length;
  const added = text.slice(start, text.length - end);
  const room = Math.max(0, most - lengthOf(text.slice(0, start) + text.slice(text.length - end)));
  if (lengthOf(added) <= room) return { text, unfinished: false };
  // The blanks stay: without the one between two numbers, they would become one.
  let fits = room;
  while (lengthOf(added.slice(0, fits + 1)) <= room) fits++;
  // An emoji has two characters, and half of one is none.
  const kept = added.slice(0, fits).replace(/[\uD800-\uDBFF]$/, '');
  return { text: text.slice(0, start) + kept + text.slice(text.length - end), unfinished: LETTERS.test(added) };
}
