import { operation } from '@/core/operation';
import { type Box, DRAFTS, INBOX, OUTBOX } from './mail';

const lists = {
  [INBOX]: 'VNMail/GetReceiveMailList',
  [OUTBOX]: 'VNMail/GetSendMaiList',
  [DRAFTS]: 'VNMail/GetGraftEmail',
};

export interface MailSearch {
  startDate?: string | null;
  endDate?: string | null;
  title?: string;
  /** Both fields contain the name that the user entered. */
  receive?: string;
  sendUser?: string;
}

export const PAGE_SIZE = 10;

export const mailList = operation<[box: Box, pageIndex: number, search?: MailSearch]>({
  path: (box) => lists[box],
  body: (_box, pageIndex, search) => ({ pageIndex, pageSize: PAGE_SIZE, ...search }),
});

export const deleteMail = operation({
  path: '/VNMail/DeleteMail',
  writes: true,
  body: (sendId: string, box: Box) => ({ sendId, delType: { [INBOX]: 1, [OUTBOX]: 0, [DRAFTS]: undefined }[box] }),
});

export const recallMail = operation({ path: '/VNMail/BackMail', writes: true, body: (sendId: string) => ({ sendId }) });

export const markMailRead = operation({
  path: '/VNMail/UpdateReader',
  writes: true,
  body: (sendId: string) => ({ sendId }),
});

export interface MailBody {
  BoxTitle: string;
  BoxContent: string;
  /** Ids joined with ",". */
  Recipients: string;
  CCList: string;
  /** 0 draft, 1 send. */
  Status: 0 | 1;
  AttachList: { RelativeUrl?: string }[];
}

/** Without an id a new mail is created; the response's `data` is its id. */
export const saveMail = operation<[mail: MailBody, SendId?: string]>({
  path: (_mail, SendId) => (SendId ? 'VNMail/UpdateMail' : 'VNMail/AddMail'),
  writes: true,
  body: (mail, SendId) => ({ ...mail, SendId }),
});
