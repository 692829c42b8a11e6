import { attachmentOf } from '../parts/attachments';

/** A file of a notice. The response to an upload has the same fields. */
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
  /** 2 waiting for approval, 3 approved and sent, 4 rejected. */
  Status?: number;
  StatusText?: string;
  IsTop?: number;
  TopNum?: number;
  IsImportant?: number | string;
  IsRead?: number;
  CreateRealName?: string;
  CreareDepartment?: string;
  CreatedDate?: string;
  /** The person who approves it. */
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

/** The types of system messages about notices. */
export const RECEIVED = 1;
export const TO_AUDIT = 2;

/** The request body for the lists of received notices and of those waiting for approval. */
export const noticeQuery = (pageIndex: number, pageSize: number, Title = '') => ({
  pageIndex,
  pageSize,
  Title,
  Status: 1,
});

export const attachmentOfNotice = ({ attachment_info, image_url, FileName }: NoticeFile) =>
  attachmentOf(attachment_info?.FileName ?? FileName, image_url, attachment_info?.FilePath);
