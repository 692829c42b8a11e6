import { push } from '@/platform/push';
import { setJpushBadge } from './media';

jest.mock('@/platform/push', () => ({
  push: { clearAll: jest.fn(async () => {}), setBadge: jest.fn(async () => {}) },
}));

beforeEach(() => jest.clearAllMocks());

const groups = [
  { key: 3, num: 2 },
  { key: 8, num: 5 },
  { key: -1, num: 4 },
];
test.each([
  [{ result: true, unread_group: groups }, 7, 0],
  [{ result: false, unread_group: groups }, 0, 1],
  [undefined, 0, 1],
])('unread messages %j give badge %d', (statistics, badge, cleared) => {
  setJpushBadge(statistics);
  expect(push.setBadge).toHaveBeenCalledWith(badge);
  expect(push.clearAll).toHaveBeenCalledTimes(cleared);
});
