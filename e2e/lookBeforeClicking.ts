import type { Locator, Page } from '@playwright/test';

/** Longer than the till ignores taps on what has just appeared. */
const LOOK_MS = 400;
const REACH = 24;

type Point = Record<'x' | 'y', number>;

const lastClicks = new WeakMap<Page, Point>();
const patched = new WeakSet<object>();

/** Makes every later `click` wait like a person, who sees a new control before pressing it. */
export function lookBeforeClicking(page: Page): void {
  const locators: Pick<Locator, 'click'> = Object.getPrototypeOf(page.locator('html'));
  if (patched.has(locators)) return;
  patched.add(locators);
  const { click } = locators;
  locators.click = async function (this: Locator, options) {
    // The click would scroll too, perhaps to the place of the last one.
    const isNewDialog = await this.evaluate(scrollIntoView, null, { timeout: options?.timeout });
    const box = await this.boundingBox({ timeout: options?.timeout });
    if (box) {
      const centre = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
      const last = lastClicks.get(this.page());
      if (isNewDialog || (last && Math.hypot(centre.x - last.x, centre.y - last.y) < REACH))
        await this.page().waitForTimeout(LOOK_MS);
      lastClicks.set(this.page(), centre);
    }
    return click.call(this, options);
  };
}

/**
 * Unlike Playwright's method, it does not fail if the page replaces the element meanwhile. Returns true for the first
 * click in a dialog.
 */
const scrollIntoView = (element: Element & { scrollIntoViewIfNeeded?: () => void }) => {
  element.scrollIntoViewIfNeeded?.();
  return element.closest('[role=dialog]:not([data-seen])')?.toggleAttribute('data-seen') ?? false;
};
