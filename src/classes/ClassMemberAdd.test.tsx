/*
 * These tests drive the form for adding a student to a class, with the server replaced by a queue
 * of requests that the tests answer by hand. A press on save puts a request into the queue, and
 * the test then checks the toast, the next request or the callback. Because a request stays open
 * until it is answered, presses made in the meantime show whether the form ignores them.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { shownToast, Toast } from '@/common/dialog/Toast';
import { NavigationProvider } from '@/common/navigation';
import { press } from '@/common/testing';
import type { Wire } from '@/core/types';
import { ClassMemberAdd } from './ClassMemberAdd';

/**
 * Requests in the order in which they were made, each with the function that settles its promise.
 */
const sent: { record: Wire; reply: (outcome: object) => void }[] = [];
jest.mock('@/core/operation', () => ({
  ...jest.requireActual('@/core/operation'),
  call: (record: Wire) => new Promise((reply) => sent.push({ record, reply })),
}));
// These builders hand back their arguments, so a queued record can be compared directly with what
// the form passed in.
jest.mock('@/core/actions/people', () => ({
  IsNameOrPhoneSame: (name: string, phone: string) => ({ name, phone }),
  StudentArchivesInfo: (student: object) => student,
  studentListQuery: (condition: object) => condition,
}));
jest.mock('@/core/actions/teachClass', () => ({ courseClassMemberAdd: (record: Wire) => record }));
jest.mock('@/common/form/dictionaries', () => ({ useDictionaries: () => ({ Grade: [], Kinship: [] }) }));
jest.mock('react-redux', () => ({
  useSelector: (pick: (state: Wire) => unknown) => pick({ user: { userInfo: { role_contexts: [{ orgCountry: 1 }] } } }),
}));

const navigation = { goBack: jest.fn() } as Wire;
const onMemberCallback = jest.fn();
/**
 * Answers the newest request only. The act wrapper lets the state changes that follow the reply
 * finish before the next expectation.
 */
const answer = (outcome: object) => act(async () => sent.at(-1)!.reply(outcome));
const type = (hint: string, text: string) => fireEvent.changeText(screen.getByPlaceholderText(hint), text);

beforeEach(async () => {
  // The array is emptied in place because the mocked call pushes into this same array.
  sent.length = 0;
  jest.clearAllMocks();
  const params = { class_id: 'c1', navTitle: '新生进班', onMemberCallback };
  await render(
    <NavigationProvider frame={{ navigation, setHeader: jest.fn() }}>
      <ClassMemberAdd navigation={navigation} params={params} />
    </NavigationProvider>,
  );
});

// A toast left over from one test could otherwise satisfy an expectation in the next.
afterEach(() => Toast.hide());

test('says what is missing, in order, before it asks the server', async () => {
  await press('保存');
  expect(shownToast()?.content).toBe('请输入一个姓名');
  await type('请输入姓名', '吴梓睿');
  await press('保存');
  expect(shownToast()?.content).toBe('请输入一个电话');
  await type('请输入联系电话', '5551234');
  await press('保存');
  expect(shownToast()?.content).toBe('请输入正确的11位手机号码!');
  expect(sent).toHaveLength(0);
});

describe('with a name that the school knows', () => {
  beforeEach(async () => {
    await type('请输入姓名', '吴梓睿');
    await type('请输入联系电话', '13912345678');
    await press('保存');
  });
  const known = { userId: 's7', realName: '吴梓睿', phone: '13800000041' };
  // A reply of this shape makes the form ask which student is meant instead of saving at once.
  const askWhoItIs = () => answer({ ok: true, data: { ResultFlag: 1, list: [[known]] } });

  const archive = {
    student: { StudentID: 's7', ContactAddress: '文三路' },
    user: { realName: '吴梓睿', gender: 2, birthday: '2018-03-05', mobile: known.phone },
  };

  test('the chosen student joins with what is stored of them; a refusal can be tried again', async () => {
    await askWhoItIs();
    await press('是');
    expect(shownToast()?.content).toBe('请从列表中选择学员');
    await press('13800000041');
    await press('是');
    // The archive of the chosen student is still loading here, so this answer must be ignored; the
    // next line finds just one request after the name check.
    await press('否');
    expect(sent.map(({ record }) => record).slice(1)).toEqual([{ studentID: 's7' }]);
    await answer({ ok: false, message: '网络异常' });
    expect(sent).toHaveLength(2);
    await press('是');
    await answer({ ok: true, data: { data: archive } });
    await press('是');
    await press('否');
    // The four are the name check, the failed archive load, the repeated load and one save; the
    // extra press added none.
    expect(sent).toHaveLength(4);
    // The stored phone stays the student's mobile number, and the number typed into the form
    // becomes the emergency one.
    expect(sent[3]!.record).toMatchObject({
      TeachClassID: 'c1',
      StudentID: 's7',
      Sex: 2,
      Birthday: '2018-03-05',
      ContactAddress: '文三路',
      MobilePhone: '13800000041',
      EmergencyTelephone: '13912345678',
    });
    await answer({ ok: false, message: '班级已满' });
    expect(shownToast()?.content).toBe('班级已满');
    await press('否');
    // Answering no saves a new student, so the typed phone is used and nothing of the archive,
    // such as Sex 2, may remain.
    expect(sent[4]!.record).toMatchObject({ MobilePhone: '13912345678', Sex: 1 });
    expect(sent[4]!.record).not.toHaveProperty('StudentID');
    await answer({ ok: true, data: { member_id: 'm1', student: { StudentID: 's8' } } });
    expect(onMemberCallback).toHaveBeenCalledWith({
      is_del: false,
      realname: '吴梓睿',
      teachclassmemberID: 'm1',
      archiveInfo: { StudentID: 's8' },
    });
    expect(navigation.goBack).toHaveBeenCalledTimes(1);
  });

  test('a check that fails keeps the form', async () => {
    await answer({ ok: false, message: '网络异常' });
    expect(shownToast()?.content).toBe('网络异常');
    expect(screen.getByDisplayValue('吴梓睿')).toBeTruthy();
    await press('保存');
    // The failed check and its repetition, with no save in between.
    expect(sent).toHaveLength(2);
  });
});
