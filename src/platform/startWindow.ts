import { Dimensions, Platform } from 'react-native';

interface Size {
  width: number;
  height: number;
}

/** The size in portrait. On phones, the app locks that orientation soon after the start. */
export const upright = ({ width, height }: Size): Size => ({
  width: Math.min(width, height),
  height: Math.max(width, height),
});

const isPhone = Platform.OS === 'android' || (Platform.OS === 'ios' && !Platform.isPad);
const { width, height } = Dimensions.get('window');

/** The window's size at the start of the app. Turning the device or resizing the window doesn't change it. */
export const startWindow: Size = isPhone ? upright({ width, height }) : { width, height };
