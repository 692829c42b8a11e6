// The page may show pictures, sounds and styles. No script of it runs, no form is sent, no frame is opened.
const policy = [
  "default-src 'none'",
  "style-src 'unsafe-inline'",
  'img-src http: https: data:',
  'media-src http: https:',
  'font-src http: https: data:',
  "form-action 'none'",
].join('; ');

// The view around the page doesn't scroll, so what is too wide has to scroll within the body.
const ownStyle = `html,body{margin:0;background:transparent}html{overflow:hidden}
body{display:flow-root;overflow-x:auto;overflow-wrap:break-word;font:16px/1.6 system-ui,"PingFang SC","Noto Sans CJK SC",sans-serif}
img{width:100%!important;height:auto!important}pre{white-space:pre-wrap!important}`;

/**
 * A refresh would leave for another page without a tap. Written like this the word reads the same in a text, and means
 * nothing as an attribute, however its tag is spelled.
 */
const withoutHttpEquiv = (html: string) => html.replace(/(http)-(equiv)/gi, '$1&#45;$2');

/**
 * HTML from other people as a whole page in which nothing runs. `css` comes after the page's own styles. `nonce` lets
 * the one script run that carries it: the editor's.
 */
export const sealedDocument = (html: string, css = '', nonce = '') => `<!doctype html><html><head><meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="${policy}${nonce && `; script-src 'nonce-${nonce}'`}">
<meta name="viewport" content="width=device-width,initial-scale=1,minimum-scale=1,maximum-scale=1,user-scalable=no">
<base target="_blank"><style>${ownStyle}${css}</style></head><body>${withoutHttpEquiv(html)}</body></html>`;

export interface HtmlDocumentProps {
  /** The body, as a record holds it. */
  html: string;
  /** Further style rules. Pictures are as wide as the page unless they say otherwise. */
  css?: string;
  /** Told of the height each time the content takes another one. */
  onHeight?: (height: number) => void;
}
