import { basename, extname } from 'node:path';
import type { Wire } from '@/core/types';
import { addressOf, bare, fail, type Operations, ok, storeBase64, storeFile } from '../kit';

const fileOf = (body: Wire): File | undefined => Object.values(body).find((value) => value instanceof File) as File;

async function uploaded(body: Wire) {
  const file = fileOf(body);
  if (!file) return fail('没有收到文件');
  const url = await storeFile(file);
  return {
    url,
    fullUrl: addressOf(url),
    thumb_fullUrl: addressOf(url),
    name: file.name,
    type: extname(file.name).slice(1),
  };
}

/** The response to uploads for notices and work logs has another format. */
async function attached(body: Wire, nameOf?: (path: string) => string) {
  const file = fileOf(body);
  if (!file) return fail('没有收到文件');
  const url = await storeFile(file);
  const address = addressOf(url);
  const attachment_info = { FilePath: url, FileName: nameOf?.(url) ?? file.name };
  return bare({ ...ok(), attachment_info, image_url: address, thumb_url: address, biz_id: url });
}

/** Pictures are sent as base64 text. The response has their URL beside `data`. */
const picture = ({ imgDataUrl }: Wire) => {
  if (!imgDataUrl) return fail('没有收到图片');
  const path = storeBase64(imgDataUrl);
  return bare({ ...ok(), image_url: addressOf(path), image_biz_url: path, data: {} });
};

/** Upload type 2 sets the user's own profile picture. */
const OWN_PICTURE = 2;

export const operations: Operations = {
  'Admin/UploadFile': uploaded,
  'Notice/UploadNoticeFiles': (body) => attached(body),
  // The editor ignores a second picture with the same name, but phones give all pictures the same one.
  'dr/UploadDRFiles': (body) => attached(body, basename),
  'user/compressUserImage': (body, me) => {
    const reply = picture(body);
    const address = (reply.body as Wire).image_url;
    if (address && Number(body.uploadType) === OWN_PICTURE) Object.assign(me, { icon: address, icon_large: address });
    return reply;
  },
  'user/uploadcompressUserImage': picture,
};
