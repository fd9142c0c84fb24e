// What a scenario receives. Exports are built and servers started when a scenario first needs them.
import { spawn, spawnSync } from 'node:child_process';
import { randomUUID } from 'node:crypto';
import { setTimeout as pause } from 'node:timers/promises';
import { chromium } from '@playwright/test';

export const SLOWDOWN = 6;

const { CLOUD_PORT = '4320', PAGE_PORT = '4321', BENCH_PORT = String(Number(PAGE_PORT) + 1) } = process.env;
const CLOUD = `http://127.0.0.1:${CLOUD_PORT}`;

export const median = (values) => [...values].sort((a, b) => a - b)[values.length >> 1];
export const ms = (value) => `${value.toFixed(value < 10 ? 1 : 0)} ms`;
export const report = (what, value) => console.log(`  ${what.padEnd(52)} ${value}`);

export async function createBench(executablePath) {
  const browser = await chromium.launch({ executablePath });
  const servers = [];

  async function start(args, address) {
    if (await responds(address)) throw new Error(`${address} is in use: set CLOUD_PORT and PAGE_PORT.`);
    const server = spawn(process.execPath, args, { stdio: ['ignore', 'ignore', 'inherit'] });
    servers.push(server);
    while (!(await responds(address))) {
      if (server.exitCode !== null) throw new Error(`${args.join(' ')} did not start.`);
      await pause(50);
    }
    return address;
  }

  function serveExport(folder, port, settings) {
    exportWeb(folder, settings);
    return start(['scripts/serve.mjs', folder, port], `http://127.0.0.1:${port}`);
  }

  const appAddress = once(async () => {
    await start(['--import', 'tsx', 'dev/cloud/main.ts', '--port', CLOUD_PORT], `${CLOUD}/health`);
    return serveExport('dist/bench-app', PAGE_PORT, {
      EXPO_PUBLIC_PAGE: '',
      EXPO_PUBLIC_CLOUD: CLOUD,
      EXPO_PUBLIC_APP_SECRET: '00000000-0000-4000-8000-000000000000',
    });
  });
  const benchAddress = once(() => serveExport('dist/bench-page', BENCH_PORT, { EXPO_PUBLIC_PAGE: 'bench' }));

  /** An empty page with empty storage; `slowDown` turns the slowdown on. */
  async function newPage(viewport = { width: 1280, height: 800 }) {
    const page = await browser.newPage({ viewport, locale: 'tr-TR' });
    const devtools = await page.context().newCDPSession(page);
    const slowDown = () => devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
    return { page, devtools, slowDown };
  }

  return {
    appAddress,
    newPage,

    /**
     * The real application on its home screen, slowed, in a fresh restaurant of the stand-in cloud.
     * `prepare(control, page)` may set that restaurant and the page up before the sign-in.
     */
    async openTill({ viewport, prepare } = {}) {
      const address = await appAddress();
      const world = `${randomUUID()}.test`;
      const { page, devtools, slowDown } = await newPage(viewport);
      const control = async (command, body) =>
        (await page.request.post(`${CLOUD}/control/${command}`, { data: { world, ...body } })).json();
      await prepare?.(control, page);
      await page.goto(address);
      await page.getByPlaceholder('email').fill(`garson@${world}`);
      await page.getByPlaceholder('sifre').fill('sifre123');
      await page.getByRole('button', { name: 'Giriş Yap' }).click();
      await page.getByRole('button', { name: 'POS' }).click();
      await page.getByRole('heading', { name: 'Ana Sayfa' }).waitFor();
      await slowDown();
      return { page, devtools, control };
    },

    /** The page of dev/bench/index.tsx, slowed; its measurements are on `window.bench`. */
    async openBenchPage() {
      const address = await benchAddress();
      const { page, slowDown } = await newPage();
      await page.goto(address);
      await page.waitForFunction(() => 'bench' in window);
      await slowDown();
      return page;
    },

    closePages: () => Promise.all(browser.contexts().map((context) => context.close())),
    async close() {
      for (const server of servers) server.kill();
      await browser.close();
    },
  };
}

/**
 * Milliseconds from a click on the locator to the next frame, or with `untilText` to the first frame that
 * shows that text. Timed inside the page, so the driver's own work is not counted.
 */
export const timeTap = (locator, untilText) =>
  locator.evaluate(async (element, text) => {
    const start = performance.now();
    element.click();
    do {
      await new Promise(requestAnimationFrame);
      if (performance.now() - start > 30_000) throw new Error(`"${text}" did not appear`);
    } while (text && !document.body.textContent.includes(text));
    // A message is delivered after the frame has been painted.
    await new Promise((resolve) => {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = resolve;
      port2.postMessage(null);
    });
    return performance.now() - start;
  }, untilText);

function exportWeb(folder, settings) {
  const { status } = spawnSync('npx', ['expo', 'export', '--platform', 'web', '--output-dir', folder], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, EXPO_NO_TELEMETRY: '1', ...settings },
  });
  if (status !== 0) throw new Error(`The export to ${folder} failed.`);
}

const responds = (address) => fetch(address).then(Boolean, () => false);

function once(create) {
  let result;
  return () => {
    result ??= create();
    return result;
  };
}
