// The page may show pictures, sounds and styles. No script of it runs, no form is sent, no frame is opened.
const policy = [
  "default-src 'none'",
  "style-src 'unsafe-inline'",
  'img-src http: https: data:',
  'media-src http: https:',
  'font-src http: https: data:',
  "form-action 'none'",
].join('; ');

// The view around the page is as high as the page, and no page can be as high as its view. That view doesn't scroll, so
// what is too wide has to scroll within the body.
const ownStyle = `html,body{height:auto!important;margin:0;background:transparent}html{overflow:hidden}
body{display:flow-root;overflow-x:auto;overflow-wrap:break-word;font:16px/1.6 system-ui,"PingFang SC","Noto Sans CJK SC",sans-serif}
img{max-width:100%!important;height:auto!important}pre{white-space:pre-wrap!important}`;

/**
 * A refresh would leave for another page without a tap. Written like this the word reads the same in a text, and means
 * nothing as an attribute, however its tag is spelled.
 */
const withoutHttpEquiv = (html: string) => html.replace(/(http)-(equiv)/gi, '$1&#45;$2');

/**
 * A length measured by the height of the view. The view grows with the page, so `min-height:100vh` and a margin would
 * let both grow without end. Such lengths are measured by the width instead: `$1vw`.
 */
export const VIEW_HEIGHT = /([\s:(,+-][\d.]+)(?:[dls]?v[hb]|vmax)\b/gi;

const STYLE_OR_TAG = /<style[\s\S]*?<\/style>|<\w(?:[^>"']|"[^"]*"|'[^']*')*>/gi;

export const withoutViewHeights = (html: string) =>
  html.replace(STYLE_OR_TAG, (markup) => markup.replace(VIEW_HEIGHT, '$1vw'));

/**
 * For the scripts of such pages: `watchHeight(tell)` calls `tell` with the height of the content, now and whenever it
 * changes. Web views older than Chrome 64 have no observer for it.
 */
export const watchHeight = `const watchHeight = (tell) => {
  let told = 0;
  const measure = () => {
    const height = Math.ceil(document.body.getBoundingClientRect().height);
    if (height !== told) tell(height);
    told = height;
  };
  if (window.ResizeObserver) new ResizeObserver(measure).observe(document.body);
  else setInterval(measure, 300);
};`;

/** Style rules for `HtmlDocument`: every picture is as wide as the page, whatever size it has. */
export const WIDE_PICTURES = 'img{width:100%!important}';

/**
 * HTML from other people as a whole page in which nothing runs. `css` comes after the page's own styles. `nonce` lets
 * the one script run that carries it: the editor's.
 */
export const sealedDocument = (html: string, css = '', nonce = '') => `<!doctype html><html><head><meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="${policy}${nonce && `; script-src 'nonce-${nonce}'`}">
<meta name="viewport" content="width=device-width,initial-scale=1,minimum-scale=1,maximum-scale=1,user-scalable=no">
<base target="_blank"><style>${ownStyle}${css}</style></head><body>${withoutHttpEquiv(withoutViewHeights(html))}</body></html>`;

export interface HtmlDocumentProps {
  /** The body, as a record holds it. */
  html: string;
  /** Further style rules, such as `WIDE_PICTURES`; without it pictures only shrink to the width of the page. */
  css?: string;
  /** Told of the height each time the content takes another one. */
  onHeight?: (height: number) => void;
}
