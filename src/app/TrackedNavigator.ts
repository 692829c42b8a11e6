import { Navigator } from './Navigator';
import { withScreenTracking } from './start/withScreenTracking';

export const TrackedNavigator = withScreenTracking(Navigator);
