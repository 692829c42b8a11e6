// How the browser build is cut into downloads. The bundler gathers what several chunks share in one more chunk, and has
// the page load it before the first screen. Here it is cut in two, what Home needs and what only features need, and
// each half waits until a chunk that needs it is asked for.
const { createHash } = require('node:crypto');
const { gzipSync } = require('node:zlib');

/** The chunks that are loaded on every start with a logged-in user. */
const HOME = ['src/app/TrackedNavigator.ts', 'src/app/home/Home.tsx'];
const HOME_MOST_KB = 150;
/** Makes browsers that support it compile the whole file on another thread, not each function at its first call. */
const COMPILE_AHEAD = '//# allFunctionsCalledOnLoad';

/** Runs in the page before anything else, so it can't use anything defined outside of it. */
function loadInOrder({ home, homeShared, featuresShared, features }) {
  const hint = (rel) => (href) =>
    document.head.append(Object.assign(document.createElement('link'), { rel, as: 'script', href }));
  const hinted = new Set();
  const fetchNow = (href) => hinted.has(href) || (hinted.add(href) && hint('preload')(href));
  try {
    // See src/platform/loginMark.web.ts: if a user is logged in, Home is loaded in parallel with the first download.
    if (localStorage.getItem('login')?.startsWith('in')) [homeShared, ...home].forEach(fetchNow);
  } catch {
    // If the browser blocks storage, no user is logged in.
  }
  let load = globalThis.__loadBundleAsync;
  // If an earlier preload failed, the browser returns that failure for the first request, so it is repeated.
  const run = (href) => load(href).catch(() => load(href));
  // A module that runs before its dependencies stays broken, so the chunk is only preloaded until they are there.
  const loadWithShared = async (path) => {
    fetchNow(path);
    await Promise.all((home.includes(path) ? [homeShared] : [homeShared, featuresShared]).map(run));
    if (path === home[0] && !navigator.connection?.saveData) {
      setTimeout(
        () => [featuresShared, ...features].filter((href) => !hinted.has(href)).forEach(hint('prefetch')),
        3000,
      );
    }
    return run(path);
  };
  Object.defineProperty(globalThis, '__loadBundleAsync', {
    configurable: true,
    get: () => load && loadWithShared,
    set: (next) => {
      load = next;
    },
  });
}

const isHome = (path) => HOME.some((name) => path.replaceAll('\\', '/').endsWith(name));

/** The ids of all modules that Home imports directly or indirectly, without those loaded by `import()`. */
function homeModules(graph, { createModuleId }) {
  const paths = new Set([...graph.dependencies.keys()].filter(isHome));
  for (const path of paths) {
    for (const { absolutePath, data } of graph.dependencies.get(path)?.dependencies.values() ?? []) {
      if (absolutePath && !data.data.asyncType) paths.add(absolutePath);
    }
  }
  return new Set([...paths].map((path) => String(createModuleId(path))));
}

/** A module is written as `__d(function (…) {…}, id, dependencies);`, at the start of a line. */
const modulesOf = (source) => source.split(/\n(?=__d\()/);
const idOf = (module) => [...module.matchAll(/\},\s*(\d+),\s*[[{]/g)].at(-1)[1];

/** Browsers cache a file by its name, so the name must change with the content. */
const withSource = (script, source, filename = script.filename) =>
  Object.assign(script, {
    source,
    filename: filename.replace(/[0-9a-f]{32}/, createHash('md5').update(source).digest('hex')),
  });

function arrangeChunks(result, graph, options) {
  const scripts = result.artifacts.filter(({ type }) => type === 'js');
  const shared = scripts.find(({ originFilename }) => originFilename.endsWith('__common.js'));
  if (!shared) return result;
  for (const { metadata } of scripts) metadata.requires = metadata.requires?.filter((name) => name !== shared.filename);
  shared.metadata.isAsync = true;

  const needed = homeModules(graph, options);
  const modules = modulesOf(shared.source);
  const half = (forHome) => modules.filter((module) => needed.has(idOf(module)) === forHome).join('\n');
  const homeShared = withSource(
    { ...shared },
    `${COMPILE_AHEAD}\n${half(true)}`,
    shared.filename.replace('__common', '__home'),
  );
  withSource(shared, half(false));
  result.artifacts.push(homeShared);

  const home = HOME.map((name) =>
    scripts.find(({ originFilename }) => originFilename.replaceAll('\\', '/').endsWith(name)),
  );
  const kb = [homeShared, ...home].reduce((sum, { source }) => sum + gzipSync(source).length, 0) / 1024;
  console.log(`Every logged-in start fetches ${Math.round(kb)} KB for Home (gzip, at most ${HOME_MOST_KB}).`);
  if (kb > HOME_MOST_KB) throw new Error('Home has grown too heavy: fetch what it needs later with import().');

  const address = ({ filename }) => `/${filename}`;
  const plan = {
    home: home.map(address),
    homeShared: address(homeShared),
    featuresShared: address(shared),
    features: scripts.filter(({ originFilename }) => /screens\.tsx?$/.test(originFilename)).map(address),
  };
  const first = scripts.find(({ metadata }) => !metadata.isAsync && !metadata.requires?.length);
  const before = first.filename;
  withSource(first, `(${loadInOrder})(${JSON.stringify(plan)});\n${first.source}`);
  for (const { metadata } of scripts) {
    metadata.requires = metadata.requires?.map((name) => (name === before ? first.filename : name));
  }
  return result;
}

module.exports = { arrangeChunks };
