export { EmailEdit } from './EmailEdit';
export { EmailIndex } from './EmailIndex';
export { EmailView } from './EmailView';
