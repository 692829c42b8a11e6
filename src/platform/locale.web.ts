/** The language that the user chose for the browser. It is asked for nothing else of a locale, which would take long. */
export const deviceLocale = (): string => navigator.language;
