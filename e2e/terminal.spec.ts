/*
 * Pays for one Künefe at 240 by card and checks that charges and bookings agree after a decline, a
 * reload, a refused booking and a lost response. `orderAndPayByCard` leads from the home screen to
 * the press of the card button; the outcome is then read from the page's message, the terminal's
 * own record and the payments on the cloud. The terminal has to be attached before `enterTill`,
 * which loads the page. Comparing terminal and cloud is what reveals a charge that was repeated or
 * never booked.
 */
import type { Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import { attachPrinter } from './steps/printer';
import { addProduct, openPlan, openTable, showBasket, ticketsOnCloud } from './steps/sale';
import { attachTerminal } from './steps/terminal';
import { enterTill, press, says, showsPage } from './steps/till';

/**
 * Flattens the payments of the company's tickets into one list, so an unpaid ticket adds nothing
 * and a declined card leaves an empty list.
 */
const paymentsOnCloud = async (page: Page) =>
  (await ticketsOnCloud(page)).flatMap(({ payments }) => payments);

async function orderAndPayByCard(page: Page) {
  await openPlan(page);
  await openTable(page, 'Salon 1');
  await addProduct(page, 'Tatlılar', 'Künefe');
  await showBasket(page);
  await press(page, 'K.KARTI');
}

/** After a payment, the buttons ignore taps for a moment. */
async function payAgain(page: Page, name: string) {
  await page.waitForTimeout(1000);
  await press(page, name);
}

// Runs ahead of the test body, so the print socket is routed before `enterTill` loads the page.
test.beforeEach(({ page }) => attachPrinter(page));

test('a declined card books nothing, and the next attempt books what the terminal charged', async ({
  page,
}) => {
  const terminal = await attachTerminal(page);
  // Affects the first sale; the second attempt is charged normally, which is why the ledger ends
  // with a single entry.
  terminal.script('declined');
  await attachPrinter(page);
  await enterTill(page);
  await orderAndPayByCard(page);
  await says(page, 'Ödeme Terkedildi');
  expect(await paymentsOnCloud(page)).toEqual([]);

  await payAgain(page, 'K.KARTI');
  await showsPage(page, 'MASA LİSTESİ');
  expect(terminal.ledger).toMatchObject([{ amount: 240, mediator: 2 }]);
  // The booking must carry the reference from the terminal's ledger, which ties it to that very
  // charge.
  expect(await paymentsOnCloud(page)).toMatchObject([
    { amount: 240, mediatorPaymentReference: terminal.ledger[0]?.reference },
  ]);
});

test('a card charged just before a reload is booked once, on its own ticket', async ({ page }) => {
  const terminal = await attachTerminal(page);
  terminal.script('hangAfterCharge');
  await attachPrinter(page);
  await enterTill(page);
  await orderAndPayByCard(page);
  // Reloading before the terminal has charged would test an abandoned sale instead of a charge
  // whose answer is lost.
  await expect.poll(terminal.charged).toHaveLength(1);

  await page.reload();
  await openPlan(page);
  // Opens a different table on purpose: the recovered payment must land on Salon 1's ticket, not
  // on the one now on screen.
  await openTable(page, 'Salon 2');
  await says(page, 'Bekleyen Pavo ödemesi başarıyla tamamlandı');
  expect(await ticketsOnCloud(page)).toMatchObject([
    { tableName: 'Salon 1', payments: [{ amount: 240, paymentTypeName: 'Kredi Kartı' }] },
  ]);
  expect(terminal.charged()).toEqual([240]);
  expect(terminal.sales).toHaveLength(1);
});

test('a charge that the cloud has refused to book is not repeated while its ticket cannot be read', async ({
  page,
}) => {
  const terminal = await attachTerminal(page);
  await enterTill(page);
  // With `times: 1` the first booking is refused with a 400 and later ones go through to the
  // cloud.
  await page.route('**/add-payment-list', (route) => route.fulfill({ status: 400, json: {} }), { times: 1 });
  await orderAndPayByCard(page);
  await says(page, 'Ödeme adisyona kaydedilemedi');
  await checkAccessibility(page);
  await press(page, 'Tamam');

  const ticket = /tickets\/[^/]+\?include/;
  // While reading the ticket fails, the till can't learn whether the charge was booked, so it must
  // not start another sale.
  await page.route(ticket, (route) => route.abort());
  await payAgain(page, 'K.KARTI');
  await says(page, /yeni ödeme başlatılmadı/);
  expect(terminal.sales).toHaveLength(1);

  // With the ticket readable again, the same button books the earlier charge: the terminal still
  // shows one 240.
  await page.unroute(ticket);
  await payAgain(page, 'K.KARTI');
  await showsPage(page, 'MASA LİSTESİ');
  expect(terminal.charged()).toEqual([240]);
  expect(await paymentsOnCloud(page)).toMatchObject([{ amount: 240 }]);
});

test('cash that is taken after the response to a charge was lost goes back to the guest', async ({
  page,
}) => {
  const terminal = await attachTerminal(page);
  terminal.script('lostAfterCharge', 'lostAfterCharge', 'lostAfterCharge');
  await enterTill(page);
  await orderAndPayByCard(page);
  await says(page, 'Timeout - İstek zaman aşımına uğradı');
  await payAgain(page, 'NAKİT');
  await says(page, 'Yeni ödeme alınmadı');
  await says(page, /misafire geri verin/);
  // `toMatchObject` also compares the length of arrays, so a booked cash payment beside the card's
  // would make this fail.
  expect([terminal.charged(), await paymentsOnCloud(page)]).toMatchObject([
    [240],
    [{ paymentTypeName: 'Kredi Kartı', amount: 240 }],
  ]);
});
