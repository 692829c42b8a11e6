import { en } from './en';
import { fallback } from './fallback';
import { zh } from './zh';

type Table = Readonly<Record<string, string | undefined>>;

const tables: Record<'zh' | 'en', Table> = { zh, en };

let current = '';

/** Sets the language of `QKI18n`: a locale tag such as "zh-CN" or "en". */
export function setTextLocale(locale: string | null | undefined) {
  current = locale ?? '';
}

/** English for English locales, Chinese for all others. */
export const textLanguage = (): 'zh' | 'en' => (current.split('-')[0] === 'en' ? 'en' : 'zh');

const own = (table: Table, key: string) => (Object.hasOwn(table, key) ? table[key] : undefined);

/**
 * `get` returns the text for a key, or the key itself if it has none: callers may pass plain text, too. `fillText` also
 * fills in placeholders.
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
