import { memo } from 'react';
import { Navigator } from './Navigator';
import { withScreenTracking } from './start/withScreenTracking';

// Every change of the profile or the connection draws what is around the navigator: its hundreds of routes stay as they are.
export const TrackedNavigator = withScreenTracking(memo(Navigator));
