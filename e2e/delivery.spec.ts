/*
 * Follows package orders from arrival to delivery, payment or cancellation, for delivery platforms
 * as well as orders by phone. Platforms are connected through `control` and orders placed from
 * outside the till, so a test can compare the screen with the calls a platform received, the
 * tickets on the cloud and the slips at the printer. The last two tests install a fake clock
 * before entering the till, which lets them skip waiting times.
 */
import { checkAccessibility, expect, test } from './fixtures';
import {
  advanceOrder,
  assignCourier,
  openPackageOrders,
  packageOrder,
  placeOrder,
  platformCalls,
  pressOrderButton,
  showsPackageOrders,
  startPackageSale,
} from './steps/delivery';
import { attachPrinter } from './steps/printer';
import { addProduct, choose, confirm, dialog, pressAction, showBasket, ticketsOnCloud } from './steps/sale';
import { button, control, enterTill, hubsConnect, press, says } from './steps/till';

test('an announced order appears at once, is accepted, gets a courier and is delivered', async ({ page }) => {
  await control(page, 'connect-platform', { platform: 'getir' });
  await enterTill(page);
  // The order should arrive by announcement, so the live connection must stand before it is
  // placed.
  await hubsConnect(page);
  await openPackageOrders(page);
  await says(page, 'Bu tarihe ait veri bulunamadı.');

  await placeOrder(page, 'getir', 'Ayşe Yılmaz');
  await says(page, /^1 yeni Getir.* siparisi$/);
  await expect(packageOrder(page, 'Ayşe Yılmaz')).toContainText('₺ 431,00');
  await checkAccessibility(page);

  await advanceOrder(page, 'Ayşe Yılmaz', 'Kabul Et', 'Hazırlanıyor');
  await assignCourier(page, 'Ayşe Yılmaz', 'Murat');
  await advanceOrder(page, 'Ayşe Yılmaz', 'Yola Çıkar', 'Yolda');
  await advanceOrder(page, 'Ayşe Yılmaz', 'Teslim Et', 'Teslim Edildi');

  const steps = (await platformCalls(page, 'getir')).filter((call) => call.includes('getir-order'));
  // The last part of each address names the step. Three advances give three calls in this order,
  // and assigning the courier adds none.
  expect(steps.map((call) => call.split('/').pop())).toEqual(['verify', 'prepare', 'deliver']);
  expect(await ticketsOnCloud(page)).toMatchObject([
    { orderStatus: 'Delivered', tags: [{ ticketTagName: 'Murat' }] },
  ]);
});

test('a phone order is taken, delivered and paid', async ({ page }) => {
  await attachPrinter(page);
  await enterTill(page);
  await openPackageOrders(page);
  await startPackageSale(page, { name: 'Can Öztürk', phone: '05443334455', address: 'Bahariye Cad. 7' });
  await addProduct(page, 'İçecekler', 'Sıcak İçecekler', 'Çay');
  await showBasket(page);
  await press(page, 'GÖNDER');

  await showsPackageOrders(page);
  await expect(packageOrder(page, 'Can Öztürk')).toContainText('Bahariye Cad. 7');
  await advanceOrder(page, 'Can Öztürk', 'Kabul Et', 'Hazırlanıyor');
  await advanceOrder(page, 'Can Öztürk', 'Yola Çıkar', 'Yolda');
  await advanceOrder(page, 'Can Öztürk', 'Teslim Et', 'Teslim Edildi');
  await pressOrderButton(page, 'Can Öztürk', 'Ödeme Al');
  await showBasket(page);
  // The pattern is open at the end, so the label may go on after these words.
  await button(page, /^ÖDEME AL/).click();
  await dialog(page).getByRole('button', { name: 'Nakit', exact: true }).click();

  await expect(packageOrder(page, 'Can Öztürk')).toContainText('Ödeme Alındı');
  // One tea costs 25, and the ticket must hold exactly this one payment.
  expect(await ticketsOnCloud(page)).toMatchObject([
    { departmentId: 'paket', phoneNumber: '05443334455', isPaid: true, payments: [{ amount: 25 }] },
  ]);
});

test('the kitchen is told that a platform order was cancelled, if it has its slip', async ({ page }) => {
  const printer = await attachPrinter(page);
  await control(page, 'connect-platform', { platform: 'getir' });
  await enterTill(page);
  await openPackageOrders(page);
  // Both orders are cancelled, but only the second has been printed for the kitchen. `as const`
  // keeps each pair a tuple, so the name stays a string and the flag a boolean.
  for (const [customer, isPrinted] of [
    ['Ayşe Yılmaz', false],
    ['Can Öztürk', true],
  ] as const) {
    await placeOrder(page, 'getir', customer);
    await expect(packageOrder(page, customer)).toBeVisible();
    await pressOrderButton(page, customer, 'Sipariş detayı');
    await showBasket(page);
    if (isPrinted) {
      await press(page, 'Yazdır');
      await choose(page, 'Mutfak Fişi');
      // Waits for the success message, so that the slip is out before the order is cancelled.
      await says(page, /^Yazdırma başarılı/);
    }
    await pressAction(page, 'Adisyon Iptal');
    await confirm(page, 'Tamam');
    await showsPackageOrders(page);
  }
  // Keeps the lines that start with a quantity, such as "1x". The printed order gives one line and
  // its cancellation another; a slip for the first order would add more and fail. Polling allows
  // for slips that arrive late.
  await expect
    .poll(() => printer.textsOf('Mutfak').flatMap((text) => text.match(/^\d+x .*/gm)))
    .toEqual(['1x Adana Kebap', '1x **IADE**Adana Kebap']);
});

test('the log holds no key, token or password of a platform', async ({ page }) => {
  const platforms = ['yemeksepeti', 'getir', 'trendyol', 'migros'];
  const settings = [];
  for (const platform of platforms) {
    // The returned settings contain the keys that the log is searched for at the end.
    settings.push(await control(page, 'connect-platform', { platform }));
    // Not announced, so the orders are simply there when the list is first loaded.
    await placeOrder(page, platform, `Müşteri ${platform}`, { announce: false });
  }
  // The clock and the log switch have to be in place before the page's own scripts run, hence
  // before the till is entered.
  await page.clock.install();
  await page.addInitScript(() => localStorage.setItem('zuvori_log_enabled', 'true'));
  await enterTill(page);
  await openPackageOrders(page);

  await press(page, 'Restoran Durumları');
  await expect(dialog(page).getByRole('switch')).toHaveCount(3);
  await checkAccessibility(page);
  await page.keyboard.press('Escape');
  // Failures are logged with more detail than successes.
  await control(page, 'platform-fault', { platform: 'trendyol', refuse: 'Reddedildi' });
  for (const platform of platforms) {
    // Narrows the list to one order, so that the short name "Müşteri" below can match only this
    // one.
    await page.getByPlaceholder('Sipariş Ara').fill(`Müşteri ${platform}`);
    await expect(packageOrder(page, 'Müşteri')).toHaveCount(1);
    await advanceOrder(page, `Müşteri ${platform}`, 'Kabul Et', 'Hazırlanıyor');
    // Without a call to the platform the search for secrets would prove nothing.
    expect(await platformCalls(page, platform)).not.toEqual([]);
  }

  // The log is written in batches.
  await page.clock.fastForward(10_000);
  const readLog = () => page.evaluate(() => localStorage.getItem('zuvori_logs') ?? '');
  // Splitting at n occurrences gives n + 1 parts, so more than 4 parts means at least four
  // entries, as many as there are platforms. It also ensures that the log is not empty when it is
  // searched.
  await expect.poll(async () => (await readLog()).split('update-ticket-status').length).toBeGreaterThan(4);
  const accounts = Object.values<{ tokens: string[] }>((await control(page, 'world')).platforms);
  // Gathers the values of properties whose names end in key, secret or password, so "apiKey":"abc"
  // yields abc. The tokens issued by the platforms are added, and one key and secret pair in the
  // Base64 form that HTTP Basic authentication uses.
  const secrets = [
    ...[...JSON.stringify(settings).matchAll(/(?:key|secret|password)":"([^"]+)"/gi)].map(([, text]) => text),
    ...accounts.flatMap(({ tokens }) => tokens),
    btoa('trendyol-key:trendyol-secret'),
  ];
  const log = await readLog();
  // Empty values are skipped, because every text contains the empty string. Comparing with an
  // empty list makes a failure show which values were found.
  expect(secrets.filter((secret) => secret && log.includes(secret))).toEqual([]);
});

test('after an order the list is back at its place, unless it has become shorter', async ({ page }) => {
  // Thirty orders make the list long enough to scroll. Starting at 10 keeps all numbers at two
  // digits, so no name is the beginning of another.
  for (let no = 10; no < 40; no++) await placeOrder(page, 'getir', `Misafir ${no}`, { announce: false });
  await page.clock.install();
  await enterTill(page);
  await openPackageOrders(page);
  // The wheel scrolls whatever lies under the pointer, so the pointer must be over the list first.
  await packageOrder(page, 'Misafir 10').hover();
  await page.mouse.wheel(0, 9000);
  const last = packageOrder(page, 'Misafir 39');
  // The first pass returns to an unchanged list, and its position is checked at the start of the
  // second. The second pass shortens the list while the order is open, which is checked after the
  // loop.
  for (const isShorter of [false, true]) {
    await expect(last).toBeInViewport();
    await pressOrderButton(page, 'Misafir 39', 'Sipariş detayı');
    if (isShorter) {
      // Limits the answers to two orders from here on, so the old scroll position no longer
      // exists.
      await page.route(/OrderStatus=/, (route) =>
        route.continue({ url: `${route.request().url()}&PageSize=2` }),
      );
      // Moves the page's clock on by six minutes; the shorter list can only appear if the orders
      // are requested again.
      await page.clock.fastForward('06:00');
    }
    await press(page, 'Geri');
    await showsPackageOrders(page);
  }
  await expect(packageOrder(page, 'Misafir')).toHaveCount(2);
});
