import { DeviceEventEmitter } from 'react-native';
import { fileName } from './fileName';
import { webAddress } from './links';
import { onModuleEvent, ownModule } from './ownModule';

interface NativeUpdater {
  /** Downloads the package, reports progress through the event below, and opens the system's installer. */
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

/** Updates the Android app from an APK. Android only installs it if it is signed with the same key as this app. */
export const updater = {
  /** Always downloads over https, also if the address begins with "http:". Rejects if that fails. */
  async start(packageAddress: string): Promise<void> {
    const address = webAddress(packageAddress)?.replace(/^http:/, 'https:');
    if (!address) throw new Error('The update has no web address.');
    if (native) native.updateDialog(address);
    else await downloadAndInstall(address);
  },

  /** Calls back with whole percents, 100 at the end. Returns the unsubscribe function. */
  onProgress: (listener: (percent: number) => void) =>
    onModuleEvent<{ progress: number | string }>(native, PROGRESS, ({ progress }) => listener(Number(progress))),
};
