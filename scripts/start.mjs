// Serves the till in the browser, with stand-ins if no cloud is configured. With --gallery: the UI gallery.
import { spawn } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import { parseEnv } from 'node:util';

/** The files Expo reads in development; a later one overrides an earlier one. */
const ENV_FILES = ['.env', '.env.development', '.env.local', '.env.development.local'];

const isGallery = process.argv.includes('--gallery');
const settings = readSettings();
const hasCloud = Object.keys(settings).some((name) => name.startsWith('EXPO_PUBLIC_CLOUD'));
const children = [];
process.on('exit', () => {
  for (const child of children) child.kill();
});
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit(0));

const signIns = [`Demo: "${settings.EXPO_PUBLIC_DEMO_CREDENTIAL ?? 'revuzuve'}" as user name and password`];
if (!isGallery && !hasCloud) await startStandIns();

const port = await freePort(Number(settings.PORT ?? (isGallery ? 8082 : 8081)));
const address = `http://localhost:${port}`;
// Not through npx, which would leave the server running after this script ends.
run(['node_modules/expo/bin/cli', 'start', '--web', '--port', String(port)], {
  stdio: 'inherit',
  env: {
    ...settings,
    BROWSER: 'none',
    EXPO_NO_TELEMETRY: '1',
    EXPO_NO_DOTENV: '1',
    EXPO_PUBLIC_PAGE: isGallery ? 'gallery' : hasCloud ? '' : 'sample',
  },
}).on('exit', (code) => process.exit(code ?? 0));

while (!(await responds(address))) await sleep(500);
const lines = isGallery ? [`The gallery is at ${address}`] : [`The till is at ${address}`, ...signIns];
console.log(`\n${lines.map((line) => `  ${line}\n`).join('')}`);

/** The stand-ins' addresses reach only this development server, never a file that a build reads. */
async function startStandIns() {
  const cloudPort = await freePort(Number(settings.CLOUD_PORT ?? 4010));
  runStandIn('dev/cloud/main.ts', '--port', String(cloudPort));
  runStandIn('dev/printer/main.ts');
  runStandIn('dev/terminal/main.ts');

  settings.EXPO_PUBLIC_SERVER_MODE = 'ServerPROD';
  settings.EXPO_PUBLIC_CLOUD = `http://127.0.0.1:${cloudPort}`;
  settings.EXPO_PUBLIC_YS_PLUGIN = `${settings.EXPO_PUBLIC_CLOUD}/platforms/yemeksepeti`;
  settings.EXPO_PUBLIC_APP_SECRET = '00000000-0000-4000-8000-000000000000';
  signIns.push(
    'Stand-in cloud: mudur@lokanta.test (PIN 1234) or garson@lokanta.test (PIN 5678), password "sifre123"',
    'Stand-in printer: its slips are at http://127.0.0.1:5001',
    'Stand-in payment terminal: its address and its ledger are at http://127.0.0.1:4567',
  );
}

function runStandIn(script, ...args) {
  run(['--import', 'tsx', script, ...args], { stdio: ['ignore', 'inherit', 'inherit'] });
}

function run(args, options) {
  const child = spawn(process.execPath, args, options);
  children.push(child);
  return child;
}

/** The environment overrides the files. An empty value counts as not set. */
function readSettings() {
  const files = ENV_FILES.filter(existsSync).map((file) => parseEnv(readFileSync(file, 'utf8')));
  const entries = Object.entries(Object.assign({}, ...files, process.env));
  return Object.fromEntries(entries.filter(([, value]) => value));
}

/** The first free port from `port` upwards. */
function freePort(port) {
  return new Promise((resolve, reject) => {
    const probe = createServer()
      .on('error', (error) => (error.code === 'EADDRINUSE' ? resolve(freePort(port + 1)) : reject(error)))
      .listen(port, () => probe.close(() => resolve(port)));
  });
}

function responds(url) {
  return fetch(url).then(
    (response) => response.ok,
    () => false,
  );
}
