export { AppShare, type ShareInfo } from './AppShare';
