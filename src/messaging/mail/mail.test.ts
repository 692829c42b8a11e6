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
  const opened: Mail = { ID: 'entry', SendId: 'old', BoxTitle: '周报', BoxContent: '<p>正文</p>' };
  const drafts = (...data_list: object[]) => ({ result: true, data: { data_list } });
  function start() {
    memoryStore();
    jest.spyOn(console, 'warn').mockImplementation(() => {});
    const server = fakeServer();
    server.answers({ result: true, data: 'new' });
    const requests = () => server.sent.map(({ address, body }) => [address.split('/').pop(), body.SendId, body.Status]);
    return { server, requests };
  }

  /** Sends a mail that was opened as a draft. Only the response to that is lost. */
  async function sendUnanswered(server: ReturnType<typeof fakeServer>) {
    const saver = mailSaver(opened);
    const answer = server.holds();
    const sending = saver.send(final);
    server.isDown();
    answer(0, drafts(opened));
    await sending;
    return saver;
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
    const saver = await sendUnanswered(server);
    await saver.keep({ ...draft, BoxContent: '正文，续' });
    server.answers({ result: true, data: { data_list: [] } });
    await saver.keep({ ...draft, BoxContent: '正文，续完' });
    expect(requests().slice(1)).toEqual([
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
    const saver = await sendUnanswered(server);
    server.answers({ result: true, data: { data_list } });
    await saver.keep(draft);
    expect(requests().map(([path]) => path)).toEqual(['GetGraftEmail', 'UpdateMail', ...asked]);
  });

  describe('a draft that another device has', () => {
    const refused = { result: false, message: '不能保存' };
    const saved = { result: true, data: 'new' };

    test.each([
      ['sent or deleted becomes a new one', [refused, drafts(), saved], ['UpdateMail', 'AddMail']],
      ['left alone is only refused', [refused, drafts(opened)], ['UpdateMail']],
    ])('%s', async (_what, replies, writes) => {
      const { server, requests } = start();
      const answer = server.holds();
      void mailSaver(opened).keep({ ...draft, BoxContent: '正文，续' });
      for (const [at, reply] of replies.entries()) {
        await repliesArrived();
        answer(at, reply);
      }
      await repliesArrived();
      expect(requests().flatMap(([path]) => (path === 'GetGraftEmail' ? [] : path))).toEqual(writes);
    });

    test.each<[string, Partial<Mail>, string | undefined]>([
      ['whose text changed', { BoxContent: '更新的正文' }, undefined],
      ['whose recipients changed', { receiverUser: people('a', 'c') }, undefined],
      ['whose attachments changed', { AttachList: mail.AttachList }, undefined],
      ['that stayed as it was saved', {}, 'new'],
    ])('%s since the last save from here is replaced only if nothing is lost', async (_what, changes, SendId) => {
      const { server, requests } = start();
      const saver = mailSaver();
      await saver.keep({ ...draft, Recipients: 'b,a' });
      const stored = { ...opened, SendId: 'new', receiverUser: people('a', 'b') };
      server.answers(drafts({ ...stored, ...changes }));
      await saver.keep({ ...draft, BoxContent: '正文，续' }, { checks: true });
      expect(requests().at(-1)).toEqual([SendId ? 'UpdateMail' : 'AddMail', SendId, 0]);
    });

    test('being checked is saved at once when the app is left, and no older text follows', async () => {
      const { server } = start();
      const saver = mailSaver(opened);
      const answer = server.holds();
      void saver.keep({ ...draft, BoxContent: '正文，续' }, { checks: true });
      void saver.keep({ ...draft, BoxContent: '正文，续完' });
      await repliesArrived();
      const texts = () => server.sent.map(({ body }) => body.BoxContent);
      expect(texts()).toEqual([undefined, '正文，续完']);
      answer(1, saved);
      answer(0, drafts(opened));
      await repliesArrived();
      expect(texts()).toHaveLength(2);
    });

    test('sent is sent again only after a message that says so', async () => {
      const { server, requests } = start();
      const answer = server.holds();
      const saver = mailSaver(opened);
      const first = saver.send(final);
      for (const [at, reply] of [drafts(opened), refused, drafts()].entries()) {
        await repliesArrived();
        answer(at, reply);
      }
      expect(await first).toMatchObject({ ok: false, message: '不能保存。再次发送将作为新邮件发出' });
      void saver.send(final);
      await repliesArrived();
      expect(requests().at(-1)).toEqual(['AddMail', undefined, 1]);
    });
  });
});
