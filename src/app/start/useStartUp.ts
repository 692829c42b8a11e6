import { useEffect, useState } from 'react';
import { showDocument } from '@/common/media/showDocument';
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
import { setDocumentViewer } from '@/platform/openFile';
import { orientation } from '@/platform/orientation';
import { pictureInPicture } from '@/platform/pictureInPicture';
import { socialClient } from '@/platform/socialClient';

/** Stores the state of the connection. If there is one, refreshes the profile. */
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
 * Initialises the app, and reacts to changes of the connection. Returns false until the analytics client, if any, has
 * started or failed. `onReturn` is called when the app returns to the foreground.
 */
export function useStartUp(onReturn: () => void) {
  const [ready, setReady] = useState(!analyticsClient);
  useEffect(() => {
    countly.initialize().then(() => setReady(true));
    pictureInPicture.isPiPSupported((supported) => {
      pipSupport.isPIP = supported;
    });
    orientation.lockPortrait();
    setDocumentViewer(showDocument);
    readConnection();
    STORE_INSTANCE?.dispatch(clearDictionary());
    call(LinkInfo_list({ type: 2 }));
    joinSocialPlatform();
  }, []);
  useEffect(() => {
    // Only the type, so that a loss of connection shows no notice before the next return to the foreground.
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
