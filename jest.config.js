const preset = require('jest-expo/jest-preset');

// Packages that ship untranspiled modules; everything else in node_modules is taken as it is.
const transpiled = [
  '(jest-)?react-native',
  '@react-native(-community)?',
  'expo(nent)?',
  '@expo(nent)?',
  '@react-navigation',
  'react-redux',
  'htmlparser2',
  'domhandler',
  'domutils',
  'dom-serializer',
  'domelementtype',
  'entities',
];

const SCRIPTS = '\\.[jt]sx?$';
const [, options] = preset.transform[SCRIPTS];
const WALK = '<rootDir>/scripts/walk/';

// `isServer` keeps `const`, as the browser's build does. Compiled to `var`, a variable that is read too early would be
// undefined instead of an error.
const callerFor = (platform) => ({ ...options.caller, platform, isServer: true });

const project = (platform, ...setup) => ({
  setupFiles: ['./node_modules/react-native-gesture-handler/jestSetup.js'],
  setupFilesAfterEnv: ['<rootDir>/scripts/jest.setup.ts', ...setup],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  transform: {
    [SCRIPTS]: ['<rootDir>/scripts/jest.transformer.js', { ...options, caller: callerFor(platform) }],
  },
  // React Native's renderers are plain JavaScript, and so long that compiling them takes seconds.
  transformIgnorePatterns: [
    `/node_modules/(?!(${transpiled.join('|')}))`,
    '/react-native/Libraries/Renderer/implementations/',
  ],
});

module.exports = {
  // For a busy machine.
  testTimeout: 30_000,
  projects: [
    {
      ...project('ios'),
      displayName: 'unit',
      preset: 'jest-expo',
      testMatch: ['<rootDir>/{src,server,scripts}/**/*.test.{ts,tsx}'],
      testPathIgnorePatterns: [WALK],
    },
    {
      ...project('android', `${WALK}native.ts`),
      displayName: 'walk',
      preset: 'jest-expo/android',
      testMatch: [`${WALK}*.test.tsx`],
      // Everybody meets the same day, and nobody waits for a clock.
      fakeTimers: {
        enableGlobally: true,
        now: new Date(2026, 8, 16, 10).getTime(),
        doNotFake: ['nextTick', 'setImmediate', 'clearImmediate', 'queueMicrotask', 'hrtime', 'performance'],
      },
    },
  ],
};
