/*
 * Tests the pure functions that shape rows for charts and tables, then the three statistics
 * screens against a fake server. The screen tests set the server's next behaviour before the press
 * that triggers a request, then check what is shown or what was sent. They cover which figures may
 * stay visible after a new choice, how a failed load is retried, and that choosing the same value
 * loads again.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DialogHost } from '@/common/dialog';
import { shownToast, Toast } from '@/common/dialog/Toast';
import { press } from '@/common/testing';
import { fakeServer } from '@/core/testing/fakeServer';
import { memoryStore } from '@/core/testing/memoryStore';
import { targetRing } from './chartOptions';
import { courseSlices, enrolmentRow, payStateSlices } from './enrolment';
import { Statistics1 } from './Statistics1';
import { Statistics2 } from './Statistics2';
import { Statistics3 } from './Statistics3';

// The chart draws nothing here, so the texts that the screens find come from the rest of the page.
jest.mock('@/common/chart', () => ({ ChartView: () => null }));

const names = (slices: { name: string }[]) => slices.map(({ name }) => name);

test('a pay state without a slice is part of the whole; without a whole a share is a plain 0', () => {
  // The whole is 1 + 2 = 3: StudentNum_pay_l counts, though it has no slice, while the 9 carried
  // over do not. The first share is therefore 33.33%.
  const rows = [{ StudentNum_pay_payAll: 1, StudentNum_pay_Carry: 9 }, { StudentNum_pay_l: 2 }];
  expect(names(payStateSlices(rows)).slice(0, 2)).toEqual(['正常 1人 33.33%', '预交 0人 0.00%']);
  // A row without any counts makes the whole 0, which gives "0%" without decimals.
  expect(names(payStateSlices([{}]))[0]).toBe('正常 0人 0%');
});

test('rows by course spell three fields otherwise, and the brand is shortened', () => {
  // The true marks a row by course, so the name comes from CourseName and the differing fields are
  // copied to the common names.
  const row = enrolmentRow(
    { CourseName: '晨声演说课一级', StudentNum: 4, StudentNum_pay_wa: 2, StudentNum_pay_Return: 3 },
    true,
  );
  expect(row).toMatchObject({ StudentNum_pay_HourWallet: 2, StudentNum_pay_return: 3 });
  // The first row holds all 4 students, hence 100.00%. The empty course skips the division.
  expect(names(courseSlices([row, { name: '绘画', StudentNum: 0 }]))).toEqual(['口才一级 4人 100.00%', '绘画 0人 0%']);
});

test('the ring of targets cuts names after four characters, and is grey without rows', () => {
  const rows = ['蒋村校区', '文三路校区'].map((SourceName) => ({ SourceName, RealTotal: 9, Total_rate: '20.5' }));
  // The second entry leaves out its value, which toMatchObject permits: it compares only the
  // properties given here. The rate arrives as a string and must become the number 20.5.
  const data = [{ name: '蒋村校区 9人 20.5%', value: 20.5 }, { name: '文三路校... 9人 20.5%' }];
  expect(targetRing(rows)).toMatchObject({ series: [{ data }] });
  expect(targetRing([])).toMatchObject({ color: ['#ccc'], series: [{ data: [{ name: '未有数据', value: 0 }] }] });
});

describe('screens', () => {
  let server: ReturnType<typeof fakeServer>;
  beforeEach(() => {
    // A fresh store and server for each test keep answers and sent requests from leaking into the
    // next one.
    memoryStore();
    server = fakeServer();
  });
  // Runs inside act so that the state updates caused by hiding the toast are finished before the
  // next test.
  afterEach(() => act(async () => Toast.hide()));

  // One case changes the grouping, the other the period. Both must drop figures that belong to the
  // previous choice.
  test.each(['按校区', '近30天'])('figures go with the choice that they belong to: %s', async (choice) => {
    const answer = (Ytext: string) => server.answers({ result: true, data: { data_list: [{ Ytext, SignupNum: 7 }] } });
    answer('2026-03-09');
    await render(<Statistics1 />);
    expect(screen.getAllByText('7')).toHaveLength(2);
    // The request stays open, which makes the loading state observable after the press.
    server.neverAnswers();
    await fireEvent.press(screen.getByText(choice));
    expect(screen.queryByText('7')).toBeNull();
    expect(screen.getByText('加载中...')).toBeTruthy();

    // The choice has no figures of its own yet, so after this failure the old 7 must not come
    // back.
    server.answers({ result: false, message: '统计失败' });
    await fireEvent.press(screen.getByText(choice));
    expect(shownToast()?.content).toBe('统计失败');
    expect(screen.queryByText('7')).toBeNull();
    answer('文三路校区');
    // The retry must load the new choice, whose figures then appear.
    await fireEvent.press(screen.getByText('点击重新加载'));
    expect(screen.getAllByText('7')).toHaveLength(2);

    // The same choice loads again, and a failure then leaves the figures: they are its own.
    server.answers({ result: false, message: '统计失败' });
    await fireEvent.press(screen.getByText(choice));
    expect(screen.getAllByText('7')).toHaveLength(2);
  });

  test('enrolments wait no longer after a failure, and then begin with the current term', async () => {
    server.answers({ result: false, message: '请稍后再试' });
    await render(<Statistics3 />);
    expect(screen.queryByText('加载中...')).toBeNull();
    // Only the last entry qualifies: the first is current but has type 1, and the second is not
    // current. The screen must therefore ask for "now".
    const data_list = [
      { value: 'year', type: 1, is_current: true },
      { value: 'next' },
      { value: 'now', is_current: true },
    ];
    server.answers({ result: true, data: { data_list } });
    await fireEvent.press(screen.getByText('点击重新加载'));
    expect(server.sent.at(-1)?.body).toEqual({ QuarterID: 'now', QuarterName: '' });
  });

  test.each([Statistics2, Statistics3])('confirming the shown term loads it again', async (Statistics) => {
    server.answers({ result: true, data: { data_list: [{ value: 'now', label: '秋季学期' }] } });
    await render(
      <>
        <Statistics />
        <DialogHost />
      </>,
    );
    // Remembers how many requests were sent, so that the slice below holds just those caused by
    // confirming.
    const { length } = server.sent;
    await press('秋季学期');
    await press('确定');
    // Exactly one new request is expected, equal to the last one before the picker was opened.
    expect(server.sent.slice(length)).toEqual([server.sent[length - 1]]);
  });
});
