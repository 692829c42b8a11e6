import type { ExpoConfig } from 'expo/config';
import { buildNumber, version } from './version.json';

const config: ExpoConfig = {
  name: '澄屿教育',
  slug: 'ardentis',
  scheme: 'ardentis',
  version,
  orientation: 'default',
  userInterfaceStyle: 'light',
  platforms: ['android', 'ios', 'web'],
  icon: './assets/app/icon.png',
  plugins: [
    ['expo-splash-screen', { image: './assets/app/splash.png', imageWidth: 120, backgroundColor: '#FFFFFF' }],
    ['expo-status-bar', { style: 'dark' }],
    ['expo-audio', { enableBackgroundPlayback: false }],
    ['expo-video', { supportsBackgroundPlayback: true }],
    './scripts/lightTheme',
    './scripts/releaseSigning',
  ],
  android: {
    package: 'education.ardentis.client',
    versionCode: buildNumber,
    adaptiveIcon: { foregroundImage: './assets/app/adaptive-foreground.png', backgroundColor: '#74001A' },
    permissions: ['android.permission.REQUEST_INSTALL_PACKAGES'], // to update itself
    // Libraries and the template ask for these. The system's picker hands over what the user chooses without them.
    blockedPermissions: [
      'android.permission.READ_MEDIA_AUDIO',
      'android.permission.READ_MEDIA_IMAGES',
      'android.permission.READ_MEDIA_VIDEO',
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
      'android.permission.SYSTEM_ALERT_WINDOW',
    ],
  },
  ios: {
    bundleIdentifier: 'education.ardentis.client',
    buildNumber: String(buildNumber),
    appleTeamId: process.env.APPLE_TEAM_ID,
    supportsTablet: true,
    requireFullScreen: true, // Without it, an iPad can't be kept in portrait.
    infoPlist: {
      // Otherwise, the system's own words, such as "粘贴", would be in English, like the generated project.
      CFBundleAllowMixedLocalizations: true,
      // The system shows these texts when it asks the user; without them it ends the app.
      NSCameraUsageDescription: '用于拍摄照片和视频、扫描二维码',
      NSMicrophoneUsageDescription: '用于录制语音和视频的声音',
      NSPhotoLibraryUsageDescription: '用于选择要上传的照片和视频',
      NSPhotoLibraryAddUsageDescription: '用于把图片保存到相册',
    },
  },
  web: {
    favicon: './assets/app/favicon.png',
    bundler: 'metro',
    output: 'single',
    name: '澄屿教育',
    shortName: '澄屿教育',
    lang: 'zh-CN',
  },
  // Screens are no files of a router here. Without a folder named, the tools take src/app for one.
  extra: { router: { root: 'no-router' } },
};

export default config;
