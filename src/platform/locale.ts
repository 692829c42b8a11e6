import { getLocales } from 'expo-localization';

/** The language tag that the user chose for the device or browser, such as "zh-CN". */
export const deviceLocale = (): string => getLocales()[0].languageTag;
