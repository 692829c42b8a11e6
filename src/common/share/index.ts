export { AppShare, type ShareInfo } from './AppShare';
export { share } from './share';
