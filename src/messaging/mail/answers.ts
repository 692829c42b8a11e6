import { escapeHtml } from '@/core/utils/html';
import { type AnswerKind, type Mail, namesOf, timeOf } from './mail';

const indented = (blanks: number) => `\n${' '.repeat(blanks)}`;
const item = (label: string, value?: string) => `<div className= 'content-item'>${label}：${escapeHtml(value)}</div>`;

/**
 * The quoted mail. Its HTML must match that of the other clients exactly, including odd attributes and the stray end
 * tag, because they remove it by comparing the text.
 */
function quoteOf(mail: Mail, word: string) {
  const copies = namesOf(mail.ccListUser);
  const lines = [
    '<br/><br/><br/><br/>',
    `<div className= 'origin-line'>------------${word}邮件信息------------</div>`,
    item('发件人', mail.senderUser),
    item('收件人', namesOf(mail.receiverUser)),
    copies && item('抄送人', copies),
    item('主题', mail.BoxTitle),
    item('时间', timeOf(mail)),
  ];
  return [
    '<p></p>'.repeat(5),
    `${indented(12)}<div className = 'origin-email-header'>`,
    ...lines.map((line) => indented(16) + line),
    `${indented(12)}</div>`,
    `${indented(8)}</p><p></p><p></p>`,
  ].join('');
}

/** The initial content of a reply or a forwarded mail. */
export function answerTo(mail: Mail, action: AnswerKind): Mail {
  const [prefix, word] = action === 'reply' ? ['Re：', '回复'] : ['Fw：', '转发'];
  return {
    ...mail,
    SendId: undefined,
    BoxTitle: prefix + (mail.BoxTitle ?? ''),
    BoxContent: quoteOf(mail, word) + (mail.BoxContent ?? ''),
  };
}
