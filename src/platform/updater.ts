import { DeviceEventEmitter } from 'react-native';
import { fileName } from './fileName';
import { onModuleEvent, ownModule } from './ownModule';

interface NativeUpdater {
  /** Downloads the package, reports by the event below and hands the package to the system's installer. */
  updateDialog(address: string): void;
}

const PROGRESS = 'APKProgressEvent';
const native = ownModule<NativeUpdater>('UpdateApp');

async function downloadAndInstall(address: string): Promise<void> {
  const [{ File, Paths }, { startActivityAsync }] = await Promise.all([
    import('expo-file-system'),
    import('expo-intent-launcher'),
  ]);
  const file = await File.downloadFileAsync(address, new File(Paths.cache, fileName(address)), {
    idempotent: true,
    onProgress: ({ bytesWritten, totalBytes }) => {
      const progress = Math.floor((bytesWritten / totalBytes) * 100);
      if (totalBytes > 0) DeviceEventEmitter.emit(PROGRESS, { progress });
    },
  });
  await startActivityAsync('android.intent.action.VIEW', {
    data: file.contentUri,
    type: 'application/vnd.android.package-archive',
    flags: 1, // the installer may read the file
  });
}

/** Updates the Android app from a package. The system's installer takes only one signed by this app's makers. */
export const updater = {
  /** Rejects for an address that isn't https, and when the download fails. */
  async start(packageAddress: string): Promise<void> {
    if (!/^https:\/\//i.test(packageAddress)) throw new Error('An update comes over https only.');
    if (native) native.updateDialog(packageAddress);
    else await downloadAndInstall(packageAddress);
  },

  /** Whole percents, 100 at the end. Gives the function that ends it. */
  onProgress: (listener: (percent: number) => void) =>
    onModuleEvent<{ progress: number | string }>(native, PROGRESS, ({ progress }) => listener(Number(progress))),
};
