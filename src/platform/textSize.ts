import { PixelRatio } from 'react-native';
import { startWindow } from './startWindow';

const scale = Math.min(startWindow.width / 375, startWindow.height / 667);
const ratio = PixelRatio.get() / PixelRatio.getFontScale();

/** Scales a font size of the design to this screen, in steps of half a point. Ignores the user's text size setting. */
export const setSpText = (size: number): number => Math.round((size * scale + 0.5) * ratio) / 2;
