const { createHash } = require('node:crypto');
const { getDefaultConfig } = require('expo/metro-config');
const { buildChartPage } = require('./scripts/chartPage');

buildChartPage();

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

/**
 * Runs in the page before anything else: the shared chunk comes before any other one. A module that was run without
 * what it needs stays broken, so the other chunk is only fetched meanwhile.
 */
const loadSharedFirst = (address) => `(()=>{
  const shared=${JSON.stringify(address)};
  const fetchAhead=(href)=>document.head.append(Object.assign(document.createElement('link'),{rel:'preload',as:'script',href}));
  let load=globalThis.__loadBundleAsync,isThere=false;
  const loadBoth=async(path)=>{
    if(!isThere)fetchAhead(path);
    await load(shared);
    isThere=true;
    return load(path);
  };
  Object.defineProperty(globalThis,'__loadBundleAsync',{configurable:true,get:()=>load&&loadBoth,set:(next)=>{load=next}});
})();
`;

/**
 * The bundler gathers what several chunks share in one more chunk and has the page load it before the first screen,
 * which needs none of it. Here it waits until the first of those chunks is asked for.
 */
function deferShared(result) {
  const scripts = result.artifacts.filter(({ type }) => type === 'js');
  const shared = scripts.find(({ originFilename }) => originFilename.endsWith('__common.js'));
  if (!shared) return result;
  shared.metadata.isAsync = true;
  const withoutShared = ({ metadata }) => {
    metadata.requires = metadata.requires?.filter((name) => name !== shared.filename);
  };
  scripts.forEach(withoutShared);
  const first = scripts.find(({ metadata }) => !metadata.isAsync && !metadata.requires?.length);
  first.source = loadSharedFirst(`/${shared.filename}`) + first.source;
  // Browsers keep a file by its name: it has to change when the address within does.
  const before = first.filename;
  const hash = createHash('md5').update(first.source).digest('hex');
  first.filename = before.replace(/[0-9a-f]{32}/, hash);
  for (const { metadata } of scripts) {
    metadata.requires = metadata.requires?.map((name) => (name === before ? first.filename : name));
  }
  return result;
}

config.serializer.customSerializer = Object.assign(async (entry, modules, graph, options) => {
  const result = await serialize(entry, modules, graph, options);
  const isBrowserBuild = graph.transformOptions.platform === 'web' && Array.isArray(result?.artifacts);
  return isBrowserBuild ? deferShared(result) : result;
}, serialize);

module.exports = config;
