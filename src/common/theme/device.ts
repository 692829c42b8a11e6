import { Platform, StatusBar } from 'react-native';
import { startWindow } from '@/platform/startWindow';

/** The width of the app in a browser window that is wider than any phone. */
const phoneColumnWidth = 414;
const widestPhone = 480;

export type Device = { width: number; height: number; os: string; isPad: boolean };

/** In a wide browser window the app is drawn as a phone: the root component centres a column of this width. */
export const columnWidth = (os: string, windowWidth: number) =>
  os === 'web' && windowWidth > widestPhone ? phoneColumnWidth : windowWidth;

export const device: Device = {
  width: columnWidth(Platform.OS, startWindow.width),
  height: startWindow.height,
  os: Platform.OS,
  isPad: Platform.OS === 'ios' && Platform.isPad,
};

/**
 * On Android, the app ends above the navigation bar. Dimmed backgrounds and sheets are continued by this much, which is
 * more than that bar is high, to reach the screen's edge.
 */
export const BELOW_APP = device.os === 'android' ? 100 : 0;

/** An iPhone with a notch: 812 points or more on its long side. */
export const isIPhoneX = device.os === 'ios' && !device.isPad && Math.max(device.width, device.height) >= 812;

export const statusBarHeight =
  device.os === 'ios' ? (isIPhoneX ? 44 : 20) : device.os === 'android' ? (StatusBar.currentHeight ?? 0) : 0;
