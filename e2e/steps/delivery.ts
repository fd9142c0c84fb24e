import { expect, type Page } from '@playwright/test';
import { confirm, dialog, openPlan } from './sale';
import { control, goHome, showsPage } from './till';

/** The row or card of a customer's order. */
export const packageOrder = (page: Page, customer: string) =>
  page.getByTestId('package-order').filter({ hasText: customer, visible: true });

export const orderButton = (page: Page, customer: string, name: string) =>
  packageOrder(page, customer).getByRole('button', { name, exact: true });

/** From the home screen to the package orders. New orders stop blinking, so their contrast can be checked. */
export async function openPackageOrders(page: Page) {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await openPlan(page);
  await page.getByRole('tab', { name: 'Paket' }).click();
  await showsPackageOrders(page);
}

/** To the home screen by way of the table plan: a phone's package orders have no back button. */
export async function leavePackageOrders(page: Page) {
  await page.getByRole('tab').first().click();
  await showsPage(page, 'MASA LİSTESİ');
  await goHome(page);
}

export const showsPackageOrders = (page: Page) => expect(newSaleButton(page)).toBeEnabled();

/** `platform` is a name in dev/cloud/platforms/registry.ts. */
export const placeOrder = (page: Page, platform: string, customerName: string, order = {}) =>
  control(page, 'place-order', { platform, customerName, ...order });

export async function pressOrderButton(page: Page, customer: string, name: string) {
  // After its rows have moved, the list ignores taps for a moment.
  await page.waitForTimeout(400);
  await orderButton(page, customer, name).click();
}

/** Presses the order's status button and waits for the label of the next status. */
export async function advanceOrder(page: Page, customer: string, action: string, nextStatus: string) {
  await pressOrderButton(page, customer, action);
  await expect(packageOrder(page, customer)).toContainText(nextStatus);
}

export async function assignCourier(page: Page, customer: string, courier: string) {
  await pressOrderButton(page, customer, 'Paketci Ata');
  await dialog(page).getByRole('checkbox', { name: courier }).click();
  await confirm(page, 'Kaydet');
  await expect(packageOrder(page, customer)).toContainText(courier);
}

/** From the package orders to the sale screen, with the customer filled in. */
export async function startPackageSale(
  page: Page,
  customer: { name: string; phone: string; address: string },
) {
  await newSaleButton(page).click();
  await page.getByPlaceholder('Ad Soyad').fill(customer.name);
  await page.getByPlaceholder('Telefon').fill(customer.phone);
  await page.getByPlaceholder('Adres').fill(customer.address);
}

/** What the platform has received, as "METHOD path". */
export async function platformCalls(page: Page, platform: string): Promise<string[]> {
  const calls: { method: string; path: string }[] = await control(page, 'platform-calls', { platform });
  return calls.map(({ method, path }) => `${method} ${path}`);
}

// A phone has two: one in the top bar and a floating one.
const newSaleButton = (page: Page) => page.getByRole('button', { name: 'Yeni Sipariş', exact: true }).last();
