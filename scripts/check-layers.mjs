// Fails when a file in src/ imports from a higher layer. Layers are listed from the lowest to the highest.
import { readdirSync, readFileSync } from 'node:fs';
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
const LAYERS = ['core', 'ui', 'data', 'demo', ...FEATURES.map((name) => `features/${name}`), 'index', 'app'];
const SOURCE = resolve('src');
const IMPORT = /(?:from|import|require)\s*\(?\s*'((?:\.|@\/)[^']+)'/g;

const layerOf = (file) => {
  const path = relative(SOURCE, file);
  return LAYERS.findIndex((name) => path === name || path.startsWith(`${name}/`));
};

const resolveImport = (file, target) =>
  target.startsWith('@/') ? join(SOURCE, target.slice(2)) : resolve(dirname(file), target);

const sources = readdirSync(SOURCE, { recursive: true })
  .map(String)
  .filter((path) => /\.tsx?$/.test(path) && !/\.test\.tsx?$/.test(path))
  .map((path) => join(SOURCE, path));

const errors = [];
for (const file of sources) {
  const own = layerOf(file);
  if (own < 0) errors.push(`${relative('.', file)} is in no layer`);
  for (const [, target] of readFileSync(file, 'utf8').matchAll(IMPORT)) {
    if (layerOf(resolveImport(file, target)) > own) {
      errors.push(`${relative('.', file)} imports ${target} from a higher layer`);
    }
  }
}
if (errors.length) {
  console.error(errors.join('\n'));
  process.exit(1);
}
