const { getDefaultConfig } = require('expo/metro-config');
const { arrangeChunks } = require('./scripts/chunks');
const { buildChartPage } = require('./scripts/chartPage');

buildChartPage();

if (process.env.NODE_ENV === 'production' && !process.env.EXPO_PUBLIC_SERVER_URL) {
  console.error(
    '\n!!! EXPO_PUBLIC_SERVER_URL is not set: this build sends logins to the development back end at localhost:8790.\n' +
      '!!! Do not publish it. README.md lists the settings.\n',
  );
}

const config = getDefaultConfig(__dirname);
const serialize = config.serializer.customSerializer;

// The settings from outside are written into the code while it is transformed, and what was transformed is kept: each
// set of them gets a store of its own, or a build would talk to the servers of the one before.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
);

// A module runs when it is first used, not when a file that mentions it is loaded: the start pays for what it shows.
const transformOptions = config.transformer.getTransformOptions;
config.transformer.getTransformOptions = async (...about) => {
  const { transform, ...others } = await transformOptions(...about);
  return { ...others, transform: { ...transform, inlineRequires: true } };
};

// In a browser, `Animated` would bring all list components into the first download. Nothing here uses these two.
config.resolver.resolveRequest = (context, name, platform) =>
  platform === 'web' && /\/Animated(Flat|Section)List$/.test(name)
    ? { type: 'empty' }
    : context.resolveRequest(context, name, platform);

config.serializer.customSerializer = Object.assign(async (entry, modules, graph, options) => {
  const result = await serialize(entry, modules, graph, options);
  const isBrowserBuild = graph.transformOptions.platform === 'web' && Array.isArray(result?.artifacts);
  // PLAIN_CHUNKS=1 leaves the downloads as the bundler cuts them, in case an update of Expo breaks scripts/chunks.js.
  return isBrowserBuild && !process.env.PLAIN_CHUNKS ? arrangeChunks(result, graph, options) : result;
}, serialize);

module.exports = config;
