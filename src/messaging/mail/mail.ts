import type { StoredAttachment } from '@/common/media';

/** A user's id and name. */
export interface Addressee {
  Key: string;
  Value: string;
}

export interface Mail {
  /** The id of the mail in its mailbox, used to delete, recall or mark it as read. */
  ID: string;
  /** The id of the mail itself, used to save a draft. */
  SendId?: string;
  SendUser?: string;
  senderUser?: string;
  senderHeader?: string;
  receiverUser?: Addressee[];
  receiverHeader?: string;
  ccListUser?: Addressee[];
  BoxTitle?: string;
  /** HTML. */
  BoxContent?: string;
  shortContent?: string;
  sendTime?: string;
  sendShortTime?: string;
  dateWeek?: string;
  /** In the outbox: the mail has been read, so it can't be recalled. */
  IsRead?: boolean | number;
  AttachList?: StoredAttachment[];
}

export const INBOX = 1;
export const OUTBOX = 2;
export const DRAFTS = 3;
export type Box = typeof INBOX | typeof OUTBOX | typeof DRAFTS;

export type AnswerKind = 'reply' | 'replyAll' | 'transfer';

/** The parameters of the mail screens. */
export interface MailParams {
  op: 'Create' | 'Edit';
  row?: { item: Mail } | null;
  /** Opened from the list of drafts. */
  isEdit?: boolean;
  tab?: Box;
  /** Reloads the mailbox, after the response to `saving`. */
  reload?: (saving?: Promise<unknown>) => void;
  action?: AnswerKind;
  /** The sender of the mail that is replied to. */
  recipient?: { id: string; value: string };
}

export const namesOf = (people: Addressee[] = []) => people.map(({ Value }) => Value).join();
export const timeOf = ({ sendTime = '', sendShortTime = '' }: Partial<Mail>) => `${sendTime} ${sendShortTime}`;
