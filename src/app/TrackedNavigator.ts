import { memo } from 'react';
import { Navigator } from './Navigator';
import { withScreenTracking } from './start/withScreenTracking';

// Memoised: its parent renders on every change of the profile or the connection, and the navigator has some 290 routes.
export const TrackedNavigator = withScreenTracking(memo(Navigator));
