export { MemoDetail } from './MemoDetail';
export { NewMemo } from './MemoForm';
export { MemoList } from './MemoList';
