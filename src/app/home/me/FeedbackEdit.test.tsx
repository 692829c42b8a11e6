/*
 * Tests the feedback form through what a user sees, with the server replaced by a list of open
 * requests. Each call to the mocked `call` adds an entry to `sent`, and the test settles it later
 * with `answer`, in the order it chooses. That makes late and overlapping responses possible. The
 * fake clock moves on through `pass`.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DialogHost, isSending } from '@/common/dialog';
import { shownToast } from '@/common/dialog/Toast';
import { NavigationProvider } from '@/common/navigation';
import { press } from '@/common/testing';
import type { Wire } from '@/core/types';
import { FeedbackEdit } from './FeedbackEdit';

/**
 * One entry for each request, in the order of sending. It is shared by the tests, so it is emptied
 * before each of them.
 */
const sent: { record: Wire; reply: (outcome: { ok: boolean; message?: string }) => void }[] = [];
jest.mock('@/core/operation', () => ({
  ...jest.requireActual('@/core/operation'),
  call: (record: Wire) => new Promise((reply) => sent.push({ record, reply })),
}));
// Returns the record itself, so that `sent` holds exactly what the form built.
jest.mock('@/core/actions/other', () => ({ saveFeedback: (record: Wire) => record }));

const frame = { navigation: { goBack: jest.fn() } as Wire, setHeader: jest.fn() };
// Not awaited, since it would wait for the response that the test sends later.
const answer = (at: number, ok: boolean, message = '') => act(async () => sent[at]!.reply({ ok, message }));
const pass = (seconds: number) => act(async () => jest.advanceTimersByTime(seconds * 1000));
const fill = async (text: string) => {
  await press('请选择反馈类型');
  await press('确定');
  await pass(0.2);
  await fireEvent.changeText(screen.getByLabelText('反馈详情'), text);
};

beforeEach(async () => {
  // The form compares `Date.now()` with its deadline, and the fake clock moves that along with the
  // timers.
  jest.useFakeTimers();
  sent.length = 0;
  await render(
    <NavigationProvider frame={frame}>
      <FeedbackEdit />
      <DialogHost />
    </NavigationProvider>,
  );
});
afterEach(() => jest.useRealTimers());

test('a missing text is reported before a missing type, and nothing is sent without both', async () => {
  await press('提交');
  expect(shownToast()?.content).toBe('请输入反馈详情');
  // A single space is enough, since the form tests for an empty text without trimming it. The next
  // thing missing is then the type.
  await fireEvent.changeText(screen.getByLabelText('反馈详情'), ' ');
  await press('提交');
  expect(shownToast()?.content).toBe('请选择一个反馈类型');
  expect(sent).toHaveLength(0);
});

test('refused feedback stays in the form, and is sent again with the same id', async () => {
  await fill('夜间模式');
  await press('提交');
  // Comes while the first request is still open, so it must not send a second one.
  await press('提交');
  expect(sent).toHaveLength(1);
  // The back key does nothing until the response.
  expect(isSending()).toBe(true);
  await answer(0, false, '服务器繁忙');
  expect(isSending()).toBe(false);
  expect(shownToast()?.content).toBe('服务器繁忙');
  await press('提交');
  expect(sent[1]!.record).toEqual(sent[0]!.record);
  await answer(1, true);
  await press('继续反馈');
  expect(screen.getByLabelText('反馈详情').props.value).toBe('');
  await fill('第二条');
  await press('提交');
  // A new form has to get an id of its own, or the server would take it for the one already
  // stored.
  expect(sent[2]!.record.FeedbackID).not.toBe(sent[0]!.record.FeedbackID);
});

test('a response after half a minute still counts, but only for the form that was sent', async () => {
  await fill('夜间模式');
  await press('提交');
  await pass(30);
  // The first 30 seconds close the loading toast, and the message follows after a further 300 ms.
  // Two steps are used because the second timer is set when the toast closes.
  await pass(0.3);
  expect(shownToast()?.content).toBe('提交超时');
  await press('提交');
  await answer(1, true);
  await press('继续反馈');
  await fill('第二条');
  // The late answer to the first request carries the id of the old form, so the new text must stay
  // on the screen.
  await answer(0, true);
  expect(screen.getByLabelText('反馈详情').props.value).toBe('第二条');
});
