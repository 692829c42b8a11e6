import { type ComponentType, useCallback, useEffect, useRef, useState } from 'react';
import { countly } from '@/core/analytics';
import type { UserInfo } from '@/core/store/user';
import { onBackground, onForeground } from '@/platform/appState';
import type { StackState, StateListener } from '../stackState';

const eventName = 'VarNoArdentisScreenEvent';

/** The innermost route that is open, in a navigator within a screen as well. */
export function getCurrentRouteName(state: StackState | undefined): string | undefined {
  const route = state?.routes[state.index];
  return route?.routes ? getCurrentRouteName(route as StackState) : route?.routeName;
}

/** One timed event for each stay on a screen. All have the same name, and tell only who was there. */
function stays(whose: () => UserInfo) {
  let isTiming = false;
  return {
    startScreenTracking() {
      isTiming = true;
      countly.startEvent(eventName);
    },
    endScreenTracking() {
      if (!isTiming) return;
      isTiming = false;
      const { organization_id, uid } = whose();
      const segments = { zurizidu: `${organization_id}@2`, ZurizIduTeacher: `${uid}@2` };
      countly.stopEvent({ eventName, eventCount: 1, segments });
    },
  };
}

/** Reports the stays on the navigator's screens, and the time in the foreground as sessions. */
export function withScreenTracking(Navigator: ComponentType<{ onNavigationStateChange: StateListener }>) {
  return function TrackedNavigator({ userInfo }: { userInfo: UserInfo }) {
    const user = useRef(userInfo);
    // Nobody is logged in any more when the last event ends.
    if (userInfo) user.current = userInfo;
    const [screen] = useState(() => stays(() => user.current));

    useEffect(() => {
      const come = () => {
        countly.sessionStart();
        screen.startScreenTracking();
      };
      const leave = () => {
        screen.endScreenTracking();
        countly.sessionStop();
      };
      come();
      const ends = [onForeground(come), onBackground(leave), leave];
      return () => {
        for (const end of ends) end();
      };
    }, [screen]);

    // New parameters of the same screen count as a change too.
    const onNavigationStateChange = useCallback<StateListener>(
      (previous, next) => {
        if (getCurrentRouteName(previous)) screen.endScreenTracking();
        if (getCurrentRouteName(next)) screen.startScreenTracking();
      },
      [screen],
    );
    return <Navigator onNavigationStateChange={onNavigationStateChange} />;
  };
}
