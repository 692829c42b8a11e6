// Mocks for native code. The libraries above it run unchanged, with their code for Android.

jest.mock('react-native-webview/lib/NativeRNCWebViewModule', () => ({ __esModule: true, default: {} }));

jest.mock('expo-notifications', () => ({
  getPermissionsAsync: async () => ({ granted: true }),
  dismissAllNotificationsAsync: async () => {},
}));

jest.mock('expo-network/build/ExpoNetwork', () => ({
  __esModule: true,
  default: {
    getNetworkStateAsync: async () => ({ isConnected: true, type: 'WIFI' }),
    addListener: () => ({ remove() {} }),
  },
}));

jest.mock('expo-audio/build/AudioModule', () => {
  const { SharedObject } = globalThis.expo;
  class AudioPlayer extends SharedObject {
    play() {}
    pause() {}
    remove() {}
    replace() {}
    setPlaybackRate() {}
  }
  class AudioRecorder extends SharedObject {
    async prepareToRecordAsync() {}
    record() {}
    async stop() {}
    getStatus = () => ({ durationMillis: 0 });
  }
  return { __esModule: true, default: { AudioPlayer, AudioRecorder, setAudioModeAsync: async () => {} } };
});

jest.mock('expo-video/build/NativeVideoModule', () => {
  const { SharedObject } = globalThis.expo;
  class VideoPlayer extends SharedObject {
    status = 'idle';
    play() {}
    pause() {}
    replace() {}
    async replaceAsync() {}
  }
  return { __esModule: true, default: { VideoPlayer } };
});

// In development React creates a stack trace for each element, and Jest sets the limit to a hundred lines.
Error.stackTraceLimit = 10;
