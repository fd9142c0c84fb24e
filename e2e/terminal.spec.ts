import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { attachPrinter } from './printer';
import { attachTerminal } from './terminal';
import { button, control, enterTill, press, says } from './till';

interface CloudTicket {
  payments: { amount: number; paymentTypeName: string; mediatorPaymentReference: string }[];
}

async function paymentsOnCloud(page: Page) {
  const { restaurants } = await control(page, 'world');
  return Object.values<{ tickets: CloudTicket[] }>(restaurants)
    .flatMap(({ tickets }) => tickets)
    .flatMap(({ payments }) => payments);
}

async function openTable(page: Page, name: RegExp) {
  await button(page, /^Satış/)
    .first()
    .click();
  await press(page, name);
}

async function orderAndPayByCard(page: Page) {
  await openTable(page, /Salon 1\b/);
  await press(page, 'Tatlılar');
  await press(page, /Künefe/);
  const basketTab = page.getByRole('tab', { name: 'Sepet (1)' });
  if (await basketTab.isVisible()) await basketTab.click();
  await press(page, 'K.KARTI');
}

test.beforeEach(({ page }) => attachPrinter(page));

test('a declined card books nothing, and the next attempt books what the terminal charged', async ({
  page,
}) => {
  const terminal = await attachTerminal(page);
  terminal.script('declined');
  await enterTill(page);
  await orderAndPayByCard(page);
  await says(page, 'Ödeme Terkedildi');
  expect(await paymentsOnCloud(page)).toEqual([]);

  await press(page, 'K.KARTI');
  await expect.poll(() => paymentsOnCloud(page)).toHaveLength(1);
  const [payment] = await paymentsOnCloud(page);
  expect(terminal.ledger).toMatchObject([
    { amount: payment?.amount, reference: payment?.mediatorPaymentReference, mediator: 2 },
  ]);
});

test('a card charged just before a reload is booked once, on its own ticket', async ({ page }) => {
  const terminal = await attachTerminal(page);
  terminal.script('hangAfterCharge');
  await enterTill(page);
  await orderAndPayByCard(page);
  await expect.poll(terminal.charged).toHaveLength(1);

  await page.reload();
  await openTable(page, /Salon 2\b/);
  await expect.poll(() => paymentsOnCloud(page)).toHaveLength(1);
  await says(page, 'Bekleyen Pavo ödemesi başarıyla tamamlandı');
  expect(await paymentsOnCloud(page)).toMatchObject([
    { amount: terminal.charged()[0], paymentTypeName: 'Kredi Kartı' },
  ]);
  expect(terminal.sales).toHaveLength(1);
});
