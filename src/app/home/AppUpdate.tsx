/*
 * Asks the server for a newer version, keeps a positive reply in state, and shows the update
 * dialog for as long as that state is set. Accepting leads to the App Store on iOS, and elsewhere
 * hands the package URL to `updater`.
 */
import { useEffect, useState } from 'react';
import { Linking, Platform } from 'react-native';
import { toast } from '@/common/dialog';
import { ajax } from '@/core/ajax';
import { env } from '@/core/config';
import type { Wire } from '@/core/types';
import { updater } from '@/platform/updater';
import { QKUpdateApp } from '../start/QKUpdateApp';

interface AppUpdateInfo {
  new_version: boolean;
  is_force_update: boolean;
  force_update_info: string;
  latest_version: string;
  version_description: string;
  apk_url: string;
}

async function openStore() {
  const link = env.iosAppStore;
  if (await Linking.canOpenURL(link)) await Linking.openURL(link);
  else toast(`Can't handle url: ${link}`);
}

/** Checks once on mount whether there is a newer version of the app, and offers it. */
export function AppUpdate() {
  const [update, setUpdate] = useState<AppUpdateInfo>();
  useEffect(() => {
    const take = (reply: Wire) => {
      // Any other reply leaves the state empty, so nothing is rendered.
      if (reply?.result === true && reply.data?.new_version) setUpdate(reply.data);
    };
    ajax
      .postJson('app/appUpdate', { version: env.appVersion }, take)
      .catch((error) => console.warn('No word about a newer version', error));
  }, []);
  if (!update) return null;
  // A forced update can't be dismissed: `hideDialog` then only shows a toast and leaves `update`
  // set, so the dialog stays.
  return (
    <QKUpdateApp
      version_info={update}
      hideDialog={() => (update.is_force_update ? toast(update.force_update_info) : setUpdate(undefined))}
      callback={() => (Platform.OS === 'ios' ? openStore() : updater.start(update.apk_url))}
    />
  );
}
