export { ChoiceRow } from './ChoiceRow';
export { INDEXED_ROW, IndexedList, type Section } from './IndexedList';
export { GridCell, PeopleGrid, type Person } from './PeopleGrid';
export { type StudentItem, StudentSearchPanel } from './StudentSearchPanel';
export { useChosen } from './useChosen';
