import type { ImagePickerAsset, MediaType } from 'expo-image-picker';

export interface PickedFile {
  uri: string;
  name: string;
  /** MIME type. */
  type: string;
  width: number;
  height: number;
  /** Milliseconds, of a video. */
  duration?: number;
  /** Only where asked for. */
  base64?: string;
  /** What a browser uploads in place of the address. */
  file?: Blob;
}

export interface PickOptions {
  source: 'camera' | 'album';
  media?: 'photo' | 'video' | 'both';
  /** How many files the user may pick; one, if absent. */
  most?: number;
  /** The user cuts out a part of this size. One photo only. */
  crop?: { width: number; height: number };
  /** Larger photos are made smaller until they fit. */
  fit?: { width: number; height: number };
  /** 0 to 1, for photos. */
  quality?: number;
  base64?: boolean;
  /** The user is back in the app; making the photos smaller may still take seconds. */
  onChosen?: () => void;
}

const MEDIA: Record<NonNullable<PickOptions['media']>, MediaType[]> = {
  photo: ['images'],
  video: ['videos'],
  both: ['images', 'videos'],
};

/** The largest part of the picture, from its middle, that has the shape of `size`. */
export function middle(picture: { width: number; height: number }, size: { width: number; height: number }) {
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

/** Every browser shows these. An iPhone's own format is none of them. */
const SHOWN_EVERYWHERE = ['image/jpeg', 'image/png', 'image/gif'];

/** Brings a photo to the size, quality and format that are needed, off the thread that draws. */
async function shaped(picked: PickedFile, { crop, fit, quality, base64 }: PickOptions): Promise<PickedFile> {
  if (!picked.type.startsWith('image/') || picked.type === 'image/gif') return picked;
  const tooLarge = !!fit && (picked.width > fit.width || picked.height > fit.height);
  if (!crop && !tooLarge && !quality && SHOWN_EVERYWHERE.includes(picked.type)) return picked;
  const { ImageManipulator, SaveFormat } = await import('expo-image-manipulator');
  const work = ImageManipulator.manipulate(picked.uri);
  if (crop) {
    // Phones let the user choose the part; what comes back, and every photo in a browser, may still have another shape.
    work.crop(middle(picked, crop)).resize(crop);
  } else if (tooLarge) {
    const byWidth = picked.width / fit.width > picked.height / fit.height;
    work.resize(byWidth ? { width: fit.width } : { height: fit.height });
  }
  const png = picked.type === 'image/png';
  const format = png ? SaveFormat.PNG : SaveFormat.JPEG;
  const drawn = await work.renderAsync().catch(() => {
    // Most browsers can't read what an iPhone stores.
    throw new Error('无法读取这张图片，请换成 JPG 或 PNG 格式');
  });
  // Full quality would make an iPhone's photo several times its size, for nothing that the eye sees.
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

/** Lets the user take or pick photos and videos. An empty list: the user changed their mind. */
export async function pick(options: PickOptions): Promise<PickedFile[]> {
  const { launchCameraAsync, launchImageLibraryAsync } = await import('expo-image-picker');
  const { crop, most = 1 } = options;
  const launch = options.source === 'camera' ? launchCameraAsync : launchImageLibraryAsync;
  const result = await launch({
    mediaTypes: MEDIA[options.media ?? 'photo'],
    allowsEditing: !!crop,
    aspect: crop && [crop.width, crop.height],
    allowsMultipleSelection: !crop && most > 1,
    selectionLimit: most,
    orderedSelection: true,
    base64: options.base64,
  });
  if (result.assets?.length) options.onChosen?.();
  const files: PickedFile[] = [];
  // One by one: several large photos at once can exhaust a phone's memory.
  for (const asset of result.assets?.slice(0, most) ?? []) files.push(await shaped(plain(asset), options));
  return files;
}
