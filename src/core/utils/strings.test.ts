/*
 * Checks the validators and the text helpers with values at the border between accepted and
 * refused, or between two results. The validators share one table, in which each row brings its
 * own check; those that need a second argument, the country code, are wrapped in a function.
 */
import { isRealNum, isValidEmail, isValidInteger, isValidMobile } from './checks';
import { _decode, _encode, brPlaceHolder, bytesToSize, dataBind, emailPlaceHolder, getFileExt } from './strings';

test.each([
  [isValidInteger, '+7', true],
  [isValidInteger, '007', false],
  [isValidInteger, '1.5', false],
  [isValidMobile, '13800000000', true],
  [isValidMobile, '12800000000', false],
  [isValidMobile, '1,800000000', false],
  [(text: string) => isValidMobile(text, 1), '+12025550123', true],
  [(text: string) => isValidMobile(text, 1), '2022110123', false],
  [(text: string) => isValidMobile(text, 44), '13800000000', false],
  [isValidEmail, 'li_na-1@mail.example.cn', true],
  [isValidEmail, 'li@example', false],
  [isRealNum, '0', true],
  [isRealNum, ' ', false],
  [isRealNum, '1a', false],
])('%p of "%s" is %p', (check, text, valid) => {
  expect(check(text)).toBe(valid);
});

test('editor fillers keep their exact length', () => {
  // The tags of the div take 5 + 6 characters and the 28 breaks 5 each: 11 + 140 = 151. Saved
  // texts are matched exactly, so one character more or less would no longer be found.
  expect(emailPlaceHolder).toHaveLength(151);
  expect(brPlaceHolder).toHaveLength(80);
});

test('texts survive the way through an address', () => {
  expect(_encode('abc')).toBe('97,98,99');
  // The emoji is two UTF-16 code units and so becomes two numbers; decoding must put both back in
  // order.
  expect(_decode(_encode('李娜 😀'))).toBe('李娜 😀');
  expect(_decode(_encode(''))).toBe('');
});

test('file names and sizes', () => {
  expect([getFileExt('a.b.pdf'), getFileExt('README')]).toEqual(['pdf', 'README']);
  // 1536 / 1024 is 1.5, which rounds to 2KB, while 1023 stays below the first step.
  expect([0, '0', 1023, 1536, 5 * 1024 ** 3].map(bytesToSize)).toEqual(['0B', '0B', '1023B', '2KB', '5GB']);
});

test('a record value becomes the text or the date of its field', () => {
  expect([dataBind(0), dataBind(null)]).toEqual(['0', '']);
  expect(dataBind('2024-03-09 10:00', true)).toEqual(new Date(2024, 2, 9, 10));
  // The clock is read twice, here and in the function, so the times may differ slightly.
  expect(Math.abs(dataBind('', true).getTime() - Date.now())).toBeLessThan(1000);
});
