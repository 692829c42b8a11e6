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
  const counted = isNumber ? withoutBlanks : (part: string) => part;
  const added = counted(text.slice(start, text.length - end));
  const room = Math.max(0, most - counted(text.slice(0, start) + text.slice(text.length - end)).length);
  if (added.length <= room) return { text, unfinished: false };
  // An emoji has two characters, and half of one is none.
  const kept = added.slice(0, room).replace(/[\uD800-\uDBFF]$/, '');
  return { text: text.slice(0, start) + kept + text.slice(text.length - end), unfinished: LETTERS.test(added) };
}
