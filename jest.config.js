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

module.exports = {
  preset: 'jest-expo',
  // The first drawing of a file loads React Native, which takes its time on a busy machine.
  testTimeout: 30_000,
  testMatch: ['<rootDir>/{src,server,scripts}/**/*.test.{ts,tsx}'],
  setupFiles: ['./node_modules/react-native-gesture-handler/jestSetup.js'],
  setupFilesAfterEnv: ['<rootDir>/scripts/jest.setup.ts'],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  transform: { [SCRIPTS]: ['<rootDir>/scripts/jest.transformer.js', options] },
  transformIgnorePatterns: [`/node_modules/(?!(${transpiled.join('|')}))`],
};
