import { ownModule } from './ownModule';

export interface PictureInPicture {
  isPiPSupported(callback: (supported: boolean) => void): void;
  /** Continues the video in a small window above other apps. */
  openVideoPiP(address: string, positionMs: number): void;
  closeVideoPiP(): void;
}

export const pictureInPicture: PictureInPicture = ownModule<PictureInPicture>('RNPip') ?? {
  isPiPSupported: (callback) => callback(false),
  openVideoPiP: () => {},
  closeVideoPiP: () => {},
};
