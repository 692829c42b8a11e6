export { CommentedPage, FootButton } from './CommentedPage';
export { CommentList } from './CommentList';
export { CommentRow } from './CommentRow';
export { type CommentOperations, useComments } from './useComments';
