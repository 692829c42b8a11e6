import { permissions } from '@/platform/permissions';
import { pictureInPicture } from '@/platform/pictureInPicture';
import { push } from '@/platform/push';
import { type UploadRequest, upload } from '@/platform/upload';
import { type ApiReply, readMainReply, requestFailed } from './ajax';
import { env, forThisLogin, getToken } from './config';

export const RNPip = pictureInPicture;

/** Whether the device supports picture-in-picture. Set by the app's container at the start. */
export const pipSupport = { isPIP: false };

export const VelmoraModule = { openSettings: permissions.openSettings };

type Permission = 'camera' | 'microphone' | 'album' | 'photoPicker' | 'storage';

/** Whether the app has the permission. The system asks the user the first time. */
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
 * Sends one file to an upload operation of the main server. Never rejects: a failure is a reply with a `message` to
 * show.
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

/** The response of "Admin/UploadFile". */
export interface UploadedFile {
  /** The path on the server, as records store it. */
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

/** Sets the badge on the app's icon to the number of unread messages. With none, its notifications are cleared, too. */
export function setJpushBadge(statistics?: UnreadStatistics | null) {
  const groups = (statistics?.result && statistics.unread_group) || [];
  const total = groups.reduce((sum, { key, num }) => (Number(key) >= 0 ? sum + (Number(num) || 0) : sum), 0);
  const logged = (error: unknown) => console.warn('The badge stays as it was', error);
  if (total === 0) push.clearAll().catch(logged);
  push.setBadge(total).catch(logged);
}
