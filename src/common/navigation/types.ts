import type { ComponentType, ReactNode } from 'react';
import type { Wire } from '@/core/types';

/**
 * Every route with its parameters. Each feature adds its own:
 * `declare module '@/common/navigation/types' { interface AppRoutes extends ClassesRoutes {} }`
 */
// biome-ignore lint/suspicious/noEmptyInterface: the features fill it
export interface AppRoutes {}

export type RouteName = keyof AppRoutes;

/** Parameters may be left out where a route has none or only optional ones. */
type ParamsOf<Params> = undefined extends Params ? [params?: Params] : [params: Params];

interface RouteState<Name extends RouteName = RouteName> {
  /** Unique for each open screen. A screen opened with it as a parameter can close both: `goBack(key)`. */
  key: string;
  routeName: Name;
  params: AppRoutes[Name];
}

/** What every screen gets as `navigation`. */
export interface Navigation<Name extends RouteName = RouteName> {
  state: RouteState<Name>;
  /** Opens another screen, even if the route is open already. Unknown names are only logged. */
  navigate<Target extends RouteName>(name: Target, ...params: ParamsOf<AppRoutes[Target]>): void;
  /** `navigate` for names from data, such as the workbench's menu. */
  open(name: string, params?: Wire, onUnknown?: () => void): void;
  /** Goes back to the topmost open screen of that route, with new parameters. Opens one if there is none. */
  returnTo<Target extends RouteName>(name: Target, ...params: ParamsOf<AppRoutes[Target]>): void;
  /** Replaces all open screens but Home by this one. */
  openOverHome<Target extends RouteName>(name: Target, ...params: ParamsOf<AppRoutes[Target]>): void;
  /**
   * Without an argument closes this screen, with null the one on top, with a key the screen of that key; each with
   * everything above it. Does nothing when that screen is closed already.
   */
  goBack(key?: string | null): void;
  setParams(params: Partial<AppRoutes[Name]>): void;
  addListener(event: 'didFocus' | 'willBlur', callback: () => void): { remove(): void };
}

export interface ScreenProps<Name extends RouteName> {
  navigation: Navigation<Name>;
  /** Short for `navigation.state.params`. */
  params: AppRoutes[Name];
}

/** The bar on top. 'borderless': without its line. 'none': the screen draws its own. */
type HeaderVariant = 'standard' | 'borderless' | 'none';

export interface RouteRow<Props = Wire> {
  header: HeaderVariant;
  /** A swipe from the left edge closes the screen. Absent: the navigator's default. */
  swipe?: boolean;
  /** `key` is translated, `text` is fixed, '' is none. Absent: the screen sets its title with `useHeader`. */
  title?: { key: string } | { text: string } | '';
  /** Routes without a screen are ignored, like unknown names. */
  screen?: () => Promise<ComponentType<Props>>;
}

/** The header options that a screen sets. Those of its route take precedence. */
export interface HeaderOptions {
  title?: string;
  headerRight?: () => ReactNode;
  headerLeft?: () => ReactNode;
  /** False hides the bar. */
  shown?: boolean;
  /** A swipe from the left edge closes the screen. */
  swipe?: boolean;
}

/** A feature's routes: a screen too few, a wrong name or a screen with other parameters is a compile error. */
export const routes = <Routes extends object>(
  rows: {
    [Name in keyof Routes]: RouteRow<ScreenProps<Name & RouteName>>;
  },
) => rows;

/**
 * Loads all screens of a feature when the first of them opens: `const of = screensOf(() => import('./screens'))`, then
 * `screen: of('Setting')`.
 */
export const screensOf =
  <Screens>(load: () => Promise<Screens>) =>
  <Name extends keyof Screens>(name: Name) =>
  () =>
    load().then((screens) => screens[name]);
