import { PixelRatio } from 'react-native';
import { QKWHs } from '@/common/theme';

/** The window as the app found it when it started. */
export const screenW = QKWHs.width_window;
export const screenH = QKWHs.height_window;
export const pixelRatio = PixelRatio.get();
export const DEFAULT_DENSITY = 2;

const scale = Math.min(screenW / 375, screenH / 667);

/** A length in points for a length in a drawing with two pixels a point on a screen of 375 by 667 points. */
export const scaleSize = (size: number) => Math.floor(size * scale + 1) / 2;
