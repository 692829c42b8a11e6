import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { TypingInput } from './TypingInput';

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
