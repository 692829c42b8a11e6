import type { ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: '澄屿教育',
  slug: 'ardentis',
  scheme: 'ardentis',
  version: '3.9.7',
  orientation: 'default',
  userInterfaceStyle: 'light',
  platforms: ['android', 'ios', 'web'],
  android: { package: 'education.ardentis.client' },
  ios: { bundleIdentifier: 'education.ardentis.client', supportsTablet: true },
  web: { bundler: 'metro', output: 'single', name: '澄屿教育', shortName: '澄屿教育', lang: 'zh-CN' },
};

export default config;
