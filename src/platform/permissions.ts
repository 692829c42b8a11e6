// biome-ignore lint/correctness/useReactNativePlatformComponents: browsers have a file of their own, and iOS never calls it
import { Linking, PermissionsAndroid, Platform } from 'react-native';

const android = Platform.OS === 'android';

async function camera(): Promise<boolean> {
  const { requestCameraPermissionsAsync } = await import('expo-image-picker');
  return (await requestCameraPermissionsAsync()).granted;
}

async function storage(): Promise<boolean> {
  const { requestPermissionsAsync } = await import('expo-media-library');
  return (await requestPermissionsAsync(true)).granted;
}

async function microphone(): Promise<boolean> {
  if (!android) return (await (await import('expo-audio')).requestRecordingPermissionsAsync()).granted;
  // Android shows the reason to somebody who has refused before.
  const reason = { title: '麦克风权限', message: '聊天功能需要麦克风权限.', buttonPositive: '确定' };
  return (await PermissionsAndroid.request('android.permission.RECORD_AUDIO', reason)) === 'granted';
}

/** Each asks the user when the system hasn't yet, and gives whether the app may. */
export const permissions = {
  /** Android's camera also stores the photo. */
  camera: async () => (await camera()) && (!android || storage()),

  microphone,

  /** iOS hands over only what the user picks, so nothing is asked there. */
  album: async () => !android || storage(),

  /** To choose photos with the system's picker, which has a camera of its own on Android. */
  photoPicker: async () => !android || ((await storage()) && camera()),

  /** To put files where other apps find them. */
  storage,

  async notifications(): Promise<boolean> {
    const { requestPermissionsAsync } = await import('expo-notifications');
    return (await requestPermissionsAsync()).granted;
  },

  /** The system's page of this app, where refused permissions can be granted. */
  openSettings: (): Promise<void> => Linking.openSettings(),
};
