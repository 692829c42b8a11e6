export type { FilterCondition, OptionItem } from './condition';
export { FilteredList, type FilteredRows, useFilteredList } from './FilteredList';
export { QKFilterLayer } from './QKFilterLayer';
export { SideDrawer } from './SideDrawer';
export type { FilterSwitches } from './switches';
