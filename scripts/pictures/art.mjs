// Large drawings: empty states, the pages of the guide, the sample advertisement, the app's icons.
import { brand, glyph, good, islet, logo, picture, scene, text, warn, white } from './draw.mjs';

/**
 * Without a `scale` these are drawn at three times their box of 160 by 120, so 480 by 360 pixels.
 * The list of pictures writes keys without quotes, so each must be a valid identifier.
 */
export const art = {
  nothing: scene('tray'),
  noResult: scene('magnifying-glass'),
  noNetwork: scene('cloud-slash', { mark: 'warning-circle' }),
  noRight: scene('lock-key'),
  failed: scene('plugs', { mark: 'warning-circle' }),
  done: scene('clipboard-text', { mark: 'check-circle', markColour: good }),
  notifications: scene('bell-ringing'),
  camera: scene('camera'),
  microphone: scene('microphone'),
  img_person: scene('user-circle'),
};

const cream = '#FDF7F3';
const blush = '#F8E6E2';

/**
 * The shadow is the same shape 5 lower, painted first so that the white covers all but its lower
 * edge. The inner svg makes `body` count from the card's corner and cuts off what reaches beyond
 * the card.
 */
const card = (x, y, width, height, body = '') =>
  `<rect x="${x}" y="${y + 5}" width="${width}" height="${height}" rx="18" fill="${brand}" opacity="0.07"/>
   <rect x="${x}" y="${y}" width="${width}" height="${height}" rx="18" fill="${white}"/>
   <svg x="${x}" y="${y}" width="${width}" height="${height}">${body}</svg>`;
/**
 * Half of the shorter side as radius rounds the ends of upright bars too: the strip of a lesson, 4
 * by 38, gets 2.
 */
const bar = (x, y, width, colour = '#E9E3E3', height = 8) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${Math.min(width, height) / 2}" fill="${colour}"/>`;
/**
 * The icon takes 60% of the tile and leaves 20% on each side: in a tile of 50 it is 30 wide, 10
 * from the edge.
 */
const chip = (name, colour, x, y, size = 52) =>
  `<rect x="${x}" y="${y}" width="${size}" height="${size}" rx="${size * 0.3}" fill="${colour}" opacity="0.12"/>
   ${glyph(name, { colour, size: size * 0.6, x: x + size * 0.2, y: y + size * 0.2, weight: 'duotone', veil: 0.3 })}`;

// Each drawing fills a box 300 wide and 260 high.
const desk = card(
  30,
  10,
  240,
  240,
  `${bar(20, 22, 84, brand, 10)}${bar(20, 42, 130)}
   ${[
     ['notebook', '#2F7DE1'],
     ['stamp', '#A3314B'],
     ['bell', '#E0701A'],
     ['student', '#0E9384'],
     ['calendar-dots', '#4B5BD6'],
     ['megaphone', '#E0701A'],
     ['package', '#9A6237'],
     ['chart-bar', '#0C86B8'],
     ['medal', '#D6457F'],
   ]
     .map(([name, colour], i) => chip(name, colour, 20 + (i % 3) * 74, 66 + Math.floor(i / 3) * 57, 50))
     .join('')}`,
);
/**
 * `top` counts from the card's upper edge. The chip starts at 178, so `width` must stay below 142
 * for the upper bar, which starts at 36, not to run into it.
 */
const lesson = (top, colour, name, width) =>
  `${bar(20, top + 6, 4, colour, 38)}${bar(36, top + 10, width, '#CFC6C7', 10)}${bar(36, top + 30, width * 0.62)}${chip(name, colour, 178, top + 4, 42)}`;
/**
 * The tick is 16 wide at 112, 26, so its middle is 120, 34, just that of the third circle (34 + 2
 * * 43). If another day is highlighted, the tick must move along by 43 a day.
 */
const timetable =
  card(
    30,
    10,
    240,
    240,
    `${[0, 1, 2, 3, 4]
      .map((day) => `<circle cx="${34 + day * 43}" cy="34" r="15" fill="${day === 2 ? brand : '#F4EFEF'}"/>`)
      .join('')}
     ${glyph('check', { colour: white, size: 16, x: 112, y: 26, weight: 'bold' })}
     ${lesson(68, '#0E9384', 'abacus', 112)}${lesson(122, '#E0701A', 'pen-nib', 92)}${lesson(176, '#7A5AF0', 'brain', 120)}`,
  ) + glyph('sparkle', { colour: warn, size: 34, x: 254, y: 0, weight: 'fill' });
/**
 * The cards are shifted against each other, and the heart and the star fill the two corners this
 * leaves free: right of the upper card and left of the lower one.
 */
const talk =
  card(
    10,
    20,
    196,
    92,
    `${chip('chalkboard-teacher', '#0E9384', 18, 20, 52)}${bar(86, 28, 90, '#CFC6C7', 10)}${bar(86, 48, 64)}`,
  ) +
  card(
    94,
    130,
    196,
    92,
    `${bar(20, 28, 90, '#CFC6C7', 10)}${bar(20, 48, 60)}${chip('house-line', '#D6457F', 126, 20, 52)}`,
  ) +
  glyph('heart', { colour: '#D6457F', size: 40, x: 226, y: 66, weight: 'fill' }) +
  glyph('star', { colour: warn, size: 34, x: 34, y: 172, weight: 'fill' });

/**
 * A wave around `top`: `t` mirrors the first curve, so the left half rises and the right half
 * dips. A curve reaches half the height of its control point, so at a width of 414 the crest is
 * about 27 above `top`.
 */
const hill = (width, height, top, colour) =>
  `<path d="M0 ${top}q${width * 0.25} ${-width * 0.13} ${width * 0.5} 0t${width * 0.5} 0V${height}H0z" fill="${colour}"/>`;

/**
 * Later shapes cover earlier ones, so the hills go from the farthest to the nearest, each starting
 * lower than the one before.
 */
const page = (drawing, title, words, tall) => {
  const height = tall ? 896 : 736;
  // Drawing and words hang on `top`, the hills on `height`. On the short page the words stand at
  // 56 + 348 = 404 and the first crest is at about 459; a larger `top` uses up this gap.
  const top = tall ? 108 : 56;
  return {
    ...picture(
      414,
      height,
      `<rect width="414" height="${height}" fill="${cream}"/>
       <circle cx="346" cy="${top + 20}" r="150" fill="${blush}" opacity="0.6"/><circle cx="40" cy="${top + 230}" r="90" fill="${blush}" opacity="0.5"/>
       ${hill(414, height, height * 0.66, '#F3D5D1')}${hill(414, height, height * 0.7, '#C77F88')}${hill(414, height, height * 0.74, brand)}
       <svg x="57" y="${top}" width="300" height="260">${drawing}</svg>
       ${text(title, { x: 207, y: top + 316, size: 27, colour: brand })}
       ${text(words, { x: 207, y: top + 348, size: 15.5, colour: '#7B6468', weight: 400 })}`,
      128,
    ),
    scale: 2,
  };
};

/**
 * The order gives the numbers in the file names. SVG text doesn't wrap, so a line must fit into
 * 414: at most 15 full-width characters in a title (27 each) and 26 below it (15.5 each).
 */
const pages = [
  [desk, '一个工作台，办完一天的事', '教务、招生、审批、库存，常用的都在手边'],
  [timetable, '课表清楚，上课不慌', '排课、点名、课堂表现和作业，一节课一页看完'],
  [talk, '老师和家长，离得更近', '孩子的每一点进步，当天就能看到'],
];
/**
 * `flatMap` removes one level of nesting, so that `fromEntries` gets pairs of key and picture. The
 * first page yields guide01_iphone and guide01_iphonex.
 */
export const guide = Object.fromEntries(
  pages.flatMap(([drawing, title, words], i) => [
    [`guide0${i + 1}_iphone`, page(drawing, title, words, false)],
    [`guide0${i + 1}_iphonex`, page(drawing, title, words, true)],
  ]),
);

/** The splash advertisement of the development back end. */
const advertisement = {
  ...picture(
    414,
    776,
    `<rect width="414" height="776" fill="${brand}"/><circle cx="330" cy="150" r="210" fill="${white}" opacity="0.05"/><circle cx="330" cy="150" r="130" fill="${white}" opacity="0.05"/>
     ${text('春季班', { x: 207, y: 190, size: 60, colour: white })}${text('开始报名', { x: 207, y: 262, size: 60, colour: '#F0C9A0' })}
     ${text('珠心算 · 练字 · 绘画 · 全脑训练', { x: 207, y: 312, size: 17, colour: white, weight: 400 })}
     <svg x="57" y="360" width="300" height="300" viewBox="0 0 100 100">${islet()}</svg>
     <rect x="127" y="672" width="160" height="46" rx="23" fill="${white}"/>${text('了解详情', { x: 207, y: 701, size: 17, colour: brand })}`,
    64,
  ),
  scale: 2,
};

/**
 * The sizes given below are final pixels. Without this, the default scale of 3 would turn an icon
 * of 1024 into one of 3072.
 */
const exact = (drawn) => ({ ...drawn, scale: 1 });
/** Used by the app's configuration and by servers, not by screens. */
export const app = {
  icon: exact(logo(1024, { rounded: false, share: 0.82 })),
  'adaptive-foreground': exact(logo(1024, { ground: null, share: 0.56 })),
  splash: exact(logo(512, {})),
  favicon: exact(logo(96, {})),
  advertisement,
};
