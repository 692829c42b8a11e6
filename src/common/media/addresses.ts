import type { Wire } from '@/core/types';

/** A picture of a record: its address, or a record that holds it under one of the servers' names. */
export type PictureEntry = string | Wire;

const first = (entry: PictureEntry, keys: string[]): string => {
  if (typeof entry === 'string') return entry;
  const key = keys.find((name) => entry?.[name]);
  return key ? entry[key] : '';
};

/** For a small picture in a list. */
export const thumbnailOf = (entry: PictureEntry) =>
  first(entry, ['thumb_fullUrl', 'thumb_url', 'thumb', 'image_url', 'coverPath', 'fullUrl', 'url']);

/** For the picture in full size. An uploaded file's `url` is only its path on the server, so `fullUrl` goes first. */
export const pictureAddress = (entry: PictureEntry) =>
  first(entry, ['fullUrl', 'url', 'image_url', 'coverPath', 'thumb_fullUrl', 'thumb_url', 'thumb']);
