/*
 * Puts a route's screen into its frame: header, page, error guard and a guard against double taps.
 * The screen's code is fetched when it is first needed, and the screen gets a `navigation` made
 * from the library's stack and route. Header options set by the screen are kept in the frame
 * around it, so they redraw the bar and not the screen.
 */
import { NavigationContext } from '@react-navigation/native';
import type { StackScreenProps } from '@react-navigation/stack';
import { type ReactNode, use, useEffect, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Page } from '@/common/controls/Page';
import { SecondTapGuard } from '@/common/dialog/SecondTapGuard';
import { ScreenBar } from '@/common/header/ScreenBar';
import { Fetched } from '@/common/later';
import { type HeaderOptions, type Navigation, NavigationProvider, type RouteRow } from '@/common/navigation';
import type { Wire } from '@/core/types';
import { headerOptions, routeTitle, swipeOptions } from './headers';
import { screenNavigation } from './navigation';
import { ScreenGuard } from './ScreenGuard';

type Props = StackScreenProps<Record<string, Wire>> & { row: RouteRow; isRoute: (name: string) => boolean };

/** Renders the screen of a route, with its header and our own `navigation`. */
export function RouteScreen({ row, isRoute, route, navigation: stack }: Props) {
  // Stays the same object until the route changes, for instance by new parameters, so effects that
  // depend on it don't run on each render.
  const navigation = useMemo(() => screenNavigation(stack, route, isRoute), [stack, route, isRoute]);
  const goBack = () => navigation.goBack();
  return (
    <Frame row={row} navigation={navigation}>
      <ScreenGuard onLeave={goBack}>
        <Fetched load={row.screen!} props={{ navigation, params: navigation.state.params }} />
      </ScreenGuard>
    </Frame>
  );
}

/** Holds the header's state: `useHeader` must not render the screen again, which would call it again, endlessly. */
function Frame({ row, navigation, children }: { row: RouteRow; navigation: Navigation; children: ReactNode }) {
  const [own, setHeader] = useState<HeaderOptions>({});
  // Leaves out `own` on purpose: a new header then changes neither this context value nor
  // `children`, and the screen isn't rendered again.
  const frame = useMemo(() => ({ navigation, setHeader, title: routeTitle(row) }), [navigation, row]);
  const stack = use(NavigationContext);
  useEffect(() => {
    // Undefined means that the screen has set nothing, and the option from the route table stays.
    // False is a setting and gets through.
    if (own.swipe !== undefined) stack?.setOptions(swipeOptions({ swipe: own.swipe }));
  }, [stack, own.swipe]);
  const { headerShown, title, headerLeft, headerRight } = headerOptions(row, own);
  const bar = headerShown && (
    <ScreenBar
      title={title}
      left={headerLeft?.()}
      right={headerRight?.()}
      style={row.header === 'borderless' && styles.borderless}
    />
  );
  return (
    <NavigationProvider frame={frame}>
      <Page bar={bar}>{children}</Page>
      <ArrivalGuard />
    </NavigationProvider>
  );
}

/** Whether the screen opens or comes back: the tap that led here may be the first of a double tap. */
function ArrivalGuard() {
  const stack = use(NavigationContext);
  const [arrivals, setArrivals] = useState(0);
  // Every focus raises the count, and the new key mounts a fresh guard that starts over.
  // `addListener` returns the function that unsubscribes, which the effect hands on as its
  // cleanup.
  useEffect(() => stack?.addListener('focus', () => setArrivals((before) => before + 1)), [stack]);
  return <SecondTapGuard key={arrivals} />;
}

const styles = StyleSheet.create({ borderless: { borderBottomWidth: 0 } });
