/*
 * Translates the calls that screens make into actions on the stack navigator. Opening pushes one
 * route, while going back further or rebuilding the stack resets it to a new list of routes, with
 * `index` on the last one.
 */
import { CommonActions, type NavigationState, StackActions } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import type { Navigation } from '@/common/navigation';
import type { Wire } from '@/core/types';

type Stack = StackNavigationProp<Record<string, Wire>>;
interface OpenRoute {
  key: string;
  name: string;
  params?: Wire;
}

/** The stack without the route at `from` and everything above it. The first screen always stays. */
const cutAt = (state: NavigationState, from: number) =>
  CommonActions.reset(from > 0 ? { ...state, routes: state.routes.slice(0, from), index: from - 1 } : state);

/** A second tap within this time doesn't open the screen again. */
const DOUBLE_TAP_MS = 600;

/** Implements the `navigation` of our screens with that of the stack navigator. */
export function screenNavigation(stack: Stack, route: OpenRoute, known: (name: string) => boolean): Navigation {
  // Shared by `navigate`, `open` and the fallback of `returnTo`. It starts empty with each call of
  // `screenNavigation`, so a repeated tap is recognised only through the same returned object.
  let opened = { name: '', at: 0 };
  const open = (name: string, params?: Wire, onUnknown?: () => void) => {
    if (!known(name)) return onUnknown ? onUnknown() : console.warn(`There is no route "${name}"`);
    // Once this screen has focus again, the same name may be pushed at once, even within the time
    // limit.
    if (opened.name === name && Date.now() - opened.at < DOUBLE_TAP_MS && !stack.isFocused()) return;
    opened = { name, at: Date.now() };
    stack.dispatch(StackActions.push(name, params));
  };
  return {
    state: { key: route.key, routeName: route.name as never, params: (route.params ?? {}) as never },
    navigate: (name, ...[params]) => open(name, params),
    open,
    // With routes A, B, C, D, returning to B gives `at` 1 and leaves A, B. B keeps its key but its
    // params are replaced, not merged.
    returnTo: (name, ...[params]) => {
      const { routes } = stack.getState();
      const at = routes.findLastIndex((one) => one.name === name);
      if (at < 0) return open(name, params);
      stack.dispatch((state) => {
        const kept = state.routes.slice(0, at + 1).map((one, i) => (i === at ? { ...one, params } : one));
        return CommonActions.reset({ ...state, routes: kept, index: at } as Wire);
      });
    },
    openOverHome: (name, ...[params]) =>
      stack.dispatch((state) =>
        CommonActions.reset({ ...state, routes: [state.routes[0], { name, params }], index: 1 } as Wire),
      ),
    // Without a key this closes the calling screen and what lies above it; `null` closes the
    // topmost. An unknown key gives -1 and does nothing, like the first route at 0.
    goBack: (key = route.key) => {
      const { routes } = stack.getState();
      const at = key === null ? routes.length - 1 : routes.findIndex((one) => one.key === key);
      if (at > 0) stack.dispatch((state) => cutAt(state, at));
    },
    setParams: (params) => stack.setParams(params as Wire),
    addListener: (event, callback) => {
      const remove = stack.addListener(event === 'didFocus' ? 'focus' : 'blur', callback);
      return { remove };
    },
  };
}
