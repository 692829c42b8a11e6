/*
 * Plays a video in the browser's small window through a hidden video element, which `video` holds
 * until it is closed. Opening another one closes the previous element first.
 */
import type { PictureInPicture } from './pictureInPicture';

let video: HTMLVideoElement | undefined;

function close() {
  video?.remove();
  video = undefined;
}

export const pictureInPicture: PictureInPicture = {
  isPiPSupported: (callback) => callback(!!document.pictureInPictureEnabled),

  openVideoPiP(address, positionMs) {
    close();
    const opened = document.createElement('video');
    opened.style.display = 'none';
    // The fragment sets the start in seconds: 90500 ms gives `#t=90.5`.
    opened.src = `${address}#t=${positionMs / 1000}`;
    opened.addEventListener('leavepictureinpicture', close);
    // Browsers refuse the small window until the metadata is loaded.
    opened.addEventListener('loadedmetadata', async () => {
      try {
        await opened.requestPictureInPicture();
        await opened.play();
      } catch (error) {
        console.warn('The browser opens no small window', error);
        close();
      }
    });
    document.body.append(opened);
    video = opened;
  },

  closeVideoPiP: close,
};
