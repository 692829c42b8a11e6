import type { StackScreenProps } from '@react-navigation/stack';
import { useCallback, useMemo } from 'react';
import { type HeaderOptions, NavigationProvider, type RouteRow } from '@/common/navigation';
import type { Wire } from '@/core/types';
import { Fetched } from './Fetched';
import { headerOptions } from './headers';
import { screenNavigation } from './navigation';
import { UnavailableScreen } from './plainScreens';
import { ScreenGuard } from './ScreenGuard';

type Props = StackScreenProps<Record<string, Wire>> & { row: RouteRow; isRoute: (name: string) => boolean };

/** Shows a route's screen and hands it the navigation that screens know. */
export function RouteScreen({ row, isRoute, route, navigation: stack }: Props) {
  const navigation = useMemo(() => screenNavigation(stack, route, isRoute), [stack, route, isRoute]);
  const setHeader = useCallback((own: HeaderOptions) => stack.setOptions(headerOptions(row, own)), [stack, row]);
  const frame = useMemo(() => ({ navigation, setHeader }), [navigation, setHeader]);
  const goBack = () => navigation.goBack();
  return (
    <NavigationProvider frame={frame}>
      <ScreenGuard onLeave={goBack}>
        {row.screen ? (
          <Fetched load={row.screen} props={{ navigation, params: navigation.state.params }} />
        ) : (
          <UnavailableScreen reason="unbuilt" onPress={goBack} />
        )}
      </ScreenGuard>
    </NavigationProvider>
  );
}
