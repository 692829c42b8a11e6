import { PixelRatio } from 'react-native';
import { startWindow } from './startWindow';

const scale = Math.min(startWindow.width / 375, startWindow.height / 667);
const ratio = PixelRatio.get() / PixelRatio.getFontScale();

/** A font size of the design for this screen, in steps of half a point, whatever text size the user has set. */
export const setSpText = (size: number): number => Math.round((size * scale + 0.5) * ratio) / 2;
