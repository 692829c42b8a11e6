import type { ImagePickerAsset, MediaType } from 'expo-image-picker';
import { otherFiles } from './otherFiles';

export interface PickedFile {
  uri: string;
  name: string;
  /** MIME type. */
  type: string;
  width: number;
  height: number;
  /** Milliseconds, of a video. */
  duration?: number;
  /** Only if requested. */
  base64?: string;
  /** In browsers only: uploaded instead of `uri`. */
  file?: Blob;
}

export interface PickOptions {
  source: 'camera' | 'album';
  media?: 'photo' | 'video' | 'both';
  /** How many files the user may pick; one, if absent. */
  most?: number;
  /** The user crops the photo to this size. For a single photo only. */
  crop?: { width: number; height: number };
  /** Larger photos are scaled down to fit. */
  fit?: { width: number; height: number };
  /** 0 to 1, for photos. */
  quality?: number;
  base64?: boolean;
  /** Called with the number of files when the user has chosen. Scaling the photos may still take seconds. */
  onChosen?: (count: number) => void;
  /** Called with the reason and the names of the files that are left out, if others can be read. */
  onUnreadable?: (reason: string, names: string[]) => void;
}

const MEDIA: Record<NonNullable<PickOptions['media']>, MediaType[]> = {
  photo: ['images'],
  video: ['videos'],
  both: ['images', 'videos'],
};

const NOT_WANTED = { photo: '只能选择图片（JPG、PNG 等格式）', video: '只能选择视频', both: '只能选择图片和视频' };

/** The largest centred part of the picture that has the aspect ratio of `size`. */
export function centredCrop(picture: { width: number; height: number }, size: { width: number; height: number }) {
  const scale = Math.min(picture.width / size.width, picture.height / size.height);
  const width = Math.floor(size.width * scale);
  const height = Math.floor(size.height * scale);
  return {
    originX: Math.floor((picture.width - width) / 2),
    originY: Math.floor((picture.height - height) / 2),
    width,
    height,
  };
}

/** Formats that every browser can show, unlike HEIC, which iPhones use. */
const SHOWN_EVERYWHERE = ['image/jpeg', 'image/png', 'image/gif'];

/** Converts a photo to the requested size and quality, and to a format that every browser can show. */
async function shaped(picked: PickedFile, { crop, fit, quality, base64 }: PickOptions): Promise<PickedFile> {
  if (!picked.type.startsWith('image/') || picked.type === 'image/gif') return picked;
  const tooLarge = !!fit && (picked.width > fit.width || picked.height > fit.height);
  if (!crop && !tooLarge && !quality && SHOWN_EVERYWHERE.includes(picked.type)) return picked;
  const { ImageManipulator, SaveFormat } = await import('expo-image-manipulator');
  const work = ImageManipulator.manipulate(picked.uri);
  if (crop) {
    // Phones let the user crop, but the result may still have another aspect ratio. Browsers don't offer cropping.
    work.crop(centredCrop(picked, crop)).resize(crop);
  } else if (tooLarge) {
    const byWidth = picked.width / fit.width > picked.height / fit.height;
    work.resize(byWidth ? { width: fit.width } : { height: fit.height });
  }
  const png = picked.type === 'image/png';
  const format = png ? SaveFormat.PNG : SaveFormat.JPEG;
  const drawn = await work.renderAsync().catch(() => {
    // Most browsers can't read HEIC.
    throw new Error('无法读取这张图片，请换成 JPG 或 PNG 格式');
  });
  // Full quality would make an iPhone's photo several times larger, with no visible gain.
  const made = await drawn.saveAsync({ format, compress: quality ?? 0.9, base64 });
  return {
    ...picked,
    ...made,
    type: png ? 'image/png' : 'image/jpeg',
    name: png ? picked.name : picked.name.replace(/\.\w+$/, '.jpg'),
    file: picked.file && (await (await fetch(made.uri)).blob()),
  };
}

const plain = (asset: ImagePickerAsset): PickedFile => ({
  uri: asset.uri,
  name: asset.fileName || asset.uri.split('/').pop() || 'file',
  type: asset.mimeType ?? (asset.type === 'video' ? 'video/mp4' : 'image/jpeg'),
  width: asset.width,
  height: asset.height,
  duration: asset.duration ?? undefined,
  base64: asset.base64 ?? undefined,
  file: asset.file,
});

/** Lets the user take or pick photos and videos. Resolves to an empty list if they cancel. */
export async function pick(options: PickOptions): Promise<PickedFile[]> {
  const { launchCameraAsync, launchImageLibraryAsync } = await import('expo-image-picker');
  const { crop, most = 1 } = options;
  const launch = options.source === 'camera' ? launchCameraAsync : launchImageLibraryAsync;
  const mediaTypes = MEDIA[options.media ?? 'photo'];
  const unreadable = otherFiles(mediaTypes);
  const result = await launch({
    mediaTypes,
    allowsEditing: !!crop,
    aspect: crop && [crop.width, crop.height],
    allowsMultipleSelection: !crop && most > 1,
    selectionLimit: most,
    orderedSelection: true,
    base64: options.base64,
  });
  const chosen = result.assets?.slice(0, most) ?? [];
  if (chosen.length > 0) options.onChosen?.(chosen.length);
  const files: PickedFile[] = [];
  let failure = unreadable.length > 0 && new Error(NOT_WANTED[options.media ?? 'photo']);
  // One by one: several large photos at once can exhaust a phone's memory.
  for (const asset of chosen) {
    const picked = plain(asset);
    try {
      files.push(await shaped(picked, options));
    } catch (error) {
      failure = error instanceof Error ? error : new Error(String(error));
      unreadable.push(picked.name);
    }
  }
  if (failure && files.length === 0) throw failure;
  if (failure) options.onUnreadable?.(failure.message, unreadable);
  return files;
}
