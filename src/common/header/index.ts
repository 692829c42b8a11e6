export { BarMenu, type MenuItem, PopMenu } from './BarMenu';
export { LightStatusBar } from './LightStatusBar';
export { PATH_BAR_HEIGHT, PathBar } from './PathBar';
export { BAR_HEIGHT, BarButton, ScreenBar } from './ScreenBar';
export { ScrollTabBar } from './ScrollTabBar';
export { SearchBar, SearchInput } from './SearchBar';
export { SwipeTabs } from './SwipeTabs';
export { TabRow } from './TabRow';
export { CountTabBar, TabHeader, UnreadTabHeader } from './tabHeaders';
