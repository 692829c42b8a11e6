const { withAndroidStyles } = require('expo/config-plugins');

/**
 * Keeps the Android app light when the phone's dark mode is on: the generated theme follows the phone, which would draw
 * texts without a colour of their own white on white. (`userInterfaceStyle` does this on iOS only.)
 */
module.exports = (config) =>
  withAndroidStyles(config, (project) => {
    const theme = project.modResults.resources.style?.find(({ $ }) => $.name === 'AppTheme');
    if (!theme) throw new Error('The generated Android project has no AppTheme.');
    theme.$.parent = 'Theme.AppCompat.Light.NoActionBar';
    // Otherwise, Android may darken a light theme by itself.
    theme.item.push({ $: { name: 'android:forceDarkAllowed', 'tools:targetApi': '29' }, _: 'false' });
    return project;
  });
