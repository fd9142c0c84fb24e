import { test as base, expect, type Page } from '@playwright/test';
import { checkAccessibility } from './accessibility';
import { lookBeforeClicking } from './lookBeforeClicking';

export { checkAccessibility, expect };

/** Every test also fails on an uncaught error in the page, and on a WCAG violation of its last screen. */
export const test = base.extend<{ otherPage: Page }>({
  page: ({ page }, use) => withChecks(page, use),
  /** A second device with its own storage. */
  otherPage: async ({ browser }, use) => {
    const page = await browser.newPage();
    await withChecks(page, use);
    await page.close();
  },
});

/** The list library reports the size of a row that a shorter list has just dropped. It has no effect. */
const HARMLESS = 'index out of bounds, not enough layouts';

async function withChecks(page: Page, runTest: (page: Page) => Promise<void>) {
  const errors: string[] = [];
  lookBeforeClicking(page);
  page.on('pageerror', (error) => {
    if (error.message !== HARMLESS) errors.push(error.stack ?? error.message);
  });
  await runTest(page);
  expect(errors, 'uncaught errors in the page').toEqual([]);
  if (base.info().status === 'passed' && page.url() !== 'about:blank') await checkAccessibility(page);
}
