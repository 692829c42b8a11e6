import { actionSheet, alert, Toast, toast, toastShort } from '@/common/dialog';
import { type UploadedFile, uploadFile } from '@/core/media';
import { readReply } from '@/core/reply';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { type PickedFile, type PickOptions, pick } from '@/platform/picker';
import { askPermission } from './permission';

export interface PhotoOptions extends Omit<PickOptions, 'source'>, Partial<Pick<PickOptions, 'source'>> {
  /** The texts for camera and album in the menu, as text keys. */
  sourceNames?: [camera: string, album: string];
  /** Overrides for photos from the camera. */
  camera?: Pick<PickOptions, 'crop'>;
  /** The toast if the user chooses none. */
  cancelled?: string;
}

/** Small enough for slow connections, but still sharp on a phone. */
export const compressed = { quality: 0.5, fit: { width: 1600, height: 1200 } };

async function askSource(names = ['Photograph', 'Photoalbum']): Promise<PickOptions['source'] | undefined> {
  const options = [...names, 'Cancel'].map((key) => QKI18n.get(key));
  return (['camera', 'album'] as const)[await actionSheet({ options })];
}

/**
 * Lets the user take a photo or choose from the album. A menu asks which, unless `source` is given. Resolves to an
 * empty list if cancelled, not permitted or unreadable. The last two are explained to the user.
 */
export async function pickPhoto(options: PhotoOptions = {}): Promise<PickedFile[]> {
  const { sourceNames, camera, cancelled, ...picking } = options;
  const source = options.source ?? (await askSource(sourceNames));
  if (!source || !(await askPermission(source))) return [];
  try {
    // A dialog, since the progress of the other files would cover a toast.
    const onUnreadable = (reason: string, names: string[]) => void alert(reason, names.join('\n'));
    const files = await pick({ onUnreadable, ...picking, ...(source === 'camera' && camera), source });
    if (cancelled && files.length === 0) toastShort(cancelled);
    return files;
  } catch (error) {
    console.warn('No photo', error);
    Toast.info(error instanceof Error ? error.message : String(error));
    return [];
  }
}

export interface UploadTarget {
  /** The purpose of the files, such as "DRFiles". */
  functionType?: string;
  /** "Admin/UploadFile" by default. */
  path?: string;
  /** Further form fields. */
  fields?: Record<string, string>;
  /** Numbers the form fields of the files: "file[0]", "file[1]". */
  numbered?: boolean;
  /** One line for each failed file: "(2/3)" and the reason. */
  terse?: boolean;
  /** Milliseconds to wait between files. */
  pause?: number;
}

/** The progress of a batch. */
export interface UploadProgress {
  /** "(1/3)". */
  count: string;
  /** The progress of the present file. */
  percent: number;
  /** The share of files uploaded so far, 0 to 1. */
  share: number;
}

interface BatchWatcher<Uploaded> {
  onProgress: (progress: UploadProgress) => void;
  onUploaded: (file: Uploaded) => void;
  /** Returns true if the rest is no longer needed. */
  isOver?: () => boolean;
}

const hasAddress = (file: Wire) => !!(file?.url || file?.fullUrl || file?.image_url || file?.attachment_info);

/**
 * Uploads files one after the other, also after a failed one. Resolves to a message with all reasons and the number of
 * failed files, or "": shown one by one, each would be covered by the progress of the next file.
 */
export async function uploadBatch<Uploaded = UploadedFile>(
  files: PickedFile[],
  { functionType, path = 'Admin/UploadFile', fields, numbered, terse, pause }: UploadTarget,
  { onProgress, onUploaded, isOver }: BatchWatcher<Uploaded>,
): Promise<string> {
  const reasons: string[] = [];
  for (const [index, file] of files.entries()) {
    if (pause && index > 0) await new Promise((rested) => setTimeout(rested, pause));
    if (isOver?.()) return '';
    const count = `(${index + 1}/${files.length})`;
    const tell = (percent: number) => onProgress({ count, percent, share: (index - reasons.length) / files.length });
    tell(0);
    const reply = await uploadFile(path, { ...(functionType && { functionType }), ...fields }, file, {
      field: numbered ? `file[${index}]` : undefined,
      onProgress: tell,
    });
    if (isOver?.()) return '';
    const { ok, message } = readReply(reply);
    // Some operations return the file beside "result" instead of in "data".
    const uploaded = ok && [reply.data, reply].find(hasAddress);
    if (uploaded) {
      onUploaded(uploaded as Uploaded);
      continue;
    }
    const reason = ok ? '文件未能保存，请重新上传' : message;
    reasons.push(terse ? count + reason : reason);
  }
  if (terse || reasons.length === 0) return reasons.join('\n');
  const missing = files.length > 1 ? `（${files.length}个文件中有${reasons.length}个未上传）` : '';
  return `上传附件失败：${[...new Set(reasons)].join('；')}${missing}`;
}

/** Uploads files, and shows progress and errors. Resolves to the responses for the successful ones. */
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

/** Lets the user choose photos, uploads them, and resolves to the responses. */
export const addPhotos = async <Uploaded = UploadedFile>(target: UploadTarget, options?: PhotoOptions) =>
  uploadInOrder<Uploaded>(await pickPhoto(options), target);
