import { isRunningInExpoGo } from 'expo';
import { Platform } from 'react-native';
import { ownModule } from './ownModule';

interface PushClient {
  /** Takes this device out of every group that notifications are sent to. */
  cleanTags(): Promise<void>;
}

const client = ownModule<PushClient>('PushClient');

export const push = {
  /** Android's launchers count the notifications themselves. */
  async setBadge(count: number): Promise<void> {
    if (Platform.OS === 'android') return;
    const { setBadgeCountAsync } = await import('expo-notifications');
    await setBadgeCountAsync(count);
  },

  /** One message less is unread. */
  async lowerBadge(): Promise<void> {
    if (Platform.OS === 'android') return;
    const { getBadgeCountAsync, setBadgeCountAsync } = await import('expo-notifications');
    const count = await getBadgeCountAsync();
    if (count > 0) await setBadgeCountAsync(count - 1);
  },

  /** Takes the app's notifications off the device. In Expo Go on Android, loading the library is a fatal error. */
  async clearAll(): Promise<void> {
    if (Platform.OS === 'android' && isRunningInExpoGo()) return;
    const { dismissAllNotificationsAsync } = await import('expo-notifications');
    await dismissAllNotificationsAsync();
  },

  /** Without a push client in this build the device is in no group. */
  cleanTags: async (): Promise<void> => client?.cleanTags(),
};
