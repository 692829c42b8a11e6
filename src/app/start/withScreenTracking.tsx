import { type ComponentType, useCallback, useEffect, useRef, useState } from 'react';
import { countly } from '@/core/analytics';
import type { UserInfo } from '@/core/store/user';
import { onBackground, onForeground } from '@/platform/appState';
import type { StackState, StateListener } from '../stackState';

const eventName = 'VarNoArdentisScreenEvent';

/** The name of the open route, also in a nested navigator. */
export function getCurrentRouteName(state: StackState | undefined): string | undefined {
  const route = state?.routes[state.index];
  return route?.routes ? getCurrentRouteName(route as StackState) : route?.routeName;
}

/** Reports one timed event per screen visit. All events have the same name, and only identify the user. */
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

/** Reports screen visits, and the time in the foreground as sessions. */
export function withScreenTracking(Navigator: ComponentType<{ onNavigationStateChange: StateListener }>) {
  return function TrackedNavigator({ userInfo }: { userInfo: UserInfo }) {
    const user = useRef(userInfo);
    // Keeps the last user, since the last event ends after the logout.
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

    // Also called when only the parameters of a screen change.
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
