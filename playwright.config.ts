import { defineConfig } from '@playwright/test';

// Set by scripts/browser-tests.mjs, which also builds the page.
const { CHROMIUM, CLOUD_PORT, PAGE_PORT } = process.env;

const screen = (width: number, height: number) => ({ viewport: { width, height } });

const PAGE = `http://127.0.0.1:${PAGE_PORT}`;

// The theme is a stored setting, not the browser's preference. Stored values are JSON-encoded twice.
const darkSettings = JSON.stringify(JSON.stringify({ state: { settingsTheme: 'dark' }, version: 0 }));
const darkTheme = {
  colorScheme: 'dark' as const,
  storageState: {
    cookies: [],
    origins: [{ origin: PAGE, localStorage: [{ name: 'zuvori-settings', value: darkSettings }] }],
  },
};

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results',
  timeout: 120_000,
  // A busy machine can take seconds to render a screen.
  expect: { timeout: 10_000 },
  fullyParallel: true,
  workers: 7,
  reporter: 'list',
  use: {
    baseURL: PAGE,
    locale: 'tr-TR',
    timezoneId: 'Europe/Istanbul',
    launchOptions: {
      executablePath: CHROMIUM,
      args: [
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
        '--no-first-run',
      ],
    },
    screenshot: 'only-on-failure',
  },
  projects: [
    { name: 'tablet', use: screen(1280, 800) },
    { name: 'terminal', use: { ...screen(360, 640), ...darkTheme } },
    // Same layout as the payment terminal, so only sign-in, sales and the whole day are repeated at this size.
    { name: 'phone', use: screen(400, 800), testMatch: /(signIn|setup|lock|sale|wholeDay)\.spec/ },
  ],
  webServer: [
    {
      command: `node --import tsx dev/cloud/main.ts --port ${CLOUD_PORT}`,
      url: `http://127.0.0.1:${CLOUD_PORT}/health`,
      // The cloud sends token expiry in local time, so its time zone must match the browser's.
      env: { TZ: 'Europe/Istanbul' },
    },
    {
      command: `node scripts/serve.mjs dist/browser-tests ${PAGE_PORT}`,
      url: PAGE,
    },
  ],
});
