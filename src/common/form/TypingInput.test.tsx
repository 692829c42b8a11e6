import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Platform } from 'react-native';
import { shownToast } from '../dialog/Toast';
import { TypingInput } from './TypingInput';
import { limited } from './typingLimit';

let composition: { onStart: () => void; onEnd: (text: string) => void };
jest.mock('./composing', () => ({
  watchComposing: (_input: unknown, handlers: typeof composition) => {
    composition = handlers;
    return () => {};
  },
}));

const told = jest.fn();

function Field() {
  const [value, setValue] = useState('');
  const change = (text: string) => {
    told(text);
    // A screen that accepts only Chinese would delete the letters.
    setValue(text.replace(/[a-z]/g, ''));
  };
  return <TypingInput aria-label="姓名" value={value} onChangeText={change} maxLength={2} />;
}

test.each([
  ['王', '王小明', 3, '王小明', false],
  ['王小', '王小明华', 3, '王小明', false],
  ['王小', '王小ming', 3, '王小m', true],
  ['王小m', '王小ming\u2006hua', 3, '王小m', true],
  // The end of the text stays when something is inserted.
  ['王小明', '王大小明', 3, '王小明', false],
  ['王明', '王xi明', 3, '王x明', true],
  ['a', 'a👍', 2, 'a', false],
  // Stored texts may be too long.
  ['一二三四', '一二四', 2, '一二四', false],
])('%s, changed to %s with at most %i characters, becomes %s', (before, typed, most, text, unfinished) => {
  expect(limited(typed, before, most)).toEqual({ text, unfinished });
});

function Name() {
  const [value, setValue] = useState('王');
  return <TypingInput aria-label="姓名" value={value} onChangeText={setValue} maxLength={2} />;
}

// The tests run as on an iPhone.
it('shows the letters of a Chinese word that are too many, until it is finished or none has come', async () => {
  jest.useFakeTimers();
  await render(<Name />);
  const input = screen.getByLabelText('姓名');
  await fireEvent.changeText(input, '王ming');
  expect(input.props.value).toBe('王ming');
  await fireEvent.changeText(input, '王明');
  expect(input.props.value).toBe('王明');
  await fireEvent.changeText(input, '王ming');
  await act(async () => jest.advanceTimersByTime(3000));
  expect(input.props.value).toBe('王m');
  expect(shownToast()?.content).toBe('最多输入2个字符');
  jest.useRealTimers();
});

function Address({ stored = '文三路叶叶花园12幢602室' }) {
  const [value, setValue] = useState(stored);
  return <TypingInput aria-label="地址" value={value} onChangeText={setValue} maxLength={6} />;
}

test('a stored text that is too long can be corrected, and keeps its end', async () => {
  await render(<Address />);
  const input = screen.getByLabelText('地址');
  await fireEvent.changeText(input, '文三路花园12幢602室');
  await act(async () => composition.onStart());
  await fireEvent.changeText(input, '文三路qiuye花园12幢602室');
  await act(async () => composition.onEnd('文三路秋叶花园12幢602室'));
  expect(input.props.value).toBe('文三路秋叶花园12幢602室');
  await fireEvent.changeText(input, '文三路秋叶大花园12幢602室');
  expect(input.props.value).toBe('文三路秋叶花园12幢602室');
});

it('reports a finished Chinese word, not the letters it is typed with', async () => {
  await render(<Field />);
  const input = screen.getByLabelText('姓名');
  await act(async () => composition.onStart());
  await fireEvent.changeText(input, 'wang');
  expect(input.props.value).toBe('wang');
  expect(told).not.toHaveBeenCalled();
  await act(async () => composition.onEnd('王小明'));
  expect(told.mock.calls).toEqual([['王小']]);
  expect(input.props.value).toBe('王小');
  await fireEvent.changeText(input, '王a');
  expect(input.props.value).toBe('王');
});

function Amount() {
  const [value, setValue] = useState('2880');
  return <TypingInput aria-label="金额" keyboardType="numeric" value={value} onChangeText={setValue} />;
}

test('full-width digits are reported as ordinary ones, and shown as typed until the field is left', async () => {
  await render(<Amount />);
  const input = screen.getByLabelText('金额');
  // Another text would move the cursor, so that the next digit would come last.
  await fireEvent.changeText(input, '2５880');
  expect(input.props.value).toBe('2５880');
  await fireEvent.changeText(input, '2５６880');
  await fireEvent(input, 'blur');
  expect(input.props.value).toBe('256880');
});

function Discount() {
  const [value, setValue] = useState('');
  // As in a form that clears what is no amount.
  const change = (text: string) => setValue(/^\d+\.?\d*$/.test(text) ? text : '');
  return <TypingInput aria-label="优惠" keyboardType="decimal-pad" value={value} onChangeText={change} />;
}

test.each([
  ['25000', ['2', '25', '25,', '25,0', '25,00', '25,000']],
  // A digit more and one less in the middle.
  ['25500', ['25,000', '25,5000', '25,500']],
  ['1.5', ['15', '1,5']],
])('typed key by key, an amount with a comma becomes %s', async (amount, keys) => {
  await render(<Discount />);
  const input = screen.getByLabelText('优惠');
  for (const text of keys) {
    await fireEvent.changeText(input, text);
    expect(input.props.value).toBe(text);
  }
  await fireEvent(input, 'blur');
  expect(input.props.value).toBe(amount);
});

test.each([
  ['\u202D139 0000\u00A01234\u202C ', '13900001234'],
  ['１２，880.50', '12880.50'],
  ['0571-88881234,802', '0571-88881234,802'],
  ['13900001234 88881234', '13900001234 88881234'],
])('the pasted number %j is reported as %s', async (pasted, number) => {
  await render(<Amount />);
  const input = screen.getByLabelText('金额');
  await fireEvent.changeText(input, pasted);
  await fireEvent(input, 'blur');
  expect(input.props.value).toBe(number);
});

test('short telephone numbers stay apart', async () => {
  const change = jest.fn();
  await render(<TypingInput aria-label="电话" keyboardType="phone-pad" value="" onChangeText={change} />);
  await fireEvent.changeText(screen.getByLabelText('电话'), '8012,8013');
  expect(change).toHaveBeenCalledWith('8012,8013');
});

function Card() {
  const [value, setValue] = useState('62');
  return (
    <TypingInput aria-label="卡号" keyboardType="number-pad" maxLength={19} value={value} onChangeText={setValue} />
  );
}

test('the blanks in a number take no room from its digits', async () => {
  await render(<Card />);
  const input = screen.getByLabelText('卡号');
  // A phone would cut off what is longer.
  await fireEvent.changeText(input, '6222 0212 3456 7890 123'.slice(0, input.props.maxLength));
  await fireEvent(input, 'blur');
  expect(input.props.value).toBe('6222021234567890123');
  await fireEvent.changeText(input, '62220212345678901234');
  expect(input.props.value).toBe('6222021234567890123');
  expect(shownToast()?.content).toBe('最多输入19位');
  // In the middle of a full number, what is typed goes, and nothing else.
  await fireEvent.changeText(input, '6222 0212 3456 7890 123');
  await fireEvent.changeText(input, '6222 0212 39456 7890 123');
  await fireEvent(input, 'blur');
  expect(input.props.value).toBe('6222021234567890123');
  for (const text of ['0571-88881234 80234', '0571-88881234 802345', '0571-88881234 802345'])
    await fireEvent.changeText(input, text);
  expect(input.props.value).toBe('0571-88881234 80234');
  // Two numbers that are too long together don't become one.
  await fireEvent.changeText(input, '');
  await fireEvent.changeText(input, '13800000033 13900000044');
  expect(input.props.value).toBe('13800000033 1390000');
});

test.each([
  ['phone-pad', 'tel'],
  ['email-address', 'email'],
  ['numeric', 'decimal'],
] as const)('in a browser, the keyboard %s is the one for %s', async (keyboardType, inputMode) => {
  jest.replaceProperty(Platform, 'OS', 'web');
  await render(<TypingInput aria-label="数字" keyboardType={keyboardType} />);
  expect(screen.getByLabelText('数字').props.inputMode).toBe(inputMode);
});
