// All come in one download with what plays them: apart, the parts that they share would burden the start.
export { AudioPlayer } from './AudioPlayer';
export { MediaPlayer } from './MediaPlayer';
export { QKFullVideo } from './QKFullVideo';
export { VideoPage } from './VideoPage';
