/*
 * Gives pickers, uploads, viewers and the scanner one import path. The media player comes through
 * a dynamic import, so its code isn't loaded together with this module.
 */
import { later } from '../later';

export { AttachmentList } from './AttachmentList';
export { ImageGrid } from './ImageGrid';
/**
 * Goes through `players`, so that the player stays in one chunk with the code it shares with the
 * others.
 */
export const MediaPlayer = later(() => import('./players').then((m) => m.MediaPlayer));
export { VideoPage } from './LazyVideoPage';
export { type MediaItem, MediaViewer, showMedia } from './MediaViewer';
export { type AttachmentItem, type OpenerFile, openDocument } from './openDocument';
export { PhotoField } from './PhotoField';
export { PhotoGrid } from './PhotoGrid';
export { askPermission } from './permission';
export {
  addPhotos,
  compressed,
  pickPhoto,
  type UploadProgress,
  uploadBatch,
  uploadInOrder,
} from './photos';
export { scanCode } from './scanCode';
export { previewPhoto, showPictures } from './showPictures';
export { type StoredAttachment, toItem, toItems, toStored } from './storedAttachments';
export { usePhotos } from './usePhotos';
