import type { ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: '澄屿教育',
  slug: 'ardentis',
  scheme: 'ardentis',
  version: '3.9.7',
  orientation: 'default',
  userInterfaceStyle: 'light',
  platforms: ['android', 'ios', 'web'],
  icon: './assets/app/icon.png',
  plugins: [['expo-splash-screen', { image: './assets/app/splash.png', imageWidth: 120, backgroundColor: '#FFFFFF' }]],
  android: {
    package: 'education.ardentis.client',
    adaptiveIcon: { foregroundImage: './assets/app/adaptive-foreground.png', backgroundColor: '#74001A' },
  },
  ios: { bundleIdentifier: 'education.ardentis.client', supportsTablet: true },
  web: {
    favicon: './assets/app/favicon.png',
    bundler: 'metro',
    output: 'single',
    name: '澄屿教育',
    shortName: '澄屿教育',
    lang: 'zh-CN',
  },
};

export default config;
