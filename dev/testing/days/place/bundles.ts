/*
 * Bundles the application and the cloud with esbuild and makes each a function that can be started
 * many times within this process. On the way, a plugin swaps packages that need a device, and a
 * few files of the project, for those in `bundled`. The bundled text is wrapped in a function
 * whose local names hide the real globals. Each start thereby gets the clock, chance and network
 * of its caller, and module state that it shares with no other start.
 */
import { createRequire } from 'node:module';
import path from 'node:path';
import { Script } from 'node:vm';
import { build, type Plugin } from 'esbuild';

const require = createRequire(__filename);
const ROOT = path.resolve(__dirname, '../../../..');
const BUNDLED = path.resolve(__dirname, '../bundled');

/** Packages that need a device. */
const NATIVE =
  /^(react-native(-.*)?|expo(-.*)?|@expo\/.*|@react-native.*|@react-navigation\/.*|@shopify\/.*|@hot-updater\/.*)(\/.*)?$/;

/** Files of the project that are replaced by one in `bundled`. */
const REPLACED = /\/(hubs|buildHubConnection|startup\/SaleWatchers)$/;
const REPLACEMENTS = ['hubs.ts', 'buildHubConnection.ts', 'SaleWatchers.tsx'];

const standIns: Plugin = {
  name: 'stand-ins',
  setup({ onResolve, onLoad, resolve }) {
    onResolve({ filter: NATIVE }, ({ path: name }) => ({ path: name, namespace: 'native' }));
    // A module in this namespace has no folder of its own, so `resolveDir` tells esbuild where to
    // find `./native`.
    onLoad({ filter: /.*/, namespace: 'native' }, ({ path: name }) => ({
      contents: `module.exports = require('./native').nativePackage(${JSON.stringify(name)})`,
      resolveDir: BUNDLED,
    }));
    // Imports from within `bundled` are let through, so a replacement can still import the file it
    // replaces. This comes before the `@/` rule because the first callback that returns a path
    // wins.
    onResolve({ filter: REPLACED }, ({ path: name, importer }) => {
      const file = REPLACEMENTS.find((each) => path.parse(each).name === path.basename(name)) ?? '';
      return importer.startsWith(BUNDLED) ? undefined : { path: path.join(BUNDLED, file) };
    });
    // Turns `@/core/ports` into `./src/core/ports` under the root and lets esbuild find the
    // extension.
    onResolve({ filter: /^@\// }, ({ path: name, importer, kind }) =>
      resolve(`./${name.replace('@', 'src')}`, { resolveDir: ROOT, importer, kind }),
    );
  },
};

async function load(entry: string): Promise<Script> {
  const { outputFiles } = await build({
    entryPoints: [path.join(BUNDLED, entry)],
    write: false,
    bundle: true,
    platform: 'node',
    jsx: 'automatic',
    logLevel: 'error',
    define: {
      __DEV__: 'false',
      'process.env.NODE_ENV': '"production"',
      'process.env.EXPO_PUBLIC_CLOUD': '"http://cloud.test"',
      'process.env.EXPO_PUBLIC_APP_SECRET': '"secret"',
    },
    resolveExtensions: ['.android.tsx', '.android.ts', '.tsx', '.ts', '.mjs', '.js', '.json'],
    loader: { '.png': 'empty', '.webp': 'empty', '.ttf': 'empty', '.wav': 'empty', '.mp3': 'empty' },
    plugins: [standIns],
  });
  // Evaluates to a function that runs the bundle with its own globals.
  const code = `(globals, require, module, exports) => { const { ${GLOBALS} } = globals; ${outputFiles[0]?.text}\n}`;
  return new Script(code, { filename: entry });
}

/**
 * A name that the caller leaves out is undefined in the bundle, except `fetch`, which falls back
 * to the real one. So `window` exists only for a till that passes it.
 */
const GLOBALS =
  'setTimeout, clearTimeout, setInterval, clearInterval, setImmediate, clearImmediate, ' +
  'requestAnimationFrame, cancelAnimationFrame, performance, Date, Math, fetch = globalThis.fetch, window, WebSocket';

/** Bundles both entry points, which takes about two seconds. */
export async function loadBundles() {
  const [application, cloud] = await Promise.all([load('application.tsx'), load('cloud.ts')]);
  return {
    startApplication: starter<typeof import('../bundled/application')>(application),
    startCloud: starter<typeof import('../bundled/cloud')>(cloud),
  };
}

/** Every call runs the bundle once more, with modules of its own. */
function starter<Exports>(script: Script): (globals: object) => Exports {
  // The script is evaluated once, to the wrapping function; the modules run only when that is
  // called.
  const run = script.runInThisContext();
  return (globals) => {
    const module = { exports: {} };
    run(globals, require, module, module.exports);
    // Read again after the run, because the bundle assigns a new object to `module.exports`.
    return module.exports as Exports;
  };
}
