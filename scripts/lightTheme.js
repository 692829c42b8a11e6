const { withAndroidStyles } = require('expo/config-plugins');

/**
 * Keeps the Android app light when the device is in dark mode. The generated theme follows the device, so texts without
 * a colour of their own would be white on white. (`userInterfaceStyle` only does this on iOS.)
 */
module.exports = (config) =>
  withAndroidStyles(config, (project) => {
    const theme = project.modResults.resources.style?.find(({ $ }) => $.name === 'AppTheme');
    if (!theme) throw new Error('The generated Android project has no AppTheme.');
    theme.$.parent = 'Theme.AppCompat.Light.NoActionBar';
    // Otherwise Android may darken a light theme automatically.
    theme.item.push({ $: { name: 'android:forceDarkAllowed', 'tools:targetApi': '29' }, _: 'false' });
    return project;
  });
