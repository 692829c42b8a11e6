export { ChoiceCell, FilterCell, SearchCell } from './cells';
export { classSearchOf, type FilterCondition, type OptionItem } from './condition';
export { FilterButton, FilteredList, type FilteredRows, useFilteredList } from './FilteredList';
export { type FilterSection, FilterSections } from './FilterSections';
export { QKFilterLayer } from './QKFilterLayer';
export { SideDrawer } from './SideDrawer';
export { outboundWays } from './sections';
export type { FilterSwitches } from './switches';
export { useInventoryUsers, useWarehouses } from './useInventoryLists';
