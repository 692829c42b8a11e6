import type { AttachmentItem } from '@/common/media';
import { getFileExt } from '@/core/utils/strings';

/** A file whose kind only its name tells. */
export const attachmentOf = (FileName = '', fullUrl = '', RelativeUrl = fullUrl): AttachmentItem => ({
  FileName,
  DocType: `.${getFileExt(FileName)}`,
  RelativeUrl,
  fullUrl,
});
