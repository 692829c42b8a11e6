export { UserLogSearch } from './UserLogSearch';
