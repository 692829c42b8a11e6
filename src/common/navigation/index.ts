export { NavigationProvider, useHeader, useNavigation, useRouteTitle } from './context';
export type { AppRoutes, HeaderOptions, HeaderVariant, Navigation, RouteName, RouteRow, ScreenProps } from './types';
export { routes } from './types';
