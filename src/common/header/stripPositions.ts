export interface TabLayout {
  x: number;
  width: number;
}

/** The ranges of an animated interpolation. The input is a page position: 1.5 is halfway from page 1 to page 2. */
interface Bends {
  inputRange: number[];
  outputRange: number[];
}

interface Strip {
  tabs: readonly TabLayout[];
  barWidth: number;
  contentWidth: number;
  margin: number;
}

/** How far the tab bar is scrolled so that the tab is centred and the next one is visible. */
function offsetOf({ tabs, barWidth, contentWidth, margin }: Strip, index: number): number {
  if (index === 0) return 0;
  const { x, width } = tabs[index]!;
  const next = tabs[index + 1]?.width ?? 0;
  const isLast = index === tabs.length - 1;
  if (x + width + next + 2 * margin >= contentWidth) {
    return x - (barWidth - (width + (isLast ? margin : next + 1.3 * margin)));
  }
  return Math.max(0, x - (barWidth - (width + margin) + (next + 2 * margin)) / 2);
}

/** The positions of the underline and of the scrolled tab bar while the user swipes from page to page. */
export function stripPositions(strip: Strip): { left: Bends; width: Bends; scroll: Bends } {
  const { tabs, barWidth, contentWidth } = strip;
  // An interpolation needs two points, even with a single tab.
  const drawn = tabs.length === 1 ? [tabs[0]!, { x: 0, width: 0 }] : tabs;
  const inputRange = drawn.map((_, index) => index);
  const fits = contentWidth <= barWidth;
  return {
    left: { inputRange, outputRange: drawn.map(({ x }) => x) },
    width: { inputRange, outputRange: drawn.map(({ width }) => width) },
    scroll: fits
      ? { inputRange: [-1, 0], outputRange: [-40, 0] }
      : { inputRange: [-1, ...tabs.keys()], outputRange: [-40, ...tabs.map((_, index) => offsetOf(strip, index))] },
  };
}

/** The interpolated value at a page position. Outside the range it stays constant. */
export function valueAt({ inputRange, outputRange }: Bends, position: number): number {
  const after = inputRange.findIndex((point) => point >= position);
  if (after === 0) return outputRange[0]!;
  if (after < 0) return outputRange.at(-1)!;
  const [from, to] = [inputRange[after - 1]!, inputRange[after]!];
  const share = (position - from) / (to - from);
  return outputRange[after - 1]! + share * (outputRange[after]! - outputRange[after - 1]!);
}
