export { ViewNewPictures } from './ViewNewPictures';
