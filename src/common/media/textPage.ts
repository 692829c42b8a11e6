import { QKColors } from '@/common/theme';
import { randomUUID } from '@/platform/uuid';
import { sealedDocument } from '../web/sealedDocument';

// The page reads the file, since only the web view knows GB 18030, in which Windows saves many Chinese texts.
const script = `const bytes = Uint8Array.from(atob(data), (byte) => byte.charCodeAt(0));
let text;
try {
  text = new TextDecoder('utf-8', { fatal: true }).decode(bytes);
} catch {
  text = new TextDecoder('gb18030').decode(bytes);
}
const page = document.body.appendChild(document.createElement(isTable ? 'table' : 'pre'));
if (!isTable) page.textContent = text;
let row;
for (const [, cell, end] of isTable ? text.trimEnd().matchAll(/("(?:[^"]|"")*"|[^,\\r\\n]*)(,|\\r?\\n|$)/g) : []) {
  row ??= page.insertRow();
  row.insertCell().textContent = cell.replace(/^"|"$/g, '').replaceAll('""', '"');
  if (!end) break;
  if (end !== ',') row = undefined;
}`;

const css = `html{overflow:auto}body{padding:16px;color:${QKColors.default_color}}pre{margin:0;font:inherit}
table{border-collapse:collapse}td{padding:6px 8px;border:1px solid ${QKColors.splitlineColor};white-space:pre}`;

/** A page that shows a text, or the table of a CSV file. `data` is the file in Base64. */
export function textPage(data: string, isTable: boolean): string {
  const nonce = randomUUID();
  return sealedDocument(
    `<script nonce="${nonce}">{const data = "${data}", isTable = ${isTable};${script}}</script>`,
    css,
    nonce,
  );
}
