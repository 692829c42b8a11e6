import { addNetworkStateListener, getNetworkStateAsync, type NetworkState as Reported } from 'expo-network';
import { Platform } from 'react-native';

export interface NetworkState {
  connected: boolean;
  /** "wifi" also means cable, and any connection in browsers, which don't report the type. */
  type: 'wifi' | 'cellular' | 'other' | 'none';
}

function plain({ isConnected, type }: Reported): NetworkState {
  if (!isConnected) return { connected: false, type: 'none' };
  const free = Platform.OS === 'web' || type === 'WIFI' || type === 'ETHERNET';
  return { connected: true, type: free ? 'wifi' : type === 'CELLULAR' ? 'cellular' : 'other' };
}

export const network = {
  read: async (): Promise<NetworkState> => plain(await getNetworkStateAsync()),

  /**
   * Calls back when the state has changed. Phones also report it when it hasn't: Android whenever the signal gets better
   * or worse. Returns the unsubscribe function.
   */
  onChange(listener: (state: NetworkState) => void): () => void {
    let isOver = false;
    let last: Promise<NetworkState | undefined> = network.read().catch(() => undefined);
    const subscription = addNetworkStateListener((reported) => {
      const state = plain(reported);
      const before = last;
      last = before.then(() => state);
      before.then((old) => {
        if (!isOver && (old?.connected !== state.connected || old.type !== state.type)) listener(state);
      });
    });
    return () => {
      isOver = true;
      subscription.remove();
    };
  },
};
