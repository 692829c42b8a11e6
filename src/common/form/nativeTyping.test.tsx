/*
 * Checks which texts React sends back to the phone's field during typing. It renders the real text
 * input, plays the phone's change events, and records the commands that would replace the field's
 * text.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ReactElement, useState } from 'react';
import { DialogHost, Overlay } from '@/common/dialog';
import { FormField } from './FormField';

/** The texts that the phone's field was told to show. Each ends the word that an input method is composing. */
const told: string[] = [];

jest.unmock('react-native/Libraries/Components/TextInput/TextInput');
// Only the command is replaced; rendering needs the rest of the module.
jest.mock('react-native/Libraries/ReactNative/RendererProxy', () => ({
  ...jest.requireActual('react-native/Libraries/ReactNative/RendererProxy'),
  dispatchCommand: (_field: unknown, command: string, [, text]: string[]) => {
    if (command === 'setTextAndSelection') told.push(text);
  },
}));
beforeEach(() => {
  told.length = 0;
});

function Form({ accepted = (text) => text }: { accepted?: (text: string) => string }) {
  const [name, setName] = useState('北');
  return (
    <Overlay>
      <FormField textTitle="姓名" value={name} onChangeText={(text) => setName(accepted(text))} />
    </Overlay>
  );
}

const app = (form: ReactElement) => (
  <>
    {form}
    <DialogHost />
  </>
);
/**
 * The count must rise with each event, as the phone numbers its changes.
 */
const type = async (text: string, eventCount: number) =>
  fireEvent(screen.getByLabelText('姓名'), 'change', { nativeEvent: { text, eventCount } });

test('a field in an overlay is told nothing while its user types', async () => {
  await render(app(<Form />));
  for (const [at, text] of ['北m', '北me', '北men', '北门', '北门 ', '北门 x', '北门 西', ''].entries())
    await type(text, at + 1);
  expect(told).toEqual([]);
});

test('it is told what becomes of a text that the form refuses', async () => {
  jest.useFakeTimers();
  await render(app(<Form accepted={(text) => text.replace(/\d/g, '')} />));
  await type('北1', 1);
  expect(told).toEqual([]);
  // '北1' is reduced to '北', the value already held, so the form's state doesn't change and the
  // correction comes only after a delay. '北2门' gives the new value '北门', which is sent without
  // one.
  await act(async () => jest.advanceTimersByTime(1000));
  expect(told).toEqual(['北']);
  await type('北2门', 2);
  expect(told).toEqual(['北', '北门']);
  jest.useRealTimers();
});
