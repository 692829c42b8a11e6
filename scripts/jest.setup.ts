// The phones' source of random ids is native code: without it every new record of a test would have the id undefined.
jest.mock('@/platform/uuid', () => ({ randomUUID: () => require('node:crypto').randomUUID() }));
