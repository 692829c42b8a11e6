/*
 * Renders the two payment forms against a fake `promisePostJson` and drives them as a user would,
 * by label and role. The checks read the bodies of the recorded requests, the toast, the fields
 * and the calls of `viewCallback` and `navigation`. Two variables tie the tests together:
 * `answers` settles a request when it is made, and `sent` records it, so that `answer` can settle
 * a pending one later. A test therefore has to change `answers` before the step that triggers the
 * request. Many expected amounts follow from `priced`, by way of the rules for hours, tuition and
 * discount.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { TextInput } from 'react-native';
import { Provider } from 'react-redux';
import { DialogHost } from '@/common/dialog';
import { shownToast, Toast } from '@/common/dialog/Toast';
import { NavigationProvider } from '@/common/navigation';
import { type ApiReply, promisePostJson, requestFailed } from '@/core/ajax';
import { memoryStore } from '@/core/testing/memoryStore';
import type { Wire } from '@/core/types';
import { ClassPayStudentPay } from './ClassPayStudentPay';
import { StudentSignupPay } from './StudentSignupPay';

// Jest moves these mocks above the imports, so the forms get them too. The other exports stay
// real, `requestFailed` among them. The bare `jest.fn()` gets its behaviour in `beforeEach`.
jest.mock('@/core/ajax', () => ({ ...jest.requireActual('@/core/ajax'), promisePostJson: jest.fn() }));
// The fixed user id is what the first test expects as `ReceiverID`.
jest.mock('@/core/config', () => ({ ...jest.requireActual('@/core/config'), getUserId: () => 'payee' }));

const [EAST, WEST, WINTER] = ['campus-east', 'campus-west', 'term-winter'];
/**
 * The order matters: `turn('校区', 1)` picks the west campus by its row.
 */
const campuses = [
  { value: EAST, label: '东校区' },
  { value: WEST, label: '西校区' },
];
const winter = { value: WINTER, label: '冬季' };
/**
 * The tuition is exactly ten times the hourly price, so 10 typed hours and the standard give the
 * same amount: `priced(100)` makes 1000, `priced(120)` makes 1200. There is no row for C2, so a
 * test that needs its price adds one.
 */
const priced = (PerAmount: number) => [{ CourseSpecialty: 'C1', CourseNum: 10, PerAmount, Tuitionfee: PerAmount * 10 }];
const activity = { ActiveID: 'a1', ActiveName: '早鸟', ActiveDiscount: 100, Schools: EAST, Course: 'C1' };

/** By the last part of the path: the data, or a function that returns them for a body. */
let answers: Record<string, Wire>;
/**
 * The requests, named by the last part of their path. Those without an entry in `answers` stay pending until `answer`.
 */
let sent: { name: string; body: Wire; reply: (reply: ApiReply) => void }[];
/**
 * In the order in which they were sent, so index 0 is the oldest and -1 the latest.
 */
const requests = (name: string) => sent.filter((request) => request.name === name);
/**
 * Settles the latest request of that name unless `at` says otherwise, and throws if there is none.
 * A promise settles once, so a second answer needs a second request.
 */
const answer = (name: string, reply: ApiReply, at = -1) => act(async () => requests(name).at(at)!.reply(reply));

const navigation = { goBack: jest.fn(), returnTo: jest.fn() } as Wire;
const viewCallback = jest.fn();

beforeEach(() => {
  // The clock has to stand still, because new payments start from today's date: tests that pick
  // the first of the month expect 2026-12-01.
  jest.useFakeTimers({ now: new Date('2026-12-15T10:00') });
  // Forgets the calls of `goBack` and `viewCallback`, which are shared by the tests and would
  // otherwise add up.
  jest.clearAllMocks();
  sent = [];
  answers = {
    RecruitSignupCondition: { data_list_school: campuses, data_list_quarter: [winter] },
    SimpleQuarterList: [winter],
    getTwoCourseLevel2: [
      { Item1: '珠心算', Item2: 'C1' },
      { Item1: '绘画', Item2: 'C2' },
    ],
    GetListQuarterHour: priced(100),
    GetActiveByDate: [activity],
    SearchTeachClass: [{ value: 'class-ended', label: '旧班', status: 3 }],
  };
  // Each request is recorded before it is answered, so those with an entry in `answers` can be
  // checked as well.
  jest.mocked(promisePostJson).mockImplementation(
    (path, body) =>
      new Promise<Wire>((resolve, reject) => {
        const name = path.split('/').at(-1)!;
        // A reply whose `result` is false rejects the promise, so the forms take their error path.
        sent.push({ name, body, reply: (reply) => (reply.result ? resolve(reply) : reject(reply)) });
        // Looked up at the time of the request: a later change of `answers` doesn't settle one
        // that is already pending. An empty list counts as an answer, while `undefined` leaves the
        // request open.
        const data = typeof answers[name] === 'function' ? answers[name](body) : answers[name];
        if (data) resolve({ result: true, data });
      }),
  );
});

afterEach(async () => {
  // A pending save would block the screen of the next test.
  await act(async () => {
    // Replying to requests that were settled before does nothing, so they needn't be told apart.
    for (const { reply } of sent) reply({ result: true });
  });
  // The toast is read through `shownToast`, not from the rendered tree, so one left over here
  // could be taken for a message of the next test.
  await act(async () => Toast.hide());
  jest.useRealTimers();
});

/**
 * The store is new for each form. `DialogHost` is in the same tree, after the screen, so that
 * `screen` finds pickers and questions too, and finds them last.
 */
const open = (params: object, Screen: ComponentType<Wire> = StudentSignupPay) =>
  render(
    <Provider store={memoryStore() as Wire}>
      <NavigationProvider frame={{ navigation, setHeader: () => {} }}>
        <Screen navigation={navigation} params={{ viewCallback, ...params }} />
        <DialogHost />
      </NavigationProvider>
    </Provider>,
  );
/**
 * The braceless callback would return a value without `void`. Being async, `act` also lets settled
 * promises reach the form.
 */
const wait = (ms: number) => act(async () => void jest.advanceTimersByTime(ms));
/**
 * Takes the last match, since a dialog comes after the form in the tree and may have a button of
 * the same name. The 500 ms then run the timers that the press has started.
 */
async function press(name: string | RegExp, role = 'button') {
  await act(async () => void fireEvent.press(screen.getAllByRole(role, { name }).at(-1)!));
  await wait(500);
}
/**
 * Moves a picker's wheel to a row, counted from 0. The rows are taken to be 44 high, so row 2 is
 * at an offset of 88. The event goes to the native scroll view inside the last element with that
 * label.
 */
async function scrollWheel(name: string, row: number) {
  const [wheel] = screen
    .getAllByLabelText(name)
    .at(-1)!
    .queryAll(({ type }) => type === 'RCTScrollView');
  await fireEvent.scroll(wheel!, {
    nativeEvent: { contentOffset: { y: row * 44 }, contentSize: {}, layoutMeasurement: {} },
  });
}
/** Confirms the option that a field's wheel picker opens at, or the one in that row. */
async function turn(field: string, row?: number) {
  // The button's name begins with the field's label and a space, followed by more text. The
  // pattern leaves that rest open, so the field is found whatever is chosen.
  await press(new RegExp(`^${field} `));
  if (row !== undefined) await scrollWheel(field, row);
  await press('确定');
}
/**
 * Year and month stay where the picker opens: day 1 gives 2026-12-01 in a new payment, but
 * 2020-01-01 in one stored on 2020-01-02. Rows count from 0, hence `day - 1`.
 */
async function pickDayOfMonth(day: number) {
  await press(/^交费日期 /);
  await scrollWheel('日', day - 1);
  await press('确定');
}
const pickFirstOfMonth = () => pickDayOfMonth(1);
const shown = (field: string) => screen.getByLabelText(field).props.value;
/**
 * Presses save and returns the toast's text, or `undefined` if no toast is shown. It doesn't prove
 * that nothing was sent; tests check `requests` for that.
 */
async function refusal() {
  await press('保存');
  return shownToast()?.content;
}

const StudentInfo = { RealName: '苏小满', ContactTelephone: '139', Birthday: '2019-05-01', ContactAddress: '文三路' };
/**
 * Without a `StudentID` the payment goes out with `SourceType` 0. The second test adds one and
 * expects 1.
 */
const newStudent = { isNewStudent: true, currentDataModel: { StudentInfo } };
const signedUp = {
  UserID: 'u1',
  SchoolID: EAST,
  QuarterID: WINTER,
  CourseSpecialty: 'C1',
  TeachClassID: 'class-of-row',
};
/**
 * Has no `ActualAmount`: tests that edit a payment add their own, often one that differs from the
 * standard's 1000, to show whether it was recalculated.
 */
const paid = { ...signedUp, PayInfoID: 'payment-one', SignPayDate: '2020-01-02', CourseNum: 10 };

async function chooseCourse(name = '珠心算') {
  await press(/^报名课程/);
  await press(name, 'radio');
}
/**
 * Campus and term come first, because choosing a course without them only brings up a request to
 * choose them. With the default answers this ends at 10 hours for 1000.
 */
async function fillIn() {
  await turn('校区');
  await turn('学期');
  await chooseCourse();
}

test('a new student is asked for one thing after another, and sent once with birthday and address', async () => {
  await open(newStudent);
  expect(await refusal()).toBe('请选择校区');
  await chooseCourse();
  expect(shownToast()?.content).toBe('请选择学期');
  await fillIn();
  // Row 0 is the class with status 3, which is refused on saving. Row 1 lies past the single class
  // of the list and stands for no class, hence the `null` in the request.
  await turn('班级');
  expect(await refusal()).toBe('所选班级已结课！');
  await turn('班级', 1);
  await press('保存');
  // Pressed while the first save is pending, and once more after it has succeeded. `toMatchObject`
  // compares the length of arrays, so the list of one body proves that neither press sent
  // anything.
  await press('保存');
  await answer('SaveSignupPay', { result: true });
  await press('保存');
  expect(requests('SaveSignupPay').map(({ body }) => body)).toMatchObject([
    {
      SourceType: 0,
      TeachClassID: null,
      StudentInfo: { MobilePhone: '139', BirthDay: '2019-05-01', ContactAddress: '文三路' },
      ListPayInfo: [
        { SchoolID: EAST, QuarterID: WINTER, CourseNum: '10', ActualAmount: '1000.00', ReceiverID: 'payee' },
      ],
    },
  ]);
  expect(viewCallback.mock.calls).toEqual([[{ is_changed: true }]]);
});

test("a registered student's payment sends nothing empty that is stored of them", async () => {
  await open({
    isNewStudent: true,
    currentDataModel: { StudentInfo: { ...StudentInfo, StudentID: 's7', Birthday: '' } },
  });
  await fillIn();
  await press('保存');
  expect(requests('SaveSignupPay')[0]?.body).toMatchObject({ SourceType: 1, SourceID: 's7' });
  // `toEqual` rather than `toMatchObject`, because an extra `BirthDay: ''` has to fail the test. A
  // key that is `undefined` would pass.
  expect(requests('SaveSignupPay')[0]?.body.StudentInfo).toEqual({
    RealName: '苏小满',
    MobilePhone: '139',
    ContactAddress: '文三路',
  });
});

test("the former campus's prices, however late, are never saved; typed hours get the new one", async () => {
  answers.GetListQuarterHour = undefined;
  await open(newStudent);
  await fillIn();
  await turn('校区', 1);
  // The order of typing counts: the hours come after the tuition, so once the price is known they
  // replace the 5 with 3 × 200 = 600.
  await fireEvent.changeText(screen.getByLabelText('实收学费'), '5');
  await fireEvent.changeText(screen.getByLabelText('课时数'), '3');
  expect(await refusal()).toBe('正在加载课时数据');
  await answer('GetListQuarterHour', { result: true, data: priced(200) });
  // Index 0 is the request for the east campus, answered after the one for the west. If its price
  // were used, the tuition would be 300.
  await answer('GetListQuarterHour', { result: true, data: priced(100) }, 0);
  expect(requests('GetListQuarterHour').map(({ body }) => body.ShcoolID)).toEqual([EAST, WEST]);
  expect([shown('课时数'), shown('实收学费')]).toEqual(['3', '600']);
  expect(requests('SaveSignupPay')).toEqual([]);
});

test('after a lost reply the user has to read that it may stand, and nothing more is sent from this form', async () => {
  await open({ currentDataModel: signedUp });
  await chooseCourse();
  await press('保存');
  await answer('SaveSignupPay', requestFailed());
  await press('知道了');
  await press('保存');
  await wait(2000);
  expect(navigation.goBack).toHaveBeenCalled();
  await screen.unmount();
  // Differs from the `is_changed` of a confirmed save: here it isn't known whether the payment was
  // stored. The single body below shows that the second press sent nothing.
  expect(viewCallback.mock.calls).toEqual([[{ mayBeSaved: true }]]);
  expect(requests('SaveSignupPay').map(({ body }) => body)).toMatchObject([
    { SourceType: 1, SourceID: 'u1', PayInfo: { TeachClassID: 'class-of-row' } },
  ]);
});

test("a payment for another course isn't booked to the member's present class without a question", async () => {
  // The row's class belongs to C2 and the payment will be for C1, so saving asks first. Going back
  // sends nothing, and confirming sends one request.
  await open({ currentDataModel: { ...signedUp, CourseSpecialty: 'C2', TeachClassName: '绘画班' } });
  await chooseCourse();
  await press('保存');
  await press('返回修改');
  expect(requests('SaveSignupPay')).toEqual([]);
  await press('保存');
  await press('仍要保存');
  expect(requests('SaveSignupPay')).toHaveLength(1);
});

test('an edit that puts a wrong course right is saved without a question about the class', async () => {
  // The stored class is now listed for C1, so it fits the corrected course and no question is due.
  // `classesAt` is declared further down, which works because test bodies run after the whole
  // module.
  answers.SearchTeachClass = (place: Wire) =>
    classesAt(EAST, 'C1')(place).map((row) => ({ ...row, value: 'class-of-row' }));
  const record = { ...paid, CourseSpecialty: 'C2', CourseName: '绘画', TeachClassName: '启蒙一班', ActualAmount: 800 };
  await open({ isEditPay: true, currentDataModel: record });
  await chooseCourse();
  await press('保存');
  expect(requests('UpdateSignupPay')[0]?.body.PayInfo).toMatchObject({
    CourseSpecialty: 'C1',
    TeachClassID: 'class-of-row',
  });
});

test('another date leaves a stored payment in its term, which can also be chosen again', async () => {
  answers.SimpleQuarterList = [{ value: 'term-autumn', label: '秋季' }];
  await open({ isEditPay: true, currentDataModel: { ...paid, ActualAmount: 700 } });
  // The new date's only term is autumn, yet the payment stays in winter and keeps its 700,
  // although the standard's tuition is 1000.
  await pickFirstOfMonth();
  await press('保存');
  // A refused save leaves the form open, so one test can check several requests in turn.
  await answer('UpdateSignupPay', { result: false });
  // The stored term is in row 0, before the offered autumn in row 1. Moving to autumn makes the
  // next save ask a question; moving back doesn't.
  await turn('学期', 1);
  await press('保存');
  await press('仍要保存');
  await answer('UpdateSignupPay', { result: false });
  await turn('学期', 0);
  await press('保存');
  expect(requests('UpdateSignupPay').map(({ body }) => body.PayInfo)).toMatchObject([
    { SignupPayDate: '2020-01-01', QuarterID: WINTER, ActualAmount: '700.00' },
    { QuarterID: 'term-autumn' },
    { QuarterID: WINTER },
  ]);
});

test('going back from a refused payment asks nothing: the form is closing anyway', async () => {
  await open({ currentDataModel: signedUp });
  await chooseCourse();
  await press('保存');
  await answer('SaveSignupPay', { result: false, message: '已停止报名' });
  await press('返回');
  // Exactly one call: the button closes the form directly, with no question in between and no
  // second step back.
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

/** The classes of a campus and course in the winter term. */
const classesAt = (campus: string, course: string) => (place: Wire) =>
  place.schoolID === campus && place.quarterID === WINTER && place.courseSpecialty === course
    ? [{ value: 'class-one', label: '启蒙一班', status: 1 }]
    : [];

test('a chosen class stays as long as it fits, is named when it goes, and is back with its campus and course', async () => {
  answers.SearchTeachClass = classesAt(EAST, 'C1');
  await open(newStudent);
  await fillIn();
  await turn('班级');
  // The date changes but the term doesn't, so the class still fits and no message is due.
  await pickFirstOfMonth();
  expect(screen.getByText('启蒙一班')).toBeOnTheScreen();
  expect(shownToast()).toBeUndefined();

  // Typed so that the campus has something to replace: 7 differs from the standard's 10, which is
  // why the toast mentions hours and amounts besides the class.
  await fireEvent.changeText(screen.getByLabelText('课时数'), '7');
  await turn('校区', 1);
  expect(shownToast()?.content).toBe('课时和金额已重新计算。已清除不再适用的选择：班级“启蒙一班”。请核对');
  await chooseCourse('绘画');
  expect(screen.queryByText('启蒙一班')).toBeNull();

  // The class isn't chosen again, but returns once campus and course fit it. The amount is the
  // standard's 1000, not the 700 of the typed hours.
  await turn('校区', 0);
  await chooseCourse();
  await press('保存');
  expect(requests('SaveSignupPay')[0]?.body).toMatchObject({
    TeachClassID: 'class-one',
    ListPayInfo: [{ SchoolID: EAST, TeachClassID: 'class-one', ActualAmount: '1000.00' }],
  });
});

test('a payment waits until it is known whether the chosen class has the new course', async () => {
  answers.SearchTeachClass = [{ value: 'class-one', label: '启蒙一班', status: 1 }];
  answers.GetListQuarterHour = [...priced(100), { ...priced(50)[0], CourseSpecialty: 'C2' }];
  await open(newStudent);
  await fillIn();
  await turn('班级');
  answers.SearchTeachClass = undefined;
  await chooseCourse('绘画');
  expect(await refusal()).toBe('班级还在加载，请稍后再点“保存”');
  await answer('SearchTeachClass', { result: false, message: '服务繁忙' });
  // The failed list is requested anew by pressing save, which gives the next `answer` an open
  // request. That press doesn't send the payment, even when the list arrives: the user first sees
  // that the class is gone.
  await press('保存');
  await answer('SearchTeachClass', { result: true, data: [] });
  expect(shownToast()?.content).toBe('已清除不再适用的选择：班级“启蒙一班”。请核对');
  expect(requests('SaveSignupPay')).toEqual([]);
  await press('保存');
  expect(requests('SaveSignupPay')[0]?.body.TeachClassID).toBeNull();
});

test('what a choice has replaced is said after a request that covers the screen', async () => {
  await open(newStudent);
  await fillIn();
  // 900 isn't the standard's 1000, so replacing it calls for a message. The prices arrive while
  // the term request still shows its loading toast, and the message has to wait for that to end.
  await fireEvent.changeText(screen.getByLabelText('实收学费'), '900');
  Object.assign(answers, { GetListQuarterHour: undefined, SimpleQuarterList: undefined });
  await turn('校区', 1);
  await pickFirstOfMonth();
  await answer('GetListQuarterHour', { result: true, data: priced(200) });
  expect(shownToast()?.content).toBe('加载中...');
  await answer('SimpleQuarterList', { result: true, data: [winter] });
  expect(shownToast()?.content).toBe('课时和金额已重新计算，请核对');
});

test('a day in two terms asks which; the prices follow the answer', async () => {
  await open(newStudent);
  await fillIn();
  // Changed after `fillIn`, so the form starts with winter at 1000. Only the answer to the
  // question leads to the request for spring, at 10 × 120 = 1200.
  answers.SimpleQuarterList = [winter, { value: 'term-spring', label: '春季' }];
  answers.GetListQuarterHour = priced(120);
  await pickFirstOfMonth();
  await press('春季', 'radio');
  expect(requests('GetListQuarterHour').at(-1)?.body.QuarterID).toBe('term-spring');
  expect(shown('实收学费')).toBe('1200');
});

test('typed amounts stay when choices are confirmed unchanged, and another term that replaces them says so', async () => {
  answers.SimpleQuarterList = [winter, { value: 'term-spring', label: '春季' }];
  await open({ isEditPay: true, currentDataModel: { ...paid, ActualAmount: 1000 } });
  await fireEvent.changeText(screen.getByLabelText('实收学费'), '700');
  // Opens each picker and confirms it where it stands. None of this may count as a change, or the
  // typed 700 would go back to the standard's 1000.
  for (const field of ['校区', '交费日期', '学期', '交费方式']) await turn(field);
  await chooseCourse();
  expect(shownToast()).toBeUndefined();
  await press('保存');
  await answer('UpdateSignupPay', { result: false });
  expect(requests('UpdateSignupPay')[0]?.body.PayInfo).toMatchObject({ ActualAmount: '700.00', CourseNum: '10' });
  // Spring has the same price as winter. The message is due all the same, because the typed 700
  // becomes 1000.
  await turn('学期', 1);
  expect(shownToast()?.content).toBe('课时和金额已重新计算，请核对');
  expect(shown('实收学费')).toBe('1000');
});

test('a payment with an activity waits until the activities of its new date are known', async () => {
  await open(newStudent);
  await fillIn();
  await turn('学费优惠', 2);
  await press('早鸟', 'checkbox');
  // The activity takes 100 off the 1000.
  expect(shown('实收学费')).toBe('900');
  answers.GetActiveByDate = undefined;
  await pickFirstOfMonth();
  expect(await refusal()).toBe('优惠活动还在加载，请稍后再点“保存”');
  await answer('GetActiveByDate', { result: false, message: '服务繁忙' });
  expect(shownToast()?.content).toBe('服务繁忙');
  await press('保存');
  // With nothing offered on the new date, the tick and its 100 are dropped and the tuition is 1000
  // again. The way of discount stays chosen, so saving now asks for an activity.
  await answer('GetActiveByDate', { result: true, data: [] });
  expect(shown('实收学费')).toBe('1000');
  expect(await refusal()).toBe('请选择优惠活动');
  expect(requests('SaveSignupPay')).toEqual([]);
});

test('an edit that touches nothing saves the amounts as they were, and a refused one stays open', async () => {
  // The amounts deliberately don't add up: 1000 less 250 is 750, not 700. A recalculation on
  // opening or saving would show. The activity isn't among those offered either, and is still
  // sent.
  const record = { ...paid, ActualAmount: 700, DiscountAmount: 250, PerWay: 3, ActiveIds: ['ended'] };
  await open({ isEditPay: true, currentDataModel: record });
  await press('保存');
  await answer('UpdateSignupPay', { result: false });
  expect(shownToast()?.content).toBe('系统异常，请联系管理员！');
  await wait(5000);
  expect(navigation.goBack).not.toHaveBeenCalled();
  expect(requests('UpdateSignupPay')[0]?.body.PayInfo).toMatchObject({
    PayInfoID: 'payment-one',
    SignupPayDate: '2020-01-02',
    ActualAmount: '700.00',
    DiscountAmount: '250.00',
    ActiveIds: ['ended'],
  });
});

test('a stored date with a time has the activities of its day, and goes back as it came', async () => {
  const record = { ...paid, SignPayDate: '2020/1/2 8:05:30', ActualAmount: 900, PerWay: 3, ActiveIds: ['a1'] };
  await open({ isEditPay: true, currentDataModel: record });
  expect(requests('GetActiveByDate')[0]?.body).toMatchObject({ beginDate: '2020-01-02', endDate: '2020-01-02' });
  // Away from the stored day and back again: the original text with its time is sent, not a newly
  // written date. The activity is offered on both days and so keeps its tick.
  await pickDayOfMonth(1);
  await pickDayOfMonth(2);
  await press('保存');
  expect(requests('UpdateSignupPay')[0]?.body.PayInfo).toMatchObject({
    SignupPayDate: '2020/1/2 8:05:30',
    ActiveIds: ['a1'],
  });
});

test('hours that were typed into an edit before the standard came are priced when it comes', async () => {
  answers.GetListQuarterHour = undefined;
  const record = { ...paid, ActualAmount: 800, DiscountAmount: 200, PerWay: 1 };
  await open({ isEditPay: true, currentDataModel: record });
  // Without a price per hour, typing hours just removes the discount. When the standard comes, the
  // entry is applied again on top of it: 6 × 100 = 600, with no discount left.
  await fireEvent.changeText(screen.getByLabelText('课时数'), '6');
  await answer('GetListQuarterHour', { result: true, data: priced(100) });
  await press('保存');
  expect(requests('UpdateSignupPay')[0]?.body.PayInfo).toMatchObject({
    CourseNum: '6',
    ActualAmount: '600.00',
    DiscountAmount: '',
    PerWay: null,
  });
});

test('a price that comes while its field has the focus is selected, so that typing replaces it', async () => {
  const setSelection = jest.fn();
  // Put on the prototype so that the form's own input calls it.
  Object.assign(TextInput.prototype, { setSelection });
  answers.GetListQuarterHour = undefined;
  await open({ currentDataModel: { ...paid, surplusCourseNum: 6 } }, ClassPayStudentPay);
  const tuition = screen.getByLabelText('实收学费');
  await fireEvent(tuition, 'focus');
  await fireEvent.changeText(tuition, '20');
  expect(setSelection).not.toHaveBeenCalled();
  // An emptied field isn't kept as early input, so the standard may fill it: 6 remaining hours ×
  // 100 = 600. The selection from 0 to 3 spans those three digits.
  await fireEvent.changeText(tuition, '');
  await answer('GetListQuarterHour', { result: true, data: priced(100) });
  expect(shown('实收学费')).toBe('600');
  expect(setSelection.mock.calls).toEqual([[0, 3]]);
});

test('campus, term and pay type of a stored payment stay, even if they are no longer offered', async () => {
  // Neither list contains the stored campus or term. Confirming the pickers unmoved must not slip
  // to the first option that is offered.
  answers.RecruitSignupCondition = { data_list_school: [campuses[1]], data_list_quarter: [] };
  answers.SimpleQuarterList = [{ value: 'term-spring', label: '春季' }];
  const record = { ...paid, SchoolName: '东校区', QuarterName: '冬季', PayTypeValue: 4, ActualAmount: 300 };
  await open({ isEditPay: true, currentDataModel: record });
  await turn('交费方式');
  await turn('学期');
  await press('保存');
  expect(requests('UpdateSignupPay')[0]?.body.PayInfo).toMatchObject({
    PayType: 4,
    SchoolID: EAST,
    QuarterID: WINTER,
    ActualAmount: '300.00',
  });
});

test('a payment by deduction, which nobody can choose, stays one until another way is chosen', async () => {
  await open({ isEditPay: true, currentDataModel: { ...paid, PayMode: 5, ActualAmount: 800 } });
  await fireEvent.changeText(screen.getByLabelText('备注'), '转班');
  await turn('支付方式');
  expect(screen.getByText('抵扣')).toBeOnTheScreen();
  await press('保存');
  await answer('UpdateSignupPay', { result: false });
  // Leaves the stored way, which until then goes back as the text '5'. The chosen one is sent as
  // the number 1.
  await turn('支付方式', 1);
  await press('保存');
  expect(requests('UpdateSignupPay').map(({ body }) => body.PayInfo)).toMatchObject([
    { PayMode: '5', Remark: '转班' },
    { PayMode: 1 },
  ]);
});

test("a member's new payment isn't a deduction because the last one was", async () => {
  await open({ currentDataModel: { ...paid, PayMode: 5, surplusCourseNum: 6 } }, ClassPayStudentPay);
  await press('保存');
  expect(requests('SaveTeachClassStudentPay')[0]?.body.payInfo.PayMode).toBe('2');
});

test('hours that are typed after a discount or a tuition say what they replace, once', async () => {
  await open({ isEditPay: true, currentDataModel: { ...paid, ActualAmount: 800, DiscountAmount: 200, PerWay: 1 } });
  // A space after the same number is no change of hours, so the discount stays and there is
  // nothing to report.
  await fireEvent.changeText(screen.getByLabelText('课时数'), '10 ');
  expect(shownToast()).toBeUndefined();
  await fireEvent.changeText(screen.getByLabelText('课时数'), '1');
  expect(shownToast()?.content).toBe('课时和金额已重新计算。已清除不再适用的选择：学费优惠。请核对');
  await act(async () => Toast.hide());
  // The discount is already gone and the tuition was calculated from the hours, so no choice or
  // typed tuition is lost this time. The 1000 typed next is one: 11 hours replace it with 1100.
  await fireEvent.changeText(screen.getByLabelText('课时数'), '12');
  expect(shownToast()).toBeUndefined();
  await fireEvent.changeText(screen.getByLabelText('实收学费'), '1000');
  await fireEvent.changeText(screen.getByLabelText('课时数'), '11');
  expect(shownToast()?.content).toBe('课时和金额已重新计算，请核对');
});

test('a payment that becomes a normal one says nothing about amounts that it had not shown', async () => {
  // Pay type 2 shows no amounts, so its zeros don't count as entered. The normal type in row 0
  // fills in 1000 without a message.
  await open({ isEditPay: true, currentDataModel: { ...paid, PayTypeValue: 2, ActualAmount: 0, MaterialAmount: 0 } });
  await turn('交费方式', 0);
  expect(shown('实收学费')).toBe('1000');
  expect(shownToast()).toBeUndefined();
});

test('a date that moves a new payment to another term, or to none, says so', async () => {
  await open(newStudent);
  await fillIn();
  answers.SimpleQuarterList = [{ value: 'term-spring', label: '春季' }];
  answers.GetListQuarterHour = priced(120);
  await pickFirstOfMonth();
  expect(shownToast()?.content).toBe('学期已改为“春季”，课时和金额已重新计算，请核对');
  expect(shown('实收学费')).toBe('1200');
  // A date without a term clears the chosen one, and the toast names what was lost.
  answers.SimpleQuarterList = [];
  await pickDayOfMonth(2);
  expect(shownToast()?.content).toBe('已清除不再适用的选择：学期“春季”。请核对');
});

test("without the standard a member's last discount isn't sent: the form shows none", async () => {
  answers.GetListQuarterHour = undefined;
  await open({ currentDataModel: { ...paid, ActualAmount: 800, DiscountAmount: 200, PerWay: 1 } }, ClassPayStudentPay);
  await answer('GetListQuarterHour', { result: false });
  // The standard has failed, so there is no price to calculate with: the 800 stays as it is, while
  // typing the hours removes the discount.
  await fireEvent.changeText(screen.getByLabelText('课时数'), '6');
  await press('保存');
  expect(requests('SaveTeachClassStudentPay')[0]?.body.payInfo).toMatchObject({
    ActualAmount: '800.00',
    DiscountAmount: '',
    PerWay: null,
  });
});

test("a member pays for the class's remaining hours, less the activities of the date that the form shows", async () => {
  const member = { ...paid, CourseLevel: 'C1_2', SignupPayDate: '2020-01-02', surplusCourseNum: 6 };
  // Offers the activity on today's date alone. If the form asked for the member's last payment
  // date, the tick below wouldn't be possible.
  answers.GetActiveByDate = (day: Wire) => (day.beginDate === '2026-12-15' ? [activity] : []);
  await open({ currentDataModel: member }, ClassPayStudentPay);
  await turn('学费优惠', 2);
  await press('早鸟', 'checkbox');
  // 6 hours × 100, less the activity's 100. Ticking off and on is the user's own doing and brings
  // no message; the new date takes the activity away and does.
  expect(shown('实收学费')).toBe('500');
  for (const _ of ['off', 'on']) await press('早鸟', 'checkbox');
  expect(shownToast()).toBeUndefined();
  await pickFirstOfMonth();
  expect(shownToast()?.content).toBe('已清除不再适用的选择：优惠活动。请核对');
  await press('保存');
  expect(requests('SaveTeachClassStudentPay')[0]?.body).toMatchObject({
    payInfo: { SignupPayDate: '2026-12-01', ActualAmount: '600.00', ActiveIds: [], TeachClassID: 'class-of-row' },
    payCourseInfo: { CourseSpecialty: 'C1', CourseLevels: 'C1_2', CourseNum: '6' },
  });
});

test("a member's list loads anew when the reply is lost after the form was left", async () => {
  await open({ currentDataModel: { ...paid, surplusCourseNum: 6 } }, ClassPayStudentPay);
  await press('保存');
  await screen.unmount();
  await answer('SaveTeachClassStudentPay', requestFailed());
  // The form is gone and can't ask the user to check, so the list is told of a change even though
  // the outcome is unknown.
  expect(viewCallback.mock.calls).toEqual([[{ is_changed: true }]]);
});

test('an amount off can begin with its point, and be pasted with its currency', async () => {
  await open(newStudent);
  await fillIn();
  await turn('学费优惠', 0);
  // Typed key by key onto what the field shows, because a lone point isn't a number yet and still
  // has to survive until the 5 comes: 1000 − 0.5 = 999.5.
  for (const key of ['.', '5']) await fireEvent.changeText(screen.getByLabelText('优惠金额'), shown('优惠金额') + key);
  expect([shown('优惠金额'), shown('实收学费')]).toEqual(['0.5', '999.5']);
  await fireEvent.changeText(screen.getByLabelText('优惠金额'), '¥1,000元');
  await fireEvent(screen.getByLabelText('优惠金额'), 'blur');
  // A discount equal to the tuition is accepted and leaves 0; only a larger one is refused.
  expect([shown('优惠金额'), shown('实收学费')]).toEqual(['1000', '0']);
  // Two amounts never become one, not even while they are typed.
  await fireEvent.changeText(screen.getByLabelText('实收学费'), '');
  for (const key of '12元50') await fireEvent.changeText(screen.getByLabelText('实收学费'), shown('实收学费') + key);
  expect(shown('实收学费')).toBe('12元50');
});
