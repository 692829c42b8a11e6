#!/usr/bin/env node
// Draws every picture of the app from its tables (scripts/pictures/) into assets/, and writes the list by which
// screens name them. Run it after a change of a table: node scripts/pictures.mjs [contact sheet.png]
// Words in pictures are set in Noto Sans CJK SC (Debian: fonts-noto-cjk).
import { mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { app, art, guide } from './pictures/art.mjs';
import { icons } from './pictures/icons.mjs';
import { chat, editor, office } from './pictures/messaging.mjs';
import { file, LOGO, message, player, sexes, state, tabs, teach } from './pictures/parts.mjs';
import { palettePng } from './pictures/png.mjs';
import { schoolFile } from './pictures/schoolFile.mjs';
import { inventory, order, ts, workbench } from './pictures/workbench.mjs';

const root = join(import.meta.dirname, '..');
const groups = {
  LOGO,
  sex: sexes,
  icons,
  workbench,
  file,
  ts,
  order,
  inventory,
  tab: tabs,
  state,
  message,
  player,
  teach,
  editor,
  chat,
  office,
  schoolFile,
  art,
  guide,
};

const svg = ({ width, height, body }, scale) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width * scale}" height="${height * scale}" viewBox="0 0 ${width} ${height}">${body}</svg>`;

function draw(picture) {
  const drawn = new Resvg(svg(picture, picture.scale ?? 3), {
    font: { defaultFontFamily: 'Noto Sans CJK SC' },
  }).render();
  // The renderer returns colours multiplied by their opacity, but PNG expects the original ones.
  const pixels = Buffer.from(drawn.pixels);
  for (let at = 0; at < pixels.length; at += 4)
    for (let part = at; part < at + 3; part += 1)
      if (pixels[at + 3]) pixels[part] = Math.min(255, Math.round((pixels[part] * 255) / pixels[at + 3]));
  return palettePng({ pixels, width: drawn.width, height: drawn.height }, picture.colours);
}

let bytes = 0;
for (const [group, table] of Object.entries({ ...groups, app })) {
  const folder = join(root, 'assets', group);
  mkdirSync(folder, { recursive: true });
  for (const name of readdirSync(folder)) if (!(name.slice(0, -4) in table)) rmSync(join(folder, name));
  for (const [key, picture] of Object.entries(table)) {
    const png = draw(picture);
    bytes += png.length;
    writeFileSync(join(folder, `${key}.png`), png);
  }
}

const count = Object.values(groups).reduce((sum, table) => sum + Object.keys(table).length, 0);
const rows = (group, table) =>
  Object.keys(table).map((key) => `    ${key}: () => require('../../../assets/${group}/${key}.png'),\n`);
writeFileSync(
  join(root, 'src/common/theme/pictures.ts'),
  `// Written by scripts/pictures.mjs: change its tables, not this file. A picture's module runs when it is first drawn.\nexport const pictures = {\n${Object.entries(
    groups,
  )
    .map(([group, table]) => `  ${group}: {\n${rows(group, table).join('')}  },\n`)
    .join('')}};\n`,
);
console.log(`${count} pictures, ${Math.round(bytes / 1024)} KB`);

if (process.argv[2]) {
  const { contactSheet } = await import('./pictures/sheet.mjs');
  contactSheet(groups, process.argv[2]);
}
