import { en } from './en';
import { fallback } from './fallback';
import { zh } from './zh';

type Table = Readonly<Record<string, string | undefined>>;

const tables: Record<'zh' | 'en', Table> = { zh, en };

let current = '';

/** Sets the language of every text drawn from now on: a locale tag such as "zh-CN" or "en". */
export function setTextLocale(locale: string | null | undefined) {
  current = locale ?? '';
}

/** The language that the tables hold for the current locale: anything but English reads Chinese. */
export const textLanguage = (): 'zh' | 'en' => (current.split('-')[0] === 'en' ? 'en' : 'zh');

const own = (table: Table, key: string) => (Object.hasOwn(table, key) ? table[key] : undefined);

/**
 * Looks up the texts of the tables; any other text is written plainly. What comes from data may be either: a text
 * that is no key shows as it is. Placeholders stay in the text: `fillText` replaces them.
 */
export const QKI18n = {
  get(key: string): string {
    const language = textLanguage();
    return own(tables[language], key) ?? own(zh, key) ?? own(fallback[language], key) ?? key;
  },
};

/** The text of a key with its placeholders, written "${name}" or "{name}", replaced by the given values. */
export function fillText(key: string, values: Readonly<Record<string, string | number>>): string {
  return QKI18n.get(key).replace(/\$?\{(\w+)\}/g, (placeholder, name) => String(values[name] ?? placeholder));
}
