/*
 * Turns a notice into form values, checks them, and builds the request body for saving. In that
 * body the order of the spreads matters: `NO_ID` and the empty `ExamineUsers` are defaults that an
 * existing notice overrides, while `Status` comes last, so the old status can't survive an edit.
 */
import type { Problem } from '@/common/form';
import { isBlankHtml, withoutFillers } from '@/core/utils/html';
import { NO_ID } from '@/core/utils/values';
import type { Notice, NoticeFile } from './notice';
import type { Recipients } from './recipients';

export interface NoticeValues extends Recipients {
  Title: string;
  Content: string;
  IsImportant: number | string;
  files: NoticeFile[];
}

/**
 * Without a notice this gives an empty form, whose `ReceiveType` 0 stands for nobody.
 */
export const valuesOf = (notice: Partial<Notice> = {}): NoticeValues => ({
  ReceiveType: Number(notice.ReceiveType ?? 0),
  ReceiveParam: notice.ReceiveParam ?? '',
  ReceiveParamText: notice.ReceiveParamText ?? '',
  Title: notice.Title ?? '',
  Content: notice.Content ?? '',
  IsImportant: notice.IsImportant ?? 0,
  files: notice.NoticeFileList ?? [],
});

/**
 * Returns the first problem only, as the field and its message, in the order title, content,
 * recipients; undefined means that nothing is missing.
 */
export function missingIn({ Title, Content, ReceiveType }: NoticeValues): Problem<NoticeValues> | undefined {
  if (!Title.trim()) return ['Title', '请录入标题'];
  if (isBlankHtml(Content)) return ['Content', '请录入通知内容'];
  if (!ReceiveType) return ['ReceiveType', '请选择接收人'];
}

/** An edited notice is sent completely, with the form's values over the old ones, and has to be approved again. */
export const noticeToSave = ({ files, ...values }: NoticeValues, notice?: Notice) => ({
  NoticeInfo: {
    NoticeID: NO_ID,
    ExamineUsers: '',
    ...notice,
    ...values,
    isTop: notice?.IsTop ?? 0,
    Content: withoutFillers(values.Content),
    Status: 2,
  },
  NoticeFiles: files.map(({ attachment_info }, index) => ({
    FilePath: attachment_info?.FilePath,
    FileName: attachment_info?.FileName,
    OrderNum: index + 1,
  })),
});
