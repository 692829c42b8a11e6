import { ownModule } from './ownModule';

interface PushClient {
  /** Takes this device out of every group that notifications are sent to. */
  cleanTags(): Promise<void>;
}

const client = ownModule<PushClient>('PushClient');

export const push = {
  async setBadge(count: number): Promise<void> {
    const { setBadgeCountAsync } = await import('expo-notifications');
    await setBadgeCountAsync(count);
  },

  /** Takes the app's notifications off the device. */
  async clearAll(): Promise<void> {
    const { dismissAllNotificationsAsync } = await import('expo-notifications');
    await dismissAllNotificationsAsync();
  },

  /** Without a push client in this build the device is in no group. */
  cleanTags: async (): Promise<void> => client?.cleanTags(),
};
