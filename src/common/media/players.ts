// One chunk for all players, so that the code they share isn't loaded at the start.
export { AudioPlayer } from './AudioPlayer';
export { MediaPlayer } from './MediaPlayer';
export { QKFullVideo } from './QKFullVideo';
export { VideoPage } from './VideoPage';
