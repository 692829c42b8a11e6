import type { Colleague } from '@/common/people';
import { isBlankHtml, withoutFillers, withoutMarkup } from '@/core/utils/html';
import type { Addressee, Mail, MailParams } from './mail';
import type { MailBody } from './operations';

export interface Attachment {
  /** The saved path, which identifies the attachment. */
  RelativeUrl?: string;
  DocType: string;
  FileName: string;
  /** The URL of an attachment from an earlier mail. */
  url?: string;
}

/** The values of the mail form. */
export interface Letter {
  to: Colleague[];
  copies: Colleague[];
  BoxTitle: string;
  BoxContent: string;
  attachFileList: Attachment[];
}

const peopleOf = (list: Addressee[] = []) => list.map(({ Key, Value }) => ({ value: Key, label: Value }));
const once = (people: Colleague[]) =>
  people.filter(({ value }, at) => people.findIndex((one) => one.value === value) === at);

function addresseesOf({ action, recipient, row }: MailParams, me: string): Pick<Letter, 'to' | 'copies'> {
  const to = peopleOf(row?.item.receiverUser);
  const copies = peopleOf(row?.item.ccListUser);
  if (!action) return { to, copies };
  const sender = recipient ? [{ value: recipient.id, label: recipient.value }] : [];
  if (action === 'reply') return { to: sender, copies: [] };
  const others = (people: Colleague[]) => people.filter(({ value }) => value !== me);
  if (action === 'replyAll' && others(copies).length < copies.length)
    return { to: once([...sender, ...to]), copies: others(copies) };
  if (action === 'replyAll' && others(to).length < to.length) return { to: once([...sender, ...others(to)]), copies };
  return { to: [], copies: [] };
}

export const attachmentsOf = (mail?: Mail): Attachment[] =>
  (mail?.AttachList ?? []).map(({ oldRelativeUrl, DocType, FileName, RelativeUrl }) => ({
    RelativeUrl: oldRelativeUrl,
    DocType,
    FileName,
    url: RelativeUrl,
  }));

export function letterOf(params: MailParams, me: string): Letter {
  if (params.op === 'Create') return { to: [], copies: [], BoxTitle: '', BoxContent: '', attachFileList: [] };
  const mail = params.row?.item;
  const { BoxTitle = '', BoxContent = '' } = mail ?? {};
  return { ...addresseesOf(params, me), BoxTitle, BoxContent, attachFileList: attachmentsOf(mail) };
}

/** Earlier versions of the app added this to the end of replies and drafts. */
const ROOM_BELOW = '<div><p><br/><br/><br/><br/></p></div>';

const draftContent = (html: string) => withoutFillers(withoutMarkup(html, ROOM_BELOW));

/** Without the empty lines above a quote. */
const sentContent = (html: string) =>
  draftContent(html)
    .replace(' '.repeat(12), '')
    .replace(`${'<p></p>'.repeat(5)}\n`, '')
    .replace(/<(p|div)>(<br\s*\/?>){6}<\/\1>/g, '');

export const bodyOf = (
  { to, copies, BoxTitle, BoxContent, attachFileList }: Letter,
  Status: MailBody['Status'],
): MailBody => ({
  BoxTitle,
  BoxContent: Status === 1 ? sentContent(BoxContent) : draftContent(BoxContent),
  Recipients: to.map(({ value }) => value).join(),
  CCList: copies.map(({ value }) => value).join(),
  Status,
  AttachList: attachFileList,
});

/** Whether nothing was entered at all. */
export const isEmpty = ({ to, copies, attachFileList, ...text }: Letter) =>
  !isWorthSaving(text) && to.length + copies.length + attachFileList.length === 0;

/** Whether there is a text: only then is a draft saved without the user asking for it. */
export const isWorthSaving = ({ BoxTitle, BoxContent }: Pick<Letter, 'BoxTitle' | 'BoxContent'>) =>
  BoxTitle.trim() !== '' || !isBlankHtml(BoxContent);

/** The first field that is missing, with its message. */
export function missingIn({ to, BoxTitle, BoxContent }: Letter): [field: keyof Letter, text: string] | undefined {
  if (to.length === 0) return ['to', '请选择收件人'];
  if (!BoxTitle) return ['BoxTitle', '请输入邮件主题'];
  if (isBlankHtml(BoxContent)) return ['BoxContent', '请输入邮件内容'];
}
