import { renderHook } from '@testing-library/react-native';
import { fakeServer } from '@/core/testing/fakeServer';
import { memoryStore } from '@/core/testing/memoryStore';
import type { Letter } from './letter';
import { mailSaver } from './mailSaver';
import { useDrafts } from './useDrafts';

let mockLeaveApp = () => {};
jest.mock('@/platform/appState', () => ({
  onBackground: (listener: () => void) => {
    mockLeaveApp = listener;
    return () => {};
  },
}));
jest.mock('@/common/dialog', () => ({ toastShort: jest.fn() }));
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const written = (BoxContent: string): Letter => ({ to: [], copies: [], BoxTitle: '', BoxContent, files: [] });

async function compose(letter: Letter, more: { isSending?: boolean; isPicking?: () => boolean } = {}) {
  memoryStore();
  const server = fakeServer();
  server.answers({ result: true, data: 'id' });
  const options = {
    saver: mailSaver(),
    isPicking: () => false,
    isSending: false,
    onSaved() {},
    onPutAway: jest.fn(),
    ...more,
  };
  const { rerender } = await renderHook((now: Letter) => useDrafts({ ...options, letter: now }), {
    initialProps: letter,
  });
  return { server, write: rerender, onPutAway: options.onPutAway };
}

test('only seconds with text in the body count towards the next draft', async () => {
  const { server, write } = await compose(written('<br>'));
  await jest.advanceTimersByTimeAsync(45_000);
  await write(written('你好'));
  await jest.advanceTimersByTimeAsync(29_000);
  expect(server.sent).toEqual([]);
  await jest.advanceTimersByTimeAsync(1500);
  expect(server.sent).toMatchObject([{ body: { BoxTitle: '无主题', BoxContent: '你好', Status: 0 } }]);
});

test.each([
  ['written', '你好', {}, 1, 1],
  ['blank', '<br>', {}, 0, 0],
  ['getting a photo', '你好', { isPicking: () => true }, 0, 0],
  ['being sent', '你好', { isSending: true }, 1, 0],
])('the app is left while the mail is %s', async (_, content, more, saves, closes) => {
  const { server, onPutAway } = await compose(written(content), more);
  mockLeaveApp();
  await jest.advanceTimersByTimeAsync(10);
  expect([server.sent.length, onPutAway.mock.calls.length]).toEqual([saves, closes]);
});
