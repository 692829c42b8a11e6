import { upright } from '@/platform/startWindow';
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
