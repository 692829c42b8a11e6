/** The chart page. scripts/chartPage.js writes it beside this file whenever the bundler starts. */
export const html: string;
