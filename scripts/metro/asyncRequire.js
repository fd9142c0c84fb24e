// Runs in the application, behind every import(). In a web export it first loads the files that
// splitSharedCode.js listed for the module; everywhere else there is no such list.
const expoAsyncRequire = require('expo/internal/async-require-module');

function asyncRequire(moduleId, ...rest) {
  const { files, byModule } = globalThis.__lazyChunks ?? {};
  const needed = byModule?.[moduleId];
  if (!needed) return expoAsyncRequire(moduleId, ...rest);
  const load = globalThis[`${globalThis.__METRO_GLOBAL_PREFIX__ ?? ''}__loadBundleAsync`];
  return Promise.all(needed.map((at) => load(files[at]))).then(() => expoAsyncRequire(moduleId, ...rest));
}

module.exports = Object.assign(asyncRequire, expoAsyncRequire);
