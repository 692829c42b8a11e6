// Builds the page in which charts are drawn: the chart library with src/common/chart/page.mjs, as one text. Imported
// in the usual way the library would be part of everybody's start; as a text it comes with the first chart, and the
// same page serves the phone's web view and the browser's frame.
const { existsSync, statSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');

const ROOT = join(__dirname, '..');
const SOURCE = join(ROOT, 'src/common/chart/page.mjs');
const TARGET = join(ROOT, 'assets/chart/page.js');

const STYLE =
  'html,body{height:100%;margin:0;overflow:hidden;-webkit-tap-highlight-color:transparent;user-select:none}';

/** Does nothing if the page is newer than its sources. */
function buildChartPage() {
  const parts = [__filename, SOURCE, join(ROOT, 'package-lock.json')].filter(existsSync);
  if (existsSync(TARGET) && parts.every((part) => statSync(part).mtimeMs < statSync(TARGET).mtimeMs)) return;
  const [script] = require('esbuild').buildSync({
    entryPoints: [SOURCE],
    bundle: true,
    minify: true,
    target: 'es2017',
    define: { 'process.env.NODE_ENV': '"production"' },
    write: false,
  }).outputFiles;
  const head = `<meta charset="utf-8"><meta name="viewport" content="width=device-width,initial-scale=1,user-scalable=no">`;
  const page = `<!DOCTYPE html><html><head>${head}<style>${STYLE}</style></head><body><script>${script.text}</script></body></html>`;
  writeFileSync(TARGET, `export const html = ${JSON.stringify(page)};\n`);
}

module.exports = { buildChartPage };
