import { test as base, expect } from '@playwright/test';
import { checkAccessibility } from './accessibility';

export { checkAccessibility, expect };

/** Every test also fails on an uncaught error in the page, and on a WCAG violation of its last screen. */
export const test = base.extend({
  page: async ({ page }, use, testInfo) => {
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
    await use(page);
    expect(errors, 'uncaught errors in the page').toEqual([]);
    if (testInfo.status === 'passed' && page.url() !== 'about:blank') await checkAccessibility(page);
  },
});
