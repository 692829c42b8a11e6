import type { Wire } from '@/core/types';

/** A picture of a record: its URL, or an object with one of several property names that the servers use. */
export type PictureEntry = string | Wire;

const first = (entry: PictureEntry, keys: string[]): string => {
  if (typeof entry === 'string') return entry;
  const key = keys.find((name) => entry?.[name]);
  return key ? entry[key] : '';
};

/** The URL for a small picture in a list. */
export const thumbnailOf = (entry: PictureEntry) =>
  first(entry, ['thumb_fullUrl', 'thumb_url', 'thumb', 'image_url', 'coverPath', 'fullUrl', 'url']);

/** The URL of the full-size picture. `fullUrl` comes first, since the `url` of an uploaded file is only a path. */
export const pictureAddress = (entry: PictureEntry) =>
  first(entry, ['fullUrl', 'url', 'image_url', 'coverPath', 'thumb_fullUrl', 'thumb_url', 'thumb']);
