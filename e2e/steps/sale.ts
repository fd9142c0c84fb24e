import { expect, type Locator, type Page } from '@playwright/test';
import type { Ticket } from '../../dev/cloud/ticketTypes';
import { button, control, press, showsPage } from './till';

export const dialog = (page: Page) => page.getByRole('dialog');
export const choose = (page: Page, text: string | RegExp) => dialog(page).getByText(text).click();
export const basketLine = (page: Page, name: string) =>
  page.getByTestId('basket-line').filter({ hasText: name });

/** From the home screen to the table plan. */
export async function openPlan(page: Page) {
  await button(page, /^Satış/)
    .first()
    .click();
  await showsPage(page, 'MASA LİSTESİ');
}

export const tableCard = (page: Page, name: string) => button(page, new RegExp(`^${name}(?!\\d)`));

/** From the table plan to the sale screen. */
export async function openTable(page: Page, name: string) {
  await tableCard(page, name).click();
  await expect(page.getByTestId('order-label')).toHaveText(name);
}

/** Taps through the categories to the product, which is the last name. */
export async function addProduct(page: Page, ...path: string[]) {
  await showTab(page, /^Ürünler$/);
  for (const name of path) await press(page, new RegExp(`^${name}`));
}

export const showBasket = (page: Page) => showTab(page, /^Sepet/);

export async function selectLine(page: Page, name: string) {
  await showBasket(page);
  await basketLine(page, name).click();
  await expect(railButton(page, 'Adisyon Notu')).toBeHidden();
}

/** Presses a button of the action rail, which a phone may keep under "Daha Fazla". */
export async function pressAction(page: Page, name: string) {
  const action = railButton(page, name);
  const more = railButton(page, 'Daha Fazla');
  await expect(action.or(more).first()).toBeVisible();
  if (!(await action.isVisible()) && (await more.getAttribute('aria-expanded')) !== 'true')
    await more.click();
  await action.click();
}

/** Presses the dialog's button and waits until the dialog has closed. */
export async function confirm(page: Page, name: string) {
  await dialog(page).getByRole('button', { name, exact: true }).click();
  await expect(dialog(page)).toHaveCount(0);
}

/** Presses "GÖNDER" on a table's ticket and waits for the table plan. */
export async function send(page: Page) {
  await showBasket(page);
  await press(page, 'GÖNDER');
  await showsPage(page, 'MASA LİSTESİ');
}

/** The footer's total, written like "1.265,10". */
export async function showsTotal(page: Page, amount: string) {
  await showBasket(page);
  await expect(page.getByTestId('ticket-total')).toHaveText(`₺${amount}`);
}

/** Every ticket of the test's company, oldest first. */
export async function ticketsOnCloud(page: Page): Promise<Ticket[]> {
  const { restaurants } = await control(page, 'world');
  return Object.values<{ tickets: Ticket[] }>(restaurants).flatMap(({ tickets }) => tickets);
}

const railButton = (page: Page, name: string): Locator =>
  page.getByTestId('action-rail').getByRole('button', { name, exact: true });

/** A tablet shows the menu and the basket side by side and has no tabs. */
async function showTab(page: Page, name: RegExp) {
  await expect(page.getByTestId('action-rail')).toBeVisible();
  const tab = page.getByRole('tab', { name });
  if (await tab.isVisible()) await tab.click();
}
