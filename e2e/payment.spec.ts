/*
 * Checks payments from the key pad to the places where they must agree: the cloud, the printed
 * slips, the card terminal, the cash desk and the reports. Tests attach a simulated printer or
 * terminal before entering the till, fill a table or takeaway basket, and pay it in full or in
 * parts. After a part payment the dialog asks for the rest; after the last one the till returns to
 * the table list. The helpers wrap the key pad, the amount asked for and the payments stored per
 * ticket.
 */
import type { Locator, Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import { leaveCashDesk, openCashDesk } from './steps/cashDesk';
import { attachPrinter } from './steps/printer';
import { figure, openReport, openReports } from './steps/reports';
import {
  addProduct,
  basketLine,
  choose,
  dialog,
  openPlan,
  openTable,
  pressAction,
  showBasket,
  ticketsOnCloud,
} from './steps/sale';
import { attachTerminal } from './steps/terminal';
import { button, control, enterTill, goHome, press, says, showsPage } from './steps/till';

/**
 * The name must match exactly, since a looser search for "1" would also find longer names that
 * contain it.
 */
const key = (page: Page, name: string) => dialog(page).getByRole('button', { name, exact: true });

async function tapKeys(page: Page, ...names: string[]) {
  for (const name of names) await key(page, name).click();
}

/** The amount that the next payment takes, written like "1.265,10". */
const asksFor = (page: Page, amount: string) =>
  expect(page.getByTestId('payment-amount')).toHaveText(`${amount} ₺`);

/** Holds the payment request back until both taps are made, as a slow connection would. */
async function payWithDoubleTap(page: Page, target: Locator) {
  // The promise runs its callback at once, so the real function is in place before the route is
  // set. After the release the route stays, but its promise is resolved and later payments pass
  // without waiting.
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(/\/payments\b/, (route) => released.then(() => route.continue()));
  await target.dblclick({ delay: 40 });
  release();
}

async function openPayment(page: Page) {
  await showBasket(page);
  await press(page, 'ÖDEME AL');
}

/**
 * The ticket is added before the till is entered. A tea costs 25, so five teas make 125,00 and ten
 * make 250,00.
 */
async function openTableWithTeas(page: Page, teas: number) {
  await control(page, 'add-ticket', { tableId: 'salon-1', teas });
  await enterTill(page);
  await openPlan(page);
  await openTable(page, 'Salon 1');
}

/**
 * Gives one list per ticket, such as "Nakit 130" followed by "Kredi Kartı 203". A ticket without
 * payments gives an empty list, not a missing one.
 */
const paymentsOnCloud = async (page: Page) =>
  (await ticketsOnCloud(page)).map(({ payments }) =>
    payments.map(({ paymentTypeName, amount }) => `${paymentTypeName} ${amount}`),
  );

test('a table paid in cash shows the change and is charged once, even with a double tap', async ({
  page,
}) => {
  const printer = await attachPrinter(page);
  await openTableWithTeas(page, 5);
  await openPayment(page);
  await asksFor(page, '125,00');
  // The last zero would be a third decimal and is ignored, so the amount stays 12,50. C then
  // clears it before 200 is entered, which leaves 75 as change from 125.
  await tapKeys(page, '1', '2', '.', '5', '0', '0');
  await asksFor(page, '12,50');
  await tapKeys(page, 'C', '2', '0', '0');
  await says(page, 'Para üstü: 75,00 ₺');
  await checkAccessibility(page);

  await payWithDoubleTap(page, key(page, 'Nakit'));
  await showsPage(page, 'MASA LİSTESİ');
  // A single entry shows that the second tap charged nothing. The cloud keeps the 200 handed over,
  // while the slip states the 125 that was owed.
  expect(await paymentsOnCloud(page)).toEqual([['Nakit 200']]);
  await expect.poll(() => printer.textsOf('Kasa')).toEqual([expect.stringMatching(/Odenen Tutar: +125\.00/)]);
});

test('a new table is discounted, then paid by a selected line and by card', async ({ page }) => {
  const printer = await attachPrinter(page);
  await enterTill(page);
  await openPlan(page);
  await openTable(page, 'Salon 1');
  await addProduct(page, 'Tatlılar', 'Künefe');
  await addProduct(page, 'Fırın Sütlaç');
  await openPayment(page);

  await tapKeys(page, '1', '0', 'İskonto');
  await page.getByRole('radio', { name: /% 10 İskonto/ }).click();
  await checkAccessibility(page);
  await tapKeys(page, 'Kaydet');
  // The dishes cost 240 and 130, together 370; ten percent takes off 37 and leaves 333.
  await asksFor(page, '333,00');

  await choose(page, 'Fırın Sütlaç');
  // A chosen line is asked for at its full price, not at its share of the discount, so 333 less
  // 130 leaves 203.
  await asksFor(page, '130,00');
  await checkAccessibility(page);
  await tapKeys(page, 'Nakit');
  await asksFor(page, '203,00');
  await expect(dialog(page).getByText('Fırın Sütlaç')).toBeHidden();

  await tapKeys(page, 'Kredi Kartı');
  await showsPage(page, 'MASA LİSTESİ');
  expect(await paymentsOnCloud(page)).toEqual([['Nakit 130', 'Kredi Kartı 203']]);
  expect(await ticketsOnCloud(page)).toMatchObject([{ isPaid: true, totalAmount: 370, discountAmount: 37 }]);
  // The order was never sent by hand, yet paying must print it in the kitchen first. The receipt
  // comes once, after the last payment and not after the first.
  await expect.poll(() => printer.slips.map((slip) => slip.printer)).toEqual(['Mutfak', 'Kasa']);
  expect(printer.textsOf('Kasa')[0]).toMatch(/Indirim: +37\.00\s+Odenen Tutar: +333\.00/);
});

test('four guests pay their dishes one after the other, and drawer, terminal, bill and reports agree', async ({
  page,
}) => {
  const terminal = await attachTerminal(page);
  await openTableWithTeas(page, 2);
  await addProduct(page, 'Tatlılar', 'Künefe');
  await addProduct(page, 'Fırın Sütlaç');
  await openPayment(page);
  // Two teas make 50, and the dishes add 240 and 130. The payments then lower the rest from 420 to
  // 290, 50, 25 and nothing.
  await asksFor(page, '420,00');

  await choose(page, 'Fırın Sütlaç');
  await tapKeys(page, '2', '0', '0');
  await says(page, 'Para üstü: 70,00 ₺');
  await tapKeys(page, 'Nakit');
  await asksFor(page, '290,00');

  // The terminal knows only amounts, so the other dishes can no longer be chosen.
  await expect(dialog(page).getByRole('button', { name: /Künefe/ })).toBeDisabled();
  await expect(dialog(page).getByText(/^Terminalden tutarla/)).toBeInViewport();
  await checkAccessibility(page);
  await tapKeys(page, '2', '4', '0', 'Kredi Kartı');
  await asksFor(page, '50,00');
  await tapKeys(page, '2', '5', 'Nakit');
  await asksFor(page, '25,00');
  await tapKeys(page, '5', '0');
  await says(page, 'Para üstü: 25,00 ₺');
  await tapKeys(page, 'Nakit');
  await showsPage(page, 'MASA LİSTESİ');

  // Cash goes through the terminal too, as the amount owed and without the change: 130 rather than
  // the 200 handed over, and 25 rather than 50.
  expect(terminal.charged()).toEqual([130, 240, 25, 25]);
  expect(await ticketsOnCloud(page)).toMatchObject([{ isPaid: true, totalAmount: 420, remainingAmount: 0 }]);
  await goHome(page);
  await openCashDesk(page);
  // Cash adds up to 130 + 25 + 25 = 180, and the card to 240, together the 420 of the ticket.
  await expect(page.getByTestId('case-status-main')).toContainText(/Nakit\D*180,00.*Kredi Kartı\D*240,00/);
  await leaveCashDesk(page);
  await openReports(page);
  await openReport(page, 'Gün Sonu Raporu');
  await expect(figure(page, 'Toplam Satış')).toContainText('₺420,00');
  await expect(page.getByRole('table', { name: 'Ödeme Tipleri' })).toContainText(
    /Nakit₺180,00.*Kredi Kartı₺240,00/,
  );
});

test('each takeaway order paid with one tap prints one kitchen slip and one receipt', async ({ page }) => {
  const printer = await attachPrinter(page);
  await enterTill(page);
  await openPlan(page);
  await page.getByRole('tab', { name: 'Gel-Al' }).click();
  await addProduct(page, 'Tatlılar', 'Künefe');
  await showBasket(page);
  await payWithDoubleTap(page, button(page, 'NAKİT'));
  await expect(basketLine(page, 'Künefe')).toBeHidden();

  // Slips print in order, so a repeat of the first order's would arrive before these.
  await addProduct(page, 'Fırın Sütlaç');
  await showBasket(page);
  // Unlike the cash button, this one opens a dialog where the kind of meal card is chosen.
  await press(page, 'Y.KARTI');
  await expect(key(page, 'Yemek Kartı')).toBeVisible();
  await checkAccessibility(page);
  await tapKeys(page, 'Yemek Kartı');
  await expect(basketLine(page, 'Fırın Sütlaç')).toBeHidden();

  expect(await paymentsOnCloud(page)).toEqual([['Nakit 240'], ['Yemek Kartı 130']]);
  // Both printers are held to the same list: one slip per order, in the order of payment. The
  // slips spell the dishes without Turkish letters.
  const forBothOrders = [expect.stringContaining('Kunefe'), expect.stringContaining('Firin Sutlac')];
  await expect.poll(() => printer.textsOf('Mutfak')).toEqual(forBothOrders);
  await expect.poll(() => printer.textsOf('Kasa')).toEqual(forBothOrders);
});

test('a part paid on the terminal is refunded there and has to be paid again', async ({ page }) => {
  await attachPrinter(page);
  const terminal = await attachTerminal(page);
  await openTableWithTeas(page, 10);
  await openPayment(page);
  await tapKeys(page, '1', '0', '0', 'Kredi Kartı');
  await asksFor(page, '150,00');
  await expect(key(page, 'Nakit')).toBeEnabled();
  // The terminal and the cloud are compared side by side, so a payment recorded in only one of
  // them fails the test.
  expect([terminal.charged(), await paymentsOnCloud(page)]).toEqual([[100], [['Kredi Kartı 100']]]);

  await dialog(page).getByRole('button', { name: 'Kapat' }).last().click();
  await pressAction(page, 'Iptal Islemleri');
  await expect(button(page, /ödemesini iptal et/)).toBeVisible();
  await checkAccessibility(page);
  await press(page, /ödemesini iptal et/);
  await press(page, 'Tamam');
  await says(page, 'Ödeme iptal edildi.');
  // The refund empties both. The ticket itself remains, with no payments, so the full 250 is due
  // again.
  expect([terminal.charged(), await paymentsOnCloud(page)]).toEqual([[], [[]]]);

  await dialog(page).getByRole('button', { name: 'Kapat' }).last().click();
  await openPayment(page);
  await asksFor(page, '250,00');
  await tapKeys(page, 'Kredi Kartı');
  await showsPage(page, 'MASA LİSTESİ');
  expect([terminal.charged(), await paymentsOnCloud(page)]).toEqual([[250], [['Kredi Kartı 250']]]);
});
