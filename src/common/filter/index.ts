export type { FilterCondition, OptionItem } from './condition';
export { QKFilterLayer } from './QKFilterLayer';
export { SideDrawer } from './SideDrawer';
