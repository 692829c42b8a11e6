import { extname } from 'node:path';
import type { Context } from 'hono';
import { HERE } from './here';
import { newId } from './ids';
import { sendFile } from './media';

interface Upload {
  type: string;
  content: Uint8Array<ArrayBuffer>;
}

/** The complete URL of an uploaded file. Records only contain its path. */
export const addressOf = (path: string) => (path.startsWith('/') ? HERE + path : path);

const uploads = new Map<string, Upload>();

const keep = (name: string, upload: Upload) => {
  const key = `${newId()}${extname(name)}`;
  uploads.set(key, upload);
  return `/uploads/${key}`;
};

/** Stores a file of a multipart form in memory and returns its path. */
export const storeFile = async (file: File) =>
  keep(file.name, { type: file.type || 'application/octet-stream', content: new Uint8Array(await file.arrayBuffer()) });

/** Stores a picture sent as base64 text, with or without a "data:" prefix. */
export function storeBase64(text: string) {
  const [, type = 'image/jpeg', content = text] = /^data:([^;,]+)[^,]*,(.*)$/s.exec(text) ?? [];
  return keep(`picture.${type.split('/')[1]}`, { type, content: new Uint8Array(Buffer.from(content, 'base64')) });
}

export function uploadReply(request: Context) {
  const upload = uploads.get(request.req.param('key') ?? '');
  if (!upload) return request.notFound();
  const response = sendFile(request, upload.content, upload.type);
  // After a restart, the same URL can belong to another file.
  response.headers.set('Cache-Control', 'no-store');
  return response;
}

export const clearUploads = () => uploads.clear();
