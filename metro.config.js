const { createHash } = require('node:crypto');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
const serialize = config.serializer.customSerializer;

/**
 * Runs in the page before anything else: no chunk is taken for loaded before the shared one has come too. Chunks only
 * define modules, so the two may arrive in any order.
 */
const loadSharedFirst = (address) => `(()=>{
  let load=globalThis.__loadBundleAsync;
  Object.defineProperty(globalThis,'__loadBundleAsync',{
    configurable:true,
    get:()=>load&&((path)=>Promise.all([load(${JSON.stringify(address)}),load(path)])),
    set:(next)=>{load=next}
  });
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
