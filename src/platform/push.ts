import { isRunningInExpoGo } from 'expo';
import { Platform } from 'react-native';
import { ownModule } from './ownModule';

interface PushClient {
  /** Removes this device from all groups that notifications are sent to. */
  cleanTags(): Promise<void>;
}

const client = ownModule<PushClient>('PushClient');

export const push = {
  /** Not on Android, whose launchers count the notifications themselves. */
  async setBadge(count: number): Promise<void> {
    if (Platform.OS === 'android') return;
    const { setBadgeCountAsync } = await import('expo-notifications');
    await setBadgeCountAsync(count);
  },

  /** Decreases the badge by one. */
  async lowerBadge(): Promise<void> {
    if (Platform.OS === 'android') return;
    const { getBadgeCountAsync, setBadgeCountAsync } = await import('expo-notifications');
    const count = await getBadgeCountAsync();
    if (count > 0) await setBadgeCountAsync(count - 1);
  },

  /** Clears the app's notifications. In Expo Go on Android, importing the library would crash the app. */
  async clearAll(): Promise<void> {
    if (Platform.OS === 'android' && isRunningInExpoGo()) return;
    const { dismissAllNotificationsAsync } = await import('expo-notifications');
    await dismissAllNotificationsAsync();
  },

  /** Does nothing in builds without a push client. */
  cleanTags: async (): Promise<void> => client?.cleanTags(),
};
