import { actionSheet, Toast } from '@/common/dialog';
import { type UploadedFile, uploadFile } from '@/core/media';
import { readReply } from '@/core/reply';
import { QKI18n } from '@/core/text';
import { type PickedFile, type PickOptions, pick } from '@/platform/picker';
import { askPermission } from './permission';

type PhotoOptions = Omit<PickOptions, 'source'> & Partial<Pick<PickOptions, 'source'>>;

async function askSource(): Promise<PickOptions['source'] | undefined> {
  const options = ['Photograph', 'Photoalbum', 'Cancel'].map((key) => QKI18n.get(key));
  return (['camera', 'album'] as const)[await actionSheet({ options })];
}

/**
 * Lets the user take a photo or choose from the album; with `source` the question which of the two is left out. An
 * empty list: the user changed their mind or the app may not.
 */
export async function pickPhoto(options: PhotoOptions = {}): Promise<PickedFile[]> {
  const source = options.source ?? (await askSource());
  if (!source || !(await askPermission(source))) return [];
  try {
    return await pick({ ...options, source });
  } catch (error) {
    console.warn('No photo', error);
    Toast.info(error instanceof Error ? error.message : String(error));
    return [];
  }
}

interface UploadTarget {
  /** What the files are for, such as "DRFiles". */
  functionType: string;
  path?: string;
  /** Further form fields. */
  fields?: Record<string, string>;
  /** Numbers the form field of each file: "file[0]", "file[1]". */
  numbered?: boolean;
}

interface BatchWatcher<Uploaded> {
  /** `count` is "(1/3)". */
  onStart?: (count: string) => void;
  onProgress?: (count: string, percent: number) => void;
  onUploaded: (file: Uploaded) => void;
  onRefused: (message: string, count: string) => void;
  /** True: nobody wants the rest any more. */
  isOver?: () => boolean;
}

/** Uploads the files one after the other, in their order, and tells of each. What happens to one doesn't stop the rest. */
export async function uploadBatch<Uploaded = UploadedFile>(
  files: PickedFile[],
  { functionType, path = 'Admin/UploadFile', fields, numbered }: UploadTarget,
  watcher: BatchWatcher<Uploaded>,
): Promise<void> {
  for (const [index, file] of files.entries()) {
    if (watcher.isOver?.()) return;
    const count = `(${index + 1}/${files.length})`;
    watcher.onStart?.(count);
    const reply = await uploadFile(path, { functionType, ...fields }, file, {
      field: numbered ? `file[${index}]` : undefined,
      onProgress: (percent) => watcher.onProgress?.(count, percent),
    });
    if (watcher.isOver?.()) return;
    const { ok, message } = readReply(reply);
    // Some operations answer with the file beside "result" instead of in "data".
    if (ok) watcher.onUploaded((reply.data ?? reply) as Uploaded);
    else watcher.onRefused(message, count);
  }
}

/**
 * Uploads the files while the user waits, with the progress on the screen, and gives what the server says of each. A
 * refused file is left out and the user is told why.
 */
export async function uploadInOrder<Uploaded = UploadedFile>(
  files: PickedFile[],
  target: UploadTarget,
): Promise<Uploaded[]> {
  const uploaded: Uploaded[] = [];
  const failures = new Set<string>();
  await uploadBatch<Uploaded>(files, target, {
    onStart: (count) => Toast.loading(`${count}上传中...`),
    onProgress: (count, percent) => Toast.loading(`${count}上传中... ${percent}%`),
    onUploaded: (file) => uploaded.push(file),
    onRefused: (message) => failures.add(`上传附件失败：${message}`),
  });
  Toast.hide();
  if (failures.size > 0) Toast.info([...failures].join('\n'));
  return uploaded;
}

/** The whole way of a photo into a record: choose, upload, and hand back what was stored. */
export const addPhotos = async <Uploaded = UploadedFile>(target: UploadTarget, options?: PhotoOptions) =>
  uploadInOrder<Uploaded>(await pickPhoto(options), target);
