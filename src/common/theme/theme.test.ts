/*
 * Tests the rules behind the theme's numbers with invented devices and windows, so the results
 * don't depend on where the tests run. The last test computes contrasts from the real colours, so
 * a changed tone can fail it.
 */
import { upright } from '@/platform/startWindow';
import { QKColors, tone } from './colors';
import { columnWidth, type Device } from './device';
import { fontSizesFor, sizesFor } from './metrics';

const on = (os: string, width: number, isPad = false): Device => ({ os, width, isPad, height: 800 });

test.each([
  [on('ios', 375), { scale_rx: 1, header_height: 64, block_margin: 13, buttonHeight: 46 }, { normal: 14 }],
  [
    on('android', 360),
    { scale_rx: 0.96, header_height: 56, block_margin: 12, buttonHeight: 44, radius_icon: 134, session_user_photo: 45 },
    { normal: 13, listheader: 15, title: 19 },
  ],
  [
    on('ios', 414),
    { scale_rx: 1.104, block_margin: 14, buttonHeight: 51, radius_icon: 155 },
    { normal: 15, listheader: 18, title: 22 },
  ],
  [on('android', 800), { header_height: 56 }, { normal: 30 }],
  [on('ios', 768, true), { scale_rx: 1.024, buttonHeight: 47 }, { normal: 14 }],
])('sizes follow the width of the window: %j', (device, sizes, fonts) => {
  expect(sizesFor(device)).toMatchObject(sizes);
  expect(fontSizesFor(device)).toMatchObject(fonts);
});

test('a wide browser window shows a column as wide as a phone, a narrow one and a tablet are filled', () => {
  expect(columnWidth('web', 1440)).toBe(414);
  expect(columnWidth('web', 390)).toBe(390);
  expect(columnWidth('android', 800)).toBe(800);
});

test('a phone that is held sideways when the app starts has its usual sizes', () => {
  const held = { width: 375, height: 812 };
  expect(upright({ width: 812, height: 375 })).toEqual(held);
  expect(upright(held)).toEqual(held);
});

/**
 * The relative luminance of WCAG, from 0 for black to 1 for white. It expects `#RRGGBB`: the
 * slices start at 1, 3 and 5 to skip the `#`.
 */
const luminance = (colour: string) => {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((at) => {
    const value = Number.parseInt(colour.slice(at, at + 2), 16) / 255;
    return value <= 0.03928 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
};

test.each([
  ['placeholder', [tone.field, tone.pressed, tone.brandSoft, tone.dangerSoft]],
  ['link', []],
  ['info', [tone.infoSoft]],
  ['success', [tone.successSoft]],
  ['warning', [tone.warningSoft]],
  ['danger', [tone.dangerSoft]],
] as const)('text in the colour %s is readable on its backgrounds', (name, grounds) => {
  // The ratio assumes that the background is the lighter of the two; a darker one gives less than
  // 1 and fails. Black on white would be 1.05 / 0.05 = 21.
  for (const ground of ['#FFFFFF', QKColors.bodybj, ...grounds])
    expect((luminance(ground) + 0.05) / (luminance(tone[name]) + 0.05)).toBeGreaterThanOrEqual(4.5);
});
