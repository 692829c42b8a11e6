export { EmptyPicture, EmptyView } from './EmptyView';
export { ListFooter } from './footers';
export { ListStateView } from './ListStateView';
export { type PagedListRef, PagedListView } from './PagedListView';
export { PagerBar } from './PagerBar';
export { PullControl } from './PullControl';
export { RefreshList, RefreshState } from './RefreshList';
export { DEFAULT_DENSITY, pixelRatio, scaleSize, screenH, screenW } from './screenScale';
export { type PagedList, usePagedList } from './usePagedList';
