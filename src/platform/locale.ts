import { getLocales } from 'expo-localization';

let found: string | undefined;

/** The language tag that the user chose for the device or browser, such as "zh-CN". */
export const deviceLocale = (): string => {
  // Cached, since every request sends it.
  found ??= getLocales()[0].languageTag;
  return found;
};
