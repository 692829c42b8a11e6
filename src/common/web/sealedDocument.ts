import { refusesHttp } from '@/platform/links';

// The page may show pictures, play media and use styles, but not run scripts, submit forms or open frames.
const policy = [
  "default-src 'none'",
  "style-src 'unsafe-inline'",
  'img-src http: https: data:',
  'media-src http: https:',
  'font-src http: https: data:',
  "form-action 'none'",
  ...(refusesHttp() ? ['upgrade-insecure-requests'] : []),
].join('; ');

// The height of the view is that of the page, so that of the page must not depend on the view. The view doesn't scroll,
// so the body must scroll what is too wide.
const ownStyle = `html,body{height:auto!important;margin:0;background:transparent}html{overflow:hidden}
body{display:flow-root;overflow-x:auto;overflow-wrap:break-word;font:16px/1.6 system-ui,"PingFang SC","Noto Sans CJK SC",sans-serif}
img{max-width:100%!important;height:auto!important}pre{white-space:pre-wrap!important}`;

/**
 * Prevents a meta refresh, which would open another page without a tap. Escaped like this, "http-equiv" looks the same
 * in a text, but is no valid attribute.
 */
const withoutHttpEquiv = (html: string) => html.replace(/(http)-(equiv)/gi, '$1&#45;$2');

/**
 * Matches lengths relative to the height of the view. Since that grows with the page, `min-height:100vh` and a margin
 * would make both grow for ever. Replace them by `$1vw`, relative to the width.
 */
export const VIEW_HEIGHT = /([\s:(,+-][\d.]+)(?:[dls]?v[hb]|vmax)\b/gi;

const STYLE_OR_TAG = /<style[\s\S]*?<\/style>|<\w(?:[^>"']|"[^"]*"|'[^']*')*>/gi;

export const withoutViewHeights = (html: string) =>
  html.replace(STYLE_OR_TAG, (markup) => markup.replace(VIEW_HEIGHT, '$1vw'));

/**
 * For the scripts of such pages: `watchHeight(tell)` calls `tell` with the height of the content, now and after each
 * change. Web views older than Chrome 64 have no `ResizeObserver`.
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

/** CSS for `HtmlDocument`: makes every picture as wide as the page. */
export const WIDE_PICTURES = 'img{width:100%!important}';

/**
 * Turns HTML from other people into a page that can run no scripts. `css` is added to the default styles. A script with
 * the `nonce` can run: that of the editor.
 */
export const sealedDocument = (html: string, css = '', nonce = '') => `<!doctype html><html><head><meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="${policy}${nonce && `; script-src 'nonce-${nonce}'`}">
<meta name="viewport" content="width=device-width,initial-scale=1,minimum-scale=1,maximum-scale=1,user-scalable=no">
<base target="_blank"><style>${ownStyle}${css}</style></head><body>${withoutHttpEquiv(withoutViewHeights(html))}</body></html>`;

export interface HtmlDocumentProps {
  /** The HTML of a record. */
  html: string;
  /** Additional CSS, such as `WIDE_PICTURES`. By default, pictures only shrink to the width of the page. */
  css?: string;
  /** Called when the height of the content changes. */
  onHeight?: (height: number) => void;
}
