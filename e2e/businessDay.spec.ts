/*
 * Drives the start and end of a business day through the till in a real browser. Each test first
 * sets up the state behind the till with `control`, then enters the till, opens the day screen and
 * works its buttons and dialog. Results are checked on screen, and where the stored value matters
 * also in the record that `restaurantOf` reads back.
 */
import type { Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import { attachPrinter } from './steps/printer';
import { showBasket } from './steps/sale';
import { button, control, enterTill, press, says, showsPage } from './steps/till';

const dialog = (page: Page) => page.getByRole('dialog');
const submit = (page: Page, name: string) => dialog(page).getByRole('button', { name }).click();
/**
 * The pattern is anchored only at the start, so more than one button may match. Playwright refuses
 * to click a locator with several matches, hence `first()`.
 */
const salesButton = (page: Page) => button(page, /^Satış/).first();
const openDayScreen = (page: Page) =>
  button(page, /^Gün Başı/)
    .first()
    .click();

/**
 * Fetches the state anew on each call, so comparing before and after takes two calls. The key
 * joins the domain from the same answer with the branch.
 */
async function restaurantOf(page: Page) {
  const { domain, restaurants } = await control(page, 'world');
  return restaurants[`${domain}:kadikoy`];
}

test('starts the day, shows the table plan and ends the day', async ({ page }) => {
  await control(page, 'work-periods', { isOpen: false });
  await enterTill(page);
  await expect(salesButton(page)).toBeDisabled();

  await openDayScreen(page);
  await says(page, 'Henüz kayıt bulunmamaktadır.');
  await press(page, 'Gün Başı Yap');
  // Typing key by key takes the field through the unfinished value "12," as well; the stored
  // amount must still be 12.5.
  await page.getByLabel('Nakit').pressSequentially('12,5');
  await checkAccessibility(page);
  await submit(page, 'Gün Başı Yap');
  await says(page, 'Gün başı başarıyla oluşturuldu');

  await press(page, 'Geri');
  await salesButton(page).click();
  await expect(button(page, 'Salon 1')).toBeVisible();
  await press(page, /Geri|Ana Sayfa/);

  await openDayScreen(page);
  await press(page, 'Gün Sonu Yap');
  // Turkish notation: the dot groups thousands and the comma starts the decimals, so this has to
  // be stored as 1250.75.
  await page.getByLabel('Kredi Kartı').fill('1.250,75');
  await checkAccessibility(page);
  await submit(page, 'Gün Sonu Yap');
  await says(page, 'Gün sonu başarıyla yapıldı');
  await expect(button(page, 'Gün Başı Yap')).toBeEnabled();
  // `toMatchObject` ignores extra properties but not extra array elements, so this also proves
  // that exactly one period was recorded.
  expect((await restaurantOf(page)).workPeriods).toMatchObject([
    { opening: { payments: [{ amount: 12.5 }] }, closing: { payments: [{ amount: 1250.75 }] } },
  ]);

  await press(page, 'Geri');
  await showsPage(page, 'Ana Sayfa');
  await expect(salesButton(page)).toBeDisabled();
});

test('an open ticket blocks the end of day until it is paid from the drawer', async ({ page }) => {
  await attachPrinter(page);
  await control(page, 'add-ticket', { tableId: 'salon-2' });
  await enterTill(page);
  await openDayScreen(page);
  await press(page, 'Gün Sonu Yap');
  await page.getByLabel('Nakit').fill('789,5');
  await submit(page, 'Gün Sonu Yap');
  await says(page, 'Açık adisyonunuz mevcut!');
  await press(page, 'Tamam');
  await press(page, 'Ödeme Al');
  await showBasket(page);
  await press(page, 'NAKİT');

  await press(page, 'Gün Sonu Yap');
  // The amount entered before the refusal has to survive the detour through the payment.
  await expect(page.getByLabel('Nakit')).toHaveValue('789,5');
  await submit(page, 'Gün Sonu Yap');
  await says(page, 'Gün sonu başarıyla yapıldı');
});

test('open tickets move to the next day when the branch allows it', async ({ page }) => {
  await control(page, 'work-periods', { postponeStartOfDayToTomorrow: true });
  await control(page, 'add-ticket', { tableId: 'salon-2' });
  // Read before the day ends, because ending it changes the business date that is compared below.
  const [before] = (await restaurantOf(page)).tickets;
  await enterTill(page);
  await openDayScreen(page);
  await press(page, 'Gün Sonu Yap');
  await submit(page, 'Gün Sonu Yap');

  await says(page, '1 adisyon yeni iş gününe aktarılacak.');
  const [after] = (await restaurantOf(page)).tickets;
  expect(Date.parse(after.businessDate)).toBeGreaterThan(Date.parse(before.businessDate));
});

test('pages through the days and cancels the start of the open one', async ({ page }) => {
  // 22 ended days and the open one make 23 entries, so the last page runs from 21 to 23.
  await control(page, 'work-periods', { ended: 22 });
  await enterTill(page);
  await openDayScreen(page);
  await press(page, 'Son sayfa');
  await says(page, '21 - 23 / 23 kayıt');
  await press(page, 'Sayfa 1');

  await press(page, 'Gün başını iptal et');
  await press(page, 'Tamam');
  await says(page, 'İptal edildi');
  // With its start cancelled no day is open, so a new one can be started and an earlier end can be
  // taken back.
  await expect(button(page, 'Gün Başı Yap')).toBeEnabled();
  await expect(button(page, 'Gün sonunu iptal et')).toBeEnabled();
});
