import { readFileSync } from 'node:fs';
import { join } from 'node:path';

const family = join(import.meta.dirname, '../../node_modules/@phosphor-icons/core/assets');

export const ink = '#555B66';
export const faint = '#A6ABB5';
export const white = '#FFFFFF';
export const brand = '#74001A';
export const good = '#2B9A46';
export const warn = '#E88B00';
export const bad = '#E0352B';

const font = 'Noto Sans CJK SC';

const mix = (colour, share) =>
  `#${[1, 3, 5]
    .map((at) => Math.round(255 - (255 - Number.parseInt(colour.slice(at, at + 2), 16)) * share))
    .map((part) => part.toString(16).padStart(2, '0'))
    .join('')}`;

const bead = (x, y) => `<rect x="${x - 22}" y="${y - 14}" width="44" height="28" rx="14"/>`;
/**
 * Icons that the icon family lacks, drawn in its style: a box of 256, lines 16 wide with round ends, a transparent area
 * as the second tone.
 */
const own = {
  abacus: `<rect x="32" y="40" width="192" height="176" rx="8" opacity="0.2"/>
    <path d="M32 104H224M80 40V216M128 40V216M176 40V216" stroke="currentColor" stroke-width="10" fill="none"/>
    <rect x="32" y="40" width="192" height="176" rx="8" stroke="currentColor" stroke-width="16" fill="none"/>
    ${bead(80, 76)}${bead(128, 76)}${bead(176, 76)}${bead(80, 186)}${bead(128, 140)}${bead(176, 186)}`,
};

/** One icon of the family, `size` wide, with its top left corner at x, y. */
export function glyph(name, { weight = 'regular', colour = ink, size = 24, x = 0, y = 0, veil = 0.25 } = {}) {
  const file = weight === 'regular' ? name : `${name}-${weight}`;
  const inner = (own[name] ?? readFileSync(join(family, weight, `${file}.svg`), 'utf8'))
    .replace(/^<svg[^>]*>|<\/svg>\s*$/g, '')
    .replaceAll('opacity="0.2"', `opacity="${veil}"`)
    .replaceAll('currentColor', colour);
  return `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 256 256" fill="${colour}">${inner}</svg>`;
}

export const text = (words, { x, y, size, colour = ink, weight = 700, anchor = 'middle' }) =>
  `<text x="${x}" y="${y}" font-family="${font}" font-size="${size}" font-weight="${weight}" fill="${colour}" text-anchor="${anchor}">${words}</text>`;

const picture = (width, height, body, colours = 48) => ({ width, height, body, colours });

export { picture };

/** A plain icon, for bars, rows and buttons. */
export const line = (name, colour = ink, size = 24) =>
  picture(size, size, glyph(name, { colour, size, weight: 'regular' }), 24);
export const bold = (name, colour = ink, size = 24) =>
  picture(size, size, glyph(name, { colour, size, weight: 'bold' }), 24);
export const fill = (name, colour = ink, size = 24) =>
  picture(size, size, glyph(name, { colour, size, weight: 'fill' }), 24);
/** An icon in two tones of one colour, for group headings and the start of rows. */
export const duo = (name, colour = brand, size = 28) =>
  picture(size, size, glyph(name, { colour, size, weight: 'duotone' }));

/** A tile of the workbench: the icon on a soft background in the colour of its area. */
export const tile = (name, colour) =>
  picture(
    48,
    48,
    `<rect width="48" height="48" rx="15" fill="${mix(colour, 0.11)}"/>${glyph(name, { colour, size: 30, x: 9, y: 9, weight: 'duotone', veil: 0.3 })}`,
  );

/** A round button that floats above a list. */
export const floating = (name, colour = brand, size = 56) =>
  picture(
    size,
    size,
    `<circle cx="${size / 2}" cy="${size / 2 + 1.5}" r="${size / 2 - 3}" fill="#000" opacity="0.12"/>
     <circle cx="${size / 2}" cy="${size / 2}" r="${size / 2 - 3}" fill="${colour}"/>
     ${glyph(name, { colour: white, size: size * 0.46, x: size * 0.27, y: size * 0.27, weight: 'bold' })}`,
  );

/** A mark in the corner of a card that looks like a rubber stamp. */
export const stamp = (words, colour) =>
  picture(
    64,
    64,
    `<g transform="rotate(-18 32 32)">
       <circle cx="32" cy="32" r="28" fill="none" stroke="${colour}" stroke-width="1.6"/>
       <circle cx="32" cy="32" r="24.5" fill="none" stroke="${colour}" stroke-width="0.8" stroke-dasharray="2 2"/>
       <rect x="2" y="22.5" width="60" height="19" rx="3" fill="${white}" stroke="${colour}" stroke-width="1.6"/>
       ${text(words, { x: 32, y: 37, size: words.length > 3 ? 12.5 : 14, colour })}
     </g>`,
  );

/** The picture for an empty screen: one large icon on a cloud, with small marks around it. */
export const scene = (name, { colour = brand, mark, markColour = warn } = {}) =>
  picture(
    160,
    120,
    `<path d="M22 84c-12-4-14-22-1-28 1-17 19-26 33-18C62 18 96 14 108 34c18-6 35 8 31 24 14 4 13 25-2 27z" fill="${mix(colour, 0.07)}"/>
     <ellipse cx="80" cy="104" rx="44" ry="4.5" fill="${mix(colour, 0.12)}"/>
     <circle cx="30" cy="36" r="3" fill="${mix(colour, 0.25)}"/><circle cx="137" cy="42" r="2.2" fill="${mix(markColour, 0.6)}"/>
     <path d="M126 20v8M122 24h8" stroke="${mix(colour, 0.35)}" stroke-width="1.8" stroke-linecap="round"/>
     <path d="M24 68v6M21 71h6" stroke="${mix(markColour, 0.6)}" stroke-width="1.8" stroke-linecap="round"/>
     ${glyph(name, { colour, size: 76, x: 42, y: 28, weight: 'duotone', veil: 0.18 })}
     ${mark ? `<circle cx="111" cy="88" r="14" fill="${white}"/>${glyph(mark, { colour: markColour, size: 28, x: 97, y: 74, weight: 'fill' })}` : ''}`,
    96,
  );

/** The logo: an island above clear water, in a box 100 wide. */
export const islet = (land = white, water = '#F0C9A0') =>
  `<path d="M15 56C29 54 33 27 48 27S68 54 85 56z" fill="${land}"/>
   <circle cx="71" cy="27" r="6.5" fill="${water}"/>
   <path d="M15 66c7-5 12-5 18 0s12 5 18 0 12-5 18 0 11 5 16 0" fill="none" stroke="${land}" stroke-width="5" stroke-linecap="round"/>
   <path d="M29 79c6-4 10-4 15 0s10 4 15 0 8-4 12-1" fill="none" stroke="${water}" stroke-width="4.5" stroke-linecap="round"/>`;

export const logo = (size, { rounded = true, ground = brand, share = 1 } = {}) =>
  picture(
    size,
    size,
    `${ground ? `<rect width="${size}" height="${size}" rx="${rounded ? size * 0.23 : 0}" fill="${ground}"/>` : ''}
     <svg x="${(size * (1 - share)) / 2}" y="${(size * (1 - share)) / 2}" width="${size * share}" height="${size * share}" viewBox="0 0 100 100">${islet()}</svg>`,
    96,
  );
