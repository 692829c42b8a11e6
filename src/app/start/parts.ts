import { fetchComponent } from '@/common/later';
import { homeRoutes } from '../home/routes';

/** The parts of the app that come after the login, in downloads of their own. */
export async function loadNavigator() {
  // Home is the first screen of the navigator: both are asked for at once and drawn in one go.
  const home = fetchComponent(homeRoutes.Home.screen!).catch(() => undefined);
  const { TrackedNavigator } = await import('../TrackedNavigator');
  await home;
  return TrackedNavigator;
}

export const loadChangeUser = async () => (await import('./ChangeUser')).ChangeUser;
