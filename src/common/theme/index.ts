export { AssetRegistry, type PictureName, pictureOf } from './AssetRegistry';
export * from './colors';
export { customStyles } from './customStyles';
export { isIPhoneX, phoneColumnWidth, statusBarHeight } from './device';
export * from './layout';
export { QKFontSizes, QKWHs } from './metrics';
export { Picture } from './Picture';
export { publicStyle } from './publicStyle';
export { toolkitTheme } from './toolkit';
