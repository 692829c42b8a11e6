const { withAppBuildGradle } = require('expo/config-plugins');

const KEY = `
        release {
            if (project.hasProperty('RELEASE_STORE_FILE')) {
                storeFile file(RELEASE_STORE_FILE)
                storePassword RELEASE_STORE_PASSWORD
                keyAlias RELEASE_KEY_ALIAS
                keyPassword RELEASE_KEY_PASSWORD
            }
        }`;

/**
 * Signs the Android release with your own key, which is configured in Gradle properties. The generated project would
 * use a public debug key, with which anybody could sign an "update" that Android would install over the app.
 */
module.exports = (config) =>
  withAppBuildGradle(config, (project) => {
    const generated = project.modResults.contents;
    const signed = generated
      .replace('signingConfigs {', `$&${KEY}`)
      .replace(/(buildTypes \{.*?release \{.*?signingConfig signingConfigs\.)debug/s, '$1release');
    if (!signed.includes(KEY) || !signed.includes('signingConfig signingConfigs.release'))
      throw new Error('build.gradle is no longer generated as scripts/releaseSigning.js expects it.');
    project.modResults.contents = signed;
    return project;
  });
