/*
 * Runs the student form against a fake server and looks at what is saved, handed to the payment or
 * asked. The helpers set the scene: open draws the form and fills in a new student, finds sets one
 * answer for all requests, and saved lists the bodies that were sent for saving. The tests go
 * through new students, namesakes, conflicts with stored values, long remarks, failures and edits.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { DialogHost } from '@/common/dialog';
import { shownToast, Toast } from '@/common/dialog/Toast';
import { NavigationProvider } from '@/common/navigation';
import { press } from '@/common/testing';
import { fakeServer } from '@/core/testing/fakeServer';
import { memoryStore } from '@/core/testing/memoryStore';
import type { Wire } from '@/core/types';
import { StudentForm } from './StudentForm';

const mockState = {
  user: { userInfo: { role_contexts: [{ orgCountry: 1 }] } },
  dic: { Dictionarys: { Grade: [{ value: 'g1', title: '一年级' }], Kinship: [{ value: 'k1', title: '母亲' }] } },
};
// Runs the real selectors on a fixed state, so no store provider is needed.
jest.mock('react-redux', () => ({ useSelector: (pick: (state: Wire) => unknown) => pick(mockState) }));

const known = { userId: 's7', realName: '吴梓睿', phone: '13800000041' };
/**
 * What the archive holds of the known student. It has no identity card number.
 */
const archive = {
  student: { StudentID: 's7', ContactTelephone: known.phone, Grade: 'g1', Remark: '对花生过敏' },
  user: { realName: '吴梓睿', gender: 2, birthday: '2018-03-05', icon: 'http://server/s7.png' },
};
/**
 * The entry in the student list, which adds the card number and the path of the picture.
 */
const listed = { student: { StudentID: 's7', CardNum: '330' }, user: { uid: 'u7', biz_icon: 'files/s7.png' } };
/**
 * Everything that must survive a save from both sources. Photo is the path from the list, not the
 * full address in the archive.
 */
const stored = {
  ...{ Sex: 2, Birthday: '2018-03-05', Grade: 'g1', GradeName: '一年级', Remark: '对花生过敏' },
  ...{ CardNum: '330', Photo: 'files/s7.png' },
};
const viewCallback = jest.fn();
const naviToPay = jest.fn();
let server: ReturnType<typeof fakeServer>;

const type = (hint: string, text: string) => fireEvent.changeText(screen.getByPlaceholderText(hint), text);
/** The response to the check and to the requests for what is stored. */
const finds = (ResultFlag: number, list = [known], more = {}) => {
  // The more argument overrides stored fields, to create a conflict with what is typed.
  const data = { ...archive, student: { ...archive.student, ...more } };
  // One answer serves every request, since each reads its own part: the check reads ResultFlag and
  // list, the loading reads data and data_list.
  server.answers({ result: true, data: { ResultFlag, list: [list], data, data_list: [listed] } });
};
const saved = () => server.sent.filter(({ address }) => address.endsWith('saveStudent')).map(({ body }) => body.data);

async function open(props: Partial<ComponentProps<typeof StudentForm>> = {}) {
  await render(
    <NavigationProvider frame={{ navigation: {}, setHeader: jest.fn() } as Wire}>
      <StudentForm editMode="Create" viewCallback={viewCallback} naviToPay={naviToPay} {...props} />
      <DialogHost />
    </NavigationProvider>,
  );
  // An edit starts with the values of its student, so nothing is typed.
  if (props.currentDataModel) return;
  // Pasted, with blanks.
  await type('请输入姓名', ' 吴梓睿');
  // Ends with a full-width space. The tests expect the number and the name without blanks.
  await type('请输入联系电话', '13912345678　');
}

beforeEach(() => {
  jest.clearAllMocks();
  memoryStore();
  server = fakeServer();
});
// Hides the toast, which would otherwise still be there for the next test.
afterEach(() => act(async () => Toast.hide()));

// Only result 3 identifies the student, whose number and stored values are then taken over. With 2
// and 4 the student stays new, without a number and with the initial sex 1.
test.each([
  [2, { StudentID: undefined, Sex: 1 }],
  [3, { StudentID: 's7', Sex: 2, Birthday: '2018-03-05', Grade: 'g1', Remark: '对花生过敏' }],
  [4, { StudentID: undefined, Sex: 1 }],
])('before a payment, result %d passes on %j and saves nothing', async (flag, student) => {
  await open({ isToPay: true });
  finds(flag);
  await press('下一步');
  expect(naviToPay.mock.calls).toEqual([
    [
      { StudentInfo: expect.objectContaining({ RealName: '吴梓睿', ContactTelephone: '13912345678', ...student }) },
      true,
    ],
  ]);
  expect(saved()).toEqual([]);
  // Asking for more than the payment sends could fail.
  expect(server.sent.some(({ address }) => address.endsWith('studentList'))).toBe(false);
});

test('a namesake who is the same student keeps the stored values, and is not saved without them', async () => {
  await open();
  await type('请输入学校', '西湖小学');
  finds(1);
  await press('保存');
  // No row is chosen yet, so this only brings up the reminder.
  await press('是');
  expect(shownToast()?.content).toBe('请从列表中选择学员');
  await press(known.phone);
  // Now loading the chosen student fails. The question must stay open and nothing may be saved,
  // since the stored values are unknown.
  server.answers({ result: false, message: '服务繁忙' });
  await press('是');
  expect(shownToast()?.content).toBe('服务繁忙');
  expect(saved()).toEqual([]);
  finds(1);
  await press('是');
  // The stored number remains the contact number, and the typed one is kept as the emergency
  // number.
  const phones = { ContactTelephone: known.phone, EmergencyTelephone: '13912345678' };
  expect(saved()).toEqual([{ StudentID: 's7', RealName: '吴梓睿', SchoolName: '西湖小学', ...stored, ...phones }]);
  expect(viewCallback.mock.calls).toEqual([[{ is_changed: true }, true]]);
});

test('values of a known student are only replaced after a question, and the remark is added to', async () => {
  await open();
  await type('请输入学校', '西湖小学');
  await type('请输入备注', '周末上课');
  // The stored school differs from the typed one, which calls for a confirmation.
  finds(1, [known], { SchoolName: '学军小学' });
  await press('保存');
  await press(known.phone);
  await press('是');
  expect(screen.getByText('就读学校：学军小学 → 西湖小学')).toBeTruthy();
  // Declining leads back to the namesakes with the row still chosen, so "是" can be pressed again
  // straight away.
  await press('取消');
  expect(saved()).toEqual([]);
  await press('是');
  await press('确认');
  // The typed remark is put on a new line below the stored one and does not replace it.
  expect(saved()).toMatchObject([{ SchoolName: '西湖小学', Remark: '对花生过敏\n周末上课' }]);
});

test.each([
  ['女', 1, '男 → 女'],
  ['男', 2, '女 → 男'],
])('the sex %s, chosen for a known student, replaces %i only after a question', async (chosen, gender, change) => {
  await open();
  // The form starts with 男, so it is chosen here by way of 女.
  if (chosen === '男') await press('女');
  await press(chosen);
  const data = { ...archive, user: { ...archive.user, gender } };
  server.answers({ result: true, data: { ResultFlag: 1, list: [[known]], data, data_list: [listed] } });
  await press('保存');
  await press(known.phone);
  await press('是');
  expect(screen.getByText(`性别：${change}`)).toBeTruthy();
  expect(saved()).toEqual([]);
  await press('确认');
  // The choice is saved as text, unlike the untouched initial value, which is the number 1.
  expect(saved()).toMatchObject([{ Sex: chosen === '男' ? '1' : '2' }]);
});

test('of a student whom the list lacks, part is unknown: they are only saved after a question', async () => {
  await open();
  // The archive answers, but the list is empty, so card number and picture can't be known.
  server.answers({ result: true, data: { ResultFlag: 1, list: [[known]], data: archive, data_list: [] } });
  await press('保存');
  await press(known.phone);
  await press('是');
  expect(saved()).toEqual([]);
  await press('继续');
  expect(saved()).toMatchObject([{ StudentID: 's7', Grade: 'g1', Remark: '对花生过敏' }]);
});

test('a remark that is too long below the stored one leads back to its field, which says so', async () => {
  await open();
  await type('请输入备注', '备'.repeat(100));
  // Together 150 stored characters, a line break and 100 typed ones make 251, which is 51 too
  // many.
  finds(1, [known], { Remark: '注'.repeat(150) });
  await press('保存');
  await press(known.phone);
  await press('是');
  expect(screen.getAllByText('与原有备注合计超过200个字符，请删减51个字符')).not.toHaveLength(0);
  // 150 + 1 + 49 = 200, exactly the limit.
  await type('请输入备注', '备'.repeat(49));
  await press('保存');
  await press(known.phone);
  await press('是');
  expect(saved().map(({ Remark }) => Remark.length)).toEqual([200]);
});

test('the form can not be left during the check before a save: the confirmation would outlive it', async () => {
  await open();
  // Keeps the answers back, to be released one by one: 0 is the check, 1 is the save.
  const answer = server.holds();
  await press('保存');
  await press('取消');
  // The cancel button must have no effect here, so no question about leaving appears.
  expect(screen.queryByText('离开')).toBeNull();
  await act(async () => answer(0, { result: true, data: { ResultFlag: 4 } }));
  await act(async () => answer(1, { result: true }));
  expect(viewCallback.mock.calls).toEqual([[{ is_changed: true }, true]]);
});

test('after a wrong emergency number or a failed check, a message is shown and nothing is saved', async () => {
  await open();
  // The emergency number may be empty, but if there is one it must fit the rule for mobile
  // numbers.
  await type('请输入紧急电话', '110');
  await press('保存');
  expect(shownToast()?.content).toBe('请输入正确紧急联系电话!');
  await type('请输入紧急电话', '');
  // With the number cleared, the form itself is valid, and now the check for namesakes fails.
  server.answers({ result: false, message: '服务繁忙' });
  await press('保存');
  expect(shownToast()?.content).toBe('服务繁忙');
  expect(saved()).toEqual([]);
});

test('an edit is saved for the edited student, without a question about others of that name', async () => {
  const student = { StudentID: 's7', ContactTelephone: known.phone, EmergencyTelephone: '13800000001' };
  // The name is spelled realname here and realName in the next test. The form has to read both, as
  // it can't be saved without a name.
  await open({ editMode: 'Edit', currentDataModel: { student, user: { realname: '吴梓睿', gender: 2 } } });
  await type('请输入联系电话', '13912345678');
  // Would bring up the question for a new student. For an edit it must have no effect.
  finds(1, [{ ...known, userId: 's8' }]);
  await press('保存');
  expect(saved()).toMatchObject([{ ...student, ContactTelephone: '13912345678' }]);
});

test('an untouched edit sends back what is stored, also codes that the lists lack, and nothing else', async () => {
  // The kinship "old" is not in the dictionary and must still be sent back.
  const codes = { CardNum: '330', Grade: 'g1', Kinship: 'old' };
  // Longer than what can be typed.
  const student = { StudentID: 's1', ...codes, ContactTelephone: '13800000001', Remark: '备'.repeat(250) };
  await open({
    editMode: 'Edit',
    currentDataModel: { student, user: { realName: '王梓萱', gender: 2, birthday: '2018-03-05' } },
  });
  // The user has no uid here, so there is nothing to reset a password for.
  expect(screen.queryByText('重置密码')).toBeNull();
  finds(3);
  await press('保存');
  // GradeName is the only addition: it is looked up from the grade code.
  expect(saved()).toEqual([{ ...student, RealName: '王梓萱', Sex: 2, Birthday: '2018-03-05', GradeName: '一年级' }]);
});
