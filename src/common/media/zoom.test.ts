import { held, whole, zoomAt } from './zoom';

const frame = { width: 300, height: 600 };
const landscape = { width: 3000, height: 1500 };

test('the point between the fingers stays in place while zooming', () => {
  const once = zoomAt(whole, 2, { x: 50, y: -20 });
  expect(once).toEqual({ scale: 2, x: -50, y: 20 });
  expect(zoomAt(once, 0.5, { x: 50, y: -20 })).toEqual(whole);
  expect(zoomAt(whole, 0.1, { x: 50, y: 0 })).toEqual(whole);
});

test('there is no gap between the edges of the zoomed picture and the frame', () => {
  // 300 x 150 in the frame: at twice that size it is wider than the frame but still lower.
  expect(held({ scale: 2, x: 400, y: 90 }, frame, landscape)).toEqual({ scale: 2, x: 150, y: 0 });
  expect(held({ scale: 1, x: -7, y: 7 }, frame, landscape)).toEqual(whole);
});
