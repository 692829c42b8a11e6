import { fetchComponent } from '@/common/later';
import { homeRoutes } from '../home/routes';

/** Chunks of the app that are loaded after the login. */
export async function loadNavigator() {
  // Home is the first screen of the navigator: loads both in parallel, to render them together.
  const home = fetchComponent(homeRoutes.Home.screen!).catch(() => undefined);
  const { TrackedNavigator } = await import('../TrackedNavigator');
  await home;
  return TrackedNavigator;
}

export const loadChangeUser = async () => (await import('./ChangeUser')).ChangeUser;
