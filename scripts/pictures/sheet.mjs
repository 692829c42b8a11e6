/*
 * Lays out groups of pictures as one large SVG and writes it to a PNG file. A cursor (x, y) runs
 * through each group, adding a picture and its caption per entry and starting a new row at the
 * right edge. The finished sheet takes its height from where the cursor ends.
 */
import { writeFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';

/** Draws every picture in its real size with its key on one sheet. White ones get a dark background. */
export function contactSheet(groups, path) {
  const width = 1200;
  let y = 10;
  let body = '';
  for (const [group, table] of Object.entries(groups)) {
    body += `<text x="10" y="${y + 14}" font-size="14" font-weight="700">${group}</text>`;
    y += 24;
    let x = 10;
    let row = 0;
    for (const [key, picture] of Object.entries(table)) {
      const shrink = picture.height > 300 ? 0.4 : 1;
      const [w, h] = [picture.width * shrink, picture.height * shrink];
      const cell = Math.max(w + 10, 92);
      // Adding 22 leaves room for the captions, whose baseline is 11 below their picture.
      if (x + cell > width) {
        x = 10;
        y += row + 22;
        row = 0;
      }
      // White counts as invisible here when no other fill colour but #000 occurs; fill="none"
      // doesn't count as a colour.
      const dark = /#FFFFFF/.test(picture.body) && !/fill="#(?!FFFFFF|000")/.test(picture.body);
      if (dark) body += `<rect x="${x}" y="${y}" width="${w}" height="${h}" fill="#667"/>`;
      body += `<svg x="${x}" y="${y}" width="${w}" height="${h}" viewBox="0 0 ${picture.width} ${picture.height}">${picture.body}</svg>`;
      body += `<text x="${x}" y="${y + h + 11}" font-size="8.5" fill="#444">${key.slice(0, 20)}</text>`;
      x += cell;
      row = Math.max(row, h);
    }
    y += row + 30;
  }
  const sheet = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${y}" font-family="Noto Sans CJK SC"><rect width="100%" height="100%" fill="#fff"/>${body}</svg>`;
  writeFileSync(path, new Resvg(sheet, { fitTo: { mode: 'zoom', value: 1.5 } }).render().asPng());
}
