import { stripPositions, valueAt } from './stripPositions';

const tabs = [60, 100, 80, 120].map((width, index, all) => ({
  x: all.slice(0, index).reduce((sum, each) => sum + each + 13, 0),
  width,
}));

test('halfway through a swipe the underline is halfway between its tabs', () => {
  const { left, width } = stripPositions({ tabs, barWidth: 200, contentWidth: 412, margin: 13 });
  expect([valueAt(left, 1), valueAt(left, 1.5), valueAt(left, 2)]).toEqual([73, 129.5, 186]);
  expect(valueAt(width, 1.5)).toBe(90);
});

test('the strip follows only when the tabs need more room than there is', () => {
  const wide = stripPositions({ tabs, barWidth: 500, contentWidth: 412, margin: 13 });
  expect([0, 1.3, 3].map((at) => valueAt(wide.scroll, at))).toEqual([0, 0, 0]);
  const narrow = stripPositions({ tabs, barWidth: 200, contentWidth: 412, margin: 13 });
  // The last tab ends at the right edge.
  expect([0, 1, 2, 3].map((at) => valueAt(narrow.scroll, at))).toEqual([0, 0, expect.closeTo(202.9), 212]);
});

test('a single tab has its underline', () => {
  const { left, width } = stripPositions({ tabs: [{ x: 5, width: 60 }], barWidth: 200, contentWidth: 73, margin: 13 });
  expect([valueAt(left, 0), valueAt(width, 0)]).toEqual([5, 60]);
});
