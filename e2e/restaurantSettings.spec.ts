/*
 * Changes settings across the tabs of the restaurant page and checks what the save request
 * carries, then that the payment dialog of a sale follows. The second test adds and renames a
 * terminal, with one save made to fail on the way. Both alter answers of the cloud through
 * page.route, and a route has to be in place before the step that triggers its request.
 */
import type { Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import { dialog, openPlan, openTable, showBasket } from './steps/sale';
import { card, cards, dragRow, leaveSettings, openSettings } from './steps/settings';
import { button, control, enterTill, press, says } from './steps/till';

const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click();
const flip = (page: Page, name: string) => page.getByRole('switch', { name, exact: true }).click();
const saveDialog = (page: Page) => dialog(page).getByRole('button', { name: 'Kaydet' }).click();

test('edits on all tabs are saved with the unknown general settings, and the till follows', async ({
  page,
}) => {
  // These settings are planted in the answer to the read. A save that rebuilt the general settings
  // from the form's own fields would lose them, and the check of the PUT body would notice.
  const unknown = { loyalty: { points: [1, 2] }, tableSettings: '{"viewMode":"grid"}' };
  await page.route('**/backoffice/v1/branches/settings', async (route) => {
    // Requests other than GET pass through unchanged, so a save to this address still reaches the
    // cloud.
    if (route.request().method() !== 'GET') return route.continue();
    const response = await route.fetch();
    const json = await response.json();
    Object.assign(json.data.settings.generalSettings, unknown);
    await route.fulfill({ response, json });
  });
  await control(page, 'add-ticket', { tableId: 'salon-1', teas: 1 });
  await enterTill(page);
  await openSettings(page, 'Restaurant Yönetimi');
  await page.getByLabel('Restoran Adı *').fill('Deniz Lokantası');
  await checkAccessibility(page);

  await openTab(page, 'Ödeme Türleri');
  await flip(page, 'Yemek Kartı');
  await card(page, 'Kredi Kartı').getByLabel('Mediator').fill('14');
  await checkAccessibility(page);
  await press(page, 'Sırala');
  await dragRow(page, 'Kredi Kartı', 'Nakit');
  await saveDialog(page);
  await openTab(page, 'Para Birimi');
  await flip(page, 'Euro');
  await openTab(page, 'KDV Oranları');
  await page.getByLabel('% 10 İsim').fill('Yiyecek');
  await checkAccessibility(page);
  await openTab(page, 'Otomatik İşlemler');
  await flip(page, 'Otomatik Gün Sonu');
  await page.getByLabel('Bitiş Saati').fill('02:00');
  await flip(page, 'Kasa raporu');
  await page.getByRole('checkbox', { name: /^mudur@/ }).click();
  await checkAccessibility(page);
  await openTab(page, 'Genel Ayarlar');

  // The wait starts before the press, since a request sent earlier than the wait would be missed.
  const saving = page.waitForRequest((request) => request.method() === 'PUT');
  await press(page, 'Kaydet');
  // toMatchObject compares arrays at full length, so this also proves that what was switched off
  // is gone: Yemek Kartı from the payment types and Euro from the currencies. Kredi Kartı has
  // order 1 because it was dragged to the place of Nakit.
  expect((await saving).postDataJSON()).toMatchObject({
    generalSettings: { ...unknown, restaurantName: 'Deniz Lokantası', quickPayment: true },
    usedPaymentTypes: [
      { id: 'kart', order: 1, mediator: 14 },
      { id: 'nakit', order: 2, tag: 'cash' },
      { id: 'cari', order: 3 },
    ],
    usedCurrencies: [{ id: 'tl' }],
    usedVats: [{ rate: 1 }, { rate: 10, name: 'Yiyecek' }, { rate: 20 }],
    automaticReport: { mails: [expect.stringMatching(/^mudur@/)], mailTypes: ['CashReport'] },
    automaticOperations: [{ type: 'AutomaticEndDay', endTime: '02:00' }],
  });
  await says(page, 'Ayarlar başarıyla kaydedildi');

  await leaveSettings(page);
  await openPlan(page);
  await openTable(page, 'Salon 1');
  await showBasket(page);
  await press(page, 'ÖDEME AL');
  // A type still in use shows that the dialog is open; without this wait the check for a hidden
  // button could pass too early.
  await expect(dialog(page).getByRole('button', { name: 'Kredi Kartı' })).toBeVisible();
  await expect(button(page, 'Yemek Kartı')).toBeHidden();
});

test('a terminal is added and renamed; a failed save keeps the input', async ({ page }) => {
  await enterTill(page);
  await openSettings(page, 'Restaurant Yönetimi');
  await openTab(page, 'Terminal');
  await says(page, 'Bu Cihazda');

  await press(page, 'Yeni Terminal Ekle');
  await saveDialog(page);
  await page.getByLabel('Terminal Adı *').fill(' Teras ');
  await checkAccessibility(page);
  // With times set to 1 the next save fails and the repeat goes through to the cloud.
  await page.route('**/v1/terminal', (route) => route.fulfill({ status: 400, json: {} }), { times: 1 });
  await saveDialog(page);
  await says(page, 'Terminal eklenirken bir hata oluştu');
  // The name was typed with a space on either side, and the field now holds it trimmed.
  await expect(page.getByLabel('Terminal Adı *')).toHaveValue('Teras');
  await saveDialog(page);
  const name = cards(page).getByRole('textbox').last();
  await expect(name).toHaveValue('Teras');

  await name.fill('Üst Kat');
  // Leaving the field is what saves the new name.
  await name.blur();
  await says(page, 'Terminal adı güncellendi');

  await press(page, 'Yeni Terminal Ekle');
  await expect(page.getByLabel('Terminal Adı *')).toHaveValue('');
  await press(page, 'İptal');

  await openSettings(page, 'İade İkram Yönetimi');
  await openSettings(page, 'Restaurant Yönetimi');
  // The page has to come back on the tab that was open when it was left.
  await expect(page.getByRole('tab', { name: 'Terminal', selected: true })).toBeInViewport();
});
