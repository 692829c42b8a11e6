/*
 * Merges the header settings of a route with those its screen has set, and turns the route's swipe
 * setting into gesture options.
 */
import type { StackNavigationOptions } from '@react-navigation/stack';
import type { HeaderOptions, RouteRow } from '@/common/navigation';
import { QKI18n } from '@/core/text';

/**
 * '' and undefined are returned as they are: after `??` in `headerOptions`, '' still hides the
 * title of the screen, while undefined gives way to it.
 */
export const routeTitle = ({ title }: RouteRow) =>
  title ? ('key' in title ? QKI18n.get(title.key) : title.text) : title;

/** The header options of a screen. Those of its route take precedence. */
export const headerOptions = (row: RouteRow, own: HeaderOptions) => ({
  ...own,
  headerShown: row.header !== 'none' && own.shown !== false,
  title: routeTitle(row) ?? own.title ?? '',
});

export const swipeOptions = ({ swipe }: Partial<RouteRow>): StackNavigationOptions =>
  swipe === undefined ? {} : { gestureEnabled: swipe, gestureResponseDistance: 20 };
