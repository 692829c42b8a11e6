export { ViewPictures } from './ViewPictures';
export { ViewVideo } from './ViewVideo';
