import { ownModule } from './ownModule';

export interface PictureInPicture {
  isPiPSupported(callback: (supported: boolean) => void): void;
  /** Goes on with the video in a small window above everything else. */
  openVideoPiP(address: string, positionMs: number): void;
  closeVideoPiP(): void;
}

export const pictureInPicture: PictureInPicture = ownModule<PictureInPicture>('RNPip') ?? {
  isPiPSupported: (callback) => callback(false),
  openVideoPiP: () => {},
  closeVideoPiP: () => {},
};
