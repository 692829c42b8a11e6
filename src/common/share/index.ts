export { AppShare, type ShareInfo } from './AppShare';
export { ShareSheet, share } from './share';
