import { Platform, type ViewStyle } from 'react-native';
import { tone } from './colors';

const image = `linear-gradient(#AC0038, ${tone.brand})`;

/** The gradient of brand colours behind white text. */
export const brandBand: ViewStyle = {
  backgroundColor: tone.brand,
  ...(Platform.OS === 'web' ? ({ backgroundImage: image } as ViewStyle) : { experimental_backgroundImage: image }),
};
