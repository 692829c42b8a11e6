import type { UploadedFile } from '@/core/media';
import type { Wire } from '@/core/types';
import { joinIds } from '@/core/utils/values';

export const feedbackTypes = [
  { value: '1', label: '研究院建议' },
  { value: '2', label: '总部管理建议' },
  { value: '3', label: '澄屿发展建议' },
  { value: '4', label: '其他建议' },
];

export const MOST_PHOTOS = 9;

export type Photo = Pick<UploadedFile, 'url' | 'name' | 'thumb_fullUrl'>;

/**
 * The photos with the new one in the place of the tapped one, or at the end. The same photo isn't taken twice; one of
 * the same name moves to the end with its new content.
 */
export function withPhoto(photos: Photo[], photo: Photo, tapped?: number): Photo[] {
  const known = photos.find(({ url, name }) => url === photo.url || name === photo.name);
  if (known?.url === photo.url) return photos;
  if (known) return [...photos.filter((one) => one !== known), photo];
  return tapped === undefined ? [...photos, photo] : photos.map((one, index) => (index === tapped ? photo : one));
}

export interface FeedbackForm {
  id: string;
  type: string;
  text: string;
  photos: Photo[];
}

/** What the server keeps of the form. */
export const feedbackRecord = ({ id, type, text, photos }: FeedbackForm) => ({
  FeedbackID: id,
  FeedbackType: type,
  FeedbackContent: text,
  FeedbackAttachment: joinIds(
    photos.map(({ url }) => url),
    { trailing: true },
  ),
});

/** A sent feedback as the server hands it back. */
export interface FeedbackInfo {
  id: string;
  feedbackTypeName: string;
  feedbackContent: string;
  createdRealName: string;
  createdUserIcon?: string;
  createdDateStr: string;
  /** With the detail only. */
  attachmentList?: Wire[];
}

/** The messages that tell committee members of new feedback. */
export const FEEDBACK_MESSAGES = 7;
