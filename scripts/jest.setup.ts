// The worklet runtime is native code: tests use the mocks that its packages ship.
jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'));
jest.mock('react-native-reanimated', () => require('react-native-reanimated/mock'));
// So is the phones' source of random ids: without it every new record of a test would have the id undefined.
jest.mock('@/platform/uuid', () => ({ randomUUID: () => require('node:crypto').randomUUID() }));
