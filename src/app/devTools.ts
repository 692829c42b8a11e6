import { loginWithEmail, ViewIntroduction } from '@/core/actions/user';
import { env } from '@/core/config';
import { run } from '@/core/operation';
import { STORE_INSTANCE } from '@/core/store/instance';
import type { Wire } from '@/core/types';
import { openFromOutside } from './Navigator';
import { skipAdvertisement } from './start/useAdvertisementTurn';

/**
 * In development, `window.dev` logs in and opens any route at once, without consent, guide and login screen:
 * `dev.login('account', 'password')`, `dev.open('quarterIndex', {})`. See e2e/look.mjs.
 */
export function installDevTools() {
  // Route parameters hold callbacks. The library warns about them, but they only matter to apps that save this state.
  const { warn } = console;
  console.warn = (...said) => String(said[0]).startsWith('Non-serializable values') || warn(...said);
  const ready = () => {
    skipAdvertisement();
    STORE_INSTANCE?.dispatch([{ type: 'OTHER_READ_POLICY' }, ViewIntroduction(env.appVersion)]);
  };
  (globalThis as Wire).dev = {
    login: async (account: string, password: string) => {
      ready();
      const reply = await run(loginWithEmail(account, password));
      return reply.data?.realname;
    },
    open: openFromOutside,
    gallery: (group?: string) => openFromOutside('gallery', { group }),
    state: () => STORE_INSTANCE?.getState(),
    dispatch: (action: Wire) => STORE_INSTANCE?.dispatch(action),
  };
}
