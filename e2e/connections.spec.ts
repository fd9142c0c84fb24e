/*
 * Sets up connections to outside systems in the settings and checks what is stored. The first test
 * pairs a payment terminal and then charges a sale to it; the second changes the key of a delivery
 * platform. Both read the saved settings back through `settingsOnCloud`, so they check the stored
 * record and not only the message on screen.
 */
import type { Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import { openIntegration, openIntegrations } from './steps/integrations';
import { attachPrinter } from './steps/printer';
import { addProduct, openPlan, openTable, showBasket, ticketsOnCloud } from './steps/sale';
import { answer, cardAction, leaveSettings } from './steps/settings';
import { startTerminal } from './steps/terminal';
import { control, enterTill, press, says, showsPage } from './steps/till';

const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click();

/**
 * Searches the integrations of all restaurants and returns the first of the given type. Its value
 * is stored as JSON text; if there is no such record, the text "null" is parsed instead, so the
 * caller's comparison fails with null and not with a parse error.
 */
async function settingsOnCloud(page: Page, type: string) {
  const { restaurants } = await control(page, 'world');
  const record = Object.values<{ integrations?: Record<string, string>[] }>(restaurants)
    .flatMap(({ integrations }) => integrations ?? [])
    .find(({ integrationCompanyType }) => integrationCompanyType === type);
  return JSON.parse(record?.value ?? 'null');
}

test('a terminal is added and paired, and then takes a payment', async ({ page }) => {
  await attachPrinter(page);
  // Comes first because the address it returns is entered in the device form, and `terminal` later
  // tells what was charged.
  const { terminal, address } = await startTerminal(page);
  await enterTill(page);
  await openIntegrations(page);
  await openIntegration(page, 'Pavo');
  await press(page, 'Yeni Cihaz Ekle');
  await page.getByRole('switch', { name: 'Pavo Kullan' }).click();
  await openTab(page, 'Gelişmiş Ayarlar');
  await page.getByLabel('Seri Numarası').fill('PAV0001');
  await page.getByLabel('Cihaz Adresi').fill(address);
  await page.getByLabel('Paket Adı').fill('com.example.pay');
  await checkAccessibility(page);
  await press(page, 'Kaydet');

  // The device is found by its serial number, so it must have been saved before it can be paired.
  await cardAction(page, 'PAV0001', 'Eşleştir');
  await answer(page, 'Devam Et');
  await says(page, 'Eşleştirme işlemi başarılı.');
  await answer(page, 'Tamam');
  await checkAccessibility(page);
  expect(await settingsOnCloud(page, 'Pavo')).toMatchObject([{ SerialNumber: 'PAV0001', IsWebEnable: true }]);
  await page.getByRole('dialog').getByText('Kapat').click();
  await leaveSettings(page);

  await openPlan(page);
  await openTable(page, 'Salon 1');
  await addProduct(page, 'Tatlılar', 'Künefe');
  await showBasket(page);
  await press(page, 'K.KARTI');
  await showsPage(page, 'MASA LİSTESİ');
  // Comparing the whole list also rules out a second charge for the same sale.
  expect(terminal.charged()).toEqual([240]);
  expect(await ticketsOnCloud(page)).toMatchObject([{ payments: [{ amount: 240 }] }]);
});

test('a changed Getir key is looked up and reaches the cloud, but not the storage of the till', async ({
  page,
}) => {
  await control(page, 'connect-platform', { platform: 'getir' });
  await enterTill(page);
  await openIntegrations(page);
  const dialog = await openIntegration(page, 'Getir Yemek');
  await openTab(page, 'Restoran Ayarları');
  await dialog.getByLabel('Restaurant Key').fill('getir-second-key');
  // `fill` leaves the focus in the field; leaving it starts the lookup that supplies the
  // restaurant name.
  await dialog.getByLabel('Restaurant Key').blur();
  // Waits for the lookup, whose result is part of what gets saved: the id checked below was never
  // typed in.
  await expect(dialog.getByLabel('Restoran Adı')).toHaveValue('Lokanta Moda');
  await checkAccessibility(page);
  await press(page, 'Kaydet');
  await says(page, 'Getir ayarları başarıyla kaydedildi.');

  expect(await settingsOnCloud(page, 'GetirYemek')).toMatchObject({
    apiKey: 'getir-app-key',
    getirYemekRestaurants: [{ id: 'getir-2', restaurantApiKey: 'getir-second-key' }],
  });
  // Looks for both the new key and the app key among everything in local storage.
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toMatch(/getir-(second|app)-key/);
});
