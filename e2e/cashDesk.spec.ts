/*
 * Checks the cash desk: its list of movements with sorting, filters and dates, its totals, and the
 * account statement of a customer. Movements and account entries are seeded through `control`
 * before the till is entered, and the tests then compare the signed amounts on screen with sums
 * that follow from the seed. Bookings made in the till itself go through the steps for expenses
 * and payments, and their effect is read from the status sections and the statement.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import {
  bookExpense,
  closeStatement,
  openCashDesk,
  openStatement,
  receivePayment,
  statement,
} from './steps/cashDesk';
import { button, control, enterTill, press, says } from './steps/till';

/**
 * Income less expense gives 2450.5 - 80 + 300 = 2670.5, the total that the first test expects.
 */
const MOVEMENTS = [
  { type: 'Income', amount: 2450.5, value: 'Sponsor' },
  { type: 'Expense', amount: 80, value: 'Limon' },
  { type: 'Income', amount: 300, paymentTypeId: 'kart' },
];

const toggleChip = (page: Page, name: string) => page.getByRole('checkbox', { name }).click();

/** The amounts from top to bottom. The list reuses its rows, so their order in the document says nothing. */
const listsAmounts = (page: Page, amounts: string[]) =>
  expect
    .poll(() =>
      page
        .getByTestId('case-movement')
        .evaluateAll((rows) =>
          rows
            .sort((a, b) => a.getBoundingClientRect().top - b.getBoundingClientRect().top)
            .map((row) => /([+-][\d.,]+) TL$/.exec(row.textContent ?? '')?.[1]),
        ),
    )
    .toEqual(amounts);

test('lists, sorts and filters the movements of the day, and shows another day', async ({ page }) => {
  await control(page, 'add-cash-movements', { movements: MOVEMENTS });
  await control(page, 'add-cash-movements', {
    day: '2025-01-05',
    movements: [{ type: 'Expense', amount: 7 }],
  });
  await control(page, 'add-account-entry', {
    customerId: 'can',
    name: 'Veresiye',
    type: 'Expense',
    amount: 150,
  });
  await enterTill(page);
  await openCashDesk(page);
  // The account entry of 150 is listed as a movement below, but it does not lower this total.
  await expect(page.getByTestId('case-status-main')).toContainText('2.670,50');

  // Only the tablet layout sorts; a narrower window keeps its order.
  const { width = 0 } = page.viewportSize() ?? {};
  await page.setViewportSize({ width: 1280, height: 1000 });
  await listsAmounts(page, ['+2.450,50', '-80,00', '+300,00', '-150,00']);
  await press(page, /^Tutar/);
  // The sort ignores the sign: 80, 150, 300, 2450.5. By signed value -150 would come before -80.
  await listsAmounts(page, ['-80,00', '-150,00', '+300,00', '+2.450,50']);
  await press(page, /^Tutar/);
  await page.setViewportSize({ width, height: 1000 });
  // The second press reversed the order to 2450.5, 300, 150, 80, and the narrow layout takes it
  // over.
  await listsAmounts(page, ['+2.450,50', '+300,00', '-150,00', '-80,00']);

  await expect(button(page, 'Filtreleri Kaldır')).toBeDisabled();
  await toggleChip(page, 'Gider Hareketleri');
  await listsAmounts(page, ['-150,00', '-80,00']);
  await checkAccessibility(page);
  // The chips narrow each other. The one movement seeded with a payment type is an income, so no
  // expense by card remains.
  await toggleChip(page, 'Kredi Kartı');
  await says(page, 'Kayıt bulunamadı');
  await toggleChip(page, 'Kredi Kartı');

  // The button is labelled with the date it shows, so the pattern finds it whatever the current
  // day is.
  await press(page, /\d\d\/\d\d\/\d{4}/);
  // A date field takes the ISO form, while the button shows the same day with the day first.
  await page.getByRole('dialog').getByLabel('Tarih', { exact: true }).fill('2025-01-05');
  await expect(button(page, '05/01/2025')).toBeVisible();
  await listsAmounts(page, ['-7,00']);
  await expect(page.getByTestId('case-status-expense')).toContainText('7,00');

  // Clearing the filters also leaves the chosen date, since the movements of the current day come
  // back.
  await press(page, 'Filtreleri Kaldır');
  await listsAmounts(page, ['+2.450,50', '+300,00', '-150,00', '-80,00']);
});

test("books an expense and a customer's payment, and shares the statement", async ({ page }) => {
  await control(page, 'add-account-entry', {
    customerId: 'ayse',
    name: 'Veresiye',
    type: 'Expense',
    amount: 2000,
  });
  await enterTill(page);
  await openCashDesk(page);
  await bookExpense(page, { amount: '80,5', description: 'Limon' });
  await expect(page.getByTestId('case-status-expense')).toContainText('80,50');

  await openStatement(page, 'Ayşe Demir');
  await expect(statement(page)).toContainText('-2.000,00 TL');
  await receivePayment(page, { amount: '1.234,5', description: 'Taksit', paymentType: 'Kredi Kartı' });
  // -2000 + 1234.5 = -765.5; the exported row below carries the same balance.
  await expect(statement(page)).toContainText('-765,50 TL');
  await checkAccessibility(page);

  // The wait starts before the press, because a download that begins earlier would be missed.
  const download = page.waitForEvent('download');
  await press(page, 'Hesap Yazdir');
  expect(await readFile(await (await download).path(), 'utf8')).toContain(
    'Taksit | - | ₺1.234,50 | -₺765,50',
  );

  await closeStatement(page);
  await expect(page.getByTestId('case-status-income')).toContainText(/Kredi Kartı.*1\.234,50/);
  // 1234.5 received less 80.5 spent gives 1154; the seeded debt of 2000 plays no part in it.
  await expect(page.getByTestId('case-status-main')).toContainText('1.154,00');
});

test('a role without the right to see totals gets the movements but no status sections', async ({ page }) => {
  await control(page, 'grant-rights', { rights: ['Kasa Ekranı'] });
  await control(page, 'add-cash-movements', { branch: 'besiktas', movements: MOVEMENTS });
  await enterTill(page, 'garson');
  await openCashDesk(page);
  // Seeing a movement first proves that the list has loaded. Without it, the count of zero below
  // would already pass on an empty page.
  await says(page, '+2.450,50 TL');
  await expect(page.getByTestId(/^case-status/)).toHaveCount(0);
  await expect(button(page, 'Cari Hesaplar')).toBeVisible();
});
