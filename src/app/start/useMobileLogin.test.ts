/*
 * Runs the hook on fake timers against a fake server, as one continuous story: an invalid number
 * is stopped before any request, a refused request fetches another picture at once, and an
 * accepted one starts the countdown. Each check empties the recorded toasts or requests, so the
 * order of the steps matters.
 */
import { act, renderHook } from '@testing-library/react-native';
import { fakeServer } from '@/core/testing/fakeServer';
import { memoryStore } from '@/core/testing/memoryStore';
import { useMobileLogin } from './useMobileLogin';

jest.mock('@/platform/vault', () => ({}));
jest.mock('@/platform/locale', () => ({ deviceLocale: () => 'zh-CN' }));
/**
 * Jest moves the mocks above the imports, and lets their factories use outer variables only if the
 * names begin with "mock".
 */
const mockToasts: string[] = [];
jest.mock('@/common/dialog', () => ({ Toast: { info: (text: string) => mockToasts.push(text) } }));

const captcha = { result: true, data: { ValidID: 'v1', ValidCodeUrl: 'http://server/v1.png' } };

test('a code can be sent again after a minute, or at once when it was refused, each time with a new picture', async () => {
  jest.useFakeTimers();
  memoryStore();
  const server = fakeServer();
  server.answers(captcha);
  const { result } = await renderHook(useMobileLogin);
  const sent = () => server.sent.splice(0).map(({ address, body }) => [address.split('API-1.0/')[1], body]);
  expect(sent()).toEqual([['ValidateCodeImage', undefined]]);

  await act(async () => result.current.setPhone('12800000000'));
  await act(() => result.current.sendCode());
  expect(mockToasts.splice(0)).toEqual(['手机号码格式错误']);

  await act(async () => {
    result.current.setPhone('13800000000');
    result.current.setImageValidCode('1234');
  });
  const request = { countryValue: 'china', phone: '13800000000', smCode: '1234', validId: 'v1', type: 5 };
  server.answers({ result: false, message: '图形验证码错误' });
  await act(() => result.current.sendCode());
  // Would also contain a request for the invalid number above, if one had been sent.
  expect(sent()).toEqual([
    ['user/sendSMS', request],
    ['ValidateCodeImage', undefined],
  ]);
  expect(mockToasts.splice(0)).toEqual(['图形验证码错误']);

  server.answers(captcha);
  await act(() => result.current.sendCode());
  expect(sent()).toEqual([['user/sendSMS', request]]);
  expect(result.current.second).toBe(59);
  // The message is read in another app, where no timer runs.
  jest.setSystemTime(Date.now() + 30_000);
  // The first tick finds 31 seconds passed, so 59 becomes 28. The other 28 rounds count down to 0.
  for (let second = 29; second > 0; second -= 1) await act(async () => jest.advanceTimersByTime(1000));
  expect(result.current.second).toBe(0);
  expect(sent()).toEqual([['ValidateCodeImage', undefined]]);
});
