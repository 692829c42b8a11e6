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
 * Replaces the tapped photo by the new one, or adds it at the end. A photo that is in the list already is not added
 * again; one with the same name but other content replaces it, at the end.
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

/** The request body for the form. */
export const feedbackRecord = ({ id, type, text, photos }: FeedbackForm) => ({
  FeedbackID: id,
  FeedbackType: type,
  FeedbackContent: text,
  FeedbackAttachment: joinIds(
    photos.map(({ url }) => url),
    { trailing: true },
  ),
});

/** Feedback as loaded from the server. */
export interface FeedbackInfo {
  id: string;
  feedbackTypeName: string;
  feedbackContent: string;
  createdRealName: string;
  createdUserIcon?: string;
  createdDateStr: string;
  /** Only in the detail. */
  attachmentList?: Wire[];
}

/** The type of messages that notify committee members of new feedback. */
export const FEEDBACK_MESSAGES = 7;
