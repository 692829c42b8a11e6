export { GroupMemberList } from './GroupMemberList';
export { Session } from './Session';
export { SessionList } from './SessionList';
