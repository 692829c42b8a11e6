import { useEffect, useState } from 'react';
import { clearDictionary } from '@/core/actions/dictionary';
import { netStateChange, netTypeChange } from '@/core/actions/netInfo';
import { LinkInfo_list } from '@/core/actions/other';
import { auth, setWechatQQStatus } from '@/core/actions/user';
import { countly } from '@/core/analytics';
import { env } from '@/core/config';
import { pipSupport } from '@/core/media';
import { call } from '@/core/operation';
import { STORE_INSTANCE } from '@/core/store/instance';
import { analyticsClient } from '@/platform/analyticsClient';
import { onForeground } from '@/platform/appState';
import { network } from '@/platform/network';
import { orientation } from '@/platform/orientation';
import { pictureInPicture } from '@/platform/pictureInPicture';
import { socialClient } from '@/platform/socialClient';

/** Notes whether there is a connection and, where there is one, brings the profile up to date. */
async function readConnection() {
  const { connected, type } = await network.read();
  STORE_INSTANCE?.dispatch([netStateChange(connected), netTypeChange(type)]);
  if (connected && STORE_INSTANCE?.getState().user.isLoggedIn) await call(auth());
}

async function joinSocialPlatform() {
  try {
    await socialClient.registerApp(env.wxAppID, env.wxAppPaths);
    STORE_INSTANCE?.dispatch(setWechatQQStatus(1, await socialClient.isInstalled()));
  } catch (error) {
    console.warn('The social platform did not take the app', error);
  }
}

/**
 * The work of every start, and what goes on as long as the app runs. Gives false until the analytics client, where
 * there is one, has started or failed to. `onReturn` is called when the app comes back to the foreground.
 */
export function useStartUp(onReturn: () => void) {
  const [ready, setReady] = useState(!analyticsClient);
  useEffect(() => {
    countly.initialize().then(() => setReady(true));
    pictureInPicture.isPiPSupported((supported) => {
      pipSupport.isPIP = supported;
    });
    orientation.lockPortrait();
    readConnection();
    STORE_INSTANCE?.dispatch(clearDictionary());
    call(LinkInfo_list({ type: 2 }));
    joinSocialPlatform();
  }, []);
  useEffect(() => {
    // Losing the connection in between only changes its type: the notice of it waits for the next return.
    const endNetwork = network.onChange(({ type }) => STORE_INSTANCE?.dispatch(netTypeChange(type)));
    const endForeground = onForeground(() => {
      onReturn();
      readConnection();
    });
    return () => {
      endNetwork();
      endForeground();
    };
  }, [onReturn]);
  return ready;
}
