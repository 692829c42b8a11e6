// Packages that ship untranspiled modules; everything else in node_modules is taken as it is.
const transpiled = [
  '(jest-)?react-native',
  '@react-native(-community)?',
  '@react-native-async-storage',
  'expo(nent)?',
  '@expo(nent)?',
  '@react-navigation',
  '@ant-design',
  '@bang88',
  '@floating-ui',
  '@shopify',
  '@rc-component',
  'rc-util',
  'rc-field-form',
  'react-redux',
  '@reduxjs',
  'immer',
  'htmlparser2',
  'domhandler',
  'domutils',
  'dom-serializer',
  'domelementtype',
  'entities',
];

module.exports = {
  preset: 'jest-expo',
  // The first drawing of a file loads React Native, which takes its time on a busy machine.
  testTimeout: 30_000,
  testMatch: ['<rootDir>/{src,server,scripts}/**/*.test.{ts,tsx}'],
  setupFiles: ['./node_modules/react-native-gesture-handler/jestSetup.js'],
  setupFilesAfterEnv: ['<rootDir>/scripts/jest.setup.ts'],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  transformIgnorePatterns: [`/node_modules/(?!(.pnpm|${transpiled.join('|')}))`],
};
