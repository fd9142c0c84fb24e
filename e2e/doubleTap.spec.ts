/*
 * Sends touch events at controlled times to check that the second tap of a double tap does nothing
 * on the screen that has just appeared, while quick taps that are meant to count do count.
 * `pointOn` turns a control into coordinates, `tapQuickly` taps there whatever is drawn by then,
 * and `doubleTap` puts waits around two such taps. Points are measured before the taps, since the
 * control at that spot may change between them. The outcome is read both from the screen and from
 * the tickets on the cloud.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { openPackageOrders, orderButton, placeOrder } from './steps/delivery';
import { attachPrinter } from './steps/printer';
import {
  addProduct,
  dialog,
  openPlan,
  openTable,
  showBasket,
  showsTotal,
  ticketsOnCloud,
} from './steps/sale';
import { button, control, enterTill, press, showsPage, typeLogin, userOf } from './steps/till';

test.use({ hasTouch: true });

type Point = readonly [x: number, y: number];

/**
 * `fromTop` is a share of the height: for a box at y 100 that is 200 high, 0.5 gives 200 and 0.95
 * gives 290, close to the lower edge.
 */
async function pointOn(control: Locator, fromTop = 0.5): Promise<Point> {
  // Scrolling comes first because the box is relative to the viewport; a later scroll would make
  // the point stale.
  await control.scrollIntoViewIfNeeded();
  const box = await control.boundingBox();
  if (!box) throw new Error('Not on the screen');
  return [box.x + box.width / 2, box.y + box.height * fromTop];
}

/**
 * Lets the page draw after each tap, but gives the taps timestamps that are exactly `interval` apart, however busy the
 * machine is.
 */
async function tapQuickly(page: Page, points: Point[], interval: number) {
  // Playwright's own taps take no timestamp, so the events go through the DevTools protocol, which
  // works only in Chromium.
  const session = await page.context().newCDPSession(page);
  const start = Date.now();
  for (const [tap, [x, y]] of points.entries()) {
    // The protocol counts in seconds. With an interval of 200, the third tap is stamped 0.4 s
    // after the first.
    const timestamp = (start + tap * interval) / 1000;
    const touch = (type: 'touchStart' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
      session.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp });
    await touch('touchStart', [{ x, y }]);
    // An empty list of points means that the finger has been lifted.
    await touch('touchEnd', []);
    await page.waitForTimeout(interval);
  }
  await session.detach();
}

/** Returns once an unwanted press would have taken effect. */
async function doubleTap(page: Page, target: Locator | Point, interval = 200) {
  // What has just appeared ignores taps for a moment.
  if ('click' in target) await expect(target).toBeVisible();
  await page.waitForTimeout(400);
  // A locator is measured only after the wait, when the layout has had time to settle. A point is
  // used as it is, which allows taps on something that is not drawn yet.
  const point = 'click' in target ? await pointOn(target) : target;
  await tapQuickly(page, [point, point], interval);
  await page.waitForTimeout(800);
}

test('a double tap on the sign-in button does not choose a branch', async ({ page }) => {
  await page.goto('/');
  await typeLogin(page, userOf('mudur'));
  await doubleTap(page, button(page, 'Giriş Yap'));
  // The branch is still on offer, so the second tap did not choose one.
  await expect(button(page, 'Kadıköy Şubesi')).toBeVisible();
});

test('a double tap presses nothing on the next screen, and quick taps on a product all count', async ({
  page,
}) => {
  const tables = async () => (await ticketsOnCloud(page)).map(({ tableName }) => tableName);
  const orderLabel = page.getByTestId('order-label');
  const showsPlanOnly = async () => {
    await showsPage(page, 'MASA LİSTESİ');
    await expect(orderLabel.or(dialog(page))).toHaveCount(0);
  };
  // The extra tables fill the plan, so that there is one at the spot where a product was measured
  // on the sale screen.
  await control(page, 'add-tables', { count: 80 });
  await attachPrinter(page);
  await enterTill(page);
  await openPlan(page);

  await test.step('a table', async () => {
    await openTable(page, 'Salon 1');
    // Opening a table once only serves to measure the product. The double tap then hits that same
    // spot on the plan: the first tap opens a table, and the second would land on the product.
    const product = await pointOn(page.getByTestId('product-grid').getByRole('button').first(), 0.95);
    await button(page, 'Geri').first().click();
    await showsPlanOnly();
    await doubleTap(page, product, 60);
    await expect(orderLabel).toHaveText(/^Salon/);
    await showBasket(page);
    // An empty basket and no dialog prove that the second tap did not reach the product.
    await expect(page.getByTestId('basket-line').or(dialog(page))).toHaveCount(0);
  });

  await test.step('three teas and the basket', async () => {
    await addProduct(page, 'İçecekler', 'Sıcak İçecekler');
    await page.waitForTimeout(400);
    const tea = await pointOn(button(page, /^Çay/));
    // These taps are as quick as unwanted ones but stay on the same screen, so all three must
    // count: 3 × 25,00 = 75,00.
    await tapQuickly(page, [tea, tea, tea], 100);
    const toBasket = button(page, /Sepete Git/);
    // The basket button is not shown in every layout, so it is tapped only when it is visible.
    if (await toBasket.isVisible()) await doubleTap(page, toBasket);
    await expect(dialog(page)).toHaveCount(0);
    await showsTotal(page, '75,00');
    expect(await tables()).toEqual([]);
  });

  await test.step('sending', async () => {
    await doubleTap(page, button(page, 'GÖNDER'), 320);
    await showsPlanOnly();
  });

  // The table was opened by its position, so its name is known only from the ticket that was just
  // sent.
  const [table = ''] = await tables();
  await test.step('moving', async () => {
    await openTable(page, table);
    await showBasket(page);
    // The first tap brings up the plan to choose a target. A second tap that counted could move
    // the ticket, so the table name is compared afterwards.
    await doubleTap(page, button(page, 'Masa Degistir'));
    await showsPlanOnly();
    expect(await tables()).toEqual([table]);
    await press(page, 'İptal');
    await openPlan(page);
  });

  await test.step('a question', async () => {
    await openTable(page, 'Salon 7');
    await addProduct(page, 'İçecekler', 'Sıcak İçecekler', 'Çay');
    // Leaving with an unsent tea raises the question that the next line confirms.
    await button(page, 'Geri').first().click();
    await doubleTap(page, dialog(page).getByRole('button', { name: 'Tamam' }));
    await showsPlanOnly();
  });

  await test.step('paying', async () => {
    await openTable(page, table);
    await showBasket(page);
    await doubleTap(page, button(page, 'NAKİT'));
    await showsPlanOnly();
    // The array must match in length too, so this also proves that the tea dropped at "Salon 7"
    // was never sent.
    expect(await ticketsOnCloud(page)).toMatchObject([{ isPaid: true, totalAmount: 75 }]);
  });

  await test.step('a platform order', async () => {
    await placeOrder(page, 'getir', 'Ayşe Yılmaz');
    await page.getByRole('tab', { name: 'Paket' }).click();
    await doubleTap(page, orderButton(page, 'Ayşe Yılmaz', 'Sipariş detayı'));
    await expect(dialog(page)).toHaveCount(0);
    await showsTotal(page, '431,00');
  });
});

test('digits count from the first moment of the payment dialog and after a part payment, payment types do not', async ({
  page,
}) => {
  const amount = page.getByTestId('payment-amount');
  // Without `exact`, the name "1" would also match any other button whose name contains that
  // digit.
  const key = (name: string) => pointOn(dialog(page).getByRole('button', { name, exact: true }));
  await control(page, 'add-ticket', { tableId: 'salon-1', teas: 12 });
  await enterTill(page);
  await openPlan(page);
  await openTable(page, 'Salon 1');
  await showBasket(page);
  const pay = await pointOn(button(page, 'ÖDEME AL'));
  await press(page, 'ÖDEME AL');
  // The dialog is opened once just to measure its keys and is then closed, so that the quick taps
  // can start from the sale screen.
  const [cash, one, five, zero] = [await key('Nakit'), await key('1'), await key('5'), await key('0')];
  await dialog(page).getByRole('button', { name: 'Kapat' }).last().click();
  await expect(dialog(page)).toHaveCount(0);

  // The digits follow the opening tap at once, and none may be lost: 1, 5, 0 becomes 150,00.
  await tapQuickly(page, [pay, one, five, zero], 120);
  await expect(amount).toHaveText('150,00 ₺');
  // Twelve teas cost 300,00. Cash pays the 150,00 typed before, and the next digits replace the
  // remaining 150,00 with 100,00.
  await tapQuickly(page, [cash, one, zero, zero], 120);
  await expect(amount).toHaveText('100,00 ₺');
  // Only the first tap pays 100,00, which leaves 50,00. A second payment would settle the ticket.
  await doubleTap(page, cash);
  await expect(amount).toHaveText('50,00 ₺');
  const [ticket] = await ticketsOnCloud(page);
  expect(ticket?.payments.map((payment) => payment.amount)).toEqual([150, 100]);
});

for (const interval of [200, 400]) {
  test(`taps on "NAKİT" every ${interval} ms do not pay an amount that has changed`, async ({ page }) => {
    await control(page, 'add-ticket', { tableId: 'salon-1', teas: 10 });
    await enterTill(page);
    await openPlan(page);
    // The wait is set up before the table opens, because the request could otherwise be gone
    // before anyone listens.
    const reading = page.waitForRequest(/v1\/tickets\//);
    await openTable(page, 'Salon 1');
    await showsTotal(page, '250,00');
    // Another till gives a discount.
    const { origin } = new URL((await reading).url());
    // The till's own headers are reused, so the discount is booked in the same branch without a
    // second sign-in.
    const { authorization = '', 'x-branch-key': branch = '' } = (await reading).headers();
    const [ticket] = await ticketsOnCloud(page);
    await page.request.post(`${origin}/transactions/v1/tickets/${ticket?.id}/discounts?discountType=Amount`, {
      headers: { authorization, 'x-branch-key': branch },
      data: { value: 50, currencyId: 'tl' },
    });
    await page.waitForTimeout(400);
    const cash = await pointOn(button(page, 'NAKİT'));
    // The taps go on while the amount due drops from 250,00 to 200,00. None of them may book a
    // payment.
    await tapQuickly(page, Array(8).fill(cash), interval);
    await expect(page.getByTestId('ticket-remaining')).toHaveText('₺200,00');
    expect(await ticketsOnCloud(page)).toMatchObject([{ payments: [], discountAmount: 50 }]);
  });
}

// In the first case other orders remain that a late tap could accept; in the second the list holds
// a single order and the taps go on after it is accepted.
for (const { taps, interval, delay, names } of [
  { taps: 2, interval: 1000, delay: 700, names: ['Ayşe Yılmaz', 'Can Öztürk', 'Ece Demir'] },
  { taps: 4, interval: 700, delay: 0, names: ['Ayşe Yılmaz'] },
]) {
  test(`${taps} taps on "Kabul Et" accept one of ${names.length} orders and do nothing else`, async ({
    page,
  }) => {
    await attachPrinter(page);
    await enterTill(page);
    for (const name of names) await placeOrder(page, 'getir', name);
    await openPackageOrders(page);
    // Sorting puts "New" before "Prepared", so the result does not depend on which order was
    // accepted.
    const statuses = async () => (await ticketsOnCloud(page)).map(({ orderStatus }) => orderStatus).sort();
    await expect(page.getByTestId('package-order').filter({ visible: true })).toHaveCount(names.length);
    // The status update is held back for `delay`, so that the screen changes between two taps.
    await page.route(/update-ticket-status/, async (route) => {
      await page.waitForTimeout(delay);
      await route.continue();
    });
    await page.waitForTimeout(400);
    const accept = await pointOn(button(page, 'Kabul Et').first());
    await tapQuickly(page, Array(taps).fill(accept), interval);
    await page.waitForTimeout(1500);
    expect(await statuses()).toEqual([...names.slice(1).map(() => 'New'), 'Prepared']);
  });
}
