import { Linking, Platform } from 'react-native';

const android = Platform.OS === 'android';

async function camera(): Promise<boolean> {
  const { requestCameraPermissionsAsync } = await import('expo-image-picker');
  return (await requestCameraPermissionsAsync()).granted;
}

async function storage(): Promise<boolean> {
  const { requestPermissionsAsync } = await import('expo-media-library');
  return (await requestPermissionsAsync(true)).granted;
}

/** Each asks the user when the system hasn't yet, and gives whether the app may. */
export const permissions = {
  /** Android's camera also stores the photo. */
  camera: async () => (await camera()) && (!android || storage()),

  microphone: async () => (await (await import('expo-audio')).requestRecordingPermissionsAsync()).granted,

  /** iOS hands over only what the user picks, so nothing is asked there. */
  album: async () => !android || storage(),

  /** To choose photos with the system's picker, which has a camera of its own on Android. */
  photoPicker: async () => !android || ((await storage()) && camera()),

  /** To put files where other apps find them. */
  storage,

  /** Whether the app may post notifications; the user isn't asked. */
  async mayNotify(): Promise<boolean> {
    const { getPermissionsAsync } = await import('expo-notifications');
    return (await getPermissionsAsync()).granted;
  },

  /** The system's page of this app, where refused permissions can be granted. */
  openSettings: (): Promise<void> => Linking.openSettings(),
};
