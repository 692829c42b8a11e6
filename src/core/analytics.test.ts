const mockClient = {
  configure: jest.fn(),
  isInitialized: jest.fn(async () => false),
  init: jest.fn(),
  appLoadingFinished: jest.fn(),
  recordEvent: jest.fn(),
};
jest.mock('@/platform/analyticsClient', () => ({
  get analyticsClient() {
    return mockClient;
  },
}));
jest.mock('@/platform/locale', () => ({ deviceLocale: () => 'zh-Hans-CN' }));

let countly: typeof import('./analytics').countly;
beforeEach(() => {
  jest.clearAllMocks();
  jest.isolateModules(() => {
    countly = require('./analytics').countly;
  });
});

test.each([
  ['Course/TeachClassScheduleListNew', '课堂表现'],
  ['course/teachClassScheduleList', '课程表'],
  ['Course/TeachClassStudentStatistics', '班级考勤统计'],
  ['sso/teacherList', '员工管理'],
  ['user/AdminLogin', undefined],
  [undefined, undefined],
])('%s belongs to %s', (path, name) => {
  expect(countly.getAction(path)).toBeNull();
  countly.initialize();
  expect(countly.getAction(path)?.menuname).toBe(name);
});

test('callers during a start share it, and events go out after it', async () => {
  expect(await Promise.all([countly.initialize(), countly.initialize()])).toEqual([true, true]);
  expect(mockClient.init).toHaveBeenCalledTimes(1);
  expect(mockClient.configure).toHaveBeenCalledWith(expect.objectContaining({ countryCode: 'CN' }));

  countly.recordEvent('visit');
  countly.recordEvent('request', { who: 'u1' }, 1, 0.25);
  expect(mockClient.recordEvent.mock.calls).toEqual([
    [{ eventName: 'visit', eventCount: 1, segments: {} }],
    [{ eventName: 'request', eventCount: 1, segments: { who: 'u1' }, eventDur: 0.25 }],
  ]);
});

test('a failed start records nothing and can be tried again', async () => {
  const error = jest.spyOn(console, 'error').mockImplementation(() => {});
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  mockClient.init.mockRejectedValueOnce(new Error('no connection'));
  expect(await countly.initialize()).toBe(false);
  countly.recordEvent('visit');
  expect(mockClient.recordEvent).not.toHaveBeenCalled();
  expect(warn).toHaveBeenCalledTimes(1);
  expect(error).toHaveBeenCalledTimes(1);
  expect(await countly.initialize()).toBe(true);
});
