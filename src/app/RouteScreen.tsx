import type { StackScreenProps } from '@react-navigation/stack';
import { type ComponentType, useCallback, useEffect, useMemo, useState } from 'react';
import { type HeaderOptions, NavigationProvider, type RouteRow } from '@/common/navigation';
import type { Wire } from '@/core/types';
import { headerOptions } from './headers';
import { screenNavigation } from './navigation';
import { LoadingScreen, UnavailableScreen } from './plainScreens';

type Props = StackScreenProps<Record<string, Wire>> & { row: RouteRow; isRoute: (name: string) => boolean };

// A screen that was shown once opens without a moment of loading the next time.
const loaded = new WeakMap<RouteRow, ComponentType<Wire>>();

/** Fetches a route's screen when it is first opened and hands it the navigation that screens know. */
export function RouteScreen({ row, isRoute, route, navigation: stack }: Props) {
  const [Screen, setScreen] = useState<ComponentType<Wire> | undefined>(() => loaded.get(row));
  const [failed, setFailed] = useState(false);

  const fetchScreen = useCallback(() => {
    setFailed(false);
    row.screen?.().then(
      (component) => {
        loaded.set(row, component);
        setScreen(() => component);
      },
      (error) => {
        console.warn(`"${route.name}" could not be loaded`, error);
        setFailed(true);
      },
    );
  }, [row, route.name]);
  useEffect(() => {
    if (!loaded.has(row)) fetchScreen();
  }, [row, fetchScreen]);

  const navigation = useMemo(() => screenNavigation(stack, route, isRoute), [stack, route, isRoute]);
  const setHeader = useCallback((own: HeaderOptions) => stack.setOptions(headerOptions(row, own)), [stack, row]);
  const frame = useMemo(() => ({ navigation, setHeader }), [navigation, setHeader]);

  return (
    <NavigationProvider frame={frame}>
      {Screen ? (
        <Screen navigation={navigation} params={navigation.state.params} />
      ) : row.screen && !failed ? (
        <LoadingScreen />
      ) : (
        <UnavailableScreen built={Boolean(row.screen)} onRetry={fetchScreen} onBack={() => navigation.goBack()} />
      )}
    </NavigationProvider>
  );
}
