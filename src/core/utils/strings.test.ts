import { setStoreInstance } from '../store/instance';
import { isRealNum, isValidEmail, isValidInteger, isValidMobile } from './checks';
import {
  _decode,
  _encode,
  brPlaceHolder,
  bytesToSize,
  dataBind,
  emailPlaceHolder,
  getFileExt,
  plainNumber,
  plainPerson,
} from './strings';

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
  expect(emailPlaceHolder).toHaveLength(151);
  expect(brPlaceHolder).toHaveLength(80);
});

test('texts survive the way through an address', () => {
  expect(_encode('abc')).toBe('97,98,99');
  expect(_decode(_encode('李娜 😀'))).toBe('李娜 😀');
  expect(_decode(_encode(''))).toBe('');
});

test('file names and sizes', () => {
  expect([getFileExt('a.b.pdf'), getFileExt('README')]).toEqual(['pdf', 'README']);
  expect([0, '0', 1023, 1536, 5 * 1024 ** 3].map(bytesToSize)).toEqual(['0B', '0B', '1023B', '2KB', '5GB']);
});

test('a record value becomes the text or the date of its field', () => {
  expect([dataBind(0), dataBind(null)]).toEqual(['0', '']);
  expect(dataBind('2024-03-09 10:00', true)).toEqual(new Date(2024, 2, 9, 10));
  expect(Math.abs(dataBind('', true).getTime() - Date.now())).toBeLessThan(1000);
});

test.each([
  ['\u202D139 0000\u00A01234\u202C ', '13900001234'],
  ['138-0000-0033', '13800000033'],
  ['+86 138 0000 0033', '13800000033'],
  ['138 0000 00', '138000000'],
  ['6222 0212 3456 7890 1234', '62220212345678901234'],
  ['330106 2016 0301 123X', '33010620160301123X'],
  ['１２，880.50', '12880.50'],
  ['12 880', '12880'],
  ['1,5', '1.5'],
  ['25,000', '25000'],
  ['88881234,80', '88881234,80'],
  // Without the blank, nobody could call these.
  ['0571-88881234 802', '0571-88881234 802'],
  ['0571 88881234 80211', '0571 88881234 80211'],
  ['13800000033 8001', '13800000033 8001'],
  ['+8613800000033 8001', '+8613800000033 8001'],
  ['0571-88881234,802', '0571-88881234,802'],
  ['139 0000 1234 802', '139 0000 1234 802'],
  ['13900001234 88881234', '13900001234 88881234'],
  ['139 0000 1234 138 0000 0033', '139 0000 1234 138 0000 0033'],
  ['139 0000 1234\r\n138-0000-0033\n', '13900001234 13800000033'],
])('the number %j becomes %s', (typed, plain) => {
  expect(plainNumber(typed)).toBe(plain);
});

test('a school abroad keeps the country code of a Chinese number', () => {
  const userInfo = { role_contexts: [{ orgCountry: 0 }] };
  setStoreInstance({ getState: () => ({ user: { userInfo } }) } as never);
  expect(plainNumber('+86 138 0000 0033')).toBe('+8613800000033');
  setStoreInstance(undefined);
});

test.each([
  ['王　芳', '王芳'],
  [' 王\u00A0小 明 ', '王小明'],
  ['欧阳 娜娜', '欧阳娜娜'],
  ['刘 𬭚', '刘𬭚'],
  ['Anna Lee', 'Anna Lee'],
  ['阿依古丽·买买提', '阿依古丽·买买提'],
  ['王芳 李明', '王芳 李明'],
  ['王　芳 李明 138 0000 0033', '王芳 李明 138 0000 0033'],
  ['王　芳 李　明', '王芳 李明'],
  ['138 0000 0033', '13800000033'],
])('the person %j becomes %s', (typed, plain) => {
  expect(plainPerson(typed)).toBe(plain);
});
