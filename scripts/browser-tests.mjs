// Exports the page and runs the browser tests against the stand-in cloud.
import { spawnSync } from 'node:child_process';
import { findChromium } from './chromium.mjs';

const chromium = findChromium();
if (!chromium) {
  console.log('No Chromium found (CHROMIUM or PATH): skipping the browser tests.');
  process.exit(0);
}

const { CLOUD_PORT = '4310', PAGE_PORT = '4311' } = process.env;

const run = (command, args, env) => {
  const { status } = spawnSync(command, args, { stdio: 'inherit', env: { ...process.env, ...env } });
  if (status !== 0) process.exit(status ?? 1);
};

run('npx', ['expo', 'export', '--platform', 'web', '--output-dir', 'dist/browser-tests'], {
  EXPO_NO_TELEMETRY: '1',
  EXPO_PUBLIC_CLOUD: `http://127.0.0.1:${CLOUD_PORT}`,
  EXPO_PUBLIC_YS_PLUGIN: `http://127.0.0.1:${CLOUD_PORT}/platforms/yemeksepeti`,
  EXPO_PUBLIC_APP_SECRET: '00000000-0000-4000-8000-000000000000',
  EXPO_PUBLIC_LOG_VIEWER_PASSWORD: '0123456789',
  // Overrides a local .env, so that the tests reach no outside service.
  EXPO_PUBLIC_WEATHER_API_URL: '',
  EXPO_PUBLIC_HALKBANK_CAMPAIGN_URL: '',
});
run('npx', ['playwright', 'test', ...process.argv.slice(2)], {
  CHROMIUM: chromium,
  CLOUD_PORT,
  PAGE_PORT,
});
