import { QKColors, tone } from '@/common/theme';
import { randomUUID } from '@/platform/uuid';
import { sealedDocument } from '../sealedDocument';

/** What the page tells the app, as JSON text. */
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
  /** One of the browser's editing commands, or "keyboard". */
  run(command: string): void;
}

/**
 * The only script of the page. It is plain text because a phone keeps no source of functions. The browser's own editing
 * leaves alone what it doesn't know, so quoted tables keep their form; only what could run is taken out.
 */
const script = `
const editor = document.body;
const tell = (event) => window.ReactNativeWebView
  ? ReactNativeWebView.postMessage(JSON.stringify(event))
  : parent.postMessage(JSON.stringify(event), '*');
const mark = () => editor.classList.toggle('empty', !editor.textContent && !editor.querySelector('img,table,li,blockquote'));
const changed = () => { mark(); tell({ type: 'change', html: editor.innerHTML }); };

const clean = (root) => {
  // The names of a form's fields hide its own methods, so forms go first, and only their content stays.
  for (const form of [...root.querySelectorAll('form')].reverse()) {
    const content = new Range();
    content.selectNodeContents(form);
    Element.prototype.replaceWith.call(form, content.extractContents());
  }
  for (const element of root.querySelectorAll('*')) {
    if (element.matches('script,noscript,template,iframe,frame,object,embed,meta,base,link,set,animate')) element.remove();
    for (const { name, value } of [...element.attributes]) {
      const address = value.replace(/[\\s\\x00-\\x1f]/g, '');
      const runs = /href$|src$|action$/i.test(name) && /^(javascript:|vbscript:|data:(?!image\\/))/i.test(address);
      // A picture's name would hide a method of the document.
      if (runs || /^on/i.test(name) || (name === 'name' && element.matches('img'))) element.removeAttribute(name);
    }
  }
};

const source = document.createElement('template');
source.innerHTML = start.html;
const received = source.innerHTML;
clean(source.content);
const wasCleaned = source.innerHTML !== received;
editor.replaceChildren(source.content);
editor.contentEditable = true;
editor.dataset.placeholder = start.placeholder;
editor.setAttribute('role', 'textbox');
editor.setAttribute('aria-label', start.placeholder);
wasCleaned ? changed() : mark();

const tellFormats = () => tell({ type: 'formats', active: start.formats.filter((one) => document.queryCommandState(one)) });
editor.addEventListener('input', ({ inputType }) => {
  if (/Paste|Drop/.test(inputType)) clean(editor);
  changed();
});
editor.addEventListener('focus', () => tell({ type: 'focus' }));
editor.addEventListener('click', (event) => event.target.closest('a,button,input') && event.preventDefault());
document.addEventListener('selectionchange', tellFormats);
new ResizeObserver(() => tell({ type: 'height', height: Math.ceil(editor.getBoundingClientRect().height) })).observe(editor);

// The browser shows the caret before the frame has grown to hold its new line. The marker is no part of the text.
const marker = document.documentElement.appendChild(document.createElement('div'));
addEventListener('resize', () => {
  if (!document.hasFocus() || !getSelection().rangeCount) return;
  const caret = getSelection().getRangeAt(0);
  const line = caret.getClientRects()[0] ?? caret.endContainer.getBoundingClientRect?.();
  if (!line || line.height > 60) return;
  marker.style.cssText = 'position:absolute;width:1px;height:1px;top:' + Math.min(line.bottom + 8, innerHeight - 1) + 'px';
  marker.scrollIntoView({ block: 'nearest' });
});

window.run = (command) => {
  if (command === 'keyboard') return document.hasFocus() && document.activeElement === editor && getSelection().rangeCount
    ? (editor.blur(), getSelection().removeAllRanges())
    : editor.focus();
  editor.focus();
  document.execCommand(command);
  tellFormats();
};
addEventListener('message', (event) => event.source === parent && run(event.data));
`;

const css = (
  least: number,
) => `body{box-sizing:border-box;min-height:${least}px;padding:8px 0;outline:0;color:${QKColors.default_color};caret-color:${tone.brand}}
body.empty::before{content:attr(data-placeholder);position:absolute;color:${tone.placeholder};pointer-events:none}
table{max-width:100%}`;

interface Start {
  html: string;
  placeholder: string;
  /** The commands whose state the page reports. */
  formats: string[];
  least: number;
}

/** The page on which `html` is edited. The text enters as data, never as the page's own markup. */
export function editorPage({ least, ...start }: Start): string {
  const nonce = randomUUID();
  // No tag can end the script, and no word is taken for an attribute of the page.
  const data = JSON.stringify(start).replace(/</g, '\\u003c').replace(/-/g, '\\u002d');
  return sealedDocument(`<script nonce="${nonce}">{const start = ${data};${script}}</script>`, css(least), nonce);
}
