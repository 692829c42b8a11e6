export { AssetRegistry, type PictureName, pictureOf } from './AssetRegistry';
export * from './colors';
export { BELOW_APP, isIPhoneX, statusBarHeight } from './device';
export { brandBand } from './gradient';
export * from './layout';
export { QKFontSizes, QKWHs } from './metrics';
export { fetchAhead, Picture } from './Picture';
export { publicStyle } from './publicStyle';
