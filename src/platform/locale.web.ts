/** The language set in the browser. The library would also determine calendar, currency and more, which is slow. */
export const deviceLocale = (): string => navigator.language;
