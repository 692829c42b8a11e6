/*
 * Builds the app's stack of screens from the route table and reports its changes. A single
 * container reference, shared by the whole module, lets code outside any screen open routes and
 * lets the back key close them. Each change of state updates the count of open screens and the top
 * screen, then goes to the listener together with the state before it.
 */
import {
  createNavigationContainerRef,
  NavigationContainer,
  type NavigationState,
  StackActions,
} from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { setTopScreen } from '@/common/header/pageTitle';
import type { RouteRow } from '@/common/navigation';
import type { Wire } from '@/core/types';
import { onBackKey } from '@/platform/backKey';
import { setOpenScreens } from './browserBack';
import { swipeOptions } from './headers';
import { RouteScreen } from './RouteScreen';
import { routeTable } from './routeTable';
import { Stack } from './Stack';
import { type StackState, type StateListener, stackState } from './stackState';

const container = createNavigationContainerRef();
/** Routes without a screen are ignored, like unknown names. */
const openable = new Map(Object.entries(routeTable as Record<string, RouteRow>).filter(([, row]) => row.screen));
/**
 * A Map holds only what was put in, so inherited names such as "toString" are no routes.
 */
const isRoute = (name: string) => openable.has(name);

/** Opens a route from outside any screen. Returns false if there is no such route, or no navigator yet. */
export function openFromOutside(name: string, params?: Wire) {
  if (!isRoute(name) || !container.isReady()) return false;
  container.dispatch(StackActions.push(name, params));
  return true;
}

const screens = [...openable].map(([name, row]) => (
  <Stack.Screen key={name} name={name} options={swipeOptions(row)}>
    {(props) => <RouteScreen {...props} row={row} isRoute={isRoute} />}
  </Stack.Screen>
));

interface Props {
  onNavigationStateChange?: StateListener;
}

/** The stack of all screens after login. Needs a `key` per organisation, so that a switch starts over at Home. */
export function Navigator({ onNavigationStateChange }: Props) {
  const previous = useRef<StackState>(undefined);
  useEffect(() => {
    // At the bottom of the stack there is nothing to close, and false reports the key as not
    // handled.
    const end = onBackKey(() => {
      if (!container.canGoBack()) return false;
      container.goBack();
      return true;
    });
    // Both values are kept outside this component, so they are reset when it goes, as on a change
    // of `key`.
    return () => {
      end();
      setOpenScreens(1);
      setTopScreen();
    };
  }, []);
  return (
    <NavigationContainer
      ref={container}
      documentTitle={{ enabled: false }}
      onReady={() => {
        // `onStateChange` isn't called for the initial state; without this, the first change would
        // have no state before it.
        previous.current = stackState(container.getRootState() as NavigationState);
        setTopScreen(previous.current.routes.at(-1)?.key);
      }}
      onStateChange={(state) => {
        if (!state) return;
        const next = stackState(state as NavigationState);
        setOpenScreens(next.routes.length);
        setTopScreen(next.routes.at(-1)?.key);
        onNavigationStateChange?.(previous.current, next);
        // Only after the listener's call, which needs the old state.
        previous.current = next;
      }}
    >
      <Stack.Navigator initialRouteName="Home" screenOptions={{ headerShown: false, cardStyle: { flex: 1 } }}>
        {screens}
      </Stack.Navigator>
    </NavigationContainer>
  );
}
