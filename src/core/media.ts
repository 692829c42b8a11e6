import { permissions } from '@/platform/permissions';
import { pictureInPicture } from '@/platform/pictureInPicture';
import { push } from '@/platform/push';
import { type UploadRequest, upload } from '@/platform/upload';
import { type ApiReply, readMainReply, requestFailed } from './ajax';
import { env, forThisLogin, getToken } from './config';

export const RNPip = pictureInPicture;

/** Whether videos can go on in a small window. The app's container sets it once the device has answered. */
export const pipSupport = { isPIP: false };

export const VelmoraModule = { openSettings: permissions.openSettings };

type Permission = 'camera' | 'microphone' | 'album' | 'photoPicker' | 'storage';

/** Whether the app may use it; the system asks the user the first time. No answer counts as no. */
export const isPermitted = (what: Permission): Promise<boolean> =>
  permissions[what]().catch((error) => {
    console.warn('The system gives no answer about a permission', error);
    return false;
  });

type Permitted = (isPermit: boolean) => void;
export const checkPermissionCamera = (callback: Permitted) => void isPermitted('camera').then(callback);
export const checkPermissionAlbum = (callback: Permitted) => void isPermitted('album').then(callback);
export const checkPermissionWriteExternalStorage = (callback: Permitted) => void isPermitted('storage').then(callback);

/**
 * Sends one file to an upload operation of the main server. Never rejects: a refusal and a broken connection are
 * replies too, with a `message` to show.
 */
export async function uploadFile(
  path: string,
  fields: Record<string, string>,
  file: UploadRequest['file'],
  options: Pick<UploadRequest, 'field' | 'onProgress'> = {},
): Promise<ApiReply> {
  const token = getToken() ?? '';
  try {
    const headers = { Accept: 'application/json', token };
    const answer = await forThisLogin(upload({ url: env.serverURL + path, headers, fields, file, ...options }));
    return readMainReply(answer, token, true);
  } catch (error) {
    console.warn('[upload]', path, error);
    return requestFailed();
  }
}

/** What "Admin/UploadFile" answers. */
export interface UploadedFile {
  /** On the server: what records keep. */
  url: string;
  /** For showing and opening. */
  fullUrl: string;
  thumb_fullUrl: string;
  name: string;
  type: string;
}

interface UnreadStatistics {
  result?: boolean;
  unread_group?: { key: number; num: number }[];
}

/** Brings the app's badge and its notifications in line with the unread messages. */
export function setJpushBadge(statistics?: UnreadStatistics | null) {
  const groups = (statistics?.result && statistics.unread_group) || [];
  const total = groups.reduce((sum, { key, num }) => (Number(key) >= 0 ? sum + (Number(num) || 0) : sum), 0);
  const unseen = (error: unknown) => console.warn('The badge stays as it was', error);
  if (total === 0) push.clearAll().catch(unseen);
  push.setBadge(total).catch(unseen);
}
