import { alert } from '@/common/dialog';
import type { Navigation } from '@/common/navigation';
import { env } from '@/core/config';
import type { DeptFile, DownloadEntry } from '@/core/store/file';
import { NO_ID } from '@/core/utils/values';
import type { PreviewItem } from './routes';

export const isFolder = (entry: DeptFile) => entry.f_type === 'folder';

/** The id of the parent folder; empty at the top level. */
export const parentOf = ({ parent_id }: Partial<DeptFile>) => (!parent_id || parent_id === NO_ID ? '' : parent_id);

/** In kilobytes. Larger files can only be downloaded on a computer. */
const LARGEST = 102400;

export const isTooLarge = (kilobytes?: number) => Number(kilobytes) > LARGEST;
export const isRecording = ({ file_type }: DeptFile) => file_type === '.mp4' || file_type === '.mp3';

export const openFailedTip = () =>
  void alert('', `抱歉，此文件过大，为了您能有更好的体验，请前往电脑端进行下载。\r\n网址：${env.pcSiteUrl}`);
export const recordingText = `抱歉，视频或音频请在电脑端进行下载。\r\n网址：${env.pcSiteUrl}`;

/** Converts a library file for the preview: a picture, a video with the URL `video`, or a message. */
function previewOf(file: DeptFile, kind?: string, video = file.play_url): PreviewItem {
  const item = { ...file, date: file.updatedDateStr, size: file.file_size, collect_type: 'file' };
  if (kind === 'picture') return { ...item, detail_type: 'img', thumb: file.file_url };
  return kind === 'video' ? { ...item, detail_type: 'video', media_url: video, thumb: file.cover } : item;
}

export const previewByKind = (file: DeptFile) => previewOf(file, file.meta_type);

/** Opens the preview of a library file, with its name as the title. */
export const gotoFile = (navigation: Navigation, file: DeptFile) =>
  navigation.navigate('ViewNewPictures', { lectures: [previewByKind(file)], currentIndex: 0, filename: file.name });

const searchKinds: Record<string, string> = { '.png': 'picture', '.mp4': 'video' };

/** For search results the type is only known from the file extension. */
export const previewByExtension = (file: DeptFile) => previewOf(file, searchKinds[file.file_type ?? ''], file.file_url);

export const previewOfSaved = (file: DeptFile) => ({
  ...previewOf(file, file.meta_type, file.file_url),
  only_view: true,
});

export const fileNameFromUrl = (url = '') => url.split(/[?#]/)[0].split('/').pop() ?? '';

export function byteText(bytes: number) {
  const units = [
    [2 ** 30, 'G'],
    [2 ** 20, 'M'],
    [2 ** 10, 'K'],
  ] as const;
  const unit = units.find(([size]) => bytes > size);
  return unit ? `${(bytes / unit[0]).toFixed(2)}${unit[1]}` : String(bytes);
}

/** Downloaded and total size, such as "1.20M/3.5MB". */
export function sizeLine(entry: DownloadEntry) {
  const { download_percent = 0, download_sofar = 0, download_sofar_str = '0', file_size, file_size_str } = entry;
  if (!file_size_str) return download_sofar_str;
  const isThere = download_percent >= 100 || download_sofar / 1024 >= Number(file_size);
  return `${isThere ? file_size_str : download_sofar_str}/${file_size_str}`;
}
