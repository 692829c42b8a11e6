/*
 * Packs RGBA pixels into a PNG that stores one palette index per pixel. The shades are counted,
 * some are chosen for the palette, every other one is mapped to its nearest, and the result is
 * wrapped in chunks. An index is one byte, so `colours` may be 256 at most.
 */
import { crc32, deflateSync } from 'node:zlib';

/**
 * The length counts the data alone, while the checksum covers the type as well.
 */
const chunk = (type, data) => {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const head = Buffer.alloc(4);
  head.writeUInt32BE(data.length);
  const tail = Buffer.alloc(4);
  tail.writeUInt32BE(crc32(body));
  return Buffer.concat([head, body, tail]);
};

/**
 * Squared, as it only serves comparisons. Opacity weighs as much as a colour.
 */
const distance = (a, b) => {
  let sum = 0;
  for (let i = 0; i < 4; i += 1) sum += (a[i] - b[i]) ** 2;
  return sum;
};

/** Reduces a drawing to a palette: frequent colours are kept, the shades along edges are replaced by a similar one. */
export function palettePng({ pixels, width, height }, colours) {
  const counts = new Map();
  const shades = new Uint32Array(width * height);
  for (let i = 0; i < shades.length; i += 1) {
    // Invisible pixels become one shade, whatever their colour, and so take up one entry at most.
    const shade = pixels[i * 4 + 3] === 0 ? 0 : pixels.readUInt32BE(i * 4);
    shades[i] = shade;
    counts.set(shade, (counts.get(shade) ?? 0) + 1);
  }
  const bytes = (shade) => [shade >>> 24, (shade >>> 16) & 255, (shade >>> 8) & 255, shade & 255];
  const byUse = [...counts.keys()].sort((a, b) => counts.get(b) - counts.get(a));
  // Half of the palette is for the most frequent shades. The rest is for those that differ most from them.
  const palette = byUse.slice(0, colours / 2).map(bytes);
  // `gap` is the distance to the closest palette entry so far.
  const rest = byUse.slice(colours / 2).map((shade) => ({ shade: bytes(shade), gap: Number.POSITIVE_INFINITY }));
  // Entries before `seen` are already part of each gap, so a round compares only with the newest.
  let seen = 0;
  while (palette.length < colours && rest.length) {
    let far = rest[0];
    for (const one of rest) {
      for (let i = seen; i < palette.length; i += 1) one.gap = Math.min(one.gap, distance(one.shade, palette[i]));
      if (one.gap > far.gap) far = one;
    }
    // Chosen shades stay in `rest` with a gap of 0. If that is the largest, every shade has its
    // entry.
    if (far.gap === 0) break;
    seen = palette.length;
    palette.push(far.shade);
  }
  const nearest = new Map(
    byUse.map((shade) => {
      const own = bytes(shade);
      let best = 0;
      for (let i = 1; i < palette.length; i += 1)
        if (distance(own, palette[i]) < distance(own, palette[best])) best = i;
      return [shade, best];
    }),
  );

  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header.set([8, 3, 0, 0, 0], 8);
  // Each row starts with a filter byte, left at 0 for none, hence the extra column.
  const rows = Buffer.alloc((width + 1) * height);
  for (let y = 0; y < height; y += 1)
    for (let x = 0; x < width; x += 1) rows[y * (width + 1) + 1 + x] = nearest.get(shades[y * width + x]);
  return Buffer.concat([
    Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]),
    chunk('IHDR', header),
    chunk('PLTE', Buffer.from(palette.flatMap((colour) => colour.slice(0, 3)))),
    chunk('tRNS', Buffer.from(palette.map((colour) => colour[3]))),
    chunk('IDAT', deflateSync(rows, { level: 9 })),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}
