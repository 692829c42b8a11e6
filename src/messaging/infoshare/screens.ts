export { InfoShare } from './InfoShare';
export { InfoShareDetail } from './InfoShareDetail';
