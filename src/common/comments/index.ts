export { CommentedPage, FootButton } from './CommentedPage';
export { CommentList } from './CommentList';
export { CommentRow } from './CommentRow';
export { useComments } from './useComments';
