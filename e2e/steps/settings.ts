import { expect, type Page } from '@playwright/test';
import { press } from './till';

const PRINTER_PAGES = ['Yazıcılar', 'Yazıcı Şablonları', 'Yazıcı Yönlendirmeleri'];

const menu = (page: Page) => page.getByTestId('settings-menu');
export const settingsPage = (page: Page) => page.getByTestId('settings-page');
export const cards = (page: Page) => page.getByTestId('settings-card');
export const card = (page: Page, title: string) =>
  cards(page).filter({ has: page.getByText(title, { exact: true }) });

/** Opens a settings page by its menu label, from the home screen or from anywhere in the settings. */
export async function openSettings(page: Page, label: string) {
  if (!(await menu(page).isVisible())) {
    // On a phone the page covers the menu.
    const way = (await settingsPage(page).isVisible()) ? 'Geri' : 'Ayarlar';
    await page.getByRole('button', { name: way, exact: true }).first().click();
  }
  await expect(menu(page)).toBeVisible();
  const closedGroup = menu(page).getByRole('button', { name: 'Yazıcı Yönetimi', expanded: false });
  if (PRINTER_PAGES.includes(label) && (await closedGroup.isVisible())) await closedGroup.click();
  await menu(page).getByText(label, { exact: true }).click();
  await expect(settingsPage(page)).toBeVisible();
}

/** Returns to the home screen. */
export async function leaveSettings(page: Page) {
  if (!(await menu(page).isVisible())) await press(page, 'Geri');
  await menu(page).getByRole('button', { name: 'Geri', exact: true }).click();
}

/** Presses a button of the open action sheet or confirmation. */
export const answer = (page: Page, name: string) =>
  page.getByRole('alertdialog').getByRole('button', { name, exact: true }).click();

export async function cardAction(page: Page, title: string, action: string) {
  await page.getByRole('button', { name: `${title} işlemleri`, exact: true }).click();
  await answer(page, action);
}

/** In an open sort sheet, drags a row to the place of another. Both must be in view. */
export async function dragRow(page: Page, name: string, targetName: string) {
  const row = (text: string) =>
    page.getByTestId('sort-row').filter({ has: page.getByText(text, { exact: true }) });
  await row(name).hover();
  const [from, to] = [await row(name).boundingBox(), await row(targetName).boundingBox()];
  if (!from || !to) throw new Error('The rows are not in view');
  const width = async () => (await row(name).boundingBox())?.width;
  // The row grows once the long press has lifted it. A dialog that has just opened ignores the first press.
  await expect(async () => {
    await page.mouse.up();
    await page.mouse.down();
    await expect.poll(width, { timeout: 2000 }).toBeGreaterThan(from.width);
  }).toPass({ timeout: 10_000 });
  // The row can trail the pointer by a few moves, so the pointer travels on until the row has arrived.
  let pointerY = from.y + from.height / 2;
  await expect(async () => {
    const remaining = to.y - ((await row(name).boundingBox())?.y ?? from.y);
    pointerY += remaining;
    await page.mouse.move(to.x + to.width / 2, pointerY, { steps: 12 });
    expect(Math.abs(remaining)).toBeLessThan(10);
  }).toPass({ timeout: 10_000 });
  await expect.poll(async () => (await row(targetName).boundingBox())?.y).not.toBe(to.y);
  await page.mouse.up();
  await expect.poll(width).toBeCloseTo(from.width, 0);
}
