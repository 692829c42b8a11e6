// biome-ignore lint/correctness/useReactNativePlatformComponents: browsers have a file of their own, and iOS never calls it
import { Linking, PermissionsAndroid, Platform } from 'react-native';

const android = Platform.OS === 'android';

// Requests are only made if needed: on Android, even one for a granted permission takes the app to the background for a
// moment, which closes the keyboard.

async function camera(): Promise<boolean> {
  const { getCameraPermissionsAsync, requestCameraPermissionsAsync } = await import('expo-image-picker');
  return (await getCameraPermissionsAsync()).granted || (await requestCameraPermissionsAsync()).granted;
}

async function storage(): Promise<boolean> {
  const { getPermissionsAsync, requestPermissionsAsync } = await import('expo-media-library');
  return (await getPermissionsAsync(true)).granted || (await requestPermissionsAsync(true)).granted;
}

async function microphone(): Promise<boolean> {
  if (!android) return (await (await import('expo-audio')).requestRecordingPermissionsAsync()).granted;
  // Android shows the reason to somebody who has refused before.
  const reason = { title: '麦克风权限', message: '聊天功能需要麦克风权限.', buttonPositive: '确定' };
  return (await PermissionsAndroid.request('android.permission.RECORD_AUDIO', reason)) === 'granted';
}

/** Each asks the user if necessary, and resolves to whether the permission is granted. */
export const permissions = {
  /** On Android, the camera also stores the photo. */
  camera: async () => (await camera()) && (!android || storage()),

  microphone,

  /** iOS needs no permission for photos that the user picks. */
  album: async () => !android || storage(),

  /** For the system's photo picker, which includes a camera on Android. */
  photoPicker: async () => !android || ((await storage()) && camera()),

  /** To store files where other apps can find them. */
  storage,

  async notifications(): Promise<boolean> {
    const { requestPermissionsAsync } = await import('expo-notifications');
    return (await requestPermissionsAsync()).granted;
  },

  /** Opens the system's settings for this app, where the user can grant permissions. */
  openSettings: (): Promise<void> => Linking.openSettings(),
};
