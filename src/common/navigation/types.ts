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
  /** One for each opened screen; hand it to a screen you open so that it can go back past both. */
  key: string;
  routeName: Name;
  params: AppRoutes[Name];
}

/** What every screen gets as `navigation`. */
export interface Navigation<Name extends RouteName = RouteName> {
  state: RouteState<Name>;
  /** Opens a further screen, also when the route is open already. An unknown name is logged and does nothing. */
  navigate<Target extends RouteName>(name: Target, ...params: ParamsOf<AppRoutes[Target]>): void;
  /** `navigate` for names that come from data, such as the workbench's menu. */
  open(name: string, params?: Wire, onUnknown?: () => void): void;
  /** Goes back to the topmost open screen of that route with new parameters; opens one when there is none. */
  returnTo<Target extends RouteName>(name: Target, ...params: ParamsOf<AppRoutes[Target]>): void;
  /** Opens a screen in place of all that are open: the way back from it leads to Home. */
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
  /** A swipe from the left edge closes the screen. Absent: the navigator's own way. */
  swipe?: boolean;
  /** Looked up by key, fixed, '' for none, or absent: then the screen names itself with `useHeader`. */
  title?: { key: string } | { text: string } | '';
  /** Absent for a name that is only registered: opening it does what opening an unknown name does. */
  screen?: () => Promise<ComponentType<Props>>;
}

/** What a screen says of its own header. Where the route says something too, the route wins. */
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

/** A feature's screens come together when the first of them opens: `const of = screensOf(() => import('./screens'))`, then `screen: of('Setting')`. */
export const screensOf =
  <Screens>(load: () => Promise<Screens>) =>
  <Name extends keyof Screens>(name: Name) =>
  () =>
    load().then((screens) => screens[name]);
