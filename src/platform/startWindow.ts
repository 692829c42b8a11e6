import { Dimensions, Platform } from 'react-native';

interface Size {
  width: number;
  height: number;
}

/** A phone that is held sideways when the app starts is locked upright a moment later. */
export const upright = ({ width, height }: Size): Size => ({
  width: Math.min(width, height),
  height: Math.max(width, height),
});

const isPhone = Platform.OS === 'android' || (Platform.OS === 'ios' && !Platform.isPad);
const { width, height } = Dimensions.get('window');

/** Read once, while the app starts: turning the device or dragging the window changes no size. */
export const startWindow: Size = isPhone ? upright({ width, height }) : { width, height };
