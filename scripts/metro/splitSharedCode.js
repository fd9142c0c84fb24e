// Expo puts every module that two lazy chunks share into one "common" script and loads it with the page,
// so each new screen would slow start-up. This cuts that script into one file per set of importers, and
// leaves the page a small table of the files each import() needs (read by asyncRequire.js).
// It can go once Expo loads shared code on demand. The cut files have no source maps.
const { createHash } = require('node:crypto');
const { posix } = require('node:path');

/** Wraps Expo's serializer. Only web exports have a common script; other output passes through. */
function withSplitSharedCode(serializer) {
  const wrapped = async (entryFile, preModules, graph, options) => {
    const output = await serializer(entryFile, preModules, graph, options);
    const common = output.artifacts?.find(
      ({ type, filename }) => type === 'js' && posix.basename(filename).startsWith('__common-'),
    );
    return common ? { ...output, artifacts: split(output.artifacts, common, graph, options) } : output;
  };
  return Object.assign(wrapped, serializer);
}

function split(artifacts, common, graph, { createModuleId, serializerOptions }) {
  const needs = new Map([...lazyImports(graph)].map((path) => [path, staticImports(graph, path)]));
  const shared = groupByImporters(moduleSources(common, createModuleId), needs).map((group) =>
    toArtifact(common, '__shared', [...group.values()].join('\n'), {
      isAsync: true,
      modulePaths: [...group.keys()],
    }),
  );

  const others = artifacts.filter(({ filename }) => !filename.startsWith(common.filename));
  const chunks = [...others.filter(({ type, metadata }) => type === 'js' && metadata.isAsync), ...shared];
  const chunksOf = (paths) =>
    chunks.flatMap(({ metadata }, at) => (metadata.modulePaths.some((path) => paths.has(path)) ? [at] : []));
  const baseUrl =
    (serializerOptions?.baseUrl ?? graph.transformOptions.customTransformOptions?.baseUrl) || '';
  const table = {
    files: chunks.map(({ filename }) => `${baseUrl.replace(/\/+$/, '')}/${filename}`),
    byModule: Object.fromEntries([...needs].map(([path, paths]) => [createModuleId(path), chunksOf(paths)])),
  };
  const index = toArtifact(common, '__chunks', `globalThis.__lazyChunks=${JSON.stringify(table)};`, {
    modulePaths: [],
  });

  for (const { metadata } of others) {
    metadata.requires &&= metadata.requires.map((name) => (name === common.filename ? index.filename : name));
  }
  return [...others, ...shared, index];
}

const dependenciesOf = (module) => [...module.dependencies.values()].filter((it) => it.absolutePath);
const isLazy = (dependency) => Boolean(dependency.data.data.asyncType);

function lazyImports(graph) {
  const dependencies = [...graph.dependencies.values()].flatMap(dependenciesOf);
  return new Set(dependencies.filter(isLazy).map(({ absolutePath }) => absolutePath));
}

/** The module and everything it imports statically, at any depth. */
function staticImports(graph, root) {
  const found = new Set([root]);
  for (const path of found) {
    const module = graph.dependencies.get(path);
    for (const dependency of module ? dependenciesOf(module) : []) {
      if (!isLazy(dependency)) found.add(dependency.absolutePath);
    }
  }
  return found;
}

/** A chunk is one `__d(...)` call per module, in the order of the module ids. */
function moduleSources({ source, metadata }, createModuleId) {
  const sources = source.replace(/^\/\/# .*$/gm, '').split(/\n(?=__d\()/);
  const paths = [...metadata.modulePaths].sort((a, b) => createModuleId(a) - createModuleId(b));
  const matches = (path, at) => sources[at].includes(`},${createModuleId(path)},`);
  if (sources.length !== paths.length || !paths.every(matches)) {
    throw new Error('The format of the common chunk has changed: update scripts/metro/splitSharedCode.js.');
  }
  return paths.map((path, at) => [path, sources[at]]);
}

/** Smaller groups share one file: many requests cost more than a few unneeded kilobytes. */
const SMALL = 10_000;

function groupByImporters(sources, needs) {
  const groups = new Map();
  for (const [path, source] of sources) {
    const importers = [...needs.values()].map((paths) => Number(paths.has(path))).join('');
    groups.set(importers, (groups.get(importers) ?? new Map()).set(path, source));
  }
  const large = [];
  const small = new Map();
  for (const group of groups.values()) {
    if ([...group.values()].join('').length >= SMALL) large.push(group);
    else for (const [path, source] of group) small.set(path, source);
  }
  return small.size ? [...large, small] : large;
}

function toArtifact(common, name, source, metadata) {
  const hash = createHash('md5').update(source).digest('hex');
  return {
    ...common,
    filename: posix.join(posix.dirname(common.filename), `${name}-${hash}.js`),
    metadata: { ...common.metadata, ...metadata },
    source,
  };
}

module.exports = { withSplitSharedCode };
