import { QKColors, tone } from '@/common/theme';
import { randomUUID } from '@/platform/uuid';
import { sealedDocument, VIEW_HEIGHT, watchHeight, withoutViewHeights } from '../sealedDocument';

/** Messages from the page to the app, as JSON text. */
export type EditorEvent =
  | { type: 'change'; html: string }
  | { type: 'height'; height: number }
  | { type: 'formats'; active: string[] }
  | { type: 'focus' };

export interface EditorFrameProps {
  page: string;
  name: string;
  height: number;
  onMessage: (text: string) => void;
  ref: React.Ref<EditorFrameHandle>;
}

export interface EditorFrameHandle {
  /** An `execCommand` of the browser, or "keyboard". */
  run(command: string): void;
}

/**
 * The only script of the page. It is a string, since functions have no source text on phones, and must run in the web
 * view of Android 7. `contentEditable` keeps unknown markup, such as quoted tables; only what could run scripts is
 * removed.
 */
const script = `
const editor = document.body;
const tell = (event) => window.ReactNativeWebView
  ? ReactNativeWebView.postMessage(JSON.stringify(event))
  : parent.postMessage(JSON.stringify(event), '*');
const mark = () => editor.classList.toggle('empty', !editor.textContent && !editor.querySelector('img,table,li,blockquote'));
const changed = () => { mark(); tell({ type: 'change', html: editor.innerHTML }); };

const clean = (root) => {
  // Named fields of a form hide its own methods, so forms are replaced by their content first.
  for (const form of [...root.querySelectorAll('form')].reverse()) {
    const content = new Range();
    content.selectNodeContents(form);
    Element.prototype.replaceWith.call(form, content.extractContents());
  }
  for (const element of root.querySelectorAll('*')) {
    if (element.matches('script,noscript,template,iframe,frame,object,embed,meta,base,link,set,animate')) element.remove();
    for (const { name, value } of Array.from(element.attributes)) {
      const address = value.replace(/[\\s\\x00-\\x1f]/g, '');
      const runs = /href$|src$|action$/i.test(name) && /^(javascript:|vbscript:|data:(?!image\\/))/i.test(address);
      // The name of a picture could hide a method of the document.
      if (runs || /^on/i.test(name) || (name === 'name' && element.matches('img'))) element.removeAttribute(name);
      else if (name === 'style' && value.search(${VIEW_HEIGHT}) >= 0) element.setAttribute(name, value.replace(${VIEW_HEIGHT}, '$1vw'));
    }
  }
};

const source = document.createElement('template');
source.innerHTML = start.html;
const received = source.innerHTML;
clean(source.content);
const wasCleaned = source.innerHTML !== received;
editor.textContent = '';
editor.appendChild(source.content);
editor.contentEditable = true;
editor.dataset.placeholder = start.placeholder;
editor.setAttribute('role', 'textbox');
editor.setAttribute('aria-label', start.placeholder);
wasCleaned ? changed() : mark();

const tellFormats = () => tell({ type: 'formats', active: start.formats.filter((one) => document.queryCommandState(one)) });
editor.addEventListener('input', ({ inputType }) => {
  // Older than Chrome 60, browsers have no inputType.
  if (!inputType || /Paste|Drop/.test(inputType)) clean(editor);
  changed();
});
editor.addEventListener('focus', () => tell({ type: 'focus' }));
editor.addEventListener('click', (event) => event.target.closest('a,button,input') && event.preventDefault());
document.addEventListener('selectionchange', tellFormats);
${watchHeight}
watchHeight((height) => tell({ type: 'height', height }));

// The browser scrolls to the caret before the frame has grown for a new line. This marker, outside of the text, is for
// scrolling there afterwards.
const marker = document.documentElement.appendChild(document.createElement('div'));
addEventListener('resize', () => {
  if (!document.hasFocus() || !getSelection().rangeCount) return;
  const caret = getSelection().getRangeAt(0);
  const { endContainer } = caret;
  const line = caret.getClientRects()[0] || (endContainer.getBoundingClientRect && endContainer.getBoundingClientRect());
  if (!line || line.height > 60) return;
  marker.style.cssText = 'position:absolute;width:1px;height:1px;top:' + Math.min(line.bottom + 8, innerHeight - 1) + 'px';
  marker.scrollIntoView({ block: 'nearest' });
});

// List commands move the caret to the start of its line: remember the length of the text before it, to restore it.
const lengthBeforeCaret = () => {
  const caret = getSelection();
  if (!caret.isCollapsed || !caret.rangeCount) return 0;
  try {
    caret.modify('extend', 'backward', 'paragraphboundary');
  } catch (error) {
    // Firefox has no such boundary, but also leaves the caret in place.
    return 0;
  }
  const { length } = caret.toString();
  caret.collapseToEnd();
  return length;
};
const moveCaret = (length) => {
  const caret = getSelection();
  caret.modify('move', 'backward', 'paragraphboundary');
  for (let most = length; most > 0 && caret.toString().length < length; most--) caret.modify('extend', 'forward', 'character');
  caret.collapseToEnd();
};

window.run = (command) => {
  if (command === 'keyboard') return document.hasFocus() && document.activeElement === editor && getSelection().rangeCount
    ? (editor.blur(), getSelection().removeAllRanges())
    : editor.focus();
  editor.focus();
  const length = /List$/.test(command) ? lengthBeforeCaret() : 0;
  document.execCommand(command);
  if (length) moveCaret(length);
  tellFormats();
};
addEventListener('message', (event) => event.source === parent && run(event.data));
`;

const css = (
  least: number,
) => `body{box-sizing:border-box;min-height:${least}px;padding:8px 0;outline:0;color:${QKColors.darkText};caret-color:${tone.brand}}
body.empty::before{content:attr(data-placeholder);position:absolute;color:${tone.placeholder};pointer-events:none}
table{max-width:100%}`;

interface Start {
  html: string;
  placeholder: string;
  /** The commands whose state the page reports. */
  formats: string[];
  least: number;
}

/** The HTML page of the editor. The text is passed as data, never as markup of the page itself. */
export function editorPage({ least, ...start }: Start): string {
  const nonce = randomUUID();
  // Escapes "<" and "-", so that the text can't end the script or look like an attribute, and two characters that old
  // web views treat as line breaks.
  const data = JSON.stringify({ ...start, html: withoutViewHeights(start.html) }).replace(
    /[<\-\u2028\u2029]/g,
    (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );
  return sealedDocument(`<script nonce="${nonce}">{const start = ${data};${script}}</script>`, css(least), nonce);
}
