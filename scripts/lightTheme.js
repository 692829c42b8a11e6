const { withAndroidStyles } = require('expo/config-plugins');

/** Name, first Android version that knows it, value. */
const ITEMS = [
  // Otherwise Android may darken a light theme automatically.
  ['android:forceDarkAllowed', '29', 'false'],
  // The app draws under the navigation bar, up to the edge. Above three buttons, Android would lay a white strip over
  // dimmed and black pages; without it, the buttons need to be told that they stand on white.
  ['android:enforceNavigationBarContrast', '29', 'false'],
  ['android:windowLightNavigationBar', '27', 'true'],
];

/**
 * Keeps the Android app light when the device is in dark mode. The generated theme follows the device, so texts without
 * a colour of their own would be white on white. (`userInterfaceStyle` only does this on iOS.)
 */
module.exports = (config) =>
  withAndroidStyles(config, (project) => {
    const theme = project.modResults.resources.style?.find(({ $ }) => $.name === 'AppTheme');
    if (!theme) throw new Error('The generated Android project has no AppTheme.');
    theme.$.parent = 'Theme.AppCompat.Light.NoActionBar';
    for (const [name, api, value] of ITEMS) theme.item.push({ $: { name, 'tools:targetApi': api }, _: value });
    return project;
  });
