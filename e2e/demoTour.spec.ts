/*
 * Tours the demo in one long test, from sign-in through the sale, delivery, cash, report and
 * settings screens to the lock screen. The stops share one page, so their order matters: each
 * starts from the screen that the step before it left open. `visit` runs a stop as a named step:
 * it opens the screen, waits for `hasLoaded`, then empties the shared problem list into a soft
 * assertion. A stray request is thus reported under the stop that was open, and the tour still
 * goes on.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { openCashDesk } from './steps/cashDesk';
import { leavePackageOrders, showsPackageOrders } from './steps/delivery';
import { openReport, openReports } from './steps/reports';
import { openPlan, openTable, showsTotal } from './steps/sale';
import { leaveSettings, openSettings, settingsPage } from './steps/settings';
import { button, goHome, press, showsPage, typeLogin } from './steps/till';

const PRODUCT_PICTURES = 'https://images.unsplash.com/';

/**
 * The first entry is a pattern so that it accepts both S and Ş; `visit` turns it into text for the
 * step title.
 */
const REPORTS = [
  /[SŞ]ube Raporlar/,
  'Gün Sonu Raporu',
  'Ürün Satış Raporu',
  'Ürün Durum Raporu',
  'Personel Raporu',
  'Departman Raporu',
  'Kasa Raporu',
  'Adisyon Raporu',
  'Alacak/Borçlu Bakiye',
  'Genel Raporlar',
];

const SETTINGS = [
  'Menüler',
  'Kategoriler',
  'Ürünler',
  'Özellik Grupları',
  'Fiyat Tanımlamaları',
  'Masa / Alan Yönetimi',
  'Departman Yönetimi',
  'Kullanıcı Yönetimi',
  'Rol Yönetimi',
  'Yazıcılar',
  'Yazıcı Şablonları',
  'Yazıcı Yönlendirmeleri',
  'İade İkram Yönetimi',
  'Adisyon Etiket Yönetimi',
  'Cari Yönetimi',
  'Restaurant Yönetimi',
  'Şube Yönetimi',
  'Entegrasyon Yönetimi',
  'Müşteri Ekranı',
  'Log Kayıtları',
];

/** Collects console errors, and requests and sockets to anything but the page's own server. */
async function watchProblems(page: Page, origin: string | undefined) {
  // The listeners keep filling this array after it is returned, so a caller must empty it in place
  // and keep the same reference.
  const problems: string[] = [];
  page.on('console', (message) => message.type() === 'error' && problems.push(message.text()));
  page.on('websocket', (socket) => problems.push(`socket ${socket.url()}`));
  // `origin` must be a bare origin, with no path or trailing slash, to equal `url.origin`. Without
  // a base URL even the page's own files would match and be stubbed.
  await page.route(
    (url) => url.origin !== origin,
    (route) => {
      const request = route.request();
      if (!request.url().startsWith(PRODUCT_PICTURES) || request.resourceType() !== 'image')
        problems.push(`${request.method()} ${request.url()}`);
      // An aborted request would itself be logged as a console error, so a foreign request gets an
      // empty picture instead.
      return route.fulfill({
        contentType: 'image/svg+xml',
        body: '<svg xmlns="http://www.w3.org/2000/svg"/>',
      });
    },
  );
  return problems;
}

/** Nothing on the screen is still loading, has failed or is a placeholder. */
async function hasLoaded(page: Page) {
  // Both checks pass at once when nothing matches, so `open` must already have waited for
  // something on the new screen.
  await expect(page.getByRole('progressbar', { name: /Yükleniyor/i })).toHaveCount(0);
  await expect(
    page.getByText(/Tekrar Dene|yakında|yüklenemedi|hata oluştu/i).filter({ visible: true }),
  ).toHaveCount(0);
}

test('the demo opens every screen, report and settings page with no error and no server', async ({
  page,
  baseURL,
}) => {
  test.slow();
  // Listening has to start before `goto`, or the problems of the first load would be missed.
  const problems = await watchProblems(page, baseURL);
  const visit = (name: string | RegExp, open: () => Promise<unknown>) =>
    test.step(String(name), async () => {
      await open();
      await hasLoaded(page);
      // `splice(0)` returns the problems and clears the list, so the next stop starts from zero.
      expect.soft(problems.splice(0)).toEqual([]);
    });

  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.goto('/');
  await typeLogin(page, 'revuzuve', 'revuzuve');
  await press(page, 'Giriş Yap');
  await visit('home', () => showsPage(page, 'Ana Sayfa'));

  await visit('table plan', () => openPlan(page));
  await visit('sale', async () => {
    await openTable(page, 'Salon-1');
    await showsTotal(page, '450,00');
  });
  // Moves between stops run outside `visit`; a problem they raise shows up at the next stop.
  await goHome(page);
  await visit('package orders', async () => {
    await openPlan(page);
    await page.getByRole('tab', { name: 'Paket' }).click();
    await showsPackageOrders(page);
  });
  await leavePackageOrders(page);
  await visit('cash desk', () => openCashDesk(page));
  await goHome(page);
  await visit('business day', async () => {
    await button(page, /^Gün Başı/)
      .first()
      .click();
    await expect(button(page, 'Gün Sonu Yap')).toBeEnabled();
  });
  await goHome(page);

  await openReports(page);
  for (const name of REPORTS)
    await visit(name, async () => {
      await openReport(page, name);
      // The demo has no rows for the product state report.
      const content = name === 'Ürün Durum Raporu' ? 'verisi bulunamadı' : /₺[1-9]|[1-9]\d*,\d\d/;
      // The pattern wants an amount other than zero: "₺1.265,10" and "12,50" match, "₺0,00" does
      // not.
      await expect(page.getByText(content).filter({ visible: true }).first()).toBeVisible();
    });
  await goHome(page);

  for (const label of SETTINGS)
    await visit(label, async () => {
      await openSettings(page, label);
      await expect(settingsPage(page)).toContainText(/\S/);
    });
  await leaveSettings(page);

  await visit('support', async () => {
    await press(page, 'Destek');
    await expect(page.getByRole('dialog')).toBeVisible();
  });
  // The support dialog has to close before the lock button under it can be pressed.
  await page.keyboard.press('Escape');
  await visit('lock screen', async () => {
    await press(page, 'Kilitle');
    await expect(page.getByText('PIN kodunuzu giriniz')).toBeVisible();
  });
});
