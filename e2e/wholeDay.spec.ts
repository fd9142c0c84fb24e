/*
 * Plays one business day through the till and checks that every place that counts money agrees.
 * The drawer opens with 500, three sales bring in 265 by card and 130 and 240 in cash, and an
 * expense takes out 80,50. The steps share one page and build on each other: each starts on the
 * screen where the last one ended, and the later sums need all the earlier sales. The printer and
 * the terminal are attached first and collect what they receive, which is compared once the
 * reports have been read.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { bookExpense, leaveCashDesk, openCashDesk } from './steps/cashDesk';
import {
  advanceOrder,
  leavePackageOrders,
  packageOrder,
  pressOrderButton,
  showsPackageOrders,
  startPackageSale,
} from './steps/delivery';
import { attachPrinter } from './steps/printer';
import { figure, openReport, openReports } from './steps/reports';
import {
  addProduct,
  basketLine,
  dialog,
  openPlan,
  openTable,
  send,
  showBasket,
  tableCard,
} from './steps/sale';
import { attachTerminal } from './steps/terminal';
import { button, control, enterTill, goHome, press, says, showsPage } from './steps/till';

/**
 * An exact name is needed because Playwright otherwise accepts any button whose name contains the
 * text.
 */
const dialogButton = (page: Page, name: string) => dialog(page).getByRole('button', { name, exact: true });
const openDepartment = (page: Page, name: string) => page.getByRole('tab', { name }).click();

/** Starts or ends the day with the cash that is counted in the drawer. */
async function countDrawer(page: Page, action: string, cash: string, success: string) {
  // The same home button leads to both starting and ending the day, so callers must be on the home
  // page. The final goHome keeps that true for the next call.
  await button(page, /^Gün Başı/)
    .first()
    .click();
  await press(page, action);
  await page.getByLabel('Nakit').fill(cash);
  // The dialog's button has the same name as the one that opened it, hence the search inside the
  // dialog.
  await dialogButton(page, action).click();
  await says(page, success);
  await goHome(page);
}

async function payInCash(page: Page) {
  await showBasket(page);
  await press(page, /^ÖDEME AL/);
  await dialogButton(page, 'Nakit').click();
}

test("a restaurant's day ends with the same money in the drawer, on the terminal and in the reports", async ({
  page,
}) => {
  // Triples the time limit, from the configured 120 seconds to 360.
  test.slow();
  // New package orders blink otherwise.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  const printer = await attachPrinter(page);
  const terminal = await attachTerminal(page);
  // The day must be closed at first, or there would be none to start with the 500.
  await control(page, 'work-periods', { isOpen: false });
  await enterTill(page);
  await countDrawer(page, 'Gün Başı Yap', '500', 'Gün başı başarıyla oluşturuldu');

  await test.step('a table orders twice and pays 265 on the terminal', async () => {
    await openPlan(page);
    await openTable(page, 'Salon 1');
    await addProduct(page, 'Tatlılar', 'Künefe');
    await send(page);
    // The second order goes to the same open table: Künefe for 240 and tea for 25 add up to 265.
    await openTable(page, 'Salon 1');
    await addProduct(page, 'İçecekler', 'Sıcak İçecekler', 'Çay');
    await send(page);
    await expect(tableCard(page, 'Salon 1')).toContainText('265,00');
    await openTable(page, 'Salon 1');
    await showBasket(page);
    await press(page, 'K.KARTI');
    await showsPage(page, 'MASA LİSTESİ');
    // The amount leaves the table's card once the bill is paid.
    await expect(tableCard(page, 'Salon 1')).not.toContainText('265,00');
  });

  await test.step('a takeaway order pays 130 in cash', async () => {
    // Paying has returned the till to the table list, where the department tabs are, so the plan
    // need not be opened again.
    await openDepartment(page, 'Gel-Al');
    await addProduct(page, 'Tatlılar', 'Fırın Sütlaç');
    await showBasket(page);
    await press(page, 'NAKİT');
    // The emptied basket shows that the payment has gone through; only then is it time to leave.
    await expect(basketLine(page, 'Fırın Sütlaç')).toBeHidden();
    await goHome(page);
  });

  await test.step('a phone order is delivered and pays 240 in cash', async () => {
    const name = 'Can Öztürk';
    await openPlan(page);
    await openDepartment(page, 'Paket');
    await startPackageSale(page, { name, phone: '05443334455', address: 'Bahariye Cad. 7' });
    await addProduct(page, 'Tatlılar', 'Künefe');
    await showBasket(page);
    await press(page, 'GÖNDER');
    await showsPackageOrders(page);
    // An order moves through its states one at a time, and here it is paid only after delivery.
    await advanceOrder(page, name, 'Kabul Et', 'Hazırlanıyor');
    await advanceOrder(page, name, 'Yola Çıkar', 'Yolda');
    await advanceOrder(page, name, 'Teslim Et', 'Teslim Edildi');
    await pressOrderButton(page, name, 'Ödeme Al');
    await payInCash(page);
    await expect(packageOrder(page, name)).toContainText('Ödeme Alındı');
    await leavePackageOrders(page);
  });

  await test.step('an expense of 80,50 leaves 789,50 in the drawer', async () => {
    await openCashDesk(page);
    await bookExpense(page, { amount: '80,5', description: 'Limon' });
    // 500 + 130 + 240 - 80,50 = 789,50. The card's 265 never enters the drawer. \D* lets no other
    // digits stand between a label and its amount.
    await expect(page.getByTestId('case-status-main')).toContainText(/Nakit\D*789,50.*Kredi Kartı\D*265,00/);
    await leaveCashDesk(page);
    await countDrawer(page, 'Gün Sonu Yap', '789,5', 'Gün sonu başarıyla yapıldı');
  });

  await test.step('the reports show the ended day', async () => {
    // The reports are closed between two days.
    await expect(button(page, /^Raporlar/).first()).toBeDisabled();
    // Starting a new day opens the reports again. Its drawer starts at 0, while the figures below
    // belong to the day before.
    await countDrawer(page, 'Gün Başı Yap', '0', 'Gün başı başarıyla oluşturuldu');
    await openReports(page);
    await openReport(page, 'Gün Sonu Raporu');
    // 265 + 130 + 240 = 635, of which 370 is cash.
    await expect(figure(page, 'Toplam Satış')).toContainText('₺635,00');
    await expect(figure(page, 'Açık Adisyon Tutarı')).toContainText('₺0,00');
    await expect(page.getByRole('table', { name: 'Ödeme Tipleri' })).toContainText(
      /Kredi Kartı₺265,00.*Nakit₺370,00/,
    );
    await expect(page.getByRole('table', { name: 'Departman Bazlı Satış' })).toContainText(
      /Restoran.*₺265,00.*Gel.Al.*₺130,00.*Paket.*₺240,00/,
    );
    await openReport(page, 'Kasa Raporu');
    await expect(page.getByTestId('case-sales')).toContainText('₺635,00');
    await expect(page.getByTestId('case-expense')).toContainText('₺80,50');
    // The cash left in the drawer and the card payments together: 789,50 + 265 = 1.054,50.
    await expect(figure(page, 'Toplam')).toContainText('₺1.054,50');
  });

  const containing = (...texts: (string | RegExp)[]) => texts.map((text) => expect.stringMatching(text));
  // The terminal is also the fiscal register, so it records cash (1) as well as cards (2).
  expect(terminal.ledger).toMatchObject([
    { amount: 265, mediator: 2 },
    { amount: 130, mediator: 1 },
    { amount: 240, mediator: 1 },
  ]);
  // The lists must match in length and order, so a slip that is missing, repeated or sent to the
  // wrong printer fails. Slips carry plain letters in place of Turkish ones.
  expect(printer.textsOf('Mutfak')).toEqual(containing('1x Kunefe', '1x Firin Sutlac', '1x Kunefe'));
  expect(printer.textsOf('Bar')).toEqual(containing('1x Cay'));
  expect(printer.textsOf('Kasa')).toEqual(
    containing(/Odenen Tutar: +265\.00/, /Odenen Tutar: +130\.00/, /Odenen Tutar: +240\.00/),
  );
});
