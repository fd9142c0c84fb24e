// Fails when a file in src/ imports from a higher layer, or from two or more folders up without `@/`, when a component
// imports the HTTP client, when the application imports an `outside/` folder, or when a stand-in imports application code.
// Layers are listed from the lowest to the highest.
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative, resolve } from 'node:path';

const FEATURES = [
  'session',
  'printing',
  'ticket',
  'platforms',
  'payment',
  'realtime',
  'sale',
  'tables',
  'delivery',
  'kitchen',
  'cashdesk',
  'businessday',
  'reports',
  'support',
  'settings',
  'home',
  'admin',
];
const LAYERS = ['core', 'ui', 'data', 'demo', ...FEATURES.map((name) => `features/${name}`), 'app', 'index'];
const SOURCE = resolve('src');
const DEV = resolve('dev');
const STAND_INS = ['dev/cloud', 'dev/printer', 'dev/terminal'].map((folder) => resolve(folder));
const HTTP_CLIENT = /\/(httpService|restCalls)$/;
const IMPORT = /(?:from|import|require)\s*\(?\s*'((?:\.|@\/|@dev\/)[^']+)'/g;

const layerOf = (file) => {
  const path = relative(SOURCE, file);
  return LAYERS.findIndex((name) => path === name || path.startsWith(`${name}/`));
};

const resolveImport = (file, target) => {
  if (target.startsWith('@/')) return join(SOURCE, target.slice('@/'.length));
  if (target.startsWith('@dev/')) return resolve('dev', target.slice('@dev/'.length));
  return resolve(dirname(file), target);
};

/** Code for callers outside this application, which only `index/` offers. */
const isOutside = (path) => path.includes('/outside/');

const sourcesIn = (folder) =>
  readdirSync(folder, { recursive: true })
    .filter((path) => /\.tsx?$/.test(path) && !/\.test\.tsx?$/.test(path))
    .map((path) => resolve(folder, path));

const importsOf = (file) => [...readFileSync(file, 'utf8').matchAll(IMPORT)].map(([, target]) => target);

const errors = [];
for (const file of sourcesIn(SOURCE)) {
  const own = layerOf(file);
  if (own < 0) errors.push(`${relative('.', file)} is in no layer`);
  for (const target of importsOf(file)) {
    const imported = resolveImport(file, target);
    if (layerOf(imported) > own || imported.startsWith(`${DEV}/`)) {
      errors.push(`${relative('.', file)} imports ${target} from a higher layer`);
    }
    if (isOutside(imported) && !isOutside(file) && LAYERS[own] !== 'index') {
      errors.push(
        `${relative('.', file)} imports ${target}, which serves only callers outside the application`,
      );
    }
    if (target.startsWith('../../') && imported.startsWith(SOURCE)) {
      errors.push(`${relative('.', file)} imports ${target}; use @/${relative(SOURCE, imported)}`);
    }
    if (file.endsWith('.tsx') && HTTP_CLIENT.test(target)) {
      errors.push(`${relative('.', file)} imports ${target}; a component calls a service in data/ instead`);
    }
  }
}
// The stand-ins are an independent check on the application, so they must not share its code.
for (const file of STAND_INS.filter(existsSync).flatMap(sourcesIn)) {
  for (const target of importsOf(file)) {
    if (!STAND_INS.some((folder) => resolveImport(file, target).startsWith(`${folder}/`))) {
      errors.push(`${relative('.', file)} imports ${target} from outside the stand-ins`);
    }
  }
}
if (errors.length) {
  console.error(errors.join('\n'));
  process.exit(1);
}
