import { Linking } from 'react-native';

/** Each asks the user when the system hasn't yet, and gives whether the app may. */
export const permissions = {
  async camera(): Promise<boolean> {
    const { requestCameraPermissionsAsync } = await import('expo-image-picker');
    return (await requestCameraPermissionsAsync()).granted;
  },

  /** To choose from the album: the system's own picker hands over only what the user picks, so nothing is asked. */
  album: async (): Promise<boolean> => true,

  /** To put files where other apps find them. */
  async storage(): Promise<boolean> {
    const { requestPermissionsAsync } = await import('expo-media-library');
    return (await requestPermissionsAsync(true)).granted;
  },

  /** The system's page of this app, where refused permissions can be granted. */
  openSettings: (): Promise<void> => Linking.openSettings(),
};
