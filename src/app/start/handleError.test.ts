/*
 * Tests which errors `handleError` passes on to the server and the user, and which it drops. The
 * fake server records the reports, and the mocked dialog collects its texts in `mockAlerts`.
 */
import { fakeServer } from '@/core/testing/fakeServer';
import { handleError } from './handleError';

/**
 * The prefix "mock" is required: Jest hoists `jest.mock` and lets its factory use outer variables
 * only with such names.
 */
const mockAlerts: string[] = [];
jest.mock('@/common/dialog', () => ({ alert: (_title: string, text: string) => mockAlerts.push(text) }));
jest.mock('@/platform/locale', () => ({ deviceLocale: () => 'zh-CN' }));

const settle = () => new Promise((resolve) => setTimeout(resolve));

test('an error is reported with its stack and shown once, even if the report fails', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const server = fakeServer();
  // Makes the report itself fail. That failure must not cause a second report or dialog.
  server.isDown();
  const error = new Error('x is not a function');
  handleError(error);
  await settle();
  expect(server.sent.map(({ body }) => body)).toEqual([{ message: error.stack }]);
  expect(mockAlerts).toEqual(["应用出现未知错误'x is not a function'"]);
});

test.each([
  ['the reply of a request that nobody took up', { result: false, message: '没有权限' }],
  ['a lost connection', new TypeError('NetWork request failed')],
])('%s is not a bug in the app', async (_case, error) => {
  // The list is shared by all tests here, so earlier texts must go.
  mockAlerts.length = 0;
  const server = fakeServer();
  handleError(error);
  await settle();
  expect([server.sent, mockAlerts]).toEqual([[], []]);
});
