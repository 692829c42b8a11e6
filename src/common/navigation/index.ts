export { NavigationProvider, useHeader, useIsSeen, useNavigation, useRouteTitle } from './context';
export type { AppRoutes, HeaderOptions, Navigation, RouteName, RouteRow, ScreenProps } from './types';
export { routes } from './types';
