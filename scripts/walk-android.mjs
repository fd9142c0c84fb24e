// Exports the Android bundle, compiles it for the device's engine, and walks through a day on it (dev/device).
import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';

const FOLDER = 'dist/device';
const COMPILERS = { linux: 'linux64-bin/hermesc', darwin: 'osx-bin/hermesc', win32: 'win64-bin/hermesc.exe' };

run(
  'npx',
  ['expo', 'export', '--platform', 'android', '--no-bytecode', '--no-minify', '--output-dir', FOLDER],
  {
    EXPO_NO_TELEMETRY: '1',
    // The device answers every address with the stand-in cloud.
    EXPO_PUBLIC_CLOUD: 'http://cloud.test',
    EXPO_PUBLIC_APP_SECRET: '00000000-0000-4000-8000-000000000000',
  },
);

const scripts = `${FOLDER}/_expo/static/js/android`;
const bundle = `${scripts}/${readdirSync(scripts).find((name) => name.endsWith('.js'))}`;
const compiler = `node_modules/hermes-compiler/hermesc/${COMPILERS[process.platform]}`;
run(compiler, ['-O0', '-w', '-emit-binary', '-out', `${FOLDER}/index.hbc`, bundle]);
run(process.execPath, ['--import', 'tsx', 'dev/device/main.ts', bundle]);

function run(command, args, env) {
  const { status } = spawnSync(command, args, { stdio: 'inherit', env: { ...process.env, ...env } });
  if (status !== 0) process.exit(status ?? 1);
}
