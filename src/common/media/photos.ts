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
}

/**
 * Uploads the files one after the other, in their order, with the progress on the screen, and gives what the server
 * says of each. A refused file is left out, the user is told why, and the others go on.
 */
export async function uploadInOrder<Uploaded = UploadedFile>(
  files: PickedFile[],
  { functionType, path = 'Admin/UploadFile', fields }: UploadTarget,
): Promise<Uploaded[]> {
  const uploaded: Uploaded[] = [];
  const failures = new Set<string>();
  for (const [index, file] of files.entries()) {
    const counter = `(${index + 1}/${files.length})上传中...`;
    Toast.loading(counter, 0);
    const onProgress = (percent: number) => Toast.loading(`${counter} ${percent}%`, 0);
    const reply = await uploadFile(path, { functionType, ...fields }, file, { onProgress });
    const { ok, message } = readReply(reply);
    // Some operations answer with the file beside "result" instead of in "data".
    if (ok) uploaded.push((reply.data ?? reply) as Uploaded);
    else failures.add(`上传附件失败：${message}`);
  }
  Toast.hide();
  if (failures.size > 0) Toast.info([...failures].join('\n'));
  return uploaded;
}

/** The whole way of a photo into a record: choose, upload, and hand back what was stored. */
export const addPhotos = async <Uploaded = UploadedFile>(target: UploadTarget, options?: PhotoOptions) =>
  uploadInOrder<Uploaded>(await pickPhoto(options), target);
