import type { AttachmentItem } from '@/common/media';
import { getFileExt } from '@/core/utils/strings';

/** An attachment whose type is only known from its file name. */
export const attachmentOf = (FileName = '', fullUrl = '', RelativeUrl = fullUrl): AttachmentItem => ({
  FileName,
  DocType: `.${getFileExt(FileName)}`,
  RelativeUrl,
  fullUrl,
});
