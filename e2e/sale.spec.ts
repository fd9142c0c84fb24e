/*
 * Sells at tables and over the takeaway counter and checks three places against each other: the
 * footer of the sale screen, the tickets on the cloud and the slips that reach the printer.
 * footerAndCloudShow compares the first two for one table, and productsOn cuts slips down to their
 * product lines. After send the tests open the table again before they go on with its ticket. Some
 * tests also disturb the till, with a failed read, an unreachable print service or a closing page.
 */
import type { Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import { attachPrinter } from './steps/printer';
import {
  addProduct,
  basketLine,
  choose,
  confirm,
  dialog,
  openPlan,
  openTable,
  pressAction,
  selectLine,
  send,
  showBasket,
  showsTotal,
  tableCard,
  ticketsOnCloud,
} from './steps/sale';
import { button, control, enterTill, hubsConnect, press, says, showsPage } from './steps/till';

/**
 * Matches the footer's format: 1270 becomes 1.270,00 and 777.5 becomes 777,50.
 */
const lira = (amount: number) => amount.toLocaleString('tr-TR', { minimumFractionDigits: 2 });

/** The products between the two dashed rules of each slip, by printer. */
const productsOn = (slips: { printer: string; lines: string[] }[]) =>
  slips.map(({ printer, lines }) => [
    printer,
    ...(lines.join('\n').split(/\n-+(?:\n|$)/)[1] ?? '').split('\n').map((line) => line.trim()),
  ]);

/** What each table owes according to the cloud. */
async function owedByTable(page: Page) {
  // The result is keyed by table name, so of two tickets on one table the later in the list would
  // win.
  const tickets = await ticketsOnCloud(page);
  return Object.fromEntries(tickets.map(({ tableName, remainingAmount }) => [tableName, remainingAmount]));
}

/**
 * Polls the cloud until the table owes the amount, then checks the footer. toMatchObject ignores
 * other tables, so a test that cares about them compares owedByTable itself.
 */
async function footerAndCloudShow(page: Page, table: string, amount: number) {
  await expect.poll(() => owedByTable(page)).toMatchObject({ [table]: amount });
  await showsTotal(page, lira(amount));
}

test('an order reaches the cloud, and the kitchen and the bar get one slip each', async ({ page }) => {
  test.slow();
  const printer = await attachPrinter(page);
  await control(page, 'require-tag', { groupId: 'kisi' });
  await enterTill(page);
  await openPlan(page);
  await openTable(page, 'Salon 1');
  // The tag group made mandatory above is asked for when the table opens, and the 4 chosen here is
  // expected on the cloud's ticket later.
  await choose(page, /^4$/);
  await checkAccessibility(page);
  await confirm(page, 'Kaydet');

  await addProduct(page, 'Izgaralar', 'Adana Kebap');
  for (const property of [/Acılı/, /Lavaş/]) await choose(page, property);
  await confirm(page, 'Ekle');
  await addProduct(page, 'Köfte Menü');
  await choose(page, 'Izgara Köfte');
  // Ekle is pressed while the menu is still incomplete, so the dialog must stay open and move to
  // the missing group.
  await choose(page, /^Ekle$/);
  // The till opens the group that is still empty.
  await expect(dialog(page).getByText('Kola')).toBeInViewport();
  await choose(page, 'Kola');
  await choose(page, 'Tavuk Şiş');
  await confirm(page, 'Ekle');
  await addProduct(page, 'İçecekler', 'Sıcak İçecekler', 'Çay');
  await showsTotal(page, '777,50');
  await checkAccessibility(page);
  await send(page);

  const [ticket, ...others] = await ticketsOnCloud(page);
  expect(others).toEqual([]);
  expect(ticket).toMatchObject({
    tableName: 'Salon 1',
    remainingAmount: 777.5,
    tags: [{ ticketTagName: '4' }],
  });
  expect(ticket?.products.map(({ productId }) => productId).sort()).toEqual(['adana', 'cay', 'menu']);

  // Slips print in order, so a repeat of the first round would arrive before the second.
  await openTable(page, 'Salon 1');
  await addProduct(page, 'Tatlılar', 'Künefe');
  await send(page);
  await expect
    .poll(() => productsOn(printer.slips))
    .toEqual([
      [
        'Mutfak',
        '1x Kofte Menu',
        '* Tavuk Sis - (Normal)',
        '* Kola - (Normal) (+ 15.00 TL)',
        '1x Adana Kebap (Normal)',
        '* Acili',
        '* Lavas',
      ],
      ['Bar', '1x Cay (Normal)'],
      ['Mutfak', '1x Kunefe (Normal)'],
    ]);
  for (const { lines } of printer.slips) expect(lines.join('\n')).toContain('Salon 1');
});

test('footer and cloud agree after an added line, a gift, a return, a tag, a move and a split', async ({
  page,
}) => {
  test.slow();
  const printer = await attachPrinter(page);
  // Five teas at 25 are on the ticket beforehand; Künefe at 240 and Fırın Sütlaç at 130 bring it
  // to 495.
  await control(page, 'add-ticket', { tableId: 'salon-1', teas: 5 });
  await enterTill(page);
  await openPlan(page);
  await openTable(page, 'Salon 1');
  await addProduct(page, 'Tatlılar', 'Künefe');
  await addProduct(page, 'Fırın Sütlaç');
  await send(page);
  await openTable(page, 'Salon 1');
  await footerAndCloudShow(page, 'Salon 1', 495);

  await selectLine(page, 'Künefe');
  await pressAction(page, 'Ikram');
  // The gift takes the price of the Künefe off: 495 - 240 = 255.
  await footerAndCloudShow(page, 'Salon 1', 255);

  await selectLine(page, 'Çay');
  // One tea of the five is picked for the return, so the total falls by 25 to 230.
  await pressAction(page, '(+)');
  await pressAction(page, 'Iade');
  await choose(page, 'Yanlış Sipariş');
  await checkAccessibility(page);
  await confirm(page, 'Kaydet');
  await footerAndCloudShow(page, 'Salon 1', 230);

  // The second fee replaces the first: Kuver gives 230 + 37,50 = 267,50, and %10 gives 230 + 23 =
  // 253, not a tenth on top of 267,50.
  for (const [fee, total] of [
    ['Kuver', 267.5],
    ['%10', 253],
  ] as const) {
    await pressAction(page, 'Servis Ücreti');
    await choose(page, fee);
    await confirm(page, 'Kaydet');
    await footerAndCloudShow(page, 'Salon 1', total);
  }

  await pressAction(page, 'Masa Degistir');
  await tableCard(page, 'Salon 3').click();
  // toEqual leaves no room for other tables, so Salon 1 must have no ticket left after the move.
  await expect.poll(() => owedByTable(page)).toEqual({ 'Salon 3': 253 });
  await openTable(page, 'Salon 3');
  await footerAndCloudShow(page, 'Salon 3', 253);

  // Four teas remain at 100,00, and the amount tells their line from that of the returned one.
  await basketLine(page, '₺100,00').click();
  await pressAction(page, '(+)');
  await pressAction(page, 'Bol');
  await says(page, /^1 ürün bölünecek/);
  await tableCard(page, 'Salon 4').click();
  // One tea leaves without the fee, so Salon 4 owes 25. Salon 3 keeps 130 + 75 = 205, and 10
  // percent on top makes 225,50.
  await expect.poll(() => owedByTable(page)).toEqual({ 'Salon 3': 225.5, 'Salon 4': 25 });
  await openTable(page, 'Salon 4');
  await footerAndCloudShow(page, 'Salon 4', 25);
  await press(page, 'KAPAT');
  await openTable(page, 'Salon 3');
  await footerAndCloudShow(page, 'Salon 3', 225.5);
  // The one slip comes from the first send; the gift, the return, the move and the split must
  // print nothing more.
  expect(productsOn(printer.slips)).toEqual([['Mutfak', '1x Firin Sutlac (Normal)', '1x Kunefe (Normal)']]);
});

test('leaving a table with an unsent second round asks first, and so does closing the page', async ({
  page,
}) => {
  await control(page, 'add-ticket', { tableId: 'salon-1' });
  await enterTill(page);
  await openPlan(page);
  await openTable(page, 'Salon 1');
  await addProduct(page, 'Tatlılar', 'Künefe');
  await showBasket(page);

  await button(page, 'Geri').first().click();
  await expect(dialog(page)).toContainText('Gönderilmemiş ürünleriniz var');
  await confirm(page, 'İptal');
  // The wait begins before the close, or the dialog could appear unheard. runBeforeUnload lets the
  // page object to being closed, and dismissing the dialog keeps it open with its unsent line.
  const question = page.waitForEvent('dialog');
  await page.close({ runBeforeUnload: true });
  expect((await question).type()).toBe('beforeunload');
  await (await question).dismiss();
  await expect(basketLine(page, 'Künefe')).toBeVisible();
});

test('a takeaway counter asks for its mandatory fee although the labels load slowly, after a failed read', async ({
  page,
}) => {
  await control(page, 'require-tag', { groupId: 'servis' });
  await enterTill(page);
  await openPlan(page);
  let reads = 0;
  // The first read of the groups fails and later ones are held back for two seconds, so the
  // payment may be pressed before the labels are there. The till then has to ask for the fee all
  // the same and not let the sale through without it.
  await page.route(/gelal\/ticket-tag-groups/, async (route) => {
    reads += 1;
    if (reads === 1) return route.fulfill({ status: 500 });
    await page.waitForTimeout(2000);
    return route.continue();
  });
  await page.getByRole('tab', { name: 'Gel-Al' }).click();
  await addProduct(page, 'Tatlılar', 'Künefe');
  await showBasket(page);
  await press(page, 'NAKİT');
  await choose(page, 'Kuver');
  await dialog(page).getByRole('button', { name: 'Kaydet' }).click();
  // 240 for the Künefe and 37,50 for the Kuver.
  await expect(dialog(page)).toContainText('277,50');
});

test('a takeaway order that was held and recalled prints once, at the payment', async ({ page }) => {
  const printer = await attachPrinter(page);
  await enterTill(page);
  await openPlan(page);
  await page.getByRole('tab', { name: 'Gel-Al' }).click();
  await addProduct(page, 'Tatlılar', 'Künefe');
  await showBasket(page);
  await press(page, 'ASKIYA AL');
  await says(page, 'Adisyon askıya alındı.');
  await expect(basketLine(page, 'Künefe')).toBeHidden();
  // Holding stores the ticket on the cloud as Pending with the full amount open, and the empty
  // slip list further down shows that nothing has printed yet.
  expect(await ticketsOnCloud(page)).toMatchObject([{ orderStatus: 'Pending', remainingAmount: 240 }]);

  await pressAction(page, '1 Askida Adisyon');
  await expect(button(page, /Adisyon #1001/)).toBeVisible();
  await checkAccessibility(page);
  await press(page, /Adisyon #1001/);
  await showsTotal(page, '240,00');
  expect(printer.slips).toEqual([]);

  await press(page, 'NAKİT');
  await expect.poll(() => printer.slips.map((slip) => slip.printer)).toEqual(['Mutfak', 'Kasa']);
  expect(printer.textsOf('Mutfak')[0]).toMatch(/Gel-Al[\s\S]*1x Kunefe/);
  // The count is gone from the button, so no held ticket remains.
  await expect(button(page, /^Askida Adisyon$/)).toBeVisible();
});

test('without the print service the error names the printer; the bill prints once it is back', async ({
  page,
}) => {
  const printer = await attachPrinter(page);
  await printer.setReachable(false);
  await enterTill(page);
  await openPlan(page);
  await openTable(page, 'Salon 2');
  await addProduct(page, 'Tatlılar', 'Künefe');
  await send(page);
  await says(page, 'Salon 2, Mutfak: Künefe (WebSocket üzerinden yazdırma başarısız)');

  await printer.setReachable(true);
  await openTable(page, 'Salon 2');
  await addProduct(page, 'Tatlılar', 'Fırın Sütlaç');
  await press(page, 'Yazdır');
  await expect(dialog(page).getByText('Yazdırma Şablonu Seç')).toBeVisible();
  await checkAccessibility(page);
  await choose(page, 'Hesap');

  // This template locks and closes the ticket, which also sends the new line to the kitchen.
  await showsPage(page, 'MASA LİSTESİ');
  // The kitchen slip that failed earlier isn't in printer.slips, so the list starts with the bill.
  await expect.poll(() => printer.slips.map((slip) => slip.printer)).toEqual(['Kasa', 'Mutfak']);
  expect(printer.textsOf('Kasa')[0]).toMatch(/HESAP[\s\S]*Kalan Tutar: +370\.00/);
  // The kitchen gets the dessert that it missed too.
  expect(productsOn(printer.slips)[1]).toEqual(['Mutfak', '1x Kunefe (Normal)', '1x Firin Sutlac (Normal)']);
  expect(await ticketsOnCloud(page)).toMatchObject([{ isLocked: true, remainingAmount: 370 }]);
});

test('a table that has just ordered reopens its ticket while the plan is still being read', async ({
  page,
}) => {
  await attachPrinter(page);
  await enterTill(page);
  await hubsConnect(page);
  await openPlan(page);
  await openTable(page, 'Salon 1');
  // This handler gives no answer, so reads of the plan hang from here on. The amount on the table
  // and the reopened ticket therefore can't depend on a fresh read.
  await page.route('**/definitions/regions/tables*', () => {});
  await addProduct(page, 'Tatlılar', 'Künefe');
  await send(page);

  await expect(tableCard(page, 'Salon 1')).toContainText('240,00');
  await openTable(page, 'Salon 1');
  await showsTotal(page, '240,00');
});
