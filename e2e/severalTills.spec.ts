import { expect, test } from './fixtures';
import { attachPrinter } from './steps/printer';
import {
  addProduct,
  basketLine,
  openPlan,
  openTable,
  pressAction,
  send,
  showBasket,
  tableCard,
  ticketsOnCloud,
} from './steps/sale';
import { enterTill, press, says, showsPage } from './steps/till';

test('two tills order, move and pay on one table: one bill, each dish cooked once, paid once', async ({
  page: counter,
  otherPage: upstairs,
}) => {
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
  await press(upstairs, 'K.KARTI');
  await says(upstairs, /^Bu adisyon zaten ödenmiş/);

  expect(await ticketsOnCloud(counter)).toMatchObject([
    { tableName: 'Salon 2', isPaid: true, payments: [{ amount: 370, paymentTypeName: 'Nakit' }] },
  ]);
  const cooked = () => printers.flatMap(({ textsOf }) => textsOf('Mutfak')).join('\n');
  await expect
    .poll(() => cooked().match(/\d+x .*/g))
    .toEqual(['1x Kunefe (Normal)', '1x Firin Sutlac (Normal)']);
});
