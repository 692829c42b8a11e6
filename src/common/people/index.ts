export { ChoiceRow } from './ChoiceRow';
export { GridCell, initialOf, PeopleGrid, type Person } from './PeopleGrid';
export { type StudentItem, StudentSearchPanel } from './StudentSearchPanel';
export { useChosen } from './useChosen';
