import { PixelRatio } from 'react-native';
import { QKWHs } from '@/common/theme';

/** The size of the window when the app started. */
export const screenW = QKWHs.width_window;
export const screenH = QKWHs.height_window;
export const pixelRatio = PixelRatio.get();
export const DEFAULT_DENSITY = 2;

const scale = Math.min(screenW / 375, screenH / 667);

/** Converts a length from the designs, which are drawn at two pixels per point for a screen of 375 × 667 points. */
export const scaleSize = (size: number) => Math.floor(size * scale + 1) / 2;
