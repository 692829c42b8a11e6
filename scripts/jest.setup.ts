// The phones' source of random ids is native code: without it every new record of a test would have the id undefined.
jest.mock('@/platform/uuid', () => ({ randomUUID: () => require('node:crypto').randomUUID() }));

// A screen of a test has no notch.
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

// No test asks a real server. Expo's own `fetch` would load itself when the test is over.
globalThis.fetch = async (address) => {
  throw new Error(`A test asked ${address}`);
};

// React Native warns of parts that it will drop; packages use them, not this app.
jest.mock('react-native/Libraries/Utilities/warnOnce', () => ({ __esModule: true, default: () => {} }));

// A toast or a search that waits when a test ends must not keep the process.
const { setTimeout: after, setInterval: every } = globalThis;
globalThis.setTimeout = Object.assign((...args: Parameters<typeof after>) => after(...args).unref(), after);
globalThis.setInterval = ((...args: Parameters<typeof every>) => every(...args).unref()) as typeof every;

// Lists, layers and the navigator draw again in timers and animations of their own, which no test can wait for.
const { error } = console;
const drawsByItself = ['VirtualizedList', 'StackView', 'SecondTapGuard'];
console.error = (...said: unknown[]) => {
  if (!drawsByItself.includes(String(said[1])) || !String(said[0]).includes('not wrapped in act')) error(...said);
};
