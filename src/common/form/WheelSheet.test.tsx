import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { press } from '@/common/testing';
import { dayText } from '@/core/utils/dates';
import { DateSheet, WheelSheet } from './WheelSheet';

const ROW = 44;
/** What the phone reports when a wheel stands at that row. */
const turn = (name: string, row: number) =>
  act(async () => {
    const wheel = screen.getAllByLabelText(name)[0]!;
    const [list] = wheel.queryAll(({ type }) => type === 'RCTScrollView');
    fireEvent.scroll(list!, { nativeEvent: { contentOffset: { x: 0, y: row * ROW } } });
  });

test('a date turned past a short month keeps its day', async () => {
  // The wheel waits for the phone for a moment, which a busy machine would miss.
  jest.useFakeTimers();
  const onAnswer = jest.fn();
  await render(<DateSheet value={new Date(2026, 0, 31)} onAnswer={onAnswer} />);
  await turn('月', 1);
  await turn('月', 2);
  // The phone is late: that is where the app had put the day's wheel in February.
  await turn('日', 27);
  await press('确定');
  jest.useRealTimers();
  expect(dayText(onAnswer.mock.calls[0][0])).toBe('2026-03-31');
});

test('a city is still chosen after its province was left and chosen again', async () => {
  const onAnswer = jest.fn();
  const data = [
    { value: 1, children: [{ value: 11 }, { value: 12 }] },
    { value: 2, children: [{ value: 21 }] },
  ];
  await render(<WheelSheet title="地区" data={data} cols={2} value={[1, 12]} onAnswer={onAnswer} />);
  await turn('地区', 1);
  await turn('地区', 0);
  await press('确定');
  expect(onAnswer.mock.calls[0][0].map(({ value }: { value: number }) => value)).toEqual([1, 12]);
});
