import { AudioQuality, IOSOutputFormat, type RecordingOptions, setAudioModeAsync, useAudioRecorder } from 'expo-audio';
import { Platform } from 'react-native';

export interface RecordedFile {
  uri: string;
  name: string;
  /** MIME type. */
  type: string;
  /** In browsers only: uploaded instead of `uri`. */
  file?: Blob;
}

/** Enough for speech. Browsers that can't record this format use their own. */
const speech: RecordingOptions = {
  extension: '.aac',
  sampleRate: 22_050,
  numberOfChannels: 1,
  bitRate: 32_000,
  android: { outputFormat: 'aac_adts', audioEncoder: 'aac' },
  ios: { outputFormat: IOSOutputFormat.MPEG4AAC, audioQuality: AudioQuality.LOW },
  web: { mimeType: 'audio/mp4' },
};

async function fileAt(uri: string): Promise<RecordedFile> {
  if (Platform.OS !== 'web') return { uri, name: 'test.aac', type: 'audio/aac' };
  const file = await (await fetch(uri)).blob();
  const type = file.type.split(';')[0];
  return { uri, name: `test.${type === 'audio/mp4' ? 'm4a' : type.split('/')[1]}`, type, file };
}

/** Records sound while the component is mounted. `start` and `stop` reject on failure. */
export function useRecorder() {
  const recorder = useAudioRecorder(speech);
  return {
    async start() {
      await setAudioModeAsync({ allowsRecording: true, playsInSilentMode: true });
      await recorder.prepareToRecordAsync();
      recorder.record();
    },
    seconds: () => recorder.getStatus().durationMillis / 1000,
    async stop(): Promise<RecordedFile> {
      // While `allowsRecording` is set, iPhones play sound through the earpiece.
      await recorder.stop().finally(() => setAudioModeAsync({ allowsRecording: false, playsInSilentMode: true }));
      if (!recorder.uri) throw new Error('The recorder wrote no file.');
      return fileAt(recorder.uri);
    },
  };
}
