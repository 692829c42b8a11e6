/*
 * Follows one voice message through two failed uploads and a successful one, leaving and reopening
 * the chat in between. The recorder, the permission and the upload are mocks, so the test decides
 * when and how each upload ends.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { shownToast, Toast } from '@/common/dialog/Toast';
import { press, stage } from '@/common/testing';
import { ChatInputActions } from './ChatInputActions';
import { VOICE } from './messages';

/**
 * Jest moves `jest.mock` calls above the imports and lets their factories use outer variables only
 * if the names begin with `mock`.
 */
const mockFile = { uri: 'file:///voice.aac' };
const mockUpload = jest.fn();
// The wrapper looks up `mockUpload` only when it is called, as the variable may not be set yet
// when the factory runs.
jest.mock('@/core/media', () => ({ uploadFile: (...args: unknown[]) => mockUpload(...args) }));
jest.mock('@/common/media', () => ({ askPermission: async () => true }));
jest.mock('@/platform/keepAwake', () => ({ keepAwake: () => () => {} }));
jest.mock('@/platform/sound', () => ({}));
jest.mock('@/platform/recorder', () => ({
  useRecorder: () => ({ start: async () => {}, stop: async () => mockFile, seconds: () => 4 }),
}));
// `ask` answers at once with the microphone, so the menu is never drawn, and `Overlay` passes its
// children straight through.
jest.mock('@/common/dialog', () => ({
  ...jest.requireActual('@/common/dialog'),
  ask: async () => 'microphone',
  Overlay: ({ children }: { children: unknown }) => children,
}));

afterEach(() => {
  Toast.hide();
  jest.useRealTimers();
});

test('a voice whose upload failed comes back, also when the chat was left, and is sent again with its length', async () => {
  jest.useFakeTimers();
  const { store, sent, wrapper } = stage();
  store.dispatch({ type: 'LOGGED_IN', data: { id: 'me', userInfo: { uid: 'me' } } });
  const session = { SessionID: 's', SessionType: 3 };
  const open = () => render(<ChatInputActions session={session} onSend={() => {}} onRecord={() => {}} />, { wrapper });
  await open();
  await fireEvent.press(screen.getByLabelText('图片和语音'));
  await press('开始');
  await act(() => jest.advanceTimersByTimeAsync(4000));
  await fireEvent.press(screen.getByLabelText('停止'));

  mockUpload.mockResolvedValueOnce({ result: false, message: '上传失败' });
  await press('发送');
  expect(shownToast()?.content).toBe('上传失败');
  expect(sent).toEqual([]);

  // Keeps the second upload open until the chat has been left, then lets it fail from outside.
  let fail = (_reply: object) => {};
  mockUpload.mockReturnValueOnce(
    new Promise((resolve) => {
      fail = resolve;
    }),
  );
  await press('发送');
  await screen.unmount();
  await act(async () => fail({ result: false, message: '上传失败' }));
  await open();

  mockUpload.mockResolvedValueOnce({ result: true, BizType: VOICE, BizUrl: '/voice.aac' });
  await press('发送');
  // All three attempts must use the same recording, and just one message may be sent.
  expect(mockUpload.mock.calls.map(([, , file]) => file)).toEqual([mockFile, mockFile, mockFile]);
  expect(sent).toMatchObject([{ body: { body: '/voice.aac', duration: 4 } }]);
  expect(screen.queryByText('发送')).toBeNull();
  // Opening the chat once more shows that the sent recording isn't offered again.
  await screen.unmount();
  await open();
  expect(screen.queryByText('发送')).toBeNull();
});
