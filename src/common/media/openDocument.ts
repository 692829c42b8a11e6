import { Platform } from 'react-native';
import { isCovered, Toast } from '@/common/dialog';
import type { Navigation } from '@/common/navigation';
import { getFileExt } from '@/core/utils/strings';
import { viewDocument } from '@/platform/openFile';
import { showPictures } from './showPictures';

export interface OpenerFile {
  name: string;
  /** The file extension, with or without ".". */
  type: string;
  url: string;
}

/** Leaves time to read the toast. Not in browsers, which only open a tab right after a tap. */
const NOTICE_MS = Platform.OS === 'web' ? 0 : 1500;

/** Adds the extension to the name if missing, since apps recognise files by it. */
export function documentName({ name, type }: Pick<OpenerFile, 'name' | 'type'>) {
  const extension = `.${type.replace('.', '')}`;
  return name.toLowerCase().endsWith(extension.toLowerCase()) ? name : name + extension;
}

/** Opens an attachment: a picture in the preview, where it can be downloaded, any other file in another app. */
export async function openDocument(navigation: Navigation, file: OpenerFile): Promise<void> {
  if (!file.url) return Toast.info('无法获取该文件地址');
  if (/jpg|jpeg|png|gif|bmp/i.test(file.type)) return openPicture(navigation, file);
  Toast.loading('正在加载文件，请稍后');
  await new Promise((resolve) => setTimeout(resolve, NOTICE_MS));
  try {
    await viewDocument(file.url, documentName(file));
    Toast.hide();
  } catch (error) {
    console.warn('Nothing opens the file', error);
    Toast.info('无法打开该类型文件，请到PC端进行下载查看');
  }
}

function openPicture(navigation: Navigation, { name, type, url }: OpenerFile) {
  // The screen would open beneath a form or another overlay.
  if (isCovered()) return showPictures(url);
  const kinds = { f_type: 'file', meta_type: 'file', collect_type: 'file', detail_type: 'img', file_type: type };
  const picture = { ...kinds, name, file_name: name, file_url: url, cover: url, thumb: url };
  navigation.navigate('ViewNewPictures', {
    lectures: [picture],
    currentIndex: 0,
    filename: name,
    isFromEmail: true,
  });
}

export interface AttachmentItem {
  FileName: string;
  /** A file extension, or "image", "voice" or "file". */
  DocType: string;
  fullUrl?: string;
  thumb_fullUrl?: string;
  /** Used if there is no `fullUrl`. */
  url?: string;
  /** The path to save. */
  RelativeUrl?: string;
}

export const openAttachment = (navigation: Navigation, { FileName, DocType, fullUrl, url }: AttachmentItem) => {
  const address = fullUrl || url || '';
  const type = DocType.includes('.') ? DocType : getFileExt(address);
  return openDocument(navigation, { name: FileName, type, url: address });
};
