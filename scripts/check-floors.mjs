// Imports run down the floors of src/, never up. A floor may use itself and every floor above it in this list.
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative, resolve } from 'node:path';

/**
 * A file's floor is its index here, so names in one inner array are peers that may import each
 * other: 'tables' and 'home' both stand on floor 10.
 */
const FLOORS = [
  ['core'],
  ['ui'],
  ['data'],
  ['demo'],
  ['session'],
  ['printing'],
  ['payment/terminal'],
  ['sale/ticket'],
  ['payment/flow'],
  ['sale/screen'],
  [
    'tables',
    'home',
    'realtime',
    'delivery',
    'cashdesk',
    'businessday',
    'reports',
    'support',
    'settings',
    'admin',
  ],
  ['index'],
  ['app'],
];
const SOURCE = resolve('src');
const IMPORT = /(?:from|import|require)\s*\(?\s*'(\.[^']+)'/g;

const floorOf = (file) => {
  const path = relative(SOURCE, file);
  // The added slash keeps 'ui' from matching a folder such as 'uikit', while the equality lets an
  // import of '../core' itself find floor 0.
  return FLOORS.findIndex((names) => names.some((name) => path === name || path.startsWith(`${name}/`)));
};

const sources = readdirSync(SOURCE, { recursive: true })
  .map(String)
  .filter((path) => /\.tsx?$/.test(path) && !/\.test\.tsx?$/.test(path))
  .map((path) => join(SOURCE, path));

const faults = [];
for (const file of sources) {
  const own = floorOf(file);
  if (own < 0) faults.push(`${relative('.', file)} stands on no floor`);
  for (const [, target] of readFileSync(file, 'utf8').matchAll(IMPORT)) {
    const other = floorOf(resolve(dirname(file), target));
    // From ui (1), '../core/x' (0) passes and '../data/x' (2) is reported. A target on no floor
    // gives -1 and passes.
    if (other > own) faults.push(`${relative('.', file)} reaches up to ${target}`);
  }
}
if (faults.length) {
  console.error(faults.join('\n'));
  process.exit(1);
}
