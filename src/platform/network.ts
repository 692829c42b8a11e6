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

  /** Calls back at every change. Returns the unsubscribe function. */
  onChange(listener: (state: NetworkState) => void): () => void {
    const subscription = addNetworkStateListener((state) => listener(plain(state)));
    return () => subscription.remove();
  },
};
