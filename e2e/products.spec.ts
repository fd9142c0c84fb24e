/*
 * Enters products in the settings and sells them, to prove that the prices typed in a form are the
 * ones charged. Two of the tests go the full way from the form through the basket to the ticket
 * totals on the cloud; the other two stay in the settings and cover scrolling to invalid fields,
 * bulk entry, sorting, deleting and switching off. startSale leaves the settings before it opens a
 * table, and sell then works in the product group that is already open.
 */
import type { Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import {
  createCategory,
  field,
  fillProduct,
  openProducts,
  pick,
  portionRow,
  showTab,
} from './steps/catalogue';
import {
  addProduct,
  choose,
  confirm,
  dialog,
  openPlan,
  openTable,
  send,
  showsTotal,
  ticketsOnCloud,
} from './steps/sale';
import { answer, card, cardAction, dragRow, leaveSettings } from './steps/settings';
import { button, enterTill, press, says } from './steps/till';

async function startSale(page: Page, table: string) {
  await leaveSettings(page);
  await openPlan(page);
  await openTable(page, table);
}

/**
 * Clicks the product in the grid as it stands, so the caller has to open the product's group first
 * with addProduct. The choices are made in the order given, before Ekle confirms them.
 */
async function sell(page: Page, product: string, choices: RegExp[]) {
  await addProduct(page);
  await page.getByTestId('product-grid').getByRole('button', { name: product }).click();
  for (const choice of choices) await choose(page, choice);
  await confirm(page, 'Ekle');
}

/**
 * Keeps the order in which the cloud returns the tickets, and the assertions on the totals rely on
 * it.
 */
const totals = async (page: Page) => (await ticketsOnCloud(page)).map(({ totalAmount }) => totalAmount);

test('a product is sold at the prices typed for its portions, also after a change', async ({ page }) => {
  test.slow();
  await enterTill(page);
  await createCategory(page, 'Şerbetliler');
  await openProducts(page, 'Şerbetliler');
  await fillProduct(page, 'Şöbiyet', { Dilim: '12,50', Tepsi: '1.250.00' });
  await page.getByRole('checkbox', { name: 'Ekstra' }).click();
  await press(page, 'Kaydet');
  // 1.250.00 can't be read as an amount, because a dot separates thousands and decimals need a
  // comma. The save is refused, and the typed text must survive switching tabs so that it can be
  // corrected.
  await expect(page.getByText(/^Tutar okunamadı/)).toHaveCount(2);
  for (const tab of ['Genel', 'Detaylar']) await showTab(page, tab);
  await expect(field(portionRow(page, 1), 'Fiyat *')).toHaveValue('1.250.00');
  await field(portionRow(page, 1), 'Fiyat *').fill('1.250,00');
  await checkAccessibility(page);
  await confirm(page, 'Kaydet');
  await expect(card(page, 'Şöbiyet')).toBeVisible();
  await checkAccessibility(page);

  await startSale(page, 'Salon 1');
  await addProduct(page, 'Şerbetliler');
  await sell(page, 'Şöbiyet', [/Dilim/, /Lavaş/]);
  // Dilim at 12,50 and the Lavaş extra of 7,50 make 20,00.
  await showsTotal(page, '20,00');
  await sell(page, 'Şöbiyet', [/Tepsi/]);
  // Tepsi at 1.250,00 joins the 20,00 already in the basket.
  await showsTotal(page, '1.270,00');
  await send(page);

  await press(page, 'Geri');
  await openProducts(page, 'Şerbetliler');
  await cardAction(page, 'Şöbiyet', 'Düzenle');
  await showTab(page, 'Detaylar');
  // The form drops the trailing zero: 12,50 was typed and 12,5 comes back.
  await expect(field(portionRow(page, 0), 'Fiyat *')).toHaveValue('12,5');
  await field(portionRow(page, 0), 'Fiyat *').fill('14,75');
  await confirm(page, 'Kaydet');

  await startSale(page, 'Salon 2');
  await addProduct(page, 'Şerbetliler');
  await sell(page, 'Şöbiyet', [/Dilim/]);
  await showsTotal(page, '14,75');
  await send(page);
  // The first ticket keeps its 1270, so the new price doesn't reach back to lines already sold.
  expect(await totals(page)).toEqual([1270, 14.75]);
});

test('a refused save scrolls to the first invalid field, unless it is in view', async ({ page }) => {
  await enterTill(page);
  await openProducts(page, 'Çorbalar');
  await fillProduct(page, 'İşkembe', { Az: '50', Tam: '90', Büyük: '120', Tencere: '400', Kazan: '900' });
  await field(portionRow(page, 3), 'Ad *').fill('');
  const first = field(portionRow(page, 0), 'Ad *');
  await first.fill('');
  await portionRow(page, 0).scrollIntoViewIfNeeded();
  // Rows 0 and 3 both lack a name now. With row 0 in view the refused save must leave the page
  // where it is, which comparing the box before and after shows.
  const before = await first.boundingBox();
  await press(page, 'Kaydet');
  // Scrolling takes a moment.
  await page.waitForTimeout(600);
  expect(await first.boundingBox()).toEqual(before);

  // With the last row in view the first invalid field is off screen, so this time the save has to
  // scroll back to it.
  await portionRow(page, 4).scrollIntoViewIfNeeded();
  await expect(first).not.toBeInViewport();
  await press(page, 'Kaydet');
  await expect(first).toBeInViewport();
});

test('three products are entered in bulk, sorted, deleted and switched off', async ({ page }) => {
  await enterTill(page);
  await openProducts(page, 'Çorbalar');
  await press(page, 'Toplu Ekle');
  for (const [name, price] of Object.entries({ İşkembe: '120,50', Yayla: '80', Tarhana: '1.085,25' })) {
    await field(page, 'Ürün Adı *').fill(name);
    await field(page, 'Fiyat *').fill(price);
    await press(page, 'Listeye Ekle');
  }
  await says(page, 'Ürün Listesi (3/50)');
  await checkAccessibility(page);
  await confirm(page, 'Kaydet');
  await says(page, '3 ürün başarıyla eklendi');
  await expect(card(page, 'Tarhana')).toContainText('₺1.085,25');

  await press(page, 'Sırala');
  await dragRow(page, 'İşkembe', 'Mercimek Çorbası');
  await confirm(page, 'Kaydet');
  // The grid recycles its cells, so the order of the elements says nothing.
  const leftOf = async (name: string) => (await card(page, name).boundingBox())?.x ?? Number.NaN;
  // A card that isn't drawn gives NaN, and a comparison with NaN is false, so the poll goes on
  // until both cards are there and in order.
  await expect.poll(async () => (await leftOf('İşkembe')) < (await leftOf('Mercimek Çorbası'))).toBe(true);

  await cardAction(page, 'Tarhana', 'Sil');
  await answer(page, 'Tamam');
  await expect(card(page, 'Tarhana')).toBeHidden();
  await page.getByPlaceholder('Ürün Ara').fill('işk');
  await expect(card(page, 'Yayla')).toBeHidden();
  await cardAction(page, 'İşkembe', 'Pasif Yap');
  await expect(card(page, 'İşkembe')).toContainText('Pasif');
});

test('a combo menu is built and sold with its extra price', async ({ page }) => {
  await enterTill(page);
  // An earlier sale leaves the till with a menu that lacks the combo.
  await openPlan(page);
  await openTable(page, 'Salon 2');
  await addProduct(page, 'Çorbalar', 'Ezogelin');
  await send(page);
  await press(page, 'Geri');

  await openProducts(page, 'Çorbalar');
  await press(page, 'Kombo Menü');
  await field(page, 'Ürün Adı *').fill('Öğle Menüsü');
  await field(page, 'Fiyat').fill('199,90');
  await showTab(page, 'Detaylar');
  // Without it the sale adds the combo menu without asking for its products.
  await page.getByRole('switch', { name: 'Otomatik seçim aktif' }).click();
  await showTab(page, 'Menü Ürünleri');
  await press(page, 'Ürün Grubu Ekle');
  await expect(page.getByPlaceholder('Grup adını giriniz')).toBeFocused();
  await page.keyboard.type('İçecek');
  await page.keyboard.press('Enter');
  await pick(page, button(page, /^Kategori: /), 'İçecekler - Soğuk İçecekler');
  await pick(page, button(page, /^Ürün: /), 'Kola');
  for (const name of ['Normal', 'Büyük']) await dialog(page).getByRole('checkbox', { name }).click();
  await field(page, 'Büyük ilave tutarı').fill('12,50');
  await checkAccessibility(page);
  await confirm(page, 'Kaydet');
  await expect(card(page, 'Öğle Menüsü')).toContainText('Kombo');

  await startSale(page, 'Salon 1');
  await addProduct(page, 'Çorbalar');
  await sell(page, 'Öğle Menüsü', [/Kola/, /Büyük/]);
  // The menu at 199,90 and the larger drink at 12,50 extra make 212,40.
  await showsTotal(page, '212,40');
  await send(page);
  // 95 is the Ezogelin sold first, at Salon 2.
  expect(await totals(page)).toEqual([95, 212.4]);
});
