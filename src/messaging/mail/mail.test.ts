import { answerTo } from './answers';
import { bodyOf, letterOf } from './letter';
import type { AnswerKind, Mail } from './mail';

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
