import { DeviceEventEmitter } from 'react-native';
import { onModuleEvent, ownModule } from './ownModule';

export interface DownloadOptions {
  method: 'GET';
  url: string;
  /** Folder within the location that the next two options choose. */
  destinationDir: string;
  /** "yes" stores the file where other apps can find it, in the folder for its type. */
  toShareFolder: 'yes' | 'no';
  /** "1" pictures, "2" videos, "3" audio, "4" documents, "5" other files, "0" none. */
  shareFolderType: string;
  /** Sent as the `token` header; empty for none. */
  token: string;
}

export interface DownloadReport {
  type: 'confirm';
  download_sofar: number;
  /** -1 while unknown and after a failure. */
  download_total: number;
  file_name: string;
  file_url: string;
  failed?: boolean;
  /** The file is complete. Equal byte counts mean the same, except for an empty file. */
  finished?: boolean;
}

type DownloadState = { success_ios?: object } | null | undefined;

export interface FoundFile {
  success: boolean | 'true' | 'false';
  full_path: string;
}

/** Identifies a stored file. */
export type Place = Pick<DownloadOptions, 'url' | 'destinationDir'>;

/** The interface of the native downloader. It reports progress through the event `REPORT`. */
export interface Downloader {
  /** Starts or resumes a download. */
  requestFile(options: DownloadOptions): void;
  pauseDownload(url: string): void;
  isFileExist?(name: string, callback: (found: FoundFile) => void): void;
  /** Only on platforms with a folder that other apps can read. */
  isFilePublicExist?(name: string, kind: string, callback: (found: FoundFile) => void): void;
  /** The fallback for the native module rejects if no app can open the file. */
  openFile(path: string): void | Promise<void>;
  /** Only on platforms whose progress reports are incomplete: the state of all downloads, or of one. */
  queryFileInfo?(callback: (state: DownloadState) => void): void;
  queryFileInfo2?(id: number, callback: (state: DownloadState) => void): void;
  clearDestinationDir(options: { method: 'GET'; destinationDir: string }, callback: (done: boolean) => void): void;

  // Only the fallback for the native module has the rest. It stores files where only this app can access them, and by
  // URL, so that files with the same name don't replace each other.

  findDownload?(place: Place): Promise<FoundFile>;
  /** Cancels the download and deletes its file. `kept`: the URLs of the files to keep. */
  deleteDownload?(place: Place, kept: string[]): Promise<void>;
}

const REPORT = 'confirmEvent';

export const ownDownloader = ownModule<Downloader>('RNNetworkingManager');

/** Calls back with the progress of every running download. Returns the unsubscribe function. */
export const onDownloadReport = (listener: (report: DownloadReport) => void) =>
  onModuleEvent(ownDownloader, REPORT, listener);

/** Reports progress in the place of the native downloader. */
export function report(
  file_url: string,
  download_sofar: number,
  download_total: number,
  more: Partial<Pick<DownloadReport, 'file_name' | 'failed' | 'finished'>> = {},
) {
  const event: DownloadReport = { type: 'confirm', file_name: '', file_url, download_sofar, download_total, ...more };
  DeviceEventEmitter.emit(REPORT, event);
}
