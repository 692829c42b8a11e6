import { brPlaceHolder, emailPlaceHolder } from './strings';

export const withoutTags = (html = '') => html.replace(/<[^>]+>/g, '');

const references: Record<string, string> = { nbsp: ' ', lt: '<', gt: '>', quot: '"', '#39': "'", amp: '&' };

/** The words of a formatted text in one line, for a row of a list. */
export const plainText = (html = '') =>
  withoutTags(html.replace(/<style[\s\S]*?<\/style>|<\/(p|div|li|td|h\d)>|<br\s*\/?>/gi, ' '))
    .replace(/&(nbsp|lt|gt|quot|#39|amp);/g, (_, name: string) => references[name] ?? '')
    .replace(/\s+/g, ' ')
    .trim();

/** Neither a word nor a picture. */
export const isBlankHtml = (html = '') => !plainText(html) && !/<img\b/i.test(html);

export const escapeHtml = (text = '') => text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;');

/** Takes out the first occurrence of a piece of markup, whichever way its line breaks are written by now. */
export const withoutMarkup = (html: string, markup: string) =>
  html.replace(new RegExp(markup.replace(/<br\/?>/g, '<br\\s*/?>')), '');

/** Our editor needs no fillers, but texts written with earlier versions of the app can end in them. */
export const withoutFillers = (html = '') => withoutMarkup(html, emailPlaceHolder).replace(brPlaceHolder, '');
