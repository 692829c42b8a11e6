import { actionSheet, Toast, toast } from '@/common/dialog';
import { type UploadedFile, uploadFile } from '@/core/media';
import { readReply } from '@/core/reply';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { type PickedFile, type PickOptions, pick } from '@/platform/picker';
import { askPermission } from './permission';

export interface PhotoOptions extends Omit<PickOptions, 'source'>, Partial<Pick<PickOptions, 'source'>> {
  /** The keys of what the question calls the camera and the album. */
  sourceNames?: [camera: string, album: string];
  /** What is different for a photo from the camera. */
  camera?: Pick<PickOptions, 'crop'>;
}

/** Small enough for a weak line, and still sharp on a phone. */
export const compressed = { quality: 0.5, fit: { width: 1600, height: 1200 } };

async function askSource(names = ['Photograph', 'Photoalbum']): Promise<PickOptions['source'] | undefined> {
  const options = [...names, 'Cancel'].map((key) => QKI18n.get(key));
  return (['camera', 'album'] as const)[await actionSheet({ options })];
}

/**
 * Lets the user take a photo or choose from the album; with `source` the question which of the two is left out. An
 * empty list: the user changed their mind or the app may not.
 */
export async function pickPhoto({ sourceNames, camera, ...options }: PhotoOptions = {}): Promise<PickedFile[]> {
  const source = options.source ?? (await askSource(sourceNames));
  if (!source || !(await askPermission(source))) return [];
  try {
    return await pick({ ...options, ...(source === 'camera' && camera), source });
  } catch (error) {
    console.warn('No photo', error);
    Toast.info(error instanceof Error ? error.message : String(error));
    return [];
  }
}

export interface UploadTarget {
  /** What the files are for, such as "DRFiles". */
  functionType?: string;
  /** "Admin/UploadFile" when absent. */
  path?: string;
  /** Further form fields. */
  fields?: Record<string, string>;
  /** Numbers the form field of each file: "file[0]", "file[1]". */
  numbered?: boolean;
  /** A refusal reads "(2/3)" and its reason, and nothing more. */
  terse?: boolean;
  /** The files after a refused one aren't sent. */
  stopAtRefusal?: boolean;
  /** So many milliseconds pass between one file's answer and the next file. */
  pause?: number;
}

/** How far a batch has come. */
export interface UploadProgress {
  /** "(1/3)". */
  count: string;
  /** Of the file that is on its way. */
  percent: number;
  /** Of the batch's files that have arrived, 0 to 1. */
  share: number;
}

interface BatchWatcher<Uploaded> {
  onProgress: (progress: UploadProgress) => void;
  onUploaded: (file: Uploaded) => void;
  /** True: nobody wants the rest any more. */
  isOver?: () => boolean;
}

const hasAddress = (file: Wire) => !!(file?.url || file?.fullUrl || file?.image_url || file?.attachment_info);

/**
 * Uploads the files one after the other, in their order. Gives what there is to tell of the refused ones, a line each,
 * or "": told one by one, the next file's progress would cover it.
 */
export async function uploadBatch<Uploaded = UploadedFile>(
  files: PickedFile[],
  { functionType, path = 'Admin/UploadFile', fields, numbered, terse, stopAtRefusal, pause }: UploadTarget,
  { onProgress, onUploaded, isOver }: BatchWatcher<Uploaded>,
): Promise<string> {
  const refusals: string[] = [];
  for (const [index, file] of files.entries()) {
    if (pause && index > 0) await new Promise((rested) => setTimeout(rested, pause));
    if (isOver?.()) return '';
    const count = `(${index + 1}/${files.length})`;
    const tell = (percent: number) => onProgress({ count, percent, share: (index - refusals.length) / files.length });
    tell(0);
    const reply = await uploadFile(path, { ...(functionType && { functionType }), ...fields }, file, {
      field: numbered ? `file[${index}]` : undefined,
      onProgress: tell,
    });
    if (isOver?.()) return '';
    const { ok, message } = readReply(reply);
    // Some operations answer with the file beside "result" instead of in "data".
    const uploaded = ok && [reply.data, reply].find(hasAddress);
    if (uploaded) {
      onUploaded(uploaded as Uploaded);
      continue;
    }
    const reason = ok ? '服务器没有返回文件地址' : message;
    refusals.push(terse ? count + reason : `上传附件失败：${reason}${files.length > 1 ? ` ${count}` : ''}`);
    if (stopAtRefusal) break;
  }
  return refusals.join('\n');
}

/**
 * Uploads the files while the user waits, with the progress on the screen, and gives what the server says of each. A
 * refused file is left out and the user is told why.
 */
export async function uploadInOrder<Uploaded = UploadedFile>(
  files: PickedFile[],
  target: UploadTarget,
): Promise<Uploaded[]> {
  if (files.length === 0) return [];
  const uploaded: Uploaded[] = [];
  const refusals = await uploadBatch<Uploaded>(files, target, {
    onProgress: ({ count, percent }) => Toast.loading(`${count}上传中...${percent ? ` ${percent}%` : ''}`),
    onUploaded: (file) => uploaded.push(file),
  });
  if (refusals) toast(refusals);
  else Toast.hide();
  return uploaded;
}

/** The whole way of a photo into a record: choose, upload, and hand back what was stored. */
export const addPhotos = async <Uploaded = UploadedFile>(target: UploadTarget, options?: PhotoOptions) =>
  uploadInOrder<Uploaded>(await pickPhoto(options), target);
