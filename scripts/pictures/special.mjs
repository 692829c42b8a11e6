// Pictures with unusual sizes or shapes.
import { brand, glyph, picture, text, white } from './draw.mjs';

/** The back arrow of iOS, in a box of 12 by 20. */
export const returnArrow = (colour) =>
  picture(
    12,
    20,
    `<path d="M10.2 1.8 2 10l8.2 8.2" fill="none" stroke="${colour}" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round"/>`,
    16,
  );

/**
 * The radius of 3.6 leaves a margin of 0.4 on each side of the box.
 */
export const solidDot = picture(8, 8, `<circle cx="4" cy="4" r="3.6" fill="${brand}"/>`, 16);

/**
 * The plus is centred by its offset: (70 - 36) / 2 = 17. Change size, x and y together.
 */
export const addTile = picture(
  70,
  70,
  `<rect width="70" height="70" rx="8" fill="#CCCCCC"/>${glyph('plus', { colour: white, size: 36, x: 17, y: 17, weight: 'bold' })}`,
  16,
);

/**
 * The shoulders reach down to 92, below the box, so that the clip path cuts them off along the
 * disc.
 */
export const person = picture(
  88,
  88,
  `<defs><clipPath id="disc"><circle cx="44" cy="44" r="44"/></clipPath></defs>
   <g clip-path="url(#disc)"><rect width="88" height="88" fill="#E9ECF1"/>
   <circle cx="44" cy="35" r="15.5" fill="#B4BBC8"/><path d="M12 92c0-22 14-35 32-35s32 13 32 35z" fill="#B4BBC8"/></g>`,
  24,
);

/** Hangs from the bottom edge of a dialog: a line with a cross in a ring. */
export const closeButton = picture(
  30,
  110,
  `<path d="M15 0v80" stroke="${white}" stroke-width="1.4"/>
   <circle cx="15" cy="95" r="13.8" fill="none" stroke="${white}" stroke-width="1.6"/>
   <path d="m10 90 10 10m0-10-10 10" stroke="${white}" stroke-width="1.8" stroke-linecap="round"/>`,
  16,
);

/** A note with an arrow towards the control above it, on a dimmed screen. */
export const hint = (words, side) => {
  // The two positions mirror each other about the middle of the box, 240 - 44 = 196. Any side
  // other than 'right' gives the left one.
  const at = side === 'right' ? 196 : 44;
  // The tail starts nearer the middle than the tip: on the right at 196 - 34 = 162, on the left at
  // 44 + 34 = 78.
  const turn = side === 'right' ? -34 : 34;
  return picture(
    240,
    88,
    `<path d="M${at + turn} 52C${at + turn * 0.3} 50 ${at} 36 ${at} 10" fill="none" stroke="${white}" stroke-width="2" stroke-linecap="round" stroke-dasharray="5 4.5"/>
     <path d="m${at - 6} 15 6-9 6 9" fill="none" stroke="${white}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"/>
     ${text(words, { x: 120, y: 76, size: 16, colour: white, weight: 500 })}`,
    16,
  );
};

/**
 * The outline is inset by 1, so that its stroke of 1.5 stays within the box. A radius of 19, half
 * the height of 38, makes the ends round.
 */
export const hintButton = picture(
  120,
  40,
  `<rect x="1" y="1" width="118" height="38" rx="19" fill="none" stroke="${white}" stroke-width="1.5"/>
   ${text('我知道了', { x: 60, y: 25.5, size: 15, colour: white, weight: 500 })}`,
  16,
);

/**
 * Three bands, each filled from its wavy top down to the bottom edge. They overlap, so the colour
 * grows stronger downwards. The pictures below call this while the module loads, so it has to be
 * defined before them.
 */
const waves = (width, height, colour) =>
  [0.55, 0.72, 0.88]
    .map((top, i) => {
      const y = height * top;
      const rise = height * 0.09;
      const step = width / 4;
      // Each curve is one crest or trough, a quarter of the width long. Adding i to n flips the
      // direction from band to band: the first band starts upwards, the second downwards. The
      // control point lies at the full rise, so a curve reaches just half of it: for a height of
      // 120 that is 5.4 of 10.8.
      const crests = [0, 1, 2, 3].map((n) => `q${step / 2} ${(n + i) % 2 ? rise : -rise} ${step} 0`).join('');
      return `<path d="M0 ${y}${crests}V${height}H0z" fill="${colour}" opacity="${0.06 + i * 0.03}"/>`;
    })
    .join('');

export const classGround = picture(
  345,
  120,
  `<rect width="345" height="120" rx="12" fill="#FBF3F4"/><circle cx="300" cy="30" r="46" fill="${brand}" opacity="0.05"/>
   <g>${waves(345, 120, brand)}</g>`,
  32,
);

/**
 * Both circles share a centre, so the inner one looks brighter where they overlap. The outer one
 * runs past the top and right edges.
 */
export const topBanner = picture(
  375,
  150,
  `<rect width="375" height="150" fill="${brand}"/><circle cx="318" cy="36" r="70" fill="${white}" opacity="0.06"/>
   <circle cx="318" cy="36" r="40" fill="${white}" opacity="0.07"/>${waves(375, 150, white)}`,
  48,
);
