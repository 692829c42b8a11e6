import type { StackNavigationOptions } from '@react-navigation/stack';
import type { HeaderOptions, HeaderVariant, RouteRow } from '@/common/navigation';
import { QKColors, QKWHs } from '@/common/theme';
import { QKI18n } from '@/core/text';

interface Bar {
  fontWeight?: 'normal';
  borderBottomWidth: number;
  borderColor: string;
  paddingRight?: number;
}

const standard: Bar = { fontWeight: 'normal', borderBottomWidth: 0.7, borderColor: QKColors.splitlineColor };
const defaultWeight: Bar = { borderBottomWidth: 0.7, borderColor: QKColors.headerBorder };

const bars: Record<Exclude<HeaderVariant, 'none' | 'own'>, Bar> = {
  standard,
  borderless: { ...standard, borderBottomWidth: 0 },
  defaultWeight,
  padded: { ...defaultWeight, paddingRight: QKWHs.block_margin },
  greyLine: { ...defaultWeight, borderColor: '#b2b2b2' },
};

const titleOf = (title: RouteRow['title']) => {
  if (!title) return '';
  return 'key' in title ? QKI18n.get(title.key) : title.text;
};

/** The header of a screen: what the screen says of it, with what its route says laid over. */
export function headerOptions(row: RouteRow, own: HeaderOptions): StackNavigationOptions {
  const bar = row.header === 'none' ? undefined : row.header === 'own' ? standard : bars[row.header];
  return {
    headerShown: Boolean(bar) && own.shown !== false,
    title: row.title === undefined ? (own.title ?? '') : titleOf(row.title),
    headerTintColor: QKColors.AppMainColor,
    headerTitleAlign: 'center',
    headerBackButtonDisplayMode: 'minimal',
    headerBackAccessibilityLabel: '返回',
    headerTitleStyle: { color: 'black', fontSize: 17, ...(bar?.fontWeight && { fontWeight: bar.fontWeight }) },
    headerStyle: {
      backgroundColor: QKColors.whiteBackground,
      shadowOpacity: 0,
      elevation: 0,
      ...(bar && { borderBottomWidth: bar.borderBottomWidth, borderColor: bar.borderColor }),
    },
    ...(bar?.paddingRight && { headerRightContainerStyle: { paddingRight: bar.paddingRight } }),
    headerRight: own.headerRight,
    ...(own.headerLeft && { headerLeft: own.headerLeft }),
    ...(row.swipe !== undefined && { gestureEnabled: row.swipe, gestureResponseDistance: 20 }),
  };
}
