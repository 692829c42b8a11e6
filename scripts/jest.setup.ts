// Random ids come from native code on phones. Without this mock, new records in tests would have the id undefined.
jest.mock('@/platform/uuid', () => ({ randomUUID: () => require('node:crypto').randomUUID() }));

// Screens in tests have no notch.
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

// Tests must not send real requests. Expo's own `fetch` would load itself after the test has finished.
globalThis.fetch = async (address) => {
  throw new Error(`A test asked ${address}`);
};

// React Native warns about deprecated parts. Only packages use them, not this app.
jest.mock('react-native/Libraries/Utilities/warnOnce', () => ({ __esModule: true, default: () => {} }));

// React asks for the time at each component, and React Native's mock would keep all these calls.
performance.now = () => Date.now();

// A pending toast or search must not keep the process alive after a test.
const { setTimeout: after, setInterval: every } = globalThis;
globalThis.setTimeout = Object.assign((...args: Parameters<typeof after>) => after(...args).unref(), after);
globalThis.setInterval = ((...args: Parameters<typeof every>) => every(...args).unref()) as typeof every;

// Lists, layers and the navigator update in timers and animations of their own, which tests can't wait for.
const { error } = console;
const drawsByItself = ['VirtualizedList', 'StackView', 'SecondTapGuard'];
console.error = (...said: unknown[]) => {
  if (!drawsByItself.includes(String(said[1])) || !String(said[0]).includes('not wrapped in act')) error(...said);
};

// The first drawing loads React Native, which must be compiled if nothing is cached yet. On a busy machine that can take
// longer than a test may, so it happens before the first one.
if (expect.getState().testPath?.endsWith('.tsx')) {
  beforeAll(() => {
    const { Animated, FlatList, Image, Pressable, ScrollView, Text, TextInput, View } = require('react-native');
    void [Animated.View, FlatList, Image, Pressable, ScrollView, Text, TextInput, View];
  }, 300_000);
}
