import { saveToAlbum } from '@/platform/album';
import { downloader } from '@/platform/downloader';
import { type DownloadOptions, type DownloadReport, type FoundFile, onDownloadReport } from '@/platform/downloads';
import { deleteFolder } from '@/platform/folders';
import { webAddress } from '@/platform/links';
import { env, getToken } from './config';

/** The token for downloading a file; empty for addresses outside the main server, which must not get it. */
export function tokenFor(address: string): string {
  const safe = webAddress(address);
  const ours = safe !== null && new URL(safe).origin === new URL(env.serverURL).origin;
  return (ours && getToken()) || '';
}

export interface DownloadProgress {
  is_success: boolean;
  file_name: string;
  download_sofar: number;
  download_total: number;
  /** Identifies the download. */
  file_url: string;
  download_id: 0;
  /** The download has ended without its file. */
  failed?: boolean;
}

const asProgress = (report: Omit<DownloadReport, 'type'>): DownloadProgress => ({
  is_success: !!report.finished || (report.download_sofar > 0 && report.download_sofar === report.download_total),
  file_name: report.file_name,
  download_sofar: report.download_sofar,
  download_total: report.download_total,
  file_url: report.file_url,
  download_id: 0,
  failed: report.failed,
});

let stopListening: (() => void) | undefined;

/**
 * Starts or resumes a download. Only the latest `onProgress` is called, for all running downloads.
 * `album`: also saves the picture to the photo album.
 */
export function downloadStart(
  url: string,
  destinationDir: string,
  toShareFolder: DownloadOptions['toShareFolder'] = 'no',
  shareFolderType = '0',
  onProgress: (progress: DownloadProgress) => void = () => {},
  album = false,
) {
  stopListening?.();
  stopListening = onDownloadReport((report) => {
    if (report.type === 'confirm') onProgress(asProgress(report));
  });
  if (!webAddress(url)) {
    onProgress(asProgress({ file_url: url, file_name: '', download_sofar: 0, download_total: -1, failed: true }));
    return;
  }
  const token = tokenFor(url);
  downloader.requestFile({ method: 'GET', url, destinationDir, toShareFolder, shareFolderType, token });
  if (album) androidDownloadPic(url, () => {});
}

export const downloadPause = (url: string) => downloader.pauseDownload(url);

/** Gets the state of one download or of all. Not called back on platforms whose progress reports are complete. */
export function iosDownloadQuery(id: string | number | undefined, callback: (state: object) => void) {
  const answer = (state: { success_ios?: object } | null | undefined) => {
    if (state) callback(state.success_ios ?? state);
  };
  if (id) downloader.queryFileInfo2?.(Number.parseInt(String(id), 10), answer);
  else downloader.queryFileInfo?.(answer);
}

/** Saves a picture to the photo album; in a browser, to the user's downloads. */
export async function androidDownloadPic(url: string, callback: (result: { is_success: boolean }) => void) {
  let is_success = true;
  try {
    const token = tokenFor(url);
    await saveToAlbum(url, token ? { token } : {});
  } catch (error) {
    console.warn('The picture could not be saved', error);
    is_success = false;
  }
  callback({ is_success });
}

/** Cancels a download and deletes its file, unless it is in a folder that the user can open without this app. */
export async function deleteDownload(url: string, kept: string[] = []) {
  try {
    await downloader.deleteDownload?.({ url, destinationDir: env.fileShareDir }, kept);
  } catch (error) {
    console.warn('A downloaded file is still there', error);
  }
}

/** Opens the file downloaded from `url`. `alert` is called with the reason if that fails. */
export function openFile(fileName: string, kind: string, url: string, alert: (message: string) => void) {
  const show = async ({ success, full_path }: FoundFile) => {
    if (success !== true && success !== 'true') return alert('文件已删除了');
    try {
      await downloader.openFile(full_path);
    } catch (error) {
      console.warn('No app opens this file', error);
      alert('无法打开该类型文件，请到PC端进行下载查看');
    }
  };
  if (downloader.findDownload) downloader.findDownload({ url, destinationDir: env.fileShareDir }).then(show);
  else if (downloader.isFilePublicExist) downloader.isFilePublicExist(fileName, kind, show);
  else downloader.isFileExist?.(fileName, show);
}

/** Deletes the downloaded courses and the downloads in `dir`. */
export function clearDestinationDir(dir: string, callback: () => void) {
  deleteFolder(env.courseDownloadDir).catch((error) => console.warn('The courses are still there', error));
  downloader.clearDestinationDir({ method: 'GET', destinationDir: dir }, (done) => {
    if (done) callback();
  });
}
