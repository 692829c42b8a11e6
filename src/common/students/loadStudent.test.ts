/*
 * Checks how a student's archive and their row in the student list become one record, with faked
 * server replies. The archive is requested first, since its number and name form the query for the
 * list. A list without the student still yields a partial record, while a list that gave no answer
 * yields a failure without data.
 */
import { fakeServer } from '@/core/testing/fakeServer';
import { memoryStore } from '@/core/testing/memoryStore';
import { loadStudent } from './loadStudent';
import { valuesOf } from './studentValues';

const archive = {
  student: { StudentID: 's1', StudentNo: 'CY1', SchoolName: '学军小学' },
  user: { realName: '王梓萱', gender: 2, icon: 'http://server/s1.png' },
};
/**
 * The rows share number and name, so only StudentID can pick s1, although s0 comes first.
 */
const row = (StudentID: string) => ({
  student: { StudentID, StudentNo: 'CY1', CardNum: `card ${StudentID}`, SchoolName: '学军小学' },
  user: { uid: `account ${StudentID}`, realname: '王梓萱', biz_icon: `files/${StudentID}.png` },
});

test('what the archive lacks comes from the list, which may not have the student', async () => {
  memoryStore();
  const server = fakeServer();
  // One reply for both requests.
  server.answers({ result: true, data: { result: true, data: archive, data_list: [row('s0'), row('s1')] } });
  const { data } = await loadStudent('s1');
  expect(server.sent[1]!.body).toMatchObject({ StudentNo: 'CY1', RealName: '王梓萱' });
  expect(data?.user.uid).toBe('account s1');
  expect(valuesOf(data)).toMatchObject({ CardNum: 'card s1', Photo: 'files/s1.png', RealName: '王梓萱' });

  const partial = { isPartial: true, student: archive.student, user: archive.user };
  // A null list with a total of 0 also counts as an answer, so the result stays ok.
  for (const list of [{ data_list: [row('s0')] }, { data_list: null, data_list_total: 0 }]) {
    server.answers({ result: true, data: { result: true, data: archive, ...list } });
    expect(await loadStudent('s1')).toMatchObject({ ok: true, data: partial });
  }
});

test.each([{ result: false, message: '服务繁忙' }, { result: true, data: { result: true } }, undefined])(
  'without an answer from the list (%j), there is nothing that could be saved',
  async (reply) => {
    memoryStore();
    jest.spyOn(console, 'warn').mockImplementation(() => {});
    fakeServer().handles(({ address }) =>
      address.endsWith('studentList') ? reply : { result: true, data: { result: true, data: archive } },
    );
    // The pattern needs at least one character, so a message must exist even if the reply has
    // none.
    expect(await loadStudent('s1')).toMatchObject({ ok: false, data: undefined, message: expect.stringMatching('.') });
  },
);
