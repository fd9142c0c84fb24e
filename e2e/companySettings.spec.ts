/*
 * Changes company data in the settings and checks that it takes effect: customers, users, the
 * customer display, branches and branch groups. The customer and user tests then leave the
 * settings and go on to a table, where a customer is picked for an open ticket, so that ticket has
 * to be seeded before the till is entered. The helpers find fields by exact label and dialogs by
 * title, as several forms share the same wording.
 */
import type { Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import { openCashDesk, openStatement, statement } from './steps/cashDesk';
import { attachPrinter } from './steps/printer';
import { choose, dialog, openPlan, openTable, showBasket } from './steps/sale';
import { answer, card, cardAction, leaveSettings, openSettings, settingsPage } from './steps/settings';
import { button, control, enterTill, press, says, showsPage } from './steps/till';

/**
 * Without `exact`, a name matches any part of a label regardless of case, so "Ad *" would also
 * find "Soyad *".
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
/**
 * The address form is saved while the customer form still waits to be saved, and both use a button
 * of this name, so the title decides which one is meant.
 */
const saveDialog = (page: Page, title: string) =>
  page.getByRole('dialog', { name: title }).getByRole('button', { name: 'Kaydet' }).click();

/**
 * Hands over bytes from memory, so no file is needed on disk. They are declared as PNG whatever
 * they contain, which lets a test pass in a broken image.
 */
async function pickFile(page: Page, buttonName: string, name: string, buffer: Buffer) {
  // Has to be waiting before the press, otherwise the chooser could open unnoticed.
  const chooser = page.waitForEvent('filechooser');
  await press(page, buttonName);
  await (await chooser).setFiles({ name, mimeType: 'image/png', buffer });
}

test('a new customer can have a ticket booked to the account', async ({ page }) => {
  // The two teas come to 50,00, the amount that the statement shows at the end.
  await control(page, 'add-ticket', { tableId: 'salon-1', teas: 2 });
  await attachPrinter(page);
  await enterTill(page);
  await openSettings(page, 'Cari Yönetimi');
  await press(page, 'Yeni Ekle');
  await field(page, 'Ad *').fill('Gül');
  await field(page, 'Soyad *').fill('Işık');
  await field(page, 'Telefon *').fill('+90 555 444 33 22');
  await press(page, 'Adres Ekle');
  await field(page, 'Adres').fill('Bahariye Cad. No: 3');
  // Returns to the customer form, which is saved separately below.
  await saveDialog(page, 'Adres Ekle/Düzenle');
  await checkAccessibility(page);
  await saveDialog(page, 'Cari Ekle');
  // The number was typed with spaces and is shown without them.
  await expect(card(page, 'Gül Işık')).toContainText(/\+905554443322.*Bahariye/);

  await leaveSettings(page);
  await openPlan(page);
  await openTable(page, 'Salon 1');
  await showBasket(page);
  await press(page, 'ÖDEME AL');
  await press(page, 'Cari Seç');
  await choose(page, 'Gül Işık');
  // The offer to remove the customer appears once one is attached, so the booking waits for it.
  await expect(button(page, 'Cari İptal')).toBeVisible();
  // `exact` keeps this from matching the other buttons whose names contain "Cari".
  await dialog(page).getByRole('button', { name: 'Cari', exact: true }).click();
  await showsPage(page, 'MASA LİSTESİ');

  await press(page, /^(Geri|Ana Sayfa)$/);
  await openCashDesk(page);
  await openStatement(page, 'Gül Işık');
  await expect(statement(page)).toContainText(/Adisyon #.*50,00/);
});

test('in a large company every user can be edited and every customer chosen', async ({ page }) => {
  // The names used below carry numbers at or near the end of these ranges, so a search over only
  // the first few entries would not find them.
  await control(page, 'add-people', { users: 60, customers: 5000 });
  await control(page, 'add-ticket', { tableId: 'salon-1' });
  await enterTill(page);
  await openSettings(page, 'Kullanıcı Yönetimi');
  await page.getByPlaceholder('Kullanıcı Ara').fill('Garson 60');
  await cardAction(page, 'Garson 60', 'Düzenle');
  await field(page, 'Ad Soyad *').fill('Zeynep Ak');
  await press(page, 'Kaydet');
  await says(page, 'Kullanıcı başarıyla güncellendi');

  await leaveSettings(page);
  await openPlan(page);
  await openTable(page, 'Salon 1');
  await showBasket(page);
  await press(page, 'ÖDEME AL');
  await press(page, 'Cari Seç');
  await page.getByPlaceholder('Cari Ara').fill('Cari 4999');
  await choose(page, 'Cari 4999');
  await expect(button(page, 'Cari İptal')).toBeVisible();
});

test('a logo is scaled and saved, and a bad image keeps the form', async ({ page }) => {
  await enterTill(page);
  await openSettings(page, 'Müşteri Ekranı');
  await says(page, 'İşletme adı tanımlanmamış');
  await checkAccessibility(page);
  // Screenshots serve as valid PNG data of two sizes, which spares the test any image files.
  const large = await page.screenshot();
  const small = await page.screenshot({ clip: { x: 0, y: 0, width: 99, height: 99 } });
  await press(page, 'Düzenle');
  await field(page, 'İşletme Adı *').fill('Deniz Lokantası');

  await pickFile(page, 'Logo Yükle', 'bozuk.png', Buffer.from('not an image'));
  await says(page, 'Logo verisi okunamadı');
  // A valid image followed by 5 MiB of zeros exceeds the limit by just the length of the image, so
  // size is the reason for the refusal.
  await pickFile(page, 'Logo Yükle', 'büyük.png', Buffer.concat([small, Buffer.alloc(5 * 1024 * 1024)]));
  await says(page, 'Dosya çok büyük. Maksimum 5MB olmalıdır');
  // The form is still open after both refusals and accepts a proper image; the name typed earlier
  // is checked after saving.
  await pickFile(page, 'Logo Yükle', 'logo.png', large);
  await expect(button(page, 'Değiştir')).toBeVisible();
  await pickFile(page, 'Ekle', 'yaz.png', small);
  await says(page, 'Kampanya Resimleri (1/10)');
  await checkAccessibility(page);
  await press(page, 'Güncelle');

  await expect(settingsPage(page)).toContainText(/Deniz Lokantası.*Kampanya Resimleri: 1 adet/);
  // The natural size is 0 until the image has loaded, hence the polling. The longer side must end
  // up at 512 pixels.
  const logo = settingsPage(page).getByRole('img', { name: 'Logo' });
  await expect
    .poll(() => logo.evaluate((image: HTMLImageElement) => Math.max(image.naturalWidth, image.naturalHeight)))
    .toBe(512);
});

test('a branch is edited and put into a new group', async ({ page }) => {
  await enterTill(page);
  await openSettings(page, 'Şube Yönetimi');
  await cardAction(page, 'Yeni Şube', 'Düzenle');
  await field(page, 'Şube Adı *').fill('Maltepe');
  await field(page, 'Telefon').fill('555 111 22 33');
  await checkAccessibility(page);
  await press(page, 'Güncelle');
  // The number was entered without a country code, and the card shows it with +90 in front.
  await expect(card(page, 'Maltepe')).toContainText('+905551112233');
  await checkAccessibility(page);

  await page.getByRole('tab', { name: 'Şube Grupları' }).click();
  await press(page, 'Yeni Grup');
  await field(page, 'Grup Adi').fill('Sahil');
  await page.getByRole('checkbox', { name: 'Maltepe' }).click();
  await checkAccessibility(page);
  await saveDialog(page, 'Yeni Grup Olustur');
  await expect(card(page, 'Sahil')).toContainText('1 sube');
  await cardAction(page, 'Sahil', 'Sil');
  await answer(page, 'Sil');
  await expect(card(page, 'Sahil')).toBeHidden();
});
