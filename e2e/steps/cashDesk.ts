import { expect, type Page } from '@playwright/test';
import { press, says, showsPage } from './till';

export interface Booking {
  /** As typed, such as "80,50". */
  amount: string;
  description: string;
  /** The branch's first payment type by default. */
  paymentType?: string;
}

export const statement = (page: Page) => page.getByRole('dialog', { name: /Cari Hesap Detaylari/ });

/** Starts on the home screen. */
export async function openCashDesk(page: Page) {
  await press(page, /^Kasa$/);
  await showsPage(page, 'Kasa Hareketleri');
}

export async function leaveCashDesk(page: Page) {
  await page.getByRole('button', { name: 'Geri' }).first().click();
  await showsPage(page, 'Ana Sayfa');
}

export async function bookExpense(page: Page, booking: Booking) {
  await press(page, 'Gider Hareketi');
  await saveBooking(page, /Gider Hareketi/, booking);
  await says(page, 'Gider hareketi başarıyla oluşturuldu!');
}

/** `customer` is the full name, such as "Can Öztürk". */
export async function openStatement(page: Page, customer: string) {
  await press(page, 'Cari Hesaplar');
  await page.getByPlaceholder('Cari adı girin...').fill(customer);
  await page.getByRole('radio', { name: customer }).click();
  await press(page, `Seç (${customer})`);
  await expect(statement(page)).toBeVisible();
}

/** Starts and ends in the customer's statement. */
export async function receivePayment(page: Page, booking: Booking) {
  await press(page, 'Odeme Al');
  await saveBooking(page, /Cari Hesap Ödeme Al/, booking);
  await says(page, 'Ödeme işlemi başarıyla kaydedildi');
}

export async function closeStatement(page: Page) {
  await statement(page).getByRole('button', { name: 'Kapat' }).last().click();
  await expect(statement(page)).toBeHidden();
}

/** Takes a payment from the customer and returns to the cash desk. */
export async function bookCustomerPayment(page: Page, customer: string, booking: Booking) {
  await openStatement(page, customer);
  await receivePayment(page, booking);
  await closeStatement(page);
}

async function saveBooking(page: Page, title: RegExp, { amount, description, paymentType }: Booking) {
  const dialog = page.getByRole('dialog', { name: title });
  // The payment types arrive with the first load of the screen.
  await expect(dialog.getByRole('radio', { checked: true })).toBeAttached();
  if (paymentType) await dialog.getByRole('radio', { name: paymentType }).click();
  await dialog.getByLabel(/^Tutar/).fill(amount);
  await dialog.getByLabel('Açıklama').fill(description);
  await dialog.getByRole('button', { name: 'Kaydet' }).click();
  await expect(dialog).toBeHidden();
}
