/*
 * Walks through the dialogs around a terminal sale: the invoice form, the choice of the sale's
 * type and the message shown while the terminal is busy. `orderTea` brings the till to a basket
 * with one tea. The test then fills in the invoice party, backs out of the type dialog once, and
 * finally starts a sale and inspects the request that reached the terminal.
 */
import type { Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import { attachPrinter } from './steps/printer';
import { addProduct } from './steps/sale';
import { attachTerminal } from './steps/terminal';
import { button, enterTill, press, says, showsPage } from './steps/till';

const field = (page: Page, label: string) => page.getByLabel(label, { exact: true });

/**
 * Attaches the printer before `enterTill` loads the page. The basket tab exists in the phone's
 * layout; a tablet shows the basket already, so the press is skipped there.
 */
async function orderTea(page: Page) {
  await attachPrinter(page);
  await enterTill(page);
  await button(page, /^Satış/)
    .first()
    .click();
  await press(page, /Salon 1\b/);
  await addProduct(page, 'İçecekler', 'Çay');
  const basketTab = page.getByRole('tab', { name: 'Sepet (1)' });
  if (await basketTab.isVisible()) await basketTab.click();
}

test('the invoice party goes out with the terminal sale, whose type is chosen first', async ({ page }) => {
  // Triples the timeout for this long walk through several dialogs.
  test.slow();
  const terminal = await attachTerminal(page, { IsPartial: true, SendETicket: true });
  await orderTea(page);

  if (!(await button(page, 'Fatura Modu').isVisible())) await press(page, 'Daha Fazla');
  await press(page, 'Fatura Modu');
  await field(page, 'VKN/TCKN').fill('1234567890');
  await press(page, 'Sorgula');
  await expect(field(page, 'Firma Adı *')).toHaveValue('Örnek Gıda A.Ş.');
  await field(page, 'İl *').fill('İstanbul');
  // Saved without a district at first, so that the form has to report the missing field.
  await press(page, 'Kaydet');
  await expect(page.getByRole('alert').filter({ hasText: 'İlçe zorunludur.' }).first()).toBeAttached();
  await checkAccessibility(page);
  await field(page, 'İlçe *').fill('Kadıköy');
  await press(page, 'Kaydet');

  await press(page, 'ÖDEME AL');
  await showsPage(page, 'Ödeme Tipi Seçiniz');
  await checkAccessibility(page);
  await page.getByRole('dialog').getByText('Kapat').click();
  // Closing the type dialog must not send a sale to the terminal.
  expect(terminal.sales).toEqual([]);

  // Leaves the sale unanswered, so the waiting message is still up when Escape is pressed.
  terminal.script('hangAfterCharge');
  await press(page, 'ÖDEME AL');
  await page.getByRole('dialog').getByText('Ödeme', { exact: true }).click();
  await expect
    .poll(() => terminal.sales)
    .toMatchObject([{ CustomerParty: { TaxNumber: '1234567890', District: 'Kadıköy' } }]);
  // Escape must not dismiss the message while the terminal is still taking the payment.
  await page.keyboard.press('Escape');
  await says(page, 'Cihaz Üzerinden Ödeme Alınız.');
});
