import { Dimensions, Platform } from 'react-native';

interface Size {
  width: number;
  height: number;
}

/** The size in portrait. On phones and tablets, the app locks that orientation soon after the start. */
export const upright = ({ width, height }: Size): Size => ({
  width: Math.min(width, height),
  height: Math.max(width, height),
});

const { width, height } = Dimensions.get('window');

/** The window's size at the start of the app. Turning the device or resizing the window doesn't change it. */
export const startWindow: Size = Platform.OS === 'web' ? { width, height } : upright({ width, height });
