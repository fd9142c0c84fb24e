/*
 * Runs two tills against one cloud and checks that orders, moves and payments on the same table
 * end in a single correct bill. Each test first lets both tills open the table, so that one of
 * them acts on an outdated view. The outcome is read from the till's messages and from the tickets
 * on the cloud, and in the first test also from the kitchen printouts.
 */
import { expect, test } from './fixtures';
import { attachPrinter } from './steps/printer';
import {
  addProduct,
  basketLine,
  choose,
  openPlan,
  openTable,
  pressAction,
  selectLine,
  send,
  showBasket,
  showsTotal,
  tableCard,
  ticketsOnCloud,
} from './steps/sale';
import { enterTill, press, says, showsPage } from './steps/till';

test('two tills order, move and pay on one table: one bill, each dish cooked once, paid once', async ({
  page: counter,
  otherPage: upstairs,
}) => {
  // Both tills need a printer, as a dish could be printed on either; the last check joins the
  // texts of both.
  const printers = [await attachPrinter(counter), await attachPrinter(upstairs)];
  await Promise.all([enterTill(counter), enterTill(upstairs, 'mudur', 'Üst Kat')]);
  await openPlan(counter);
  await openTable(counter, 'Salon 1');
  await addProduct(counter, 'Tatlılar', 'Künefe');
  await send(counter);

  // Both have the table open: one adds to the order while the other moves it.
  await openPlan(upstairs);
  await openTable(upstairs, 'Salon 1');
  await openTable(counter, 'Salon 1');
  await addProduct(counter, 'Tatlılar', 'Fırın Sütlaç');
  await pressAction(upstairs, 'Masa Degistir');
  await tableCard(upstairs, 'Salon 2').click();
  await says(upstairs, 'Masa taşıma işlemi başarılı.');
  // The counter sends with Salon 1 still on its screen, after the bill has moved. The dish must
  // follow to Salon 2: Künefe and Fırın Sütlaç come to 370 together. The array must match in
  // length too, so a second ticket would fail the test.
  await send(counter);
  await expect
    .poll(() => ticketsOnCloud(counter))
    .toMatchObject([{ tableName: 'Salon 2', remainingAmount: 370 }]);

  // Both show the bill when the first one takes the money.
  await openTable(counter, 'Salon 2');
  await showsPage(upstairs, 'MASA LİSTESİ');
  await openTable(upstairs, 'Salon 2');
  await showBasket(upstairs);
  await expect(basketLine(upstairs, 'Fırın Sütlaç')).toBeVisible();
  await showBasket(counter);
  await press(counter, 'NAKİT');
  await showsPage(counter, 'MASA LİSTESİ');
  // This till still shows the bill as open, so only the check at payment time can stop a second
  // payment.
  await press(upstairs, 'K.KARTI');
  await says(upstairs, /^Bu adisyon zaten ödenmiş/);

  // `payments` is compared in length as well: one cash payment of 370 and no card payment beside
  // it.
  expect(await ticketsOnCloud(counter)).toMatchObject([
    { tableName: 'Salon 2', isPaid: true, payments: [{ amount: 370, paymentTypeName: 'Nakit' }] },
  ]);
  const cooked = () => printers.flatMap(({ textsOf }) => textsOf('Mutfak')).join('\n');
  // Picks the quantity lines out of the kitchen texts. A reprint caused by the move or by the
  // second order would add a third line. The tickets spell the dishes without Turkish letters.
  await expect
    .poll(() => cooked().match(/\d+x .*/g))
    .toEqual(['1x Kunefe (Normal)', '1x Firin Sutlac (Normal)']);
});

test('a bill that was printed and locked on one till stays as it is on another', async ({
  page: counter,
  otherPage: upstairs,
}) => {
  await attachPrinter(counter);
  await Promise.all([enterTill(counter), enterTill(upstairs, 'mudur', 'Üst Kat')]);
  await openPlan(counter);
  await openTable(counter, 'Salon 1');
  await addProduct(counter, 'Tatlılar', 'Künefe');
  await addProduct(counter, 'Tatlılar', 'Fırın Sütlaç');
  await send(counter);
  await openPlan(upstairs);
  // Opened before the bill is printed, so this till has an unlocked copy when it tries the gift.
  await openTable(upstairs, 'Salon 1');
  await openTable(counter, 'Salon 1');
  await showBasket(counter);
  await press(counter, 'YAZDIR');
  await choose(counter, 'Hesap');
  await showsPage(counter, 'MASA LİSTESİ');

  await selectLine(upstairs, 'Künefe');
  await pressAction(upstairs, 'Ikram');
  await expect(upstairs.getByRole('alert')).toContainText('Bu adisyon kilitli');
  // The amount is still the full 370: the refused gift has not reached the cloud.
  expect(await ticketsOnCloud(counter)).toMatchObject([{ isLocked: true, remainingAmount: 370 }]);
});

test('two orders for one free table become one bill, even minutes apart', async ({
  page: counter,
  otherPage: upstairs,
}) => {
  await Promise.all([enterTill(counter), enterTill(upstairs, 'mudur', 'Üst Kat')]);
  // Both tills open the free table before either sends, so each starts a bill of its own.
  for (const till of [counter, upstairs]) {
    await openPlan(till);
    await openTable(till, 'Salon 3');
  }
  await addProduct(counter, 'Tatlılar', 'Künefe');
  await send(counter);
  await addProduct(upstairs, 'Tatlılar', 'Fırın Sütlaç');
  await send(upstairs);
  await says(upstairs, /^Salon 3: Başka bir cihazda da adisyon açılmış/);
  await openTable(counter, 'Salon 3');
  // The counter sent only Künefe, so a total of 370,00 there proves that the other till's dish
  // joined the same bill.
  await showsTotal(counter, '370,00');
});
