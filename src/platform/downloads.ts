import { DeviceEventEmitter } from 'react-native';
import { onModuleEvent, ownModule } from './ownModule';

export interface DownloadOptions {
  method: 'GET';
  url: string;
  /** Folder below the place that the next two choose. */
  destinationDir: string;
  /** "yes": where other apps find the file, in the folder for its kind. */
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
  /** The file is there. Equal counts say so too, but not of an empty file. */
  finished?: boolean;
}

type DownloadState = { success_ios?: object } | null | undefined;

export interface FoundFile {
  success: boolean | 'true' | 'false';
  full_path: string;
}

/** Where the file of an address is kept. */
export type Place = Pick<DownloadOptions, 'url' | 'destinationDir'>;

/** The application's own downloader, in the form that it has as a native module. It reports by the event below. */
export interface Downloader {
  /** Starts a download or goes on with a paused one. */
  requestFile(options: DownloadOptions): void;
  pauseDownload(url: string): void;
  isFileExist?(name: string, callback: (found: FoundFile) => void): void;
  /** Where files can lie in a folder that other apps see too. */
  isFilePublicExist?(name: string, kind: string, callback: (found: FoundFile) => void): void;
  /** What stands in for the native module rejects where no app opens the file. */
  openFile(path: string): void | Promise<void>;
  /** Where the reports don't tell everything: the state of all downloads, or of one. */
  queryFileInfo?(callback: (state: DownloadState) => void): void;
  queryFileInfo2?(id: number, callback: (state: DownloadState) => void): void;
  clearDestinationDir(options: { method: 'GET'; destinationDir: string }, callback: (done: boolean) => void): void;

  // The rest is only in what stands in for the native module. It keeps files where nothing but this app can reach them,
  // and each by its address: two files of one name don't meet.

  findDownload?(place: Place): Promise<FoundFile>;
  /** Ends the download and deletes what has come of it. `kept`: the addresses of the files that stay. */
  deleteDownload?(place: Place, kept: string[]): Promise<void>;
}

const REPORT = 'confirmEvent';

export const ownDownloader = ownModule<Downloader>('RNNetworkingManager');

/** Hears of every download that runs. */
export const onDownloadReport = (listener: (report: DownloadReport) => void) =>
  onModuleEvent(ownDownloader, REPORT, listener);

/** For what stands in for the application's own downloader. */
export function report(
  file_url: string,
  download_sofar: number,
  download_total: number,
  more: Partial<Pick<DownloadReport, 'file_name' | 'failed' | 'finished'>> = {},
) {
  const event: DownloadReport = { type: 'confirm', file_name: '', file_url, download_sofar, download_total, ...more };
  DeviceEventEmitter.emit(REPORT, event);
}
