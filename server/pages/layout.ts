import { readFileSync } from 'node:fs';
import { join } from 'node:path';

const read = (name: string) => readFileSync(join(__dirname, name), 'utf8');

/** A complete page for a web view. `script` runs after the message bridge, which provides `send(message)`. */
export const htmlPage = (title: string, body: string, script = '') => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>${read('style.css')}</style>
<body>
${body}
<script>${read('bridge.js')}${script}</script>
</body>
</html>`;

/** Buttons that each send one message. */
export const messageButtons = (messages: Record<string, object>) =>
  `<div class="buttons">${Object.entries(messages)
    .map(([label, message]) => `<button class="send" data-send='${JSON.stringify(message)}'>${label}</button>`)
    .join('')}</div>`;

/** Defines a constant with data for a page's script. */
export const asScript = (name: string, data: unknown) =>
  `const ${name} = ${JSON.stringify(data).replaceAll('<', '\\u003c')};`;

export const pageScript = read;
