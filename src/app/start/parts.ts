import { homeRoutes } from '../home/routes';

/** The parts of the app that come after the login, in downloads of their own. */
export async function loadNavigator() {
  // Home is the first screen of the navigator: both are asked for at once.
  const home = homeRoutes.Home.screen?.();
  home?.catch(() => undefined);
  return (await import('../TrackedNavigator')).TrackedNavigator;
}

export const loadChangeUser = async () => (await import('./ChangeUser')).ChangeUser;
