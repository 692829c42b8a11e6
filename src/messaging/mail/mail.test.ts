import { fakeServer, repliesArrived } from '@/core/testing/fakeServer';
import { memoryStore } from '@/core/testing/memoryStore';
import { answerTo } from './answers';
import { bodyOf, letterOf } from './letter';
import type { AnswerKind, Mail } from './mail';
import { mailSaver } from './mailSaver';

const people = (...ids: string[]) => ids.map((Key) => ({ Key, Value: Key.toUpperCase() }));
const mail: Mail = {
  ID: 'entry',
  SendId: 'mail',
  senderUser: '<b>甲</b>',
  receiverUser: people('a', 'b'),
  BoxTitle: '周报',
  BoxContent: '<table></table>',
  sendTime: '2026-01-05',
  sendShortTime: '09:00',
  AttachList: [{ FileName: 'a.png', DocType: 'png', RelativeUrl: 'https://files.example/a', oldRelativeUrl: '/a' }],
};

test('a reply quotes to the letter, and a name is never markup', () => {
  expect(answerTo(mail, 'reply')).toMatchObject({
    SendId: undefined,
    BoxTitle: 'Re：周报',
    BoxContent: `<p></p><p></p><p></p><p></p><p></p>
            <div className = 'origin-email-header'>
                <br/><br/><br/><br/>
                <div className= 'origin-line'>------------回复邮件信息------------</div>
                <div className= 'content-item'>发件人：&lt;b&gt;甲&lt;/b&gt;</div>
                <div className= 'content-item'>收件人：A,B</div>
${' '.repeat(16)}
                <div className= 'content-item'>主题：周报</div>
                <div className= 'content-item'>时间：2026-01-05 09:00</div>
            </div>
        </p><p></p><p></p><table></table>`,
  });
});

test.each<[AnswerKind | undefined, string, string, string]>([
  ['reply', 'a', 's', ''],
  ['replyAll', 'a', 's,b', 'c,d'],
  ['replyAll', 'c', 's,a,b', 'd'],
  ['replyAll', 's', '', ''],
  ['transfer', 'a', '', ''],
  [undefined, 's', 'a,b', 'c,d'],
])('%s by %s goes to %j with copies to %j', (action, me, Recipients, CCList) => {
  const item = answerTo({ ...mail, ccListUser: people('c', 'd') }, 'transfer');
  const body = bodyOf(letterOf({ op: 'Edit', row: { item }, action, recipient: { id: 's', value: 'S' } }, me), 1);
  expect(body).toMatchObject({ Recipients, CCList, AttachList: [{ RelativeUrl: '/a' }] });
  expect(body.BoxContent).toMatch(/^<div className = 'origin-email-header'>.*<table><\/table>$/s);
});

describe('however saves overlap, the server holds one mail', () => {
  const draft = bodyOf({ to: [], copies: [], BoxTitle: '周报', BoxContent: '正文', attachFileList: [] }, 0);
  const final = { ...draft, Status: 1 as const };
  function start() {
    memoryStore();
    jest.spyOn(console, 'warn').mockImplementation(() => {});
    const server = fakeServer();
    server.answers({ result: true, data: 'new' });
    const requests = () => server.sent.map(({ address, body }) => [address.split('/').pop(), body.SendId, body.Status]);
    return { server, requests };
  }

  test('a send waits for the id of the first draft, and no draft follows it', async () => {
    const { requests } = start();
    const saver = mailSaver();
    await Promise.all([saver.keep(draft), saver.keep(draft), saver.send(final), saver.keep(draft, { insists: true })]);
    expect(requests()).toEqual([
      ['AddMail', undefined, 0],
      ['UpdateMail', 'new', 0],
      ['UpdateMail', 'new', 1],
    ]);
  });

  test('a first draft whose reply was lost is found again', async () => {
    const { server, requests } = start();
    const saver = mailSaver();
    server.isDown();
    await saver.keep(draft);
    server.answers({
      result: true,
      data: {
        data_list: [
          { SendId: 'other', BoxTitle: '周报' },
          { ...draft, SendId: 'lost' },
        ],
      },
    });
    await saver.send(final);
    expect(requests().at(-1)).toEqual(['UpdateMail', 'lost', 1]);
  });

  test('what is written after a send without an answer is saved as a mail of its own', async () => {
    const { server, requests } = start();
    const saver = mailSaver('old');
    server.isDown();
    await saver.send(final);
    await saver.keep({ ...draft, BoxContent: '正文，续' });
    server.answers({ result: true, data: { data_list: [] } });
    await saver.keep({ ...draft, BoxContent: '正文，续完' });
    expect(requests()).toEqual([
      ['UpdateMail', 'old', 1],
      ['AddMail', undefined, 0],
      ['GetGraftEmail', undefined, undefined],
      ['AddMail', undefined, 0],
    ]);
  });

  test.each([
    ['went out has no copy among the drafts', [{ ...final, SendId: 'old' }], ['GetSendMaiList']],
    ['never left becomes a draft', [], ['GetSendMaiList', 'AddMail']],
  ])('a mail that %s', async (_what, data_list, asked) => {
    const { server, requests } = start();
    const saver = mailSaver('old');
    server.isDown();
    await saver.send(final);
    server.answers({ result: true, data: { data_list } });
    await saver.keep(draft);
    expect(requests().map(([path]) => path)).toEqual(['UpdateMail', ...asked]);
  });

  describe('a draft that another device has', () => {
    const refused = { result: false, message: '不能保存' };
    const drafts = (...data_list: object[]) => ({ result: true, data: { data_list } });
    const saved = { result: true, data: 'new' };
    const other = { SendId: 'old', BoxTitle: '周报', BoxContent: '更新的正文' };
    const { BoxTitle, BoxContent } = draft;

    test.each([
      ['sent or deleted becomes a new one', undefined, [refused, drafts(), saved], ['UpdateMail', 'AddMail']],
      ['left alone is only refused', undefined, [refused, drafts(other)], ['UpdateMail']],
      ['changed stays beside the new one', { BoxTitle, BoxContent }, [drafts(other), saved], ['AddMail']],
    ])('%s', async (_what, opened, replies, writes) => {
      const { server, requests } = start();
      const answer = server.holds();
      void mailSaver('old', opened).keep({ ...draft, BoxContent: '正文，续' });
      for (const [at, reply] of replies.entries()) {
        await repliesArrived();
        answer(at, reply);
      }
      await repliesArrived();
      expect(requests().flatMap(([path]) => (path === 'GetGraftEmail' ? [] : path))).toEqual(writes);
    });

    test('sent is sent again only after a message that says so', async () => {
      const { server, requests } = start();
      const answer = server.holds();
      const saver = mailSaver('old');
      const first = saver.send(final);
      await repliesArrived();
      answer(0, refused);
      await repliesArrived();
      answer(1, drafts());
      expect(await first).toMatchObject({ ok: false, message: '不能保存。再次发送将作为新邮件发出' });
      void saver.send(final);
      await repliesArrived();
      expect(requests().at(-1)).toEqual(['AddMail', undefined, 1]);
    });
  });
});
