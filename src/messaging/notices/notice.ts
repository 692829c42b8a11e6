import { attachmentOf } from '../parts/attachments';

/** As a notice lists it, and as its upload answers. */
export interface NoticeFile {
  attachment_info?: { FilePath?: string; FileName?: string };
  image_url?: string;
  FileName?: string;
}

export interface Notice {
  NoticeID: string;
  Title?: string;
  /** HTML. */
  Content?: string;
  /** 2 waits for its audit, 3 passed and sent, 4 refused. */
  Status?: number;
  StatusText?: string;
  IsTop?: number;
  TopNum?: number;
  IsImportant?: number | string;
  IsRead?: number;
  CreateRealName?: string;
  CreareDepartment?: string;
  CreatedDate?: string;
  /** The auditor. */
  PublishRealName?: string;
  PublishDate?: string;
  ReceiveType?: number;
  ReceiveParam?: string;
  ReceiveParamText?: string;
  ReceiveSum?: number;
  ReceiveReadSum?: number;
  ExamineUsers?: string;
  NoticeFileList?: NoticeFile[];
}

export const PASSED = 3;
export const REFUSED = 4;
export const PAGE_SIZE = 15;

/** The types of the system messages that tell of a notice. */
export const RECEIVED = 1;
export const TO_AUDIT = 2;

/** What the lists of received and of waiting notices are asked with. */
export const noticeQuery = (pageIndex: number, pageSize: number, Title = '') => ({
  pageIndex,
  pageSize,
  Title,
  Status: 1,
});

export const attachmentOfNotice = ({ attachment_info, image_url, FileName }: NoticeFile) =>
  attachmentOf(attachment_info?.FileName ?? FileName, image_url, attachment_info?.FilePath);
