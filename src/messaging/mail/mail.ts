import type { StoredAttachment } from '@/common/media';

/** A user's id and name. */
export interface Addressee {
  Key: string;
  Value: string;
}

export interface Mail {
  /** Of the entry in its box: what is deleted, recalled and marked read. */
  ID: string;
  /** Of the mail itself: what a draft is saved under. */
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
  /** In the outbox: somebody has read it, so it can't be recalled. */
  IsRead?: boolean | number;
  AttachList?: StoredAttachment[];
}

export const INBOX = 1;
export const OUTBOX = 2;
export const DRAFTS = 3;
export type Box = typeof INBOX | typeof OUTBOX | typeof DRAFTS;

export type AnswerKind = 'reply' | 'replyAll' | 'transfer';

/** What the mailboxes hand to reader and composer, and the reader on to the composer. */
export interface MailParams {
  op: 'Create' | 'Edit';
  row?: { item: Mail } | null;
  /** The drafts box shows. */
  isEdit?: boolean;
  tab?: Box;
  /** Loads the box anew, once `saving` is answered. */
  reload?: (first: true, saving?: Promise<unknown>) => void;
  action?: AnswerKind;
  /** The sender of the mail that is answered. */
  recipient?: { id: string; value: string };
}

export const namesOf = (people: Addressee[] = []) => people.map(({ Value }) => Value).join();
export const timeOf = ({ sendTime = '', sendShortTime = '' }: Partial<Mail>) => `${sendTime} ${sendShortTime}`;
