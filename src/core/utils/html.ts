import { brPlaceHolder, emailPlaceHolder } from './strings';

const withoutTags = (html = '') => html.replace(/<[^>]+>/g, '');

const references: Record<string, string> = { nbsp: ' ', lt: '<', gt: '>', quot: '"', '#39': "'", amp: '&' };

/** The text of some HTML on a single line, for list rows. */
export const plainText = (html = '') =>
  withoutTags(html.replace(/<style[\s\S]*?<\/style>|<\/(p|div|li|td|h\d)>|<br\s*\/?>/gi, ' '))
    .replace(/&(nbsp|lt|gt|quot|#39|amp);/g, (_, name: string) => references[name] ?? '')
    .replace(/\s+/g, ' ')
    .trim();

/** Whether some HTML has neither text nor pictures. */
export const isBlankHtml = (html = '') => !plainText(html) && !/<img\b/i.test(html);

export const escapeHtml = (text = '') => text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;');

/** Removes the first occurrence of `markup`, no matter whether its line breaks are `<br>` or `<br/>`. */
export const withoutMarkup = (html: string, markup: string) =>
  html.replace(new RegExp(markup.replace(/<br\/?>/g, '<br\\s*/?>')), '');

/** Removes the blank lines that editors of earlier versions added below the text. */
export const withoutFillers = (html = '') => withoutMarkup(html, emailPlaceHolder).replace(brPlaceHolder, '');
