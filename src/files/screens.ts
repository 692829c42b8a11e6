export { DownloadManager } from './DownloadManager';
export { FileCollection } from './FileCollection';
export { OwnLibrary, SharedLibrary } from './FileLibrary';
export { FileSearch } from './FileSearch';
export { ViewNewPictures } from './ViewNewPictures';
