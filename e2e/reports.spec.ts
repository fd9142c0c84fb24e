/*
 * Sells, books money and compares what the reports show with the amounts that went in. The first
 * test takes two sales, an expense and a customer payment through the cash desk and a series of
 * reports, which must agree. The second recalls a paid ticket from its report into the sale
 * screen, and the third fills long reports to check that rows are drawn on demand. sellDessert
 * starts and ends on the table list, so calls can follow one another.
 */
import type { Locator, Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import { bookCustomerPayment, bookExpense, leaveCashDesk, openCashDesk } from './steps/cashDesk';
import { attachPrinter } from './steps/printer';
import { figure, openReport, openReports } from './steps/reports';
import {
  addProduct,
  basketLine,
  dialog,
  openPlan,
  openTable,
  showBasket,
  ticketsOnCloud,
} from './steps/sale';
import { control, enterTill, goHome, press, says, showsPage } from './steps/till';

const ticketCards = (page: Page) => page.getByTestId('report-ticket');

async function sellDessert(page: Page, table: string, dessert: string, paymentType: string) {
  await openTable(page, table);
  await addProduct(page, 'Tatlılar', dessert);
  await showBasket(page);
  await press(page, 'ÖDEME AL');
  await dialog(page).getByRole('button', { name: paymentType, exact: true }).click();
  await showsPage(page, 'MASA LİSTESİ');
}

/** The sales of the last 30 days, in whole lira. */
async function readDashboardSales(page: Page) {
  const card = page.getByTestId('dashboard-card').filter({ hasText: 'Toplam Satış' });
  // Stripping the non-digits turns ₺1.270 into 1270. This relies on the card showing no decimals:
  // 370,00 would become 37000.
  return Number((await card.getByText(/^₺/).first().innerText()).replace(/\D/g, ''));
}

test('the reports and the cash desk agree on two sales, an expense and a payment', async ({ page }) => {
  await attachPrinter(page);
  await enterTill(page);
  await openReports(page);
  // Sales already on the card are noted first, so that the later check can expect a rise by 370
  // and not a fixed figure.
  const earlierSales = await readDashboardSales(page);
  await goHome(page);

  await openPlan(page);
  await sellDessert(page, 'Salon 1', 'Künefe', 'Nakit');
  await sellDessert(page, 'Salon 2', 'Fırın Sütlaç', 'Kredi Kartı');
  await goHome(page);

  await openCashDesk(page);
  await bookExpense(page, { amount: '80,5', description: 'Limon' });
  await bookCustomerPayment(page, 'Ayşe Demir', { amount: '100', description: 'Taksit' });
  // 370 from the sales plus the payment of 100 minus the expense of 80,50 is 389,50.
  await expect(page.getByTestId('case-status-main')).toContainText('389,50');
  await expect(page.getByTestId('case-status-expense')).toContainText('80,50');
  await leaveCashDesk(page);

  await openReports(page);
  await expect.poll(() => readDashboardSales(page)).toBeCloseTo(earlierSales + 370);

  await openReport(page, 'Gün Sonu Raporu');
  await expect(figure(page, 'Toplam Satış')).toContainText('₺370,00');
  // The texts of neighbouring cells run together without a space, so name and amount adjoin in the
  // pattern.
  await expect(page.getByRole('table', { name: 'Ödeme Tipleri' })).toContainText(/Nakit₺240,00/);

  await openReport(page, 'Ürün Satış Raporu');
  await expect(page.getByRole('table', { name: 'Ürün Grupları' })).toContainText('Toplam₺370,00');

  await openReport(page, 'Adisyon Raporu');
  // The list must hold exactly these two cards, with the later sale of 130,00 first.
  await expect(ticketCards(page)).toHaveText([/^₺130,00Ödenmiş.*Kredi Kartı/, /^₺240,00Ödenmiş.*Nakit/]);
  await checkAccessibility(page);

  await openReport(page, 'Kasa Raporu');
  await expect(figure(page, 'Toplam')).toContainText('₺389,50');
  await expect(page.getByTestId('case-sales')).toContainText('₺370,00');
  await expect(page.getByTestId('case-income')).toContainText('₺100,00');
  await expect(page.getByTestId('case-expense')).toContainText('₺80,50');

  await openReport(page, 'Alacak/Borçlu Bakiye');
  await expect(page.getByTestId('report-customer').filter({ hasText: 'Ayşe Demir' })).toContainText('100,00');
  await checkAccessibility(page);

  await openReport(page, /[SŞ]ube Raporlar/);
  await expect(figure(page, 'Toplam Ciro')).toContainText('₺370,00');
});

test('a paid ticket is recalled into the sale screen with its lines and its payment', async ({ page }) => {
  await control(page, 'add-ticket', { tableId: 'salon-1', teas: 5 });
  await attachPrinter(page);
  await enterTill(page);
  await openPlan(page);
  await sellDessert(page, 'Salon 1', 'Künefe', 'Nakit');
  await goHome(page);

  await openReports(page);
  await openReport(page, 'Adisyon Raporu');
  // Playwright refuses to click a locator with several matches, so this also requires the report
  // to list a single ticket.
  await ticketCards(page).click();
  await says(page, 'Künefe');
  await checkAccessibility(page);
  await press(page, 'Adisyonu Geri Çağır');
  await press(page, 'Tamam');

  await expect(page.getByTestId('order-label')).toHaveText('Salon 1');
  await showBasket(page);
  await expect(basketLine(page, 'Künefe')).toBeVisible();
  // The recall reopens the ticket but keeps its payment: five teas at 25 and the Künefe at 240 are
  // 365.
  expect(await ticketsOnCloud(page)).toMatchObject([{ isPaid: false, payments: [{ amount: 365 }] }]);
});

test('a long report draws its rows as they come near, down to the last', async ({ page }) => {
  await control(page, 'fill-reports', { count: 400 });
  await enterTill(page);
  await openReports(page);
  const scrollToEnd = async (rows: Locator, last: string) => {
    // The wheel acts on what is under the pointer, so the pointer has to be over the list first.
    await rows.first().hover();
    await page.mouse.wheel(0, 100_000);
    await expect(rows.filter({ hasText: last })).toBeInViewport();
    // With 400 entries, fewer than 200 elements at the end mean that rows far from view aren't
    // kept in the page.
    expect(await rows.count()).toBeLessThan(200);
  };

  await openReport(page, 'Ürün Satış Raporu');
  await scrollToEnd(page.getByRole('table', { name: 'Ürünler' }).getByRole('row'), 'Ürün 400');
  await checkAccessibility(page);

  await openReport(page, 'Alacak/Borçlu Bakiye');
  await scrollToEnd(page.getByTestId('report-customer'), 'Müşteri 400');
});
